#!/bin/bash
# build.sh PRESET [--target NAME...]: installs missing packages, and builds. Used by ./play and ./check.
set -e
cd "$(dirname "$0")"

owner=$(find build ! -writable ! -user "$UID" -printf %u -quit 2> /dev/null) || true
if [ "$owner" ]; then
    echo "This folder was built by $owner. Run this as $owner, or delete the build first: sudo rm -r \"$PWD/build\""
    exit 1
fi
mkdir -p "build/$1"
exec 3> "build/$1/lock"
flock -n 3 || { echo "Another build is running here. Waiting for it…"; flock 3; }
./install.sh 3>&-
cmake --preset "$1" || cmake --fresh --preset "$1" # the first form fails if the folder was moved
cmake --build --preset "$@"
