#!/bin/bash
# Installs what packages.txt names and this machine lacks, and the typeface. ./play and ./check call it.
set -e
cd "$(dirname "$0")"

if ! command -v apt-get > /dev/null; then
    echo "This isn't Debian or Ubuntu: install yourself what packages.txt names."
    exit 0
fi

install() {
    local root=()
    [ $EUID = 0 ] || root=(sudo)
    "${root[@]}" apt-get update -q
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -qy --no-install-recommends "$@"
}

installed=$(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' | sed -n 's/^ii *//p' | sort -u)
missing=$(comm -13 <(echo "$installed") <(grep -v '^#' packages.txt | sort))
[ -z "$missing" ] || install $missing

if [ ! -e node_modules/vazirmatn ]; then
    # npm isn't in the list, because it often comes from elsewhere and then excludes Debian's.
    command -v npm > /dev/null || install npm || true
    timeout 120 npm install --prefix . --no-save --no-package-lock --no-audit --no-fund vazirmatn ||
        echo "The typeface Vazirmatn can't be had: Noto Sans Arabic takes its place."
fi
