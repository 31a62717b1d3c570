#!/usr/bin/env bash
# Renders rooms anew into content/images/rooms: ./make.sh NAME... (all names stand below). Five to ten minutes each;
# SIZE=25 ./make.sh ... gives a quick look, OUT=FOLDER ./make.sh ... puts them elsewhere.
# Takes Blender 3.4 with NumPy, ImageMagick and, for pictures with holes, pngquant; for event_..., bridge_... and gauntlet_box, a PYTHON with NumPy and Pillow.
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
  blender -b --python denoise.py -- "$work/$name" "$work/$name.png" "$exposure" ${grain:+"$grain"}
}
# A whole room; the colour is what lies behind it. A width makes it smaller.
room() { convert "$work/$1.png" -background "$2" -flatten -filter Mitchell -resize "${4:-100%}" -sampling-factor 4:2:0 -quality "$3" "$out/$1.jpg"; }
# One with holes for windows, so wide.
open_room() {
  convert "$work/$1.png" -filter Mitchell -resize "$2x" "$work/$1.png"
  pngquant --force --speed 1 --strip --output "$out/$1.png" 256 "$work/$1.png"
}
# The same, where what is bright shines into what is round it.
shining_room() {
  ./glow.sh "$work/$1.png" "$work/$1.png" "$2"
  open_room "$1" "$2"
}
# One that fills the screen, with a sky of its own.
story() {
  "${PYTHON:-python3}" sky.py "$work/$1.png" "$work/$1.png" 1920 "$2"
  ./glow.sh "$work/$1.png" "$work/$1.png" 1920
  convert "$work/$1.png" -background black -flatten -sampling-factor 4:2:0 -quality 86 "$out/$1.jpg"
}
# A thing that stands in one, cut out of the middle; without a size, as large as it is.
thing() {
  if [ -n "${2:-}" ]; then convert "$work/$1.png" -gravity center -crop "$2+0+0" +repage "$work/$1.png"; else convert "$work/$1.png" -trim +repage "$work/$1.png"; fi
  pngquant --force --speed 1 --strip --output "$out/$1.png" 256 "$work/$1.png"
}

# Of a boss: its plan, its face, and a card for each difficulty: the harder, the closer.
boss_parts() {
  local boss=$work/$1.png tier scale
  convert "$boss" -resize 1280x -colorspace gray -level 2%,62% "$work/$1_plan.png"
  pngquant --force --speed 1 --strip --output "$out/$1_plan.png" 32 "$work/$1_plan.png"
  convert -size 640x640 radial-gradient:'#2A3658'-'#0A1020' \( "$boss" -crop 640x640+610+40 +repage \) -composite -resize 192x -quality 88 "$out/$1_face.jpg"
  for tier in 0 1 2 3 4 5; do
    scale=$((64 + 10 * tier))
    convert -size 360x480 gradient:'#1C2A4C'-'#060A16' \( "$boss" -resize $scale% -modulate $((76 + 8 * tier)) \) -geometry "$(printf '%+d%+d' $((280 - 20 * tier - 940 * scale / 100)) $((216 - 340 * scale / 100)))" -composite -quality 84 "$out/$1_$tier.jpg"
  done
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
    exchange) SIZE=${SIZE:-50} grain=1.8 render exchange exchange 24 0.4; open_room exchange 1600 ;;
    fair) SIZE=${SIZE:-60} render fair fair 24 0.4; open_room fair 1920 ;;
    wheel)
      SIZE=${SIZE:-85} render wheel fair 40 0.4 wheel
      convert "$work/wheel.png" -trim +repage -filter Mitchell -resize 768x "$work/wheel.png"
      convert "$work/wheel.png" -channel RGBA -rotational-blur 26 -resize 50% "$work/wheel_blur.png"
      thing wheel; thing wheel_blur ;;
    hall) render hall hall 32 0.6; room hall '#0A0810' 90 1920x ;;
    hall_light) render hall_light hall 32 0.4 light; convert "$work/hall_light.png" -colorspace gray "$work/hall_light.png"; room hall_light black 88 1440x ;;
    harbour_board) render harbour_board harbour_board 40 0.5; open_room harbour_board 1920 ;;
    # the stories of the timed events
    event_lane | event_patrol | event_cold | event_seedlings | event_regatta | event_eaten | event_errands | event_kettle | event_tolls | event_race)
      SIZE=${SIZE:-75} render "$name" stories 32 0.7 "${name#event_}"; story "$name" "${name#event_}" ;;
    # the five peoples' shops, and the counter that stands before whoever sells there
    shop_murrow_groves) SIZE=${SIZE:-75} render "$name" grove 28 0.45; shining_room "$name" 1920 ;;
    shop_murrow_groves_counter) SIZE=${SIZE:-75} render "$name" grove 28 0.45 counter; open_room "$name" 1920 ;;
    shop_ostran_compact | shop_pellish_houses | shop_karsk_holds | shop_ithune_choir)
      # All those pipes weigh too much in full size.
      width=1920; [ "$name" != shop_ithune_choir ] || width=1600
      SIZE=${SIZE:-75} render "$name" counters 28 0.55 "${name#shop_}"; shining_room "$name" "$width" ;;
    shop_ostran_compact_counter | shop_pellish_houses_counter | shop_karsk_holds_counter | shop_ithune_choir_counter)
      people=${name#shop_}; SIZE=${SIZE:-75} render "$name" counters 28 0.55 "${people%_counter}" counter; open_room "$name" 1920 ;;
    # the fleets' bosses
    boss_brass_tide | boss_hollow_choir)
      SIZE=${SIZE:-75} render "$name" boss 32 0.35 "${name#boss_}"; open_room "$name" 1920; boss_parts "$name"
      SIZE=42 render "${name}_fallen" boss 28 0.35 "${name#boss_}" fallen; open_room "${name}_fallen" 1075 ;;
    # the captain's bridges, with what each level brings
    bridge_hollow_choir | bridge_brass_tide)
      bridge=${name#bridge_}
      for part in empty 2 3 4 6 7 8 9 sheets shut desk; do
        SIZE=${SIZE:-75} render "$bridge.$part" bridge 28 0.5 "$bridge" "$part"; ./glow.sh "$work/$bridge.$part.png" "$work/$bridge.$part.png" 1920
      done
      "${PYTHON:-python3}" layers.py "$work" "$work" "$bridge"
      mv "$work/$bridge.empty.png" "$work/$name.png"; mv "$work/$bridge.desk.png" "$work/${name}_desk.png"
      for piece in "$work/$name"*.png; do pngquant --force --speed 1 --strip --output "$out/${piece##*/}" 256 "$piece"; done ;;
    gangway) SIZE=${SIZE:-75} render gangway gangway 30 0.6; shining_room gangway 1920 ;;
    ready_room) SIZE=${SIZE:-62} render ready_room ready_room 40 0.7 ready_room; open_room ready_room 1587 ;;
    gangway_rail) SIZE=${SIZE:-75} render gangway_rail gangway 26 0.6 rail; open_room gangway_rail 1920 ;;
    # crew synthesis: the receiver on its shelf, and the deck where whoever answers arrives
    listening) SIZE=${SIZE:-84} render listening listening 34 0.65; open_room listening 2150 ;;
    arrival) SIZE=${SIZE:-84} render arrival arrival 34 0.5; open_room arrival 2150 ;;
    # the rooms of a starbase
    deck_garden) render deck_garden decks 60 1.5 garden; room deck_garden black 88 ;;
    deck_reactor) render deck_reactor decks 60 0.6 reactor; room deck_reactor black 88 ;;
    deck_infirmary) render deck_infirmary decks 60 -0.6 infirmary; room deck_infirmary black 88 ;;
    deck_observatory) render deck_observatory decks 60 1.2 observatory; room deck_observatory black 88 ;;
    deck_reclaimer) render deck_reclaimer decks 60 1.3 reclaimer; room deck_reclaimer black 88 ;;
    deck_machines) render deck_machines decks 60 1.2 machines; room deck_machines black 88 ;;
    deck_drill) render deck_drill decks 60 0.9 drill; room deck_drill black 88 ;;
    # the gauntlet: the corner between two contests with the boxes that are won, and the card room with its table
    gauntlet) SIZE=${SIZE:-66} render gauntlet corner 32 0.9; shining_room gauntlet 1920 ;;
    gauntlet_box)
      SIZE=${SIZE:-66} render box corner 24 0.9 box '#1a66d8'; ./glow.sh "$work/box.png" "$work/box.png" 1690
      "${PYTHON:-python3}" chests.py "$work/box.png" "$work"
      for box in "$work"/gauntlet_box_*.png; do pngquant --force --speed 1 --strip --output "$out/${box##*/}" 256 "$box"; done ;;
    contest) SIZE=${SIZE:-66} render contest cardroom 30 0.9; shining_room contest 1760 ;;
    contest_table) SIZE=${SIZE:-66} render contest_table cardroom 32 0.9 table; shining_room contest_table 1920 ;;
    # the continuum: the way to its three gates, the hall where time gathers, and the room of those who have learned everything
    road) SIZE=${SIZE:-66} render road road 44 0.5; shining_room road 1640 ;;
    vessels) SIZE=${SIZE:-84} render vessels vessels 34 0.5; open_room vessels 1640 ;;
    fitting) SIZE=${SIZE:-84} render fitting fitting 34 0.55; open_room fitting 1900 ;;
    *) echo "There is no picture called $name." >&2; exit 1 ;;
  esac
done
