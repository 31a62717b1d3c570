# Draws a desk in the morning: python3 desk.py > ../../content/images/rooms/desk.svg, and the steam over the cup: python3 desk.py steam > ../../content/images/rooms/desk_steam.svg
import math, random, sys
X, Y, W, H = -320, -360, 2560, 1440
INK = '#0d1222'
def lin(i, stops, x1, y1, x2, y2):
    return f'<linearGradient id="{i}" x1="{x1}" y1="{y1}" x2="{x2}" y2="{y2}" gradientUnits="userSpaceOnUse">' + ''.join(f'<stop offset="{o}" stop-color="{c}" stop-opacity="{a}"/>' for o, c, a in stops) + '</linearGradient>'
def rad(i, stops):
    return f'<radialGradient id="{i}">' + ''.join(f'<stop offset="{o}" stop-color="{c}" stop-opacity="{a}"/>' for o, c, a in stops) + '</radialGradient>'
defs = [
    lin('wall', [(0, '#20466a', 1), (.35, '#2f6d86', 1), (.75, '#5f9a9c', 1), (1, '#2b5566', 1)], 0, -360, 0, 820),
    lin('side', [(0, '#0c1a33', 0), (.5, '#0c1a33', .55), (1, '#0a142a', .9)], 560, 0, 1500, 0),
    lin('sky', [(0, '#2f6aa8', 1), (.3, '#6fa6cc', 1), (.62, '#f4bc94', 1), (.8, '#ffd9a0', 1), (1, '#fff0cc', 1)], 0, -60, 0, 640),
    lin('sea', [(0, '#ffdca8', 1), (.2, '#f0a582', 1), (1, '#6a6a9a', 1)], 0, 560, 0, 700),
    lin('desk', [(0, '#f0b982', 1), (.08, '#c98a5c', 1), (.5, '#8a5a48', 1), (1, '#3a2a38', 1)], 0, 770, 0, 1080),
    lin('ray', [(0, '#ffe6b4', .34), (1, '#ffd090', 0)], 300, 380, 900, 1080),
    lin('ray2', [(0, '#ffe6b4', .22), (1, '#ffd090', 0)], 300, 380, 1100, 900),
    rad('sun', [(0, '#fffbe8', 1), (.1, '#fff0c0', .95), (.28, '#ffd890', .5), (1, '#ffb870', 0)]),
    rad('warm', [(0, '#ffdca0', .5), (1, '#ffb870', 0)]),
    lin('pot', [(0, '#e8946a', 1), (1, '#9c5340', 1)], 60, 0, 190, 0),
    lin('cup', [(0, '#fff6e4', 1), (1, '#9fc4c4', 1)], 0, 0, 90, 0),
]
win = 'M44 -40C44 -200 160 -250 300 -250S556 -200 556 -40V690H44z'
o = f'<clipPath id="w"><path d="{win}"/></clipPath><g clip-path="url(#w)"><rect x="0" y="-260" width="600" height="960" fill="url(#sky)"/>'
o += '<circle cx="300" cy="520" r="420" fill="url(#sun)"/><circle cx="300" cy="520" r="44" fill="#fffdf0"/>'
random.seed(5)
for x, y, w in [(120, 330, 240), (470, 280, 260), (420, 400, 180), (90, 450, 180), (260, 160, 200)]:
    o += f'<path d="M{x-w/2} {y}C{x-w/4} {y-22} {x-w/8} {y-8} {x} {y-18}S{x+w/4} {y-5} {x+w/2} {y}C{x+w/4} {y+7} {x-w/4} {y+7} {x-w/2} {y}z" fill="#fff0dc" opacity=".5"/>'
o += '<g opacity=".8"><circle cx="452" cy="20" r="70" fill="#e8d8d8" opacity=".55"/><path d="M350 58C400 72 530 14 556 -26" stroke="#fff0dc" stroke-width="5" opacity=".7"/></g>'
o += '<path d="M150 520Q200 380 330 250" stroke="#fff6e4" stroke-width="7" stroke-linecap="round" opacity=".55"/><path d="M322 262L352 214L366 222L338 272zM326 246L310 252L318 266zM350 262L352 278L338 274z" fill="#3f4a78"/>'
# the harbour outside: hills, water, masts
o += '<path d="M0 600C80 540 150 560 230 590S380 530 460 560S580 540 620 560V720H0z" fill="#b07a98" opacity=".8"/><rect x="0" y="592" width="600" height="120" fill="url(#sea)"/>'
for i in range(26):
    y = 600 + i*4; w = random.uniform(10, 60) + i*1.5; x = 300 + random.gauss(0, 14+i*2.2)
    o += f'<path d="M{x-w/2:.0f} {y}H{x+w/2:.0f}" stroke="#fff4d0" stroke-width="2.4" stroke-linecap="round" opacity="{random.uniform(.35,.95):.2f}"/>'
# ferries that lie on the water
for x, y, s, f in [(120, 640, 1, 1), (455, 618, .6, -1)]:
    o += f'<g transform="translate({x} {y}) scale({s*f} {s})"><path d="M-62 -8C-40 -30 30 -34 70 -12L58 4H-50z" fill="#fff0dc" stroke="#4a3a60" stroke-width="3"/><path d="M-62 -8L-84 -34L-66 -34L-36 -20z" fill="#e0816a" stroke="#4a3a60" stroke-width="3"/><path d="M18 -28C34 -28 46 -24 54 -18L22 -17z" fill="#5f86b8"/><path d="M-44 4H52" stroke="#4a3a60" stroke-width="6" stroke-linecap="round"/></g>'
for x, y in [(420, 330), (448, 316), (474, 340)]:
    o += f'<path d="M{x-12} {y-5}Q{x-5} {y-10} {x} {y}Q{x+5} {y-10} {x+12} {y-5}" stroke="#4a4a78" stroke-width="3" stroke-linecap="round"/>'
o += '</g>'
o += f'<path fill-rule="evenodd" fill="url(#wall)" d="M{X} {Y}H{X+W}V800H{X}z{win}"/>'
for x in range(-300, 2240, 74): o += f'<path d="M{x} {Y}V770" stroke="#1c4a60" stroke-width="2" opacity="{.0 if 30 < x < 560 else .35}"/>'
o += f'<path d="{win}" stroke="{INK}" stroke-width="26" stroke-linejoin="round"/><path d="{win}" stroke="#f2e0c4" stroke-width="16" stroke-linejoin="round"/><path d="M300 -250V690M44 190H556" stroke="{INK}" stroke-width="15"/><path d="M300 -250V690M44 190H556" stroke="#f2e0c4" stroke-width="8"/>'
o += f'<path d="M14 684H586V716H14z" fill="#f2e0c4" stroke="{INK}" stroke-width="5"/><path d="M14 704H586V716H14z" fill="#b88a74"/>'
# curtain
o += f'<path d="M-20 -280H150C150 -40 140 120 30 330C20 450 34 560 44 700H-40C-30 420 -30 100 -20 -280z" fill="#e9d3b4" stroke="{INK}" stroke-width="5" opacity=".96"/><path d="M20 -270C20 0 16 160 -4 330V690M70 -270C70 -20 60 120 14 320M112 -270C110 -60 100 60 40 260" stroke="#b08c74" stroke-width="4" opacity=".6"/><path d="M-26 318C0 340 24 338 44 322" stroke="#d9604f" stroke-width="14" stroke-linecap="round"/>'
o += f'<circle cx="300" cy="520" r="620" fill="url(#warm)"/>'
# the desk
o += f'<path d="M{X} 780H{X+W}V1080H{X}z" fill="url(#desk)"/><path d="M{X} 780H{X+W}" stroke="{INK}" stroke-width="6"/><path d="M{X} 786H{X+W}" stroke="#ffe2b4" stroke-width="5" opacity=".9"/>'
for y, a in [(826, .22), (884, .2), (950, .16), (1024, .12)]: o += f'<path d="M{X} {y}C{X+700} {y+9} {X+1500} {y-9} {X+W} {y+3}" stroke="#4a2c30" stroke-width="3" opacity="{a+.1}"/>'
o += '<path d="M60 786H540L1000 1080H260z" fill="url(#ray)"/><path d="M44 560L556 60L1500 800L1100 1080z" fill="url(#ray2)" opacity=".5"/>'
# a plant
random.seed(3)
o += '<ellipse cx="130" cy="872" rx="96" ry="14" fill="#2a1420" opacity=".45"/>'
for i in range(13):
    a = -math.pi/2 + (i-6)*.2 + random.uniform(-.06, .06); L = random.randint(110, 180)
    ex, ey = 124+math.cos(a)*L*.8, 760+math.sin(a)*L; mx, my = 124+math.cos(a)*L*.15, 760+math.sin(a)*L*.75; nx, ny = -(ey-760)/L*17, (ex-124)/L*17
    o += f'<path d="M124 766Q{mx+nx:.0f} {my+ny:.0f} {ex:.0f} {ey:.0f}Q{mx-nx:.0f} {my-ny:.0f} 124 766z" fill="{random.choice(["#3f9a78","#57b487","#2f7d68","#7cc98e"])}" stroke="{INK}" stroke-width="3.5"/>'
o += f'<path d="M72 764H176L164 868H84z" fill="url(#pot)" stroke="{INK}" stroke-width="5" stroke-linejoin="round"/><path d="M64 752H184V776H64z" fill="url(#pot)" stroke="{INK}" stroke-width="5" stroke-linejoin="round"/>'
# a cup with steam
o += '<ellipse cx="462" cy="890" rx="80" ry="15" fill="#2a1420" opacity=".4"/>'
o += f'<g transform="translate(420 800) scale(.86)" stroke="{INK}" stroke-width="5" stroke-linejoin="round"><path d="M88 26C132 22 130 78 84 74" stroke-width="13"/><path d="M88 26C132 22 130 78 84 74" stroke="#c6dcd6" stroke-width="5"/><path d="M0 0H92L82 100H10z" fill="url(#cup)"/><ellipse cx="46" cy="0" rx="46" ry="10" fill="#7a4630"/><path d="M8 40H86L84 58H10z" fill="#d9604f" stroke="none"/></g>'
if "steam" in sys.argv:
    print('<svg xmlns="http://www.w3.org/2000/svg" width="80" height="190" viewBox="420 630 80 190" fill="none">' + ''.join(f'<path d="M{d} {802+k}c-14 -24 16 -38 0 -66s12 -34 2 -54" stroke="#fff6e4" stroke-width="7" stroke-linecap="round" opacity=".42"/>' for d, k in [(440, -26), (460, -18), (480, -30)]) + '</svg>')
    sys.exit()
# a pencil
o += f'<g transform="translate(34 1022) rotate(-14)" stroke="{INK}" stroke-width="4" stroke-linejoin="round"><path d="M0 0H150V15H0z" fill="#f2b84b"/><path d="M150 0L176 7.500L150 15z" fill="#f8dcb4"/><path d="M-18 0H0V15H-18z" fill="#e06a5a"/></g>'
o += f'<rect x="560" y="{Y}" width="{X+W-560}" height="{H}" fill="url(#side)"/>'
print(f'<svg xmlns="http://www.w3.org/2000/svg" width="{W}" height="{H}" viewBox="{X} {Y} {W} {H}" fill="none"><defs>{"".join(defs)}</defs>{o}</svg>')
