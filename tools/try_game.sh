#!/bin/bash
# try_game.sh PROGRAM: starts the game as a player would, and its practice room, for some seconds each without a window.
# Fails when it doesn't end well, draws nothing, reports an error or takes any scene's name.
set -eu
program=$(realpath "$1")
least_bytes=30000  # a picture of one colour takes 10,000

room=$(mktemp -d)
trap 'rm -rf "$room"' EXIT
export HOME=$room XDG_DATA_HOME=$room SDL_VIDEODRIVER=offscreen SDL_AUDIODRIVER=dummy

for options in "" "--scene Practice"; do
    rm -rf "$room/out"
    if ! (cd "$room" && "$program" --offscreen $options) >"$room/log" 2>&1 || grep -q '^[0-9:.]* E ' "$room/log"; then
        cat "$room/log"
        echo "The game doesn't run well: --offscreen $options"
        exit 1
    fi
    last=$(find "$room" -name '*.png' | sort -V | tail -n 1)
    if [ -z "$last" ] || [ "$(stat -c %s "$last")" -lt "$least_bytes" ]; then
        echo "The game draws nothing: --offscreen $options"
        exit 1
    fi
    echo "The game starts: --offscreen $options"
done

if (cd "$room" && "$program" --offscreen --scene Nowhere) >"$room/log" 2>&1; then
    cat "$room/log"
    echo "The game ends well without its scene: --offscreen --scene Nowhere"
    exit 1
fi
