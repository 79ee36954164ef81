# Functions for the scripts in the root folder: check the requirements, build and start the game.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

# Avoids the need for the ICU libraries, the welcome message of the SDK, and its first check of workloads: the project
# needs none, and the check reports a problem to users who may not write to the SDK's folder.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 DOTNET_NOLOGO=1 DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1

stop() {
    printf '%s\n' "$@" >&2
    exit 1
}

need_sdk() {
    command -v dotnet > /dev/null ||
        stop "Marrowick needs the .NET 10 SDK, and there is no dotnet on this machine." \
            "Get it from https://dotnet.microsoft.com/download/dotnet/10.0"
    (cd "$root" && dotnet --version > /dev/null 2>&1) ||
        stop "Marrowick needs the .NET 10 SDK. This machine has: $(dotnet --list-sdks | cut -d' ' -f1 | xargs)" \
            "Get it from https://dotnet.microsoft.com/download/dotnet/10.0"
}

# need_libraries KIND…   KIND is a word from the first column of libraries.txt
need_libraries() {
    [ -x /sbin/ldconfig ] || return 0
    local present missing=() kind library package output
    present=$(/sbin/ldconfig -p)
    while read -r kind library package; do
        [[ " $* " != *" $kind "* || $present == *"$library "* ]] || missing+=("$package")
    done < "$root/src/Engine/Platform/libraries.txt"
    [ ${#missing[@]} -gt 0 ] || return 0

    if [ "$(id -u)" = 0 ] && command -v apt-get > /dev/null; then
        echo "Installing ${missing[*]}" >&2
        export DEBIAN_FRONTEND=noninteractive
        output=$({ apt-get update && apt-get install -y --no-install-recommends "${missing[@]}"; } 2>&1) ||
            stop "$output" "The system libraries could not be installed."
    else
        stop "Marrowick needs a few system libraries. Install them with" \
            "  sudo apt-get update && sudo apt-get install -y --no-install-recommends ${missing[*]}"
    fi
}

# build PROJECT [OPTION…]   runs one build at a time in this checkout, and prints only warnings and errors
build() (
    cd "$root" || exit
    local last=artifacts/builds/${*//[^A-Za-z0-9]/-}
    local command=(dotnet msbuild "$@" -nologo -verbosity:quiet)
    changed() { # ENDINGS
        find . -name artifacts -prune -o -name .git -prune -o -newer "$last" -print | grep -E "\.($1)$" > /dev/null
    }
    restored_since() { # by "dotnet publish" for another system, perhaps
        [ -n "$(find artifacts/obj -maxdepth 2 -name project.assets.json -newer "$last" -print -quit)" ]
    }
    # Restoring packages takes a second; after the first build it is only needed when a project file has changed. Starting
    # several build processes takes longer than it saves, unless the code of many projects has to be compiled.
    if [ ! -f "$last" ] || restored_since || changed 'csproj|props|targets|slnx'; then
        command+=(-restore)
    elif [[ $1 != *.slnx ]] || ! changed cs; then
        command+=(-maxCpuCount:1)
    fi
    # Otherwise the first build would show nothing for minutes.
    [ -f "$last" ] || echo "Building $(basename "$1"). The first time this takes a few minutes." >&2
    # Until this build succeeds, everything counts as changed.
    [ ! -f "$last" ] || touch -t 200001010000 "$last"
    # macOS has no flock.
    ! command -v flock > /dev/null || command=(flock --close "$root" "${command[@]}")
    "${command[@]}" && mkdir -p artifacts/builds && touch "$last"
)

# publish PROJECT   builds the release version, compiled to machine code, and prints the path of the program
publish() {
    local folder
    folder=$(build "$1" -p:Configuration=Release -t:Publish -getProperty:PublishDir) || return 1
    echo "${folder}Marrowick.$(basename "$1").dll"
}

# start PROJECT [OPTION…]   builds and runs the release version
start() {
    local program runtime
    program=$(publish "$1") || exit 1
    echo "Starting Marrowick" >&2
    # Uses huge pages for large blocks: without a graphics card, scenes with many pictures open 25 % faster.
    export GLIBC_TUNABLES=${GLIBC_TUNABLES:-glibc.malloc.hugetlb=1}
    # Starts the native executable, so that the desktop shows the game's name. It needs the path of the runtime.
    runtime=$(dotnet --list-runtimes | sed -n 's|^Microsoft.NETCore.App .*\[\(.*\)/shared/.*|\1|p' | tail -n 1)
    if [ -d "$runtime/host/fxr" ] && [ -x "${program%.dll}" ]; then
        DOTNET_ROOT=$runtime exec "${program%.dll}" "${@:2}"
    fi
    exec dotnet "$program" "${@:2}"
}
