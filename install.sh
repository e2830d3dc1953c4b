#!/bin/bash
# Installs what packages.txt names and this machine lacks, and the typeface. build.sh calls it.
set -e
cd "$(dirname "$0")"

if ! command -v apt-get > /dev/null; then
    echo "This isn't Debian or Ubuntu: install yourself what packages.txt names."
    exit 0
fi

install() {
    local root=()
    if [ $EUID != 0 ]; then
        root=(sudo)
        if ! sudo true; then # Debian allows it to nobody when root was given a password
            echo "Install this as root, and start again: apt-get install --no-install-recommends ${*/-N/-$(./clang.sh)}"
            return 1
        fi
    fi
    "${root[@]}" apt-get update -q || true # a source of something else may be broken
    # A fresh system is often busy with updates of its own. Only now does it surely know which clang there is.
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=600 install -qy \
        --no-install-recommends "${@/-N/-$(./clang.sh)}"
}

installed=$(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' | sed -n 's/^ii *//p')
mapfile -t missing < <(comm -13 <(sed -E "s/-$(./clang.sh)(-dev)?$/-N\1/" <<< "$installed" | sort -u) \
    <(grep -v '^#' packages.txt | sort))
[ ${#missing[@]} = 0 ] || install "${missing[@]}"

# Debian 12 lacks the typeface, but npm has it. That isn't in the list, because it often comes from elsewhere and then
# excludes Debian's. Its list of what it has installed is written last.
if [ ! -e /usr/share/fonts/truetype/vazirmatn ] && [ ! -e node_modules/.package-lock.json ]; then
    if apt-cache show fonts-vazirmatn > /dev/null 2>&1; then
        install fonts-vazirmatn
    else
        command -v npm > /dev/null || install npm
        timeout 120 npm install --prefix . --no-save --no-package-lock --no-audit --no-fund vazirmatn
    fi || echo "The typeface Vazirmatn can't be had: Noto Sans Arabic takes its place."
fi
