# Read by bench/measure. Times the content build in a copy of the tree, which itself stays as it is.

# The largest atlas, the largest drawing, the heroine, a guest, what every window waits for, what becomes triangles.
drawings="features/town/drawings/village venues/diner/drawings/room/room people/nell/drawings/nell
    people/odette/drawings/odette ui/drawings/icons features/town/drawings/ground"
tries=3

# Prints the seconds that a build takes.
timed_build() { # PROJECT
    local TIMEFORMAT=%2R
    { time build "$1" >&3 2>&3; } 3>&2 2>&1
}

bundle_sums() {
    find artifacts/content -type f -exec cksum {} + | sort
}

# Gives the first shapes of a document another colour, and prints the seconds of the build after that.
change_and_build() { # DRAWING PROJECT
    local before colour
    before=$(bundle_sums)
    printf -v colour '%02X%04X' $((RANDOM % 256)) $RANDOM
    sed -i -E "1,10s/ fill=\"#[0-9A-Fa-f]+\"/ fill=\"#$colour\"/" "src/Content/$1.svg"
    timed_build "$2" || exit
    [ "$(bundle_sums)" != "$before" ] || stop "The change in $1.svg has not reached the bundles."
}

measure_content() {
    local project drawing seconds
    copy=$(mktemp -d)
    trap 'rm -rf "$copy"' EXIT
    tar -C "$root" --exclude=./artifacts --exclude=./.git -c . | tar -C "$copy" -x
    root=$copy
    export MARROWICK_BUILD_CACHE=$copy/artifacts/cache
    cd "$root"

    echo "Goals: all content in under 120 s, after one changed drawing in under 5 s."
    echo "| build | seconds |"
    echo "|---|---|"
    seconds=$(timed_build src/Content)
    echo "| the first, with all code | $seconds |"
    rm -r artifacts/{content,cache}
    seconds=$(timed_build src/Content)
    echo "| all content, without caches | $seconds |"
    for project in src/Content src/Desktop; do
        build $project
        for drawing in $drawings; do
            seconds=$(for _ in $(seq $tries); do change_and_build "$drawing" $project; done | paste -sd ' ')
            echo "| $project after a change in $drawing.svg | $seconds |"
        done
    done
}
