# Draws what the ship lets down to scan the place below: a lamp, a net and its catch of crates: python3 scan.py
from ink import *
random.seed(12)
X, Y, W, H = -320, -360, 2560, 1440
def below():
    """Space, and the night side of a world with its clouds and villages."""
    d = [lin('sky', [(0, '#070b1e', 1), (.45, '#0d1a38', 1), (.75, '#123a56', 1), (1, '#1d6a78', 1)], 0, Y, 0, 760), lin('world', [(0, '#5fd0c4', 1), (.05, '#2f8f96', 1), (.22, '#17566a', 1), (.6, '#0d3148', 1), (1, '#081c30', 1)], 0, 660, 0, 1090),
         rad('air', [(0, '#7fe8d8', 0), (.86, '#5fd8d0', 0), (.905, '#6fe4d6', .5), (.93, '#3aa8b8', .2), (1, '#2a88a8', 0)]), rad('spot', [(0, '#ffe6a8', 1), (.3, '#ffc870', .55), (1, '#ff9a40', 0)]), rad('dim', [(0, '#051022', .85), (.6, '#051022', .5), (1, '#051022', 0)]), rad('neb', [(0, '#5f4fb0', .42), (1, '#3a2f80', 0)]), rad('neb2', [(0, '#2f8fa8', .36), (1, '#1f5f88', 0)])]
    o = rect(X, Y, W, H, 'url(#sky)') + glow(1500, 150, 760, 'neb', 420) + glow(1950, 480, 640, 'neb2', 330) + glow(900, -200, 700, 'neb', 300)
    for i in range(230):
        x, y = random.uniform(X, X+W), random.uniform(Y, 660); r = random.choice([1.2, 1.6, 2.2, 3]); o += f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{r}" fill="{random.choice(["#fff", "#cfe6ff", "#ffe2b0"])}" opacity="{random.uniform(.3, .95):.2f}"/>'
    for x, y, s in [(1240, 170, 13), (1700, 330, 10), (1130, 50, 9), (1880, 90, 12), (1440, 420, 8)]: o += path(f'M{x} {y-s}Q{x} {y} {x+s} {y}Q{x} {y} {x} {y+s}Q{x} {y} {x-s} {y}Q{x} {y} {x} {y-s}z', '#fff6dc')
    cx, cy, r = 1060, 2560, 1840
    o += f'<circle cx="{cx}" cy="{cy}" r="{r/.9:.0f}" fill="url(#air)"/><clipPath id="w"><circle cx="{cx}" cy="{cy}" r="{r}"/></clipPath><g clip-path="url(#w)">' + rect(X, 600, W, 500, 'url(#world)')
    # Islands, cloud banks that follow the curve, and lamps of villages.
    for x, y, s, c in [(1560, 900, 1.5, '#1f6a5c'), (1880, 1000, 1.1, '#1f6a5c'), (700, 960, 1.3, '#1a5c58'), (60, 1010, 1.5, '#1a5c58'), (1180, 1040, 1.1, '#1f6a5c')]:
        o += group(path('M-150 10C-130 -22 -70 -14 -40 -30C0 -48 50 -24 90 -26C140 -26 170 6 130 20C90 34 60 22 10 32C-50 44 -160 40 -150 10z', c, 3.5), f'translate({x} {y}) scale({s} {s*.62})', opacity=.85)
        for k in range(16): a, b = random.gauss(0, 55)*s, random.gauss(2, 9)*s; o += glow(round(x+a), round(y+b), 9, 'spot') + f'<circle cx="{x+a:.0f}" cy="{y+b:.0f}" r="2.2" fill="#fff2cc"/>'
    for i in range(26):
        a = random.uniform(-.62, .62); q = r-random.uniform(24, 420); l = random.uniform(.05, .13); t = random.uniform(7, 20)
        p = lambda u, v: f'{cx+v*math.sin(u):.0f} {cy-v*math.cos(u):.0f}'
        o += path(f'M{p(a-l, q)}Q{p(a-l*.6, q+t)} {p(a-l*.2, q+t*.8)}Q{p(a, q+t*2)} {p(a+l*.3, q+t)}Q{p(a+l*.7, q+t*1.3)} {p(a+l, q)}Q{p(a, q-t*.5)} {p(a-l, q)}z', '#bff0e8', opacity=round(random.uniform(.12, .34), 2))
    o += '</g>' + f'<circle cx="{cx}" cy="{cy}" r="{r}" stroke="#c8fff0" stroke-width="4" opacity=".75"/>'
    # What drifts about down there: a boot, a bottle with a letter, a wheel, an umbrella.
    boot = path('M-24 -40H10V2C26 8 46 12 46 30H-24z', '#a8604a', 5) + path('M-24 30H46V40H-24z', '#e8c890', 5) + path('M-24 -28H10', w=4)
    bottle = path('M-9 -48H9V-24Q24 -12 24 8V42H-24V8Q-24 -12 -9 -24z', '#7fc8a8', 5) + rect(-12, -4, 24, 36, '#fff0cc', 3) + rect(-9, -60, 18, 14, '#c98a5a', 4)
    wheel = ''.join(path(f'M0 0V-44', w=15, transform=f'rotate({k*45})') + path('M0 0V-42', w=7, ink='#8fa8c8', transform=f'rotate({k*45})') for k in range(8)) + f'<circle r="30" fill="#8fa8c8" stroke="{INK}" stroke-width="5"/><circle r="11" fill="#14304a" stroke="{INK}" stroke-width="5"/>'
    brolly = path('M0 -46V40Q0 56 -14 52', w=9) + path('M0 -46V40Q0 56 -14 52', w=4, ink='#ffd790') + path('M-58 0Q-52 -50 0 -52Q52 -50 58 0Q44 -12 30 0Q14 -12 0 0Q-14 -12 -30 0Q-44 -12 -58 0z', '#d9604f', 5) + path('M-30 0Q-26 -40 0 -52Q26 -40 30 0', w=3)
    for s, x, y, r, k, a in [(boot, 1390, 610, 28, .62, .8), (bottle, 975, 1010, -38, .66, .85), (wheel, 1210, 560, 10, .5, .55), (brolly, 1600, 470, 24, .7, .8), (bottle, 2080, 560, 60, .6, .7), (boot, -160, 960, -40, .8, .7)]:
        o += group(s, f'translate({x} {y}) rotate({r}) scale({k})', opacity=a)
    return d, o
def lamp():
    """It hangs from the ship; the hoop of the net hangs from it."""
    d = [rad('lampg', [(0, '#fff8dc', 1), (.1, '#ffe2a0', .85), (.32, '#ffb85c', .34), (1, '#ff9440', 0)]), lin('beam', [(0, '#ffe6a8', .5), (.6, '#ffd08a', .15), (1, '#ffc070', 0)], 0, 0, 0, 1, True), lin('glass', [(0, '#fff8e0', 1), (1, '#ffc860', 1)], 0, 0, 0, 1, True)]
    o = path('M1232 380V506', w=9) + path('M1232 380V506', w=3, ink='#f4e4c4') + ''.join(path(f'M{a} 616L{b} 806', w=8) + path(f'M{a} 616L{b} 806', w=3, ink='#f4e4c4') for a, b in ((1204, 1112), (1260, 1352)))
    o += path('M1196 612L960 1080H1504L1268 612z', 'url(#beam)') + path('M1204 612L1070 1080H1394L1260 612z', 'url(#beam)') + glow(1232, 572, 176, 'lampg')
    o += path('M1212 518Q1212 500 1232 500T1252 518', w=6) + path('M1186 534Q1232 500 1278 534z', '#c98a5a', 6) + path('M1194 534H1270L1262 610H1202z', 'url(#glass)', 6) + path('M1218 534V610M1246 534V610', w=4) + rect(1190, 608, 84, 15, '#c98a5a', 6, 4)
    return d, o
def net():
    """The hoop and its bag, in two layers with room for the catch between them."""
    d = [rad('inn', [(0, '#ffe0a0', .5), (1, '#ffb85c', 0)])]; cx, cy, rx, ry = 1222, 806, 126, 34
    back = glow(cx, 900, 210, 'inn') + path(f'M{cx-rx} {cy}A{rx} {ry} 0 0 1 {cx+rx} {cy}', w=20) + path(f'M{cx-rx} {cy}A{rx} {ry} 0 0 1 {cx+rx} {cy}', w=10, ink='#e0a868')
    edge = lambda t, s: cx+s*rx*math.sqrt(max(0, 1-t**2.6))*(1-.1*t); bottom = 1012; front = ''; lines = ''
    for k in range(-4, 5):
        u = k/4; pts = []
        for i in range(9): t = i/8; pts.append(f'{cx+u*(edge(t, 1)-cx):.0f} {cy+ry*math.sqrt(1-u*u)*(1-t)+t*(bottom-cy):.0f}')
        lines += 'M' + 'L'.join(pts)
    for i in range(1, 6): t = i/6; w = edge(t, 1)-cx; y = cy+t*(bottom-cy); lines += f'M{cx-w:.0f} {y-2:.0f}Q{cx} {y+ry*(1-t)*1.6:.0f} {cx+w:.0f} {y-2:.0f}'
    # What lies in it is to be seen against the light.
    back += path(f'M{cx-rx} {cy}'+''.join(f'L{edge(i/8, -1):.0f} {cy+i/8*(bottom-cy):.0f}' for i in range(9))+''.join(f'L{edge(i/8, 1):.0f} {cy+i/8*(bottom-cy):.0f}' for i in range(8, -1, -1))+f'A{rx} {ry} 0 0 0 {cx-rx} {cy}z', '#0c2038', opacity=.72)
    front += path(lines, w=5, opacity=.45) + path(lines, w=2.6, ink='#ffeec8')
    front += path(f'M{cx-rx} {cy}A{rx} {ry} 0 0 0 {cx+rx} {cy}', w=22) + path(f'M{cx-rx} {cy}A{rx} {ry} 0 0 0 {cx+rx} {cy}', w=12, ink='#e0a868') + path(f'M{cx-rx+8} {cy+8}A{rx} {ry} 0 0 0 {cx} {cy+ry-3}', w=3, ink='#fff0cc')
    return d, back, front
def crate():
    d = [lin('cw', [(0, '#7a5fd0', 1), (1, '#3a2f80', 1)], 0, 0, 0, 1, True), lin('cl', [(0, '#b49aff', 1), (1, '#6a4fc0', 1)], 0, 0, 0, 1, True), rad('cg', [(0, '#d8c0ff', .75), (.4, '#9a7aff', .3), (1, '#7a5aff', 0)])]
    o = glow(150, 140, 150, 'cg') + path('M54 96L150 62L246 96V206L150 246L54 206z', 'url(#cw)', 7) + path('M54 96L150 62L246 96L150 134z', 'url(#cl)', 6) + path('M150 134V246', w=6)
    o += path('M54 124L150 164L246 124M54 182L150 222L246 182', w=15) + path('M54 124L150 164L246 124M54 182L150 222L246 182', w=7, ink='#ffd27a') + path('M132 150L150 140L168 150V178L150 190L132 178z', '#ffe6a0', 6) + f'<circle cx="150" cy="161" r="6" fill="{INK}"/>' + path('M150 162V176', w=5)
    return page(300, 300, d, o, scale=1.3)
(ld, lo), (nd, back, front) = lamp(), net()
halves('scan_below', W, H, *below(), X, Y)
save('scan_lamp', page(560, 700, ld+nd, group(lo, 'translate(-10 0)') + back, 942, 380))
save('scan_net', page(330, 290, [], front, 1060, 740))
save('scan_crate', crate())
