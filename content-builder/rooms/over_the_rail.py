# Draws what hangs over the ship's rail: the place below, the hull, a fisher with a long net, a lamp, a crate in the deep: python3 over_the_rail.py
from ink import *
import os, re
random.seed(12)
X, Y, W, H = -320, -360, 2560, 1440
here = os.path.dirname(os.path.abspath(__file__))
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
    return d, o + glow(300, 1000, 900, 'dim', 190)
def ship():
    d = [lin('cabin', [(0, '#2c2236', 1), (.6, '#6a3f3c', 1), (1, '#8a5240', 1)], 0, -300, 0, 560), lin('hull', [(0, '#4f6a94', 1), (.35, '#2c4268', 1), (1, '#101c36', 1)], 0, 560, 0, 850), rad('warm', [(0, '#ffe2a0', .95), (.25, '#ffb860', .5), (1, '#ff8a3c', 0)]), rad('port', [(0, '#fff2c0', 1), (1, '#ffb04c', 1)]),
         lin('deckl', [(0, '#e8a468', 1), (1, '#8a5038', 1)], 0, 544, 0, 582)]
    # The cabin behind the rail, its round window, a lifebelt, a lamp over the door.
    o = path(f'M{X} -150H250Q330 -150 330 -70V560H{X}z', 'url(#cabin)', 8)
    for y in range(-90, 560, 62): o += path(f'M{X} {y}H328', w=3.5, opacity=.45) + path(f'M{X} {y+4}H326', w=2, ink='#ffbe8a', opacity=.18)
    o += path(f'M{X} -150H262Q344 -150 344 -66', w=26) + path(f'M{X} -150H262Q344 -150 344 -66', w=13, ink='#c98a5a')
    o += f'<circle cx="120" cy="260" r="92" fill="url(#port)" stroke="{INK}" stroke-width="30"/><circle cx="120" cy="260" r="92" stroke="#b8794a" stroke-width="16"/>' + path('M120 168V352M28 260H212', w=12) + path('M120 168V352M28 260H212', w=5, ink='#b8794a')
    o += path('M56 330Q60 296 84 300Q90 262 112 282Q118 306 110 336z', '#2f5f4a', 5) + rect(66, 322, 46, 26, '#c0604a', 5, 4) + glow(120, 260, 330, 'warm', o=.75)
    hull = f'M{X} 566H1010Q1096 566 1070 618Q1010 694 800 738Q420 806 {X} 806z'
    o += path(hull, 'url(#hull)', 8) + '<clipPath id="hc">' + path(hull, '#fff') + '</clipPath><g clip-path="url(#hc)">'
    for k, y in enumerate((640, 700, 756)): o += path(f'M{X} {y+14}Q500 {y+8} 1100 {y-60+k*4}', w=4.5, opacity=.7) + path(f'M{X} {y+19}Q500 {y+13} 1100 {y-55+k*4}', w=2, ink='#9fc0e8', opacity=.35)
    for i in range(12): x = X+60+i*118+(i % 2)*10; o += path(f'M{x} 580Q{x+6} 700 {x-26} 870', w=4, opacity=.5)
    o += path(f'M{X} 606H1086', w=20, ink='#e8893c') + path(f'M{X} 594H1086M{X} 618H1086', w=4)
    for i in range(7): x = -250+i*170; y = 676-max(0, i-3)*7; o += glow(x, y, 90, 'warm', o=.55) + f'<circle cx="{x}" cy="{y}" r="24" fill="url(#port)" stroke="{INK}" stroke-width="13"/><circle cx="{x}" cy="{y}" r="24" stroke="#b8794a" stroke-width="5"/>'
    o += '</g>' + path('M400 782Q610 768 800 734Q1010 690 1064 620', w=5, ink='#7fe8d8', opacity=.75)
    return d, o
S, TX, TY, A = .53, 386, 26, 17
def F(x, y):
    """From the figure's own drawing to the scene."""
    a = math.radians(A); x, y = (x-500)*S, (y-900)*S; return 500*S+TX+x*math.cos(a)-y*math.sin(a), 900*S+TY+x*math.sin(a)+y*math.cos(a)
def fisher(name='wren_halloran'):
    s = open(f'{here}/../../content/images/crew_full_body/{name}.svg').read(); s = re.sub(r'<g stroke="#0a0c14" stroke-width="8" stroke-linejoin="round"><path d="M280 616.*?</g>\n<path[^>]*/>', '', s, 1, re.S)
    inner = s[s.index('<defs>')+6:]; defs, rest = inner.split('</defs>', 1); rest = rest.replace('</svg>', '')
    for i in re.findall(r'id="(\w+)"', s): defs, rest = (re.sub(rf'(id="|#){i}(["\)])', rf'\1f{i}\2', t) for t in (defs, rest))
    return [defs], group(rest, f'translate({500*S+TX:.1f} {900*S+TY:.1f}) rotate({A}) scale({S}) translate(-500 -900)')
def arm(p, c, light, skin):
    """Sleeve, cuff and hand along shoulder, elbow, wrist."""
    (a, b), (e, f), (g, h) = p; q = f'M{a:.0f} {b:.0f}Q{e:.0f} {f:.0f} {g:.0f} {h:.0f}'; t = math.atan2(h-f, g-e); u, v = math.cos(t), math.sin(t)
    o = path(q, w=74) + path(q, w=64, ink=c) + path(f'M{a-8:.0f} {b-16:.0f}Q{e-4:.0f} {f-20:.0f} {g-4:.0f} {h-18:.0f}', w=9, ink=light, opacity=.5)
    o += path(f'M{g-24*v:.0f} {h+24*u:.0f}L{g+24*v:.0f} {h-24*u:.0f}', w=26) + path(f'M{g-24*v:.0f} {h+24*u:.0f}L{g+24*v:.0f} {h-24*u:.0f}', w=17, ink=light)
    hx, hy = g+34*u, h+34*v
    return o + group(path('M-30 -22Q-8 -36 16 -28Q36 -20 34 2Q32 26 8 28Q-20 32 -32 18z', skin, 5) + path('M12 -27Q8 -14 10 -2M-4 -30Q-8 -16 -6 -4M26 -20Q23 -10 25 0', w=3.5), f'translate({hx:.0f} {hy:.0f}) rotate({math.degrees(t):.0f})')
P0, P1 = (560, 292), (1120, 772)
def on(t): return P0[0]+(P1[0]-P0[0])*t, P0[1]+(P1[1]-P0[1])*t
def rail():
    """The rail, and what reaches over it: pole, arms, lamp."""
    d = [lin('deckr', [(0, '#f0b070', 1), (1, '#8a5038', 1)], 0, 540, 0, 584), rad('lampg', [(0, '#fff8dc', 1), (.1, '#ffe2a0', .85), (.32, '#ffb85c', .34), (1, '#ff9440', 0)]), lin('beam', [(0, '#ffe6a8', .5), (.6, '#ffd08a', .15), (1, '#ffc070', 0)], 0, 0, 0, 1, True), lin('glass', [(0, '#fff8e0', 1), (1, '#ffc860', 1)], 0, 0, 0, 1, True)]
    o = ''
    for x in range(-300, 1040, 134): o += path(f'M{x} 460V556', w=22) + path(f'M{x} 460V556', w=11, ink='#d8965c') + path(f'M{x-3} 462V550', w=3, ink='#ffdca8')
    o += path(f'M{X} 508H1010', w=14) + path(f'M{X} 508H1010', w=6, ink='#b8794a')
    o += path(f'M{X} 458H1004Q1040 458 1040 500V560', w=34) + path(f'M{X} 458H1004Q1040 458 1040 500V560', w=23, ink='#d08a52') + path(f'M{X} 451H1000Q1026 452 1034 478', w=5, ink='#ffe0ac')
    o += path(f'M{X} 546H1060Q1084 546 1084 564T1060 582H{X}z', 'url(#deckr)', 7) + path(f'M{X} 553H1062', w=4, ink='#ffe0ac', opacity=.8)
    # A boom with the lamp on it.
    o += path('M1040 470L1240 402', w=24) + path('M1040 470L1240 402', w=13, ink='#c98a5a') + path('M1046 560L1150 436', w=13) + path('M1046 560L1150 436', w=5, ink='#c98a5a') + path('M1232 406V506', w=8) + path('M1232 406V506', w=3, ink='#f4e4c4')
    o += path('M1196 612L960 1080H1504L1268 612z', 'url(#beam)') + path('M1204 612L1070 1080H1394L1260 612z', 'url(#beam)') + glow(1232, 572, 330, 'lampg')
    o += path('M1212 518Q1212 500 1232 500T1252 518', w=6) + path('M1186 534Q1232 500 1278 534z', '#c98a5a', 6) + path('M1194 534H1270L1262 610H1202z', 'url(#glass)', 6) + path('M1218 534V610M1246 534V610', w=4) + rect(1190, 608, 84, 15, '#c98a5a', 6, 4)
    # The ship's cat has heard that there are fish.
    cat = path('M-34 -8Q-66 6 -58 44Q-52 74 -30 66', w=22) + path('M-34 -8Q-66 6 -58 44Q-52 74 -30 66', w=11, ink='#463c5e')
    cat += path('M-40 0Q-54 -58 -16 -82H22Q56 -54 42 0z', '#463c5e', 6) + path('M-26 -84Q-34 -112 -22 -140L2 -124Q14 -128 26 -122L50 -134Q58 -104 44 -84Q10 -62 -26 -84z', '#463c5e', 6)
    cat += path('M44 -6Q52 -50 34 -74M50 -124Q54 -104 42 -88', w=5, ink='#ffcf8a') + path('M0 -20Q6 -10 2 -2M-34 -20Q-38 -50 -20 -68', w=4, ink='#7a6c98') + path('M52 -100L76 -96M50 -94L72 -84', w=3, ink='#ffe6b8')
    o += group(cat, 'translate(930 446) scale(.92)')
    # The pole and the hands on it.
    o += path('M%.0f %.0fL%.0f %.0f' % (*P0, *P1), w=23) + path('M%.0f %.0fL%.0f %.0f' % (*P0, *P1), w=13, ink='#e0a868') + path('M%.0f %.0fL%.0f %.0f' % (P0[0]+4, P0[1]-3, P1[0]+3, P1[1]-4), w=3, ink='#fff0cc')
    for t in (.56, .6, .64): x, y = on(t); o += path(f'M{x-8:.0f} {y+9:.0f}L{x+8:.0f} {y-9:.0f}', w=9, ink='#d9604f')
    return d, o
def arms():
    c, l, s = '#85878f', '#c2c4cb', '#fbd0a8'; a, b = on(.2), on(.46)
    return [], arm((F(706, 668), F(850, 800), (b[0]-38, b[1]-22)), c, l, s) + arm((F(292, 680), F(300, 930), (a[0]-42, a[1]+26)), c, l, s)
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
    front += path(lines, w=5, opacity=.45) + path(lines, w=2.6, ink='#ffeec8')
    front += path(f'M{cx-rx} {cy}A{rx} {ry} 0 0 0 {cx+rx} {cy}', w=22) + path(f'M{cx-rx} {cy}A{rx} {ry} 0 0 0 {cx+rx} {cy}', w=12, ink='#e0a868') + path(f'M{cx-rx+8} {cy+8}A{rx} {ry} 0 0 0 {cx} {cy+ry-3}', w=3, ink='#fff0cc')
    return d, back, front
def crate():
    d = [lin('cw', [(0, '#7a5fd0', 1), (1, '#3a2f80', 1)], 0, 0, 0, 1, True), lin('cl', [(0, '#b49aff', 1), (1, '#6a4fc0', 1)], 0, 0, 0, 1, True), rad('cg', [(0, '#d8c0ff', .75), (.4, '#9a7aff', .3), (1, '#7a5aff', 0)])]
    o = glow(150, 140, 150, 'cg') + path('M54 96L150 62L246 96V206L150 246L54 206z', 'url(#cw)', 7) + path('M54 96L150 62L246 96L150 134z', 'url(#cl)', 6) + path('M150 134V246', w=6)
    o += path('M54 124L150 164L246 124M54 182L150 222L246 182', w=15) + path('M54 124L150 164L246 124M54 182L150 222L246 182', w=7, ink='#ffd27a') + path('M132 150L150 140L168 150V178L150 190L132 178z', '#ffe6a0', 6) + f'<circle cx="150" cy="161" r="6" fill="{INK}"/>' + path('M150 162V176', w=5)
    return page(300, 300, d, o, scale=1.3)
b, s, (fd, fo), r, a, (nd, nb, nf) = below(), ship(), fisher(), rail(), arms(), net()
halves('rail_below', W, H, b[0]+s[0], b[1]+s[1], X, Y)
def crop(name, d, o, x, y, w, h, lit=False): save(name, page(w, h, d, o, x, y).replace('<svg', '<svg class="lit"' if lit else '<svg', 1))
crop('rail_fisher', fd, fo, 330, -20, 680, 580, True)
crop('rail_front', r[0]+nd, r[1]+nb, X, 260, 1900, 820)
crop('rail_arms', a[0], a[1], 400, 240, 640, 460, True)
crop('rail_net', [], nf, 1060, 740, 330, 290)
save('rail_crate', crate())
if os.environ.get('LOOK'): open(os.environ['LOOK'], 'w').write(page(1920, 1080, b[0]+s[0]+fd+r[0]+nd, b[1]+s[1]+'<clipPath id="z"><rect x="330" y="-20" width="680" height="580"/></clipPath>'+group(fo, clip_path='url(#z)')+r[1]+nb+a[1]+nf))
