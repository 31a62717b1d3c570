# Draws a season's end: a quilt, an open album, photographs, the new album in its ribbon, a paw that wants the ribbon: python3 season_album.py
from ink import *
import os
random.seed(5)
X, Y, W, H = -320, -360, 2560, 1440
def quilt():
    d = [rad('light', [(0, '#ffd79a', .62), (.4, '#ff9f5c', .24), (1, '#ff8a50', 0)]), rad('dark', [(0, '#0a0820', 0), (.62, '#0a0820', .12), (1, '#0a0820', .82)])]; o = ''; s = 160
    tones = ['#3a2f6c', '#4f3a7e', '#2f3f74', '#5c3a68', '#2c5068', '#44356e']; marks = ['#ffcf8a', '#c8a8f0', '#8fd0d0', '#f0a08a']
    for j in range(9):
        for i in range(16):
            x, y = X+i*s, Y+j*s; c = random.choice(tones); m = random.choice(marks); k = random.randrange(5); o += rect(x, y, s, s, c)
            if k == 0: o += ''.join(f'<circle cx="{x+24+a*37}" cy="{y+24+b*37}" r="6" fill="{m}" opacity=".34"/>' for a in range(4) for b in range(4))
            elif k == 1: o += ''.join(path(f'M{x+14+a*33} {y+6}V{y+s-6}', w=9, ink=m, opacity=.2) for a in range(5))
            elif k == 2: cx, cy = x+80, y+80; o += path(f'M{cx} {cy-50}L{cx+14} {cy-14}L{cx+50} {cy}L{cx+14} {cy+14}L{cx} {cy+50}L{cx-14} {cy+14}L{cx-50} {cy}L{cx-14} {cy-14}z', m, opacity=.38)
            elif k == 3: o += path(f'M{x} {y}H{x+s}L{x} {y+s}z', random.choice(tones)) + path(f'M{x+s} {y}L{x} {y+s}', w=3, ink=m, opacity=.4, stroke_dasharray='10 8')
            else: cx, cy = x+80, y+80; o += path(f'M{cx+22} {cy-42}A46 46 0 1 0 {cx+22} {cy+42}A36 36 0 1 1 {cx+22} {cy-42}z', m, opacity=.34)
    for j in range(10): y = Y+j*s; o += path(f'M{X} {y}Q960 {y+8} {X+W} {y}', w=5, opacity=.55) + path(f'M{X} {y+9}Q960 {y+17} {X+W} {y+9}', w=2.6, ink='#f4dcc4', opacity=.45, stroke_dasharray='11 9')
    for i in range(17): x = X+i*s; o += path(f'M{x} {Y}V{Y+H}', w=5, opacity=.55) + path(f'M{x+9} {Y}V{Y+H}', w=2.6, ink='#f4dcc4', opacity=.45, stroke_dasharray='11 9')
    # Folds, light, and what one needs for an album.
    for a, b, c in [(-200, 100, 40), (1500, 1900, -60), (1050, 1420, 70)]: o += path(f'M{a} {Y}Q{b+c} 300 {b} 1090', w=46, ink='#0a0820', opacity=.22) + path(f'M{a+34} {Y}Q{b+c+34} 300 {b+34} 1090', w=20, ink='#ffd8b0', opacity=.08)
    return d, o + glow(1640, 380, 900, 'light', 720) + glow(560, 500, 900, 'light', 600, .5) + f'<rect x="{X}" y="{Y}" width="{W}" height="{H}" fill="url(#dark)"/>'
def album(light='#a8483c', deep='#6a2838', stitch='#ffb88a', card=True):
    """The open album, 1320 by 960, with a postcard of the season in it."""
    d = [lin('pl', [(0, '#f0dcb8', 1), (.1, '#fdf2dc', 1), (.82, '#faecd0', 1), (.96, '#e0c498', 1), (1, '#b08a64', 1)], 30, 0, 660, 0), lin('pr', [(0, '#b08a64', 1), (.05, '#e6cca2', 1), (.2, '#fbeed4', 1), (.9, '#fdf2dc', 1), (1, '#ecd6b0', 1)], 660, 0, 1290, 0), lin('co', [(0, light, 1), (1, deep, 1)], 0, 0, 0, 960),
         lin('ps', [(0, '#2a2260', 1), (.5, '#8a4a86', 1), (1, '#ffb080', 1)], 0, 0, 0, 280), rad('pg', [(0, '#fff0c0', .95), (1, '#ffb85c', 0)]), lin('pm', [(0, '#ffe0d0', 1), (.5, '#a88ac8', 1), (1, '#4a3a80', 1)], 0, 40, 0, 280)]
    o = rect(14, 26, 1300, 930, '#0a0618', 0, 20, opacity=.5) + rect(6, 6, 1308, 932, 'url(#co)', 7, 18) + rect(16, 16, 1288, 912, 'none', 0, 12, stroke=stitch, stroke_width=2.5, stroke_dasharray='12 8', opacity=.6)
    for k in range(4): q = 5*k; o += path(f'M660 40Q420 {22+q*.4:.0f} {26+q} {32+q*.3:.0f}V{910+8-q*.3:.0f}Q420 {908} 660 926z', '#e6d0a8', 3) + path(f'M660 40Q900 {22+q*.4:.0f} {1294-q} {32+q*.3:.0f}V{910+8-q*.3:.0f}Q900 908 660 926z', '#e6d0a8', 3)
    o += path('M660 40Q420 20 46 34V908Q420 894 660 920z', 'url(#pl)', 5) + path('M660 40Q900 20 1274 34V908Q900 894 660 920z', 'url(#pr)', 5) + path('M660 40V920', w=6)
    if not card: return d, o
    # The postcard: a mountain, its lighthouse, and lanterns all the way up.
    p = rect(-10, -10, 560, 296, '#fffaf0', 5, 4) + '<clipPath id="pc"><rect x="4" y="4" width="532" height="268"/></clipPath><g clip-path="url(#pc)">' + rect(0, 0, 540, 280, 'url(#ps)')
    p += ''.join(f'<circle cx="{random.uniform(0, 540):.0f}" cy="{random.uniform(0, 110):.0f}" r="{random.choice([1.2, 2])}" fill="#fff" opacity=".8"/>' for _ in range(36)) + f'<circle cx="90" cy="70" r="34" fill="#ffdcc0" opacity=".9"/>' + path('M38 94Q90 80 146 42', w=4, ink='#ffdcc0')
    p += path('M330 54L30 4V64z', '#fff0c0', opacity=.3) + path('M330 54L560 10V90z', '#fff0c0', opacity=.3) + path('M-20 280L90 190L150 220L240 150L300 240z', '#6a4a8a', 4) + path('M180 290L330 76L380 140L410 130L540 290z', 'url(#pm)', 5) + path('M330 76L316 150L350 190L330 290H540L410 130L380 140z', '#3a2f70', opacity=.45)
    for i in range(34): t = i/33; x = 250+130*t*(1-t)*2+70*math.sin(t*11)*(1-t)+60*t; y = 272-190*t; p += f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{8*(1-t)+4:.0f}" fill="url(#pg)"/><circle cx="{x:.0f}" cy="{y:.0f}" r="{2.6*(1-t)+1.2:.1f}" fill="#fff4cc"/>'
    p += glow(330, 54, 54, 'pg') + path('M320 80L323 48H337L340 80z', '#fff4e4', 3.5) + path('M321 68H339V60H322z', '#d9604f') + path('M319 48H341L330 34z', '#d9604f', 3.5) + '</g>'
    tape = lambda c, x, y, r: group(rect(-52, -17, 104, 34, c, 0, 0, opacity=.8) + path('M-36 -17V17M-12 -17V17M12 -17V17M36 -17V17', w=6, ink='#fff', opacity=.45), f'translate({x} {y}) rotate({r})')
    o += group(group(rect(-4, 2, 560, 296, '#5a3420', 0, 4, opacity=.35) + p, 'rotate(-1.6)') + tape('#7fd0c0', 12, 2, -38) + tape('#f0a08a', 530, -12, 32), 'translate(98 160) scale(.92)')
    return d, o
def portrait():
    return [], rect(8, 14, 430, 560, '#5a3420', 0, 4, opacity=.35) + rect(4, 4, 430, 558, '#fffaf0', 6, 5) + rect(26, 26, 386, 466, '#30285a', 5) + group(rect(-60, -18, 120, 36, '#ffd27a', opacity=.85), 'translate(219 8) rotate(-4)')
def banner():
    d = [lin('bn', [(0, '#ff8a70', 1), (.5, '#d9483c', 1), (1, '#b8383c', 1)], 0, 0, 0, 1, True)]
    return d, path('M10 54L120 44V132L10 144L44 98zM990 54L880 44V132L990 144L956 98z', '#a82f3c', 7) + path('M90 20Q500 -4 910 20V118Q500 94 90 118z', 'url(#bn)', 7) + path('M104 32Q500 8 896 32M104 106Q500 82 896 106', w=3, ink='#ffd0b8', stroke_dasharray='12 8')
def photo():
    return [], rect(6, 10, 240, 284, '#5a3420', 0, 4, opacity=.35) + rect(4, 4, 240, 282, '#fffaf0', 5, 4) + rect(20, 20, 208, 204, '#30285a', 4) + group(rect(-40, -14, 80, 28, '#ffd27a', opacity=.85), 'translate(124 8) rotate(-5)')
def new():
    """The album for what comes next: nothing on it yet but a star and a ribbon."""
    d = [lin('c', [(0, '#3f8fa8', 1), (.5, '#1f5f88', 1), (1, '#163a68', 1)], 0, 0, 460, 600), rad('g', [(0, '#ffe6a8', .8), (.4, '#ffd088', .3), (.75, '#ffc070', .07), (1, '#ffc060', 0)]), lin('r', [(0, '#ff8a70', 1), (.5, '#d9483c', 1), (1, '#a82f3c', 1)], 0, 0, 0, 1, True)]
    o = rect(26, 34, 440, 590, '#0a0618', 0, 20, opacity=.5) + rect(24, 20, 440, 590, '#e6d0a8', 6, 10) + path('M34 604H458M34 597H458', w=2.5, ink='#a8805a') + rect(10, 8, 444, 586, 'url(#c)', 7, 16) + path('M62 10V592', w=7) + path('M70 12V590', w=3, ink='#a8e0f0', opacity=.6)
    o += rect(88, 34, 340, 534, 'none', 0, 10, stroke='#ffd68a', stroke_width=4) + rect(100, 46, 316, 510, 'none', 0, 6, stroke='#ffd68a', stroke_width=2, stroke_dasharray='3 10', stroke_linecap='round')
    for sx, sy in ((100, 46), (416, 46), (100, 556), (416, 556)): o += f'<circle cx="{sx}" cy="{sy}" r="17" fill="#ffd68a" stroke="{INK}" stroke-width="5"/><circle cx="{sx}" cy="{sy}" r="7" fill="#fff4d0"/>'
    cx, cy = 258, 172; o += glow(cx, cy, 180, 'g')
    for k in range(16): a = k*math.tau/16; r0, r1 = 62, (100 if k % 2 else 84); o += path(f'M{cx+r0*math.cos(a):.0f} {cy+r0*math.sin(a):.0f}L{cx+r1*math.cos(a):.0f} {cy+r1*math.sin(a):.0f}', w=5, ink='#ffd68a')
    o += path(f'M{cx} {cy-54}L{cx+14} {cy-14}L{cx+54} {cy}L{cx+14} {cy+14}L{cx} {cy+54}L{cx-14} {cy+14}L{cx-54} {cy}L{cx-14} {cy-14}z', '#ffe6a8', 5)
    for v in (0, 1):
        q = 'M10 372H454' if v == 0 else 'M258 8V594'
        if v == 0: o += path('M5 346H460V398H5z', '#d9483c', 6) + path('M12 360H452', w=5, ink='#ffb49a', opacity=.8)
    o += path('M258 372Q170 250 110 300Q74 346 130 388Q190 404 258 372z', 'url(#r)', 7) + path('M258 372Q346 250 406 300Q442 346 386 388Q326 404 258 372z', 'url(#r)', 7) + path('M250 376Q220 450 150 506L184 512L190 546Q250 480 266 380zM262 376Q300 450 376 494L344 508L346 540Q276 480 252 380z', '#c03c3c', 7)
    o += path('M150 330Q196 330 240 366M366 330Q320 330 276 366', w=5, opacity=.6) + path('M126 318Q160 286 200 312M390 318Q356 286 316 312', w=5, ink='#ffc0a8') + rect(228, 340, 60, 64, 'url(#r)', 7, 18)
    return d, o
def paw():
    """The ship's cat, as far as one can see her."""
    o = path('M920 560Q520 350 330 208Q230 120 120 110Q60 92 34 116Q8 142 34 168Q60 190 110 194Q190 212 290 316Q480 500 900 720z', '#463c5e', 7) + path('M50 112Q120 92 226 148Q310 206 400 264Q600 390 900 558', w=6, ink='#ffcf8a', opacity=.9)
    return [], o + path('M30 134Q50 136 64 130M30 156Q52 156 68 148M52 176Q66 170 78 162', w=5) + path('M16 126L4 120M14 146L0 146M24 166L12 174', w=5, ink='#f4e6d8')
def mug():
    d = [rad('coc', [(0, '#a8684a', 1), (1, '#5a3030', 1)])]
    o = f'<ellipse cx="112" cy="124" rx="96" ry="92" fill="#0a0618" opacity=".45"/>' + path('M170 60Q226 20 236 62Q240 100 184 104', w=30) + path('M170 60Q226 20 236 62Q240 100 184 104', w=17, ink='#e8a44c') + f'<circle cx="106" cy="110" r="88" fill="#e8a44c" stroke="{INK}" stroke-width="7"/><circle cx="106" cy="110" r="70" fill="url(#coc)" stroke="{INK}" stroke-width="6"/>'
    for x, y, r in ((84, 96, 12), (122, 88, -20), (110, 128, 32), (76, 130, 50)): o += group(rect(-17, -15, 34, 30, '#fff4e8', 5, 9), f'translate({x} {y}) rotate({r})')
    return d, o + path('M38 90Q50 50 90 38', w=6, ink='#ffe6b0')
q, a, p, n, c, m = quilt(), album(), photo(), new(), paw(), mug()
halves('album_quilt', W, H, *q, X, Y); save('album_open', page(1320, 960, *a)); save('album_first', page(1320, 960, *album('#3f8fa8', '#163a68', '#a8e0f0', False))); save('album_portrait', page(444, 580, *portrait())); save('album_banner', page(1000, 150, *banner())); save('album_photo', page(254, 300, *p, scale=1.3)); save('album_new', page(480, 630, *n, scale=1.2)); save('album_paw', page(880, 700, *c)); save('album_mug', page(264, 236, *m))
if os.environ.get('LOOK'): open(os.environ['LOOK'], 'w').write(page(1920, 1080, q[0]+a[0]+n[0]+m[0], q[1]+group(a[1], 'translate(30 84)')+group(n[1], 'translate(1410 120) rotate(5)')+group(c[1], 'translate(1700 480)')+group(m[1], 'translate(1360 760)')))
