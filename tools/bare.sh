#!/usr/bin/env bash
# tools/bare.sh COMMAND…
# Tests the project on a new system: clones the committed state into a minimal Debian 12 with this machine's .NET SDK,
# and runs COMMAND there, as in "tools/bare.sh ./test". Needs root. Every run starts with a clean system; its folder
# /out is /tmp/bare/out on this machine, for pictures and logs.
#   AS=player  run as an ordinary user instead of root      SDK=none  leave the .NET SDK out
set -euo pipefail
home=/tmp/bare base=/tmp/bare/base

if [ "${BARE_INSIDE:-}" != 1 ]; then
    [ $# -ge 1 ] || { sed -n '2,6p' "$0"; exit 2; }
    command -v debootstrap > /dev/null || { apt-get update -qq; apt-get install -y -qq debootstrap; } >&2
    mkdir -p $home/out
    if [ ! -f $home/ready ]; then
        rm -rf $base
        # A system that could download the SDK has certificates. Includes this machine's own ones.
        debootstrap --variant=minbase --include=ca-certificates bookworm $base >&2
        cp -r /usr/local/share/ca-certificates/. $base/usr/local/share/ca-certificates/
        chroot $base update-ca-certificates >&2
        chroot $base useradd -m player
        touch $home/ready
    fi
    run=$(mktemp -d $home/run.XXXX)
    trap 'rm -rf --one-file-system "$run"' EXIT
    # Runs in separate namespaces, so that all mounts and processes end with it.
    BARE_INSIDE=1 run=$run unshare --mount --pid --fork --kill-child "$0" "$@"
    exit
fi

repo=$(cd "$(dirname "$0")/.." && pwd)
user=${AS:-root}
mkdir "$run"/{upper,work,root}
mount -t overlay overlay -o "lowerdir=$base,upperdir=$run/upper,workdir=$run/work" "$run/root"
root=$run/root
mount -t proc proc "$root/proc"
mount --rbind /dev "$root/dev"
mkdir -p "$root/out"
mount --bind $home/out "$root/out"
cp /etc/resolv.conf /etc/hosts "$root/etc/"
if [ "${SDK:-}" != none ]; then
    # Asks dotnet for its folder, since the command may be a wrapper script.
    sdk=$(dotnet --list-sdks | sed -n 's|.*\[\(.*\)/sdk\]|\1|p' | tail -n 1)
    mkdir -p "$root/usr/share/dotnet"
    mount --bind -o ro "$sdk" "$root/usr/share/dotnet"
    ln -s /usr/share/dotnet/dotnet "$root/usr/bin/dotnet"
fi
git -c advice.detachedHead=false clone -q --no-hardlinks "$repo" "$root/home/player/marrowick"
chroot "$root" chown -R "$user:" /home/player/marrowick
chmod 777 $home/out

# Passes on only the environment variables that access to the package registries may need.
settings=()
for name in SSL_CERT_FILE SSL_CERT_DIR NUGET_CERT_REVOCATION_MODE http_proxy https_proxy no_proxy CI; do
    [ -z "${!name:-}" ] || settings+=("$name=${!name}")
done
[ "$user" = root ] && folder=/root || folder=/home/$user
chroot --userspec="$user:$user" "$root" /usr/bin/env -i HOME=$folder USER="$user" PATH=/usr/sbin:/usr/bin:/sbin:/bin \
    LANG=C.UTF-8 "${settings[@]}" /bin/bash -c 'cd /home/player/marrowick && exec "$@"' bare "$@"
