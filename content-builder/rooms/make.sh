#!/usr/bin/env bash
# Renders rooms anew into content/images/rooms: ./make.sh NAME... (all names stand below). Five to ten minutes each;
# SIZE=25 ./make.sh ... gives a quick look, OUT=FOLDER ./make.sh ... puts them elsewhere.
# Takes Blender 3.4 with NumPy, ImageMagick and, for pictures with holes, pngquant.
set -euo pipefail
[ $# -ge 1 ] || { sed -n '2,4s/^# //p' "$0" >&2; exit 1; }
out=$(cd "${OUT:-$(dirname "$0")/../../content/images/rooms}" && pwd)
cd "$(dirname "$0")"
export PYTHONDONTWRITEBYTECODE=1
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT

# picture, script, samples, exposure, then what the script takes
render() {
  local name=$1 script=$2 samples=$3 exposure=$4
  shift 4
  blender -b --python "$script.py" -- "$work/$name" "${SIZE:-100}" "$samples" "$(nproc)" "$exposure" "$@"
  blender -b --python denoise.py -- "$work/$name" "$work/$name.png" "$exposure"
}
# A whole room; the colour is what lies behind it. A width makes it smaller.
room() { convert "$work/$1.png" -background "$2" -flatten -filter Mitchell -resize "${4:-100%}" -sampling-factor 4:2:0 -quality "$3" "$out/$1.jpg"; }
# One with holes for windows, so wide.
open_room() {
  convert "$work/$1.png" -filter Mitchell -resize "$2x" "$work/$1.png"
  pngquant --force --speed 1 --strip --output "$out/$1.png" 256 "$work/$1.png"
}
# A thing that stands in one, cut out of the middle; without a size, as large as it is.
thing() {
  if [ -n "${2:-}" ]; then convert "$work/$1.png" -gravity center -crop "$2+0+0" +repage "$work/$1.png"; else convert "$work/$1.png" -trim +repage "$work/$1.png"; fi
  pngquant --force --speed 1 --strip --output "$out/$1.png" 256 "$work/$1.png"
}

for name in "$@"; do
  case $name in
    lift) render lift lift 36 0.5; room lift '#04090A' 90 ;;
    lift_door) render lift_door door 32 0.5; thing lift_door 452x596 ;;
    vault) render vault vault 36 0.5; room vault '#04101E' 84 ;;
    vault_pod) render vault_pod pod 32 0.5; thing vault_pod 320x640 ;;
    vault_frost) blender -b --python frost.py -- "$out/vault_frost.png" ;;
    hangar) render hangar hangar 32 0.5; open_room hangar 1792 ;;
    hangar_door) render hangar_door hangar 32 0.7 door; thing hangar_door ;;
    arcade) SIZE=${SIZE:-50} render arcade arcade 22 0.5; open_room arcade 1920 ;;
    hall) render hall hall 32 0.6; room hall '#0A0810' 90 1920x ;;
    hall_light) render hall_light hall 32 0.4 light; convert "$work/hall_light.png" -colorspace gray "$work/hall_light.png"; room hall_light black 88 1440x ;;
    *) echo "There is no picture called $name." >&2; exit 1 ;;
  esac
done
