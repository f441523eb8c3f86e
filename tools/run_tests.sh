#!/bin/bash
# run_tests.sh PROGRAM [NAME]: runs the program's tests whose names hold NAME, on all cores. Case and "_" don't count.
# Prints what failing tests said and, as its last line, 'N passed, N failed'.
# run_tests.sh PROGRAM NAME FOLDER: plays them one after the other for their pictures, and saves those in the folder.
set -eu
program=$(realpath "$1")
name=${2:-}
seconds_for_a_share=900  # a share that takes longer hangs: its running test has failed

work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT

"$program" --gtest_list_tests >"$work/list" || { cat "$work/list"; echo "The tests don't start."; exit 1; }
awk -v name="${name,,}" '
    function plain(text) { text = tolower(text); gsub("_", "", text); return text }
    /^[^ ].*\.( |$)/ { suite = $1; next }
    /^  /            { test = suite $1; if (test !~ /DISABLED_/ && index(plain(test), plain(name))) print test }
' "$work/list" >"$work/names"
if [ ! -s "$work/names" ]; then
    echo "No test's name holds '$name'."
    exit 1
fi

if [ -n "${3:-}" ]; then
    { printf -- '--gtest_filter='; paste -sd: "$work/names"; } >"$work/flags"
    "$program" --pictures "$3" --gtest_flagfile="$work/flags" 2>"$work/log" || status=$?
    # Failed expectations end the program with 1; anything higher is a crash.
    [ "${status:-0}" -le 1 ] || { cat "$work/log"; exit 1; }
    exit
fi

# Runs one share of the tests. A crash ends only the test that was running: the others go on in a new process.
run_share() {
    local todo=$1 log=$1.log running status
    while [ -s "$todo" ]; do
        { printf -- '--gtest_filter='; paste -sd: "$todo"; } >"$todo.flags"
        status=0
        { timeout "$seconds_for_a_share" "$program" --gtest_flagfile="$todo.flags" --gtest_color=no \
            >"$log" 2>&1 </dev/null || status=$?; } 2>/dev/null
        # Says what each test came to, and keeps what the failed ones printed.
        awk -v results="$todo.results" -v said="$todo.said" -v done_file="$todo.done" '
            /^\[ RUN      \] /                    { test = $4; text = ""; next }
            test && /^\[       OK \] /            { print "passed", test >>results; print test >done_file; test = ""; next }
            test && /^\[  SKIPPED \] .* ms\)$/    { print "skipped", test >>results; print test >done_file; test = ""; next }
            test && /^\[  FAILED  \] .* ms\)$/    { print "failed", test >>results; print test >done_file
                                                    printf "---- %s\n%s\n", test, text >>said; test = ""; next }
            /^\[==========\] .* ran\./            { finished = 1 }
            { text = text $0 "\n" }
            END {
                if (test) {
                    print "failed", test >>results; print test >done_file
                    printf "---- %s (ended the program)\n%s\n", test, text >>said
                } else if (!finished) {
                    print "failed", "(outside of any test)" >>results
                    printf "---- outside of any test\n%s\n", text >>said
                }
                print finished + 0 >(done_file ".finished")
            }' "$log"
        if [ "$(cat "$todo.done.finished")" = 1 ]; then
            # All ran. Failed tests end the program with 1; anything higher is a leak or a crash at exit.
            if grep -q "LeakSanitizer has encountered a fatal error" "$log"; then
                touch "$work/leaks_unknown"
            elif [ "$status" -gt 1 ]; then
                echo "failed (at exit)" >>"$todo.results"
                { echo "---- at the program's exit (status $status)"; sed '1,/^\[==========\] .* ran\./d' "$log"; } >>"$todo.said"
            fi
            return
        fi
        [ -f "$todo.done" ] || return 0
        grep -vxFf "$todo.done" "$todo" >"$todo.rest" || true
        mv "$todo.rest" "$todo"
        rm "$todo.done"
    done
}

# Neighbours often take equally long, so they are dealt out like cards.
shares=$(nproc)
split -n "r/$shares" "$work/names" "$work/share."
for share in "$work"/share.??; do
    run_share "$share" &
done
wait

# The compiler names files as seen from the build folder.
cat "$work"/*.said 2>/dev/null | sed 's#\.\./\.\./##g' || true
[ ! -f "$work/leaks_unknown" ] || echo "The search for leaks itself failed: is tracing forbidden here?"
count() { cat "$work"/*.results | grep -c "^$1 " || true; }
passed=$(count passed) failed=$(count failed) skipped=$(count skipped)
[ "$failed" = 0 ] || { echo "Failed:"; cat "$work"/*.results | sed -n 's/^failed /    /p'; }
echo "$passed passed, $failed failed$([ "$skipped" = 0 ] || echo ", $skipped skipped")"
[ "$failed" = 0 ] && [ "$passed" != 0 ]
