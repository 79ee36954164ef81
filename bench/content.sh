# Functions for bench/measure. Measures the content build, and the time from a change to its test, in a copy of the
# checkout.

# The largest atlas, the largest drawing, the heroine, a guest, the icons of all windows, and a drawing that is
# converted to triangles.
drawings="features/town/drawings/village venues/diner/drawings/room/room people/nell/drawings/nell
    people/odette/drawings/odette ui/drawings/icons features/town/drawings/ground"
tries=3

# Prints the duration of a command in seconds.
timed() { # COMMAND…
    local TIMEFORMAT=%2R
    { time "$@" >&3 2>&3; } 3>&2 2>&1
}

bundle_sums() {
    find artifacts/content -type f -exec cksum {} + | sort
}

# Changes the colour of the first shapes in a drawing, and prints the seconds that the next build takes.
change_and_build() { # DRAWING PROJECT
    local before colour
    before=$(bundle_sums)
    printf -v colour '%02X%04X' $((RANDOM % 256)) $RANDOM
    sed -i -E "1,10s/ fill=\"#[0-9A-Fa-f]+\"/ fill=\"#$colour\"/" "src/Content/$1.svg"
    timed build "$2" || exit
    [ "$(bundle_sums)" != "$before" ] || stop "The change in $1.svg has not reached the bundles."
}

# Changes a file, and prints the seconds until a short test of the whole game has finished.
change_and_test() { # FILE SED-COMMAND
    local before
    before=$(cksum "$1")
    sed -i -E "$2" "$1"
    [ "$(cksum "$1")" != "$before" ] || stop "Nothing in $1 fits the change."
    timed ./test play Start
}

measure_content() {
    local project drawing seconds
    copy=$(mktemp -d)
    trap 'rm -rf "$copy"' EXIT
    tar -C "$root" --exclude=./artifacts --exclude=./.git -c . | tar -C "$copy" -x
    root=$copy
    export MARROWICK_BUILD_CACHE=$copy/artifacts/cache
    cd "$root"

    echo "Goals: all content in under 120 s, with caches in under 15 s, after one changed drawing in under 5 s;"
    echo "a changed text, scene or method reaches its test in under 20 s."
    echo "| build | seconds |"
    echo "|---|---|"
    seconds=$(timed build src/Content)
    echo "| the first, with all code | $seconds |"
    rm -r artifacts/{content,cache}
    seconds=$(timed build src/Content)
    echo "| all content, without caches | $seconds |"
    rm -r artifacts/content
    seconds=$(timed build src/Content)
    echo "| all content, with caches | $seconds |"
    ./test play Start >&2
    seconds=$(change_and_test src/Content/features/settings/texts/en.txt 's/^(SettingsMenu:Sound)=.*/\1=Sounds/')
    echo "| one test after a change in a text | $seconds |"
    seconds=$(change_and_test src/Content/features/settings/SettingsScenes.cs 's/(width = 640, top = )110/\1112/')
    echo "| one test after a change in a scene | $seconds |"
    seconds=$(change_and_test src/Game/meta/settings/SettingsMenu.cs 's/(void Frame\(\)) => (.*;)/\1 { \2 \2 }/')
    echo "| one test after a change in a method of the game | $seconds |"
    for project in src/Content src/Desktop; do
        build $project
        for drawing in $drawings; do
            seconds=$(for _ in $(seq $tries); do change_and_build "$drawing" $project; done | paste -sd ' ')
            echo "| $project after a change in $drawing.svg | $seconds |"
        done
    done
}
