#!/usr/bin/env bash
# Draws the grounds and clouds of planets anew into content/images/planets: ./make.sh. Takes ImageMagick, and half a minute.
set -euo pipefail
cd "$(dirname "$0")/../.."
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT

# kind, size, quality
bake() {
  ./run --scene "PlanetBaking${1^}" --size "$2x$2" --picture "$work/$1.png"
  convert "$work/$1.png" -sampling-factor 4:2:0 -quality "$3" "content/images/planets/$1.jpg"
}
bake agate 1536 82
bake sheets 512 80
bake flakes 512 80
