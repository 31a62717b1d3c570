# Draws the mountain that a season climbs: python3 mountain.py > ../../content/images/rooms/season_mountain.svg
import math, random
X, Y, W, H = -320, -360, 2560, 1440
INK = '#0b0d20'
def lin(i, stops, x1, y1, x2, y2):
    return f'<linearGradient id="{i}" x1="{x1}" y1="{y1}" x2="{x2}" y2="{y2}" gradientUnits="userSpaceOnUse">' + ''.join(f'<stop offset="{o}" stop-color="{c}" stop-opacity="{a}"/>' for o, c, a in stops) + '</linearGradient>'
def rad(i, stops):
    return f'<radialGradient id="{i}">' + ''.join(f'<stop offset="{o}" stop-color="{c}" stop-opacity="{a}"/>' for o, c, a in stops) + '</radialGradient>'
defs = [
    lin('sky', [(0, '#070b22', 1), (.38, '#1b2058', 1), (.58, '#4a3a86', 1), (.74, '#a35f92', 1), (.88, '#f09a82', 1), (1, '#ffd0a0', 1)], 0, -360, 0, 760),
    lin('rock', [(0, '#8d7fc0', 1), (.4, '#5a4f98', 1), (1, '#2a2a62', 1)], 0, 130, 0, 900),
    lin('snow', [(0, '#fff4ec', 1), (1, '#f3bfc0', 1)], 0, 130, 0, 460),
    lin('haze', [(0, '#f0a596', 0), (1, '#f7b49a', .55)], 0, 420, 0, 800),
    lin('beam', [(0, '#ffe9b0', .75), (1, '#ffe9b0', 0)], 1500, 0, 760, 0),
    lin('beam2', [(0, '#ffe9b0', .6), (1, '#ffe9b0', 0)], 1500, 0, 2200, 0),
    lin('dusk', [(0, '#0a0e26', 0), (1, '#080b1c', .95)], 0, 560, 0, 1000),
    rad('lamp', [(0, '#ffe6a8', 1), (.25, '#ffc464', .5), (1, '#ff9c40', 0)]),
    rad('sun', [(0, '#ffe2b8', .8), (.4, '#ffb890', .3), (1, '#ff9c80', 0)]),
    lin('moon', [(0, '#f9d9c8', 1), (1, '#b07ab0', .3)], 1900, 60, 2080, 220),
]
def split(points, rough, seed):
    random.seed(seed)
    size = rough
    for _ in range(5):
        out = [points[0]]
        for a, b in zip(points, points[1:]):
            d = math.dist(a, b)
            out += [((a[0]+b[0])/2 + random.uniform(-.3, .3)*size*d, (a[1]+b[1])/2 + random.uniform(-1, 1)*size*d), b]
        points, size = out, size*.82
    return points
def path(p): return 'M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in p)
o = f'<rect x="{X}" y="{Y}" width="{W}" height="{H}" fill="url(#sky)"/>'
random.seed(2)
for _ in range(420):
    y = Y + abs(random.gauss(0, 360)); r = random.choice([.9, 1.2, 1.2, 1.8, 2.6])
    if y < 420: o += f'<circle cx="{random.uniform(X, X+W):.0f}" cy="{y:.0f}" r="{r}" fill="#fff2e0" opacity="{max(.06, .9-(y+360)/900)*random.uniform(.4,1):.2f}"/>'
o += '<circle cx="1960" cy="110" r="120" fill="url(#moon)"/><g fill="#9a6aa6" opacity=".25"><circle cx="1925" cy="80" r="26"/><circle cx="1990" cy="140" r="38"/><circle cx="1940" cy="165" r="14"/></g><path d="M1780 196C1840 226 2110 100 2140 30" stroke="#ffdcc4" stroke-width="7" opacity=".65"/><path d="M1764 208C1840 246 2130 110 2158 24" stroke="#ffdcc4" stroke-width="2" opacity=".5"/>'
o += '<ellipse cx="760" cy="640" rx="760" ry="260" fill="url(#sun)"/>'
# clouds
for x, y, w in [(640, 420, 420), (980, 470, 300), (1980, 380, 380), (300, 500, 420), (60, 380, 300)]:
    o += f'<path d="M{x-w/2} {y}C{x-w/4} {y-26} {x-w/8} {y-10} {x} {y-22}S{x+w/4} {y-6} {x+w/2} {y}C{x+w/4} {y+8} {x-w/4} {y+8} {x-w/2} {y}z" fill="#ffc9b0" opacity=".28"/>'
# far ranges
for base, amp, col, edge, seed in [(600, 150, '#8a5c98', '#ffc0a4', 3), (680, 170, '#5f4a8c', '#e09aa0', 8)]:
    random.seed(seed); pts = []; x = X - 60; up = False
    while x < X + W + 200:
        pts.append((x, base - (random.uniform(.5, 1)*amp if up else random.uniform(0, .25)*amp))); x += random.randint(90, 190); up = not up
    p = split(pts, .13, seed)
    o += f'<path d="{path(p)}L{X+W+200} 1080L{X-60} 1080z" fill="{col}"/><path d="{path(p)}" stroke="{edge}" stroke-width="2.5" opacity=".6"/>'
o += f'<rect x="{X}" y="420" width="{W}" height="660" fill="url(#haze)"/>'
# the mountain
top = (1500, 190)
left = split([(360, 960), (620, 800), (800, 690), (1010, 600), (1160, 470), (1290, 400), (1400, 262), top], .09, 21)
right = split([top, (1590, 290), (1690, 350), (1800, 500), (1960, 590), (2100, 720), (2300, 820)], .1, 5)
outline = path(left + right[1:]) + 'L2300 1090L360 1090z'
o += f'<clipPath id="m"><path d="{outline}"/></clipPath><path d="{outline}" fill="url(#rock)"/><g clip-path="url(#m)">'
line = split([(900, 620), (1100, 520), (1220, 560), (1330, 430), (1420, 500), (1520, 400), (1600, 470), (1700, 420), (1800, 560)], .16, 9)
o += f'<path d="{path(line)}L1800 100L900 100z" fill="url(#snow)"/>'
# spines with a shadow to their right
spines = [([top, (1490, 330), (1540, 460), (1500, 620), (1580, 800), (1560, 1080)], 620), ([(1400, 262), (1380, 380), (1420, 500), (1370, 660), (1400, 1080)], 90), ([(1290, 400), (1270, 500), (1310, 610), (1260, 800), (1280, 1080)], 100), ([(1160, 470), (1150, 560), (1190, 680), (1130, 860), (1160, 1080)], 110), ([(1010, 600), (1000, 690), (1040, 800), (990, 1080)], 100), ([(800, 690), (810, 780), (850, 900), (800, 1080)], 110)]
for i, (s, wide) in enumerate(spines):
    p = split(s, .11, 40+i)
    q = [(x + wide*min(1, (y-s[0][1])/(190 if i else 420))*(.55+.45*math.sin(y/47+i)) if i else 2400, y) for x, y in reversed(p)]
    o += f'<path d="{path(p)}L' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in q) + f'z" fill="#33307a" opacity="{.58 if i == 0 else .42}"/><path d="{path(p)}" stroke="#ffe0cc" stroke-width="2" opacity=".35"/>'
for i, s in enumerate([[(1590, 290), (1620, 420), (1600, 560), (1680, 760), (1660, 1080)], [(1690, 350), (1730, 500), (1720, 640), (1800, 820), (1780, 1080)], [(1800, 500), (1840, 640), (1830, 800), (1900, 1080)]]):
    p = split(s, .11, 60+i)
    o += f'<path d="{path(p)}L' + 'L'.join(f'{x-90*min(1,(y-s[0][1])/200)*(.5+.5*math.sin(y/40)):.0f} {y:.0f}' for x, y in reversed(p)) + 'z" fill="#a78bd0" opacity=".22"/>'
o += f'</g><path d="{path(left)}" stroke="#ffe4cc" stroke-width="4" opacity=".9"/><path d="{path(right)}" stroke="#a993d8" stroke-width="3" opacity=".6"/>'
# the way up, lit as far as the captain has come
way = [(560, 880), (760, 800), (980, 750), (880, 690), (1090, 620), (1290, 590), (1110, 540), (1330, 500), (1200, 455), (1400, 420), (1310, 385), (1440, 350), (1400, 312), (1478, 276), (1494, 224)]
dots = []; rest = 0
for a, b in zip(way, way[1:]):
    d = math.dist(a, b); t = rest
    while t < d: dots.append((a[0]+(b[0]-a[0])*t/d, a[1]+(b[1]-a[1])*t/d)); t += 30 - 12*min(1, (900-a[1])/700)
    rest = t - d
o += f'<path d="{path(way)}" stroke="#ffe8d0" stroke-width="3" stroke-dasharray="2 7" stroke-linecap="round" opacity=".5"/>'
for i, (x, y) in enumerate(dots):
    on = i < len(dots)*.7; s = .55 + .45*(y-200)/700
    if on: o += f'<circle cx="{x:.0f}" cy="{y-5:.0f}" r="{30*s:.0f}" fill="url(#lamp)"/>'
    o += f'<circle cx="{x:.0f}" cy="{y-5:.0f}" r="{4.4*s:.1f}" fill="{"#fff4d4" if on else "#c9a8c8"}" opacity="{1 if on else .55}"/>'
# the light on the summit
o += '<path d="M1500 122L700 -10V150z" fill="url(#beam)"/><path d="M1500 122L2240 70V196z" fill="url(#beam2)"/>'
o += f'<circle cx="1500" cy="122" r="150" fill="url(#lamp)" opacity=".8"/><g stroke="{INK}" stroke-width="4" stroke-linejoin="round"><path d="M1484 200L1489 138H1511L1516 200z" fill="#f4e4dc"/><path d="M1487 170L1488 154H1512L1513 170z" fill="#d9604f"/><path d="M1486 138V110H1514V138z" fill="#fff2c4"/><path d="M1482 110L1500 92L1518 110zM1480 138H1520V144H1480z" fill="#7a3f56"/></g>'
# the near slope
random.seed(31)
near = split([(X-40, 800), (0, 850), (300, 820), (620, 900), (1000, 870), (1400, 930), (1800, 880), (2280, 930)], .05, 14)
o += f'<path d="{path(near)}V1090H{X-40}z" fill="#1a1a44"/><path d="{path(near)}" stroke="#e09aa0" stroke-width="2.5" opacity=".5"/>'
o += f'<rect x="{X}" y="560" width="{W}" height="520" fill="url(#dusk)"/>'
print(f'<svg xmlns="http://www.w3.org/2000/svg" width="{W}" height="{H}" viewBox="{X} {Y} {W} {H}" fill="none"><defs>{"".join(defs)}</defs>{o}</svg>')
