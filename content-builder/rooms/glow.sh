#!/usr/bin/env bash
# Lets what is bright in a picture shine into what is round it, windows too: ./glow.sh IN.png OUT.png WIDTH
set -euo pipefail
work=$(mktemp -d); trap 'rm -rf "$work"' EXIT
convert "$1" -filter Lanczos -resize "$3x" "$work/in.png"
convert "$work/in.png" -background black -alpha remove -alpha off "$work/flat.png"
convert "$work/flat.png" -level 76%,100% "$work/bright.png"
b() { convert "$work/bright.png" -resize "$1" -blur "0x$2" -evaluate multiply "$3" -resize "$(identify -format '%wx%h!' "$work/in.png")" "$work/g$1.png"; }
b 50% 4 0.55; b 25% 6 0.6; b 12% 9 0.7
convert "$work/g50%.png" "$work/g25%.png" -compose plus -composite "$work/g12%.png" -compose plus -composite -channel B -evaluate multiply 0.8 +channel "$work/glow.png"
convert "$work/flat.png" "$work/glow.png" -compose screen -composite \( "$work/in.png" -alpha extract \) -alpha off -compose copyopacity -composite "$work/room.png"
convert "$work/glow.png" -colorspace gray "$work/halo.png"
convert "$work/halo.png" -fill '#FFD8A8' -colorize 100 "$work/halo.png" -alpha off -compose copyopacity -composite "$work/room.png" -compose over -composite "PNG32:$2"
