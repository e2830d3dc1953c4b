#!/bin/bash
# Installs missing packages from packages.txt, and the font. Used by build.sh.
set -e
cd "$(dirname "$0")"

if ! command -v apt-get > /dev/null; then
    echo "This isn't Debian or Ubuntu: please install the packages in packages.txt yourself."
    exit 0
fi

install() {
    local root=()
    if [ $EUID != 0 ]; then
        root=(sudo)
        if ! sudo true; then # fails on Debian if root has a password
            echo "Run this as root, then try again: apt-get install --no-install-recommends ${*/-N/-$(./clang.sh)}"
            return 1
        fi
    fi
    "${root[@]}" apt-get update -q || true # an unrelated package source may be broken
    # Waits for the lock, because a fresh system often installs updates. clang.sh needs the updated package lists.
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=600 install -qy \
        --no-install-recommends "${@/-N/-$(./clang.sh)}"
}

installed=$(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' | sed -n 's/^ii *//p')
mapfile -t missing < <(comm -13 <(sed -E "s/-$(./clang.sh)(-dev)?$/-N\1/" <<< "$installed" | sort -u) \
    <(grep -v '^#' packages.txt | sort))
[ ${#missing[@]} = 0 ] || install "${missing[@]}" $(apt-cache pkgnames | grep -x fonts-vazirmatn)

# The font is still missing if apt has just learned of it. Debian 12 has no package for it, but npm has it. npm isn't in
# packages.txt, because it often comes from other sources, and then conflicts with Debian's package.
# node_modules/.package-lock.json is written last.
if [ ! -e /usr/share/fonts/truetype/vazirmatn ] && [ ! -e node_modules/.package-lock.json ]; then
    if apt-cache show fonts-vazirmatn > /dev/null 2>&1; then
        install fonts-vazirmatn
    else
        command -v npm > /dev/null || install npm
        timeout 120 npm install --prefix . --no-save --no-package-lock --no-audit --no-fund vazirmatn
    fi || echo "The font Vazirmatn can't be installed; Noto Sans Arabic is used instead."
fi
