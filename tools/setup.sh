# shellcheck shell=bash
# Functions that install what a new Debian or Ubuntu machine lacks, for ./run, ./test and other scripts.
# A script has to set $root to the project's folder before it sources this file.

# The folder of the official lists of .NET releases, which name the archives and their SHA-512 hashes.
: "${DOTNET_RELEASES:=https://builds.dotnet.microsoft.com/dotnet/release-metadata}"

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1
[ -n "${HOME:-}" ] || export HOME=~
# The SDK needs a folder for its own files, and doesn't start without one.
[ -w "$HOME" ] || export DOTNET_CLI_HOME="${DOTNET_CLI_HOME:-$root/.dotnet/home}"

say() { echo "$*" >&2; }

as_root() {
    if [ "$(id -u)" = 0 ]; then "$@"
    elif command -v sudo >/dev/null && sudo -n true 2>/dev/null; then sudo -n "$@"
    else return 1; fi
}

# Of two builds at the same time, such as ./run and ./test, the second waits here: a compiler fails on a file that another one is just writing.
# "exec 9<&-" lets the next one begin. Processes that a build leaves running must not hold it up, so builds get 9<&-, too.
take_turn() {
    exec 9<"$root/run"
    command -v flock >/dev/null || return 0
    flock -w 3 9 || { say "Waiting for another build ..."; flock 9; }
}

# Installs system packages if that needs no password; otherwise fails without a message.
apt_install() {
    command -v apt-get >/dev/null && as_root true || return 1
    if [ -z "${apt_lists_fresh:-}" ]; then apt_get update; apt_lists_fresh=1; fi
    apt-cache show "$@" >/dev/null 2>&1 || return 1
    say "Installing with apt: $*"
    apt_get install --no-install-recommends "$@" || { say "$apt_log"; return 1; }
}

# Runs apt-get. While another program uses apt, waits for up to ten minutes: a new machine first brings itself up to date. The output is in $apt_log.
apt_get() {
    local end=$((SECONDS + 600)) waits=""
    until apt_log=$(as_root env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -qy "$@" 2>&1); do
        [[ $apt_log == *"Could not get lock"* && $SECONDS -lt $end ]] || return 1
        [ -n "$waits" ] || say "Waiting until another program has installed its packages ..."
        waits=1
        sleep 2
    done
}

# Prints a checksum that changes with the files in these folders, so that needless builds can be skipped.
state_of() {
    (cd "$root" && find "$@" ./*.* \( -name bin -o -name obj \) -prune -o -type f -printf '%p %s %C@\n' | LC_ALL=C sort | cksum)
}

# Finds or installs the SDK that global.json asks for: on the PATH, from an earlier set-up, from apt, or from the official archive.
need_dotnet() {
    local own="$root/.dotnet/sdk" version
    sdk_works && return
    if [ -x "$own/dotnet" ]; then use_own_sdk "$own"; sdk_works && return; fi
    version=$(sed -n 's/.*"version": *"\([0-9]*\.[0-9]*\)\..*/\1/p' "$root/global.json")
    apt_install "dotnet-sdk-$version" && hash -r && sdk_works && return
    download_sdk "$version" "$own" && use_own_sdk "$own" && sdk_works && return
    say "Please install the .NET SDK $version: https://dotnet.microsoft.com/download"
    exit 1
}

sdk_works() { command -v dotnet >/dev/null && (cd "$root" && dotnet --version) >/dev/null 2>&1; }

use_own_sdk() {
    export DOTNET_ROOT="$1" PATH="$1:$PATH"
    # If the ICU library is missing, the SDK only starts with this setting.
    /sbin/ldconfig -p | grep -q libicuuc || export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
}

download_sdk() {
    local version=$1 target=$2 new="$root/.dotnet/new" machine list latest entry
    case $(uname -m) in
        x86_64) machine=x64 ;; aarch64) machine=arm64 ;; armv7l) machine=arm ;; *) return 1 ;;
    esac
    command -v curl >/dev/null && [ -e /etc/ssl/certs/ca-certificates.crt ] || apt_install curl ca-certificates \
        || { say "To fetch the .NET SDK, please run: sudo apt-get install curl ca-certificates"; exit 1; }
    list=$(curl -fsSL "$DOTNET_RELEASES/$version/releases.json" | tr -d ' \t\r\n' | tr '{}' '\n\n') || return 1
    latest=$(sed -n 's/.*"latest-sdk":"\([^"]*\)".*/\1/p' <<<"$list")
    entry=$(grep -F "\"name\":\"dotnet-sdk-linux-$machine.tar.gz\"" <<<"$list" | grep -F -m 1 "/$latest/")
    [ -n "$latest" ] && [ -n "$entry" ] || { say "No .NET SDK found in $DOTNET_RELEASES"; return 1; }

    say "Downloading the .NET SDK $latest into .dotnet/"
    rm -rf "$new" && mkdir -p "$new/sdk" || return 1
    curl -fL --progress-bar -o "$new/sdk.tar.gz" "$(sed 's/.*"url":"\([^"]*\)".*/\1/' <<<"$entry")" || return 1
    if ! sha512sum --status -c <<<"$(sed 's/.*"hash":"\([^"]*\)".*/\1/' <<<"$entry")  $new/sdk.tar.gz"; then
        say "The downloaded .NET SDK does not match its published hash; it was thrown away."
        rm -rf "$new"
        return 1
    fi
    tar -xzf "$new/sdk.tar.gz" -C "$new/sdk" && rm -rf "$target" && mv "$new/sdk" "$target" && rm -rf "$new"
}

# Installs the libraries that the game's window needs: OpenGL, and X11 with its extensions. Wayland's come with each desktop that uses it.
need_window_libraries() {
    local present missing="" library package
    present=$(/sbin/ldconfig -p)
    while read -r library package; do
        case $present in *"$library"*) ;; *) missing="$missing $package" ;; esac
    done <<'END'
libGL.so.1 libgl1
libX11.so.6 libx11-6
libXext.so.6 libxext6
libXcursor.so.1 libxcursor1
libXrandr.so.2 libxrandr2
END
    # shellcheck disable=SC2086
    [ -z "$missing" ] || apt_install $missing || say "The game's window needs: sudo apt-get install$missing"
}

# Installs a font for Korean letters, which players' names may have. The font for Latin letters comes with the game.
need_fonts() {
    local folders="/usr/share/fonts /usr/local/share/fonts $HOME/.local/share/fonts $HOME/.fonts"
    # shellcheck disable=SC2086
    [ -n "$(find -L $folders \( -iname '*nanum*' -o -iname '*CJK*' -o -iname '*SansKR*' \) -print -quit 2>/dev/null)" ] \
        || apt_install fonts-nanum || say "Korean names show as boxes without a font for them: sudo apt-get install fonts-nanum"
}
