#!/bin/bash
# try_game.sh PROGRAM: starts the game as a player would, and its practice room, for some seconds each without a window.
# Fails when it doesn't end well or draws nothing.
set -eu
program=$(realpath "$1")
least_bytes=30000  # a picture of one colour takes 10,000

room=$(mktemp -d)
trap 'rm -rf "$room"' EXIT
export HOME=$room XDG_DATA_HOME=$room SDL_VIDEODRIVER=offscreen SDL_AUDIODRIVER=dummy

for options in "" "--scene Practice"; do
    rm -rf "$room/out"
    if ! (cd "$room" && "$program" --offscreen $options) >"$room/log" 2>&1; then
        cat "$room/log"
        echo "The game doesn't end well: --offscreen $options"
        exit 1
    fi
    last=$(ls -v "$room"/out/*.png | tail -n 1)
    if [ "$(stat -c %s "$last")" -lt "$least_bytes" ]; then
        echo "The game draws nothing: --offscreen $options"
        exit 1
    fi
    echo "The game starts: --offscreen $options"
done
