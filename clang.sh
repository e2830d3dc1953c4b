#!/bin/bash
# Prints the clang version for the build: the oldest from 19 on that is completely installed, otherwise the oldest that
# can be installed. Newer Debian releases drop old versions.
oldest() {
    sed -nE 's/^(clang|clang-format|lld|libclang-rt)-([0-9]+)(-dev)?$/\2/p' | sort -n | uniq -c |
        awk '$1 >= 4 && $2 >= 19 { print $2; exit }'
}
dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' | sed -n 's/^ii *//p' | oldest | grep . || apt-cache pkgnames | oldest
