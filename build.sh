#!/bin/bash
# build.sh PRESET [--target NAME...]: installs what is missing, and builds. ./play and ./check call it.
set -e
cd "$(dirname "$0")"

owner=$(find build ! -writable -printf %u -quit 2> /dev/null) || true
if [ "$owner" ]; then
    echo "$owner has built here before. Start this as $owner, or remove that first: sudo rm -r \"$PWD/build\""
    exit 1
fi
mkdir -p "build/$1"
exec 3> "build/$1/lock"
flock -n 3 || { echo "This is being built already: waiting for it."; flock 3; }
./install.sh 3>&-
cmake --preset "$1" || cmake --fresh --preset "$1" # it refuses a folder that was moved
cmake --build --preset "$@"
