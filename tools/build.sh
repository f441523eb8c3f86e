# What ./play, ./test, ./playtest and ./bench share. They source this file from the project's root.

# tell_help "$@": with --help among the options, prints what the script's head says, and ends it.
tell_help() {
    [[ " $* " != *" --help "* ]] || { sed -n '2,/^[^#]/s/^# \?//p' "$(basename "$0")"; exit; }
}

# Shows how far apt-get is, in one line that stays in its place.
show_packages() {
    local kind package percent text
    while IFS=: read -r kind package percent text; do
        [ -t 1 ] && [[ $kind = ??status ]] && printf '\r\033[K%3.0f %% %.70s' "$percent" "$text"
    done
    [ ! -t 1 ] || printf '\r\033[K'
}

# Installs the packages of tools/packages.txt that this machine lacks.
install_packages() {
    local wanted missing
    wanted=$(sed 's/#.*//' tools/packages.txt | xargs)
    missing=$(comm -23 <(tr ' ' '\n' <<<"$wanted" | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' $wanted 2>/dev/null | sed -n 's/^installed //p' | sort -u))
    [ -z "$missing" ] && return

    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        if ! command -v sudo >/dev/null; then
            echo "These packages are missing, and installing them takes root or sudo:" $missing >&2
            exit 1
        fi
        as_root=(sudo)
    fi
    echo "Installing" $missing
    local log
    log=$(mktemp)
    if ! (
        set -o pipefail
        { "${as_root[@]}" apt-get update && "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
            apt-get install -y --no-install-recommends -o APT::Status-Fd=1 $missing; } 2>&1 |
            tee "$log" | show_packages
    ); then
        tail -n 20 "$log" >&2
        echo "Could not install:" $missing "(the whole log: $log)" >&2
        exit 1
    fi
    rm "$log"
}

# build FOLDER TARGET [cmake options]: builds the target in the folder, one build at a time in each.
build() {
    local folder=$1 target=$2
    shift 2
    install_packages
    mkdir -p "$folder"
    (
        flock 9
        # Ninja runs CMake again by itself when its files change; only new options need a call.
        if [ ! -f "$folder/build.ninja" ] || [ "$*" != "$(cat "$folder/options" 2>/dev/null)" ]; then
            cmake -S . -B "$folder" -G Ninja "$@" >"$folder/configure.log" 2>&1 ||
                { cat "$folder/configure.log" >&2; exit 1; }
            echo "$*" >"$folder/options"
        fi
        NINJA_STATUS='%p ' cmake --build "$folder" --target "$target"
    ) 9>"$folder/lock" || { echo "The build failed." >&2; exit 1; }
}

# Builds the target with the sanitizers on, where ./test builds the tests.
build_to_test() {
    build build/test "$1" -DCMAKE_BUILD_TYPE=Debug -DSANITIZE=ON -DWITH_TESTS=ON
}
