# Draws the post: the cabin, an envelope, a stamp, a letter, the pad below it and a parcel in two layers: python3 post.py
from ink import *
random.seed(7)
X, Y, W, H = -320, -360, 2560, 1440
def cabin():
    d = [lin('wall', [(0, '#141c34', 1), (.55, '#2a3350', 1), (1, '#4a3b48', 1)], 0, Y, 0, 560), lin('desk', [(0, '#e8a468', 1), (.03, '#a8643f', 1), (.3, '#6b3f34', 1), (1, '#241824', 1)], 0, 560, 0, 1080),
         rad('lamp', [(0, '#fff0c8', 1), (.12, '#ffd890', .6), (.4, '#ffb05c', .22), (1, '#ff9440', 0)]), rad('pool', [(0, '#ffcf8a', .6), (.45, '#ffa75c', .25), (1, '#ff8a3c', 0)]),
         lin('shade', [(0, '#1f5a58', 1), (.5, '#49a08e', 1), (1, '#1c4a4c', 1)], 0, 0, 1, 0, True), lin('brass', [(0, '#ffd790', 1), (1, '#8a5a34', 1)], 0, 0, 1, 0, True), lin('cone', [(0, '#ffdc9a', .34), (1, '#ffb45e', 0)], 0, 0, 0, 1, True)]
    hole = 'M690 -250H1930Q1990 -250 1990 -190V400Q1990 460 1930 460H690Q630 460 630 400V-190Q630 -250 690 -250z'
    o = path(f'M{X} {Y}H{X+W}V580H{X}z{hole}', 'url(#wall)', fill_rule='evenodd')
    for x in range(X+30, X+W, 150):
        if x < 600 or x > 2010: o += path(f'M{x} {Y}V560', w=4, opacity=.5) + path(f'M{x+5} {Y}V560', w=2, ink='#6a7498', opacity=.3)
    o += path(hole, w=44) + path(hole, w=30, ink='#6d4a3e') + path(hole, w=4, ink='#f0b880', opacity=.75)
    for x in (1300,): o += path(f'M{x} -250V460', w=30) + path(f'M{x} -250V460', w=18, ink='#6d4a3e') + path(f'M{x+8} -250V460', w=3, ink='#f0b880', opacity=.6)
    # What was pinned to the frame and the wall over the years.
    for x, y, r, c, k in [(2080, 60, 5, '#f4e6c8', 0), (2110, 250, -7, '#cfe0e8', 1), (560, 60, -5, '#f4e6c8', 1)]:
        o += group(rect(-62, -46, 124, 96, c, 4, 3) + rect(-52, -36, 104, 62, ['#d98a6a', '#4f8fa0'][k]) + path('M-52 26L-16 -8L10 14L30 -4L52 18V26z', ['#6a4a5c', '#2f5f6a'][k]) + f'<circle cx="26" cy="-18" r="9" fill="#ffe6a8"/><circle cx="0" cy="-46" r="6" fill="#e0604f" stroke="{INK}" stroke-width="3"/>', f'translate({x} {y}) rotate({r})')
    # The desk.
    o += rect(X, 560, W, 540, 'url(#desk)') + path(f'M{X} 560H{X+W}', w=8) + path(f'M{X} 568H{X+W}', w=5, ink='#ffd8a0', opacity=.85)
    for i, y in enumerate((606, 664, 736, 826, 930, 1040)): o += path(f'M{X} {y}C400 {y+12} 1200 {y-12} {X+W} {y+6}', w=3, ink='#3a1c20', opacity=.4-.04*i)
    for i in range(40):
        x, y = random.uniform(X, X+W), random.uniform(590, 1070); o += path(f'M{x:.0f} {y:.0f}q60 {random.uniform(-4, 4):.1f} {random.uniform(90, 220):.0f} 0', w=2, ink='#2a1218', opacity=.25)
    # The lamp over the parcel.
    o += path('M1590 -360V28', w=9) + path('M1590 -360V28', w=3, ink='#c98a5a')
    o += path('M1430 128L1130 930H2056L1754 128z', 'url(#cone)', opacity=.5) + path('M1446 128L1230 930H1956L1738 128z', 'url(#cone)', opacity=.6) + glow(1592, 150, 560, 'lamp', 420, .9)
    o += path('M1536 42Q1440 60 1426 132H1758Q1744 60 1648 42z', 'url(#shade)', 7) + rect(1560, 14, 64, 34, 'url(#brass)', 6, 6) + path('M1434 134H1750Q1700 162 1592 162T1434 134z', '#fff6da', 5)
    o += glow(1592, 800, 900, 'pool', 380) + glow(900, 760, 760, 'pool', 300, .6)
    return page(W, H, d, o, X, Y)
def envelope():
    w, h = 520, 112
    d = [lin('p', [(0, '#fff7e6', 1), (1, '#e9d6b4', 1)], 0, 0, 0, h), f'<clipPath id="c"><rect x="3" y="3" width="{w-6}" height="{h-6}" rx="6"/></clipPath>']
    o = rect(3, 3, w-6, h-6, 'url(#p)', 5, 6) + '<g clip-path="url(#c)">' + path(f'M0 0L{w*.56} {h*.62}L{w} 0', w=2.5, ink='#b99a70', opacity=.28) + path(f'M0 {h}L{w*.46} {h*.5}M{w} {h}L{w*.66} {h*.5}', w=2, ink='#b99a70', opacity=.2)
    for i in range(-1, 28): o += path(f'M{i*20} {h}L{i*20+7} {h-11}h10l-7 11z', ['#d9604f', '#3f78a8'][i % 2])
    return page(w, h, d, o + '</g>' + rect(3, 3, w-6, h-6, 'none', 4, 6))
def stamp():
    w, h = 80, 92; o = ''; n = 7; m = 8
    d = f'M6 6'
    for i in range(n): x = 6+i*68/n; d += f'h{68/n*.25:.2f}a{68/n*.25:.2f} {68/n*.25:.2f} 0 0 0 {68/n*.5:.2f} 0h{68/n*.25:.2f}'
    for i in range(m): s = 80/m; d += f'v{s*.25:.2f}a{s*.25:.2f} {s*.25:.2f} 0 0 0 0 {s*.5:.2f}v{s*.25:.2f}'
    for i in range(n): s = 68/n; d += f'h{-s*.25:.2f}a{s*.25:.2f} {s*.25:.2f} 0 0 0 {-s*.5:.2f} 0h{-s*.25:.2f}'
    for i in range(m): s = 80/m; d += f'v{-s*.25:.2f}a{s*.25:.2f} {s*.25:.2f} 0 0 0 0 {-s*.5:.2f}v{-s*.25:.2f}'
    return page(w, h, [], path(d+'z', '#fffaf0', 1.6, '#9a8260'), scale=2)
def letter():
    w, h = 700, 880
    d = [lin('p', [(0, '#fffaf0', 1), (.33, '#fbefd8', 1), (.335, '#f1e0c0', 1), (.36, '#fdf3e0', 1), (.66, '#f8ead0', 1), (.665, '#ecd9b6', 1), (.7, '#fbefd8', 1), (1, '#eedcb9', 1)], 0, 0, 0, h), rad('s', [(0, '#1a0a10', .55), (1, '#1a0a10', 0)])]
    e = 'M14 12' + ''.join(f'L{14+i*84:.0f} {12+random.uniform(-2, 2):.1f}' for i in range(1, 8)) + f'L686 12L{690} 300L684 580L688 862' + ''.join(f'L{688-i*84:.0f} {864+random.uniform(-3, 3):.1f}' for i in range(1, 8)) + 'L12 864L15 580L10 300z'
    o = path(e, '#150a14', opacity=.45, transform='translate(8 16)') + path(e, 'url(#p)', 5)
    for y in (293, 585): o += path(f'M14 {y}Q350 {y+4} 686 {y}', w=2, ink='#b99a70', opacity=.6)
    # A ring that a cup left, and a pressed leaf.
    o += f'<circle cx="96" cy="776" r="62" stroke="#b07a4a" stroke-width="7" opacity=".20"/><circle cx="99" cy="774" r="55" stroke="#b07a4a" stroke-width="2" opacity=".25"/>'
    leaf = path('M0 0C30 -34 40 -90 6 -150C-40 -100 -38 -40 0 0z', '#c9784a', 3.5) + path('M0 26C2 -20 4 -80 5 -140M1 -20L22 -48M2 -20L-20 -44M3 -52L24 -82M3 -52L-22 -78M4 -84L18 -108M4 -84L-14 -106', w=3, ink='#6d3a28')
    o += group(leaf, 'translate(560 816) rotate(38)', opacity=.9) + group(rect(-30, -12, 60, 24, '#f2d9a0', 0, 0), 'translate(575 796) rotate(-52)', opacity=.75)
    return page(w, h, d, o)
def pad():
    """What lies on the desk while no letter does: blotting paper in leather, a knife for envelopes, something warm."""
    w, h = 1060, 480
    d = [lin('l', [(0, '#2f6a66', 1), (1, '#173c40', 1)], 0, 90, 0, 430), lin('p', [(0, '#e9d3ac', 1), (1, '#fbefd8', 1)], 0, 110, 0, 400), lin('b', [(0, '#ffe0a0', 1), (1, '#a8703c', 1)], 0, 0, 0, 1, True),
         lin('k', [(0, '#f4f8fa', 1), (1, '#8fa6b4', 1)], 0, 0, 0, 1, True), lin('m', [(0, '#b8452f', 1), (.4, '#e8724c', 1), (1, '#7a2c2c', 1)], 0, 0, 1, 0, True), rad('s', [(0, '#1a0a10', .6), (1, '#1a0a10', 0)])]
    o = glow(520, 300, 540, 's', 210) + path('M182 92H858L960 424Q520 436 80 424z', '#0e2428', 7) + path('M182 88H858L960 416Q520 428 80 416z', 'url(#l)', 6)
    o += path('M196 100H844L938 404Q520 414 102 404z', w=2.5, ink='#9fd0b8', opacity=.55, stroke_dasharray='9 8') + path('M222 114H818L900 388Q520 396 140 388z', 'url(#p)', 5)
    for x, y in ((300, 350), (352, 366), (762, 150)): o += f'<ellipse cx="{x}" cy="{y}" rx="{9 if x < 320 else 5}" ry="{5 if x < 320 else 3}" fill="#5a6a90" opacity=".45"/>'
    for c in ('M182 88H262L236 152L164 146z', 'M858 88H778L804 152L876 146z', 'M80 416L102 344L196 350L178 421z', 'M960 416L938 344L844 350L862 421z'): o += path(c, 'url(#b)', 5)
    # The knife lies where a hand finds it.
    o += group(path('M-10 8L6 -4H210Q236 -2 256 10Q230 20 206 20H6z', '#1a0a10', opacity=.35, transform='translate(4 10)') + path('M0 -4H200Q230 -2 250 8Q226 18 200 18H0z', 'url(#k)', 4.5) + path('M10 4H206', w=2.5, ink='#ffffff', opacity=.8) + path('M-104 -8Q-116 7 -104 22L0 20V-6z', 'url(#b)', 4.5) + path('M-78 -7V21M-52 -7V20M-26 -6V20', w=3, ink='#8a5a34'), 'translate(776 330) rotate(-33) scale(.9)')
    # The mug stands at the pad's far corner.
    o += glow(110, 200, 108, 's', 34) + path('M146 92Q206 84 200 128Q194 164 142 164', w=24) + path('M146 92Q206 84 200 128Q194 164 142 164', w=12, ink='#e8724c')
    o += path('M34 62L44 184Q94 208 144 184L154 62z', 'url(#m)', 6) + f'<ellipse cx="94" cy="62" rx="60" ry="19" fill="#f29468" stroke="{INK}" stroke-width="6"/><ellipse cx="94" cy="65" rx="47" ry="12" fill="#5a3030" stroke="{INK}" stroke-width="3.5"/>'
    o += rect(72, 56, 20, 13, '#fff4e8', 3, 5) + rect(98, 60, 20, 12, '#fff4e8', 3, 5) + path('M50 92L56 168', w=6, ink='#ffc09a', opacity=.7)
    return page(w, h, d, o)
def parcel():
    w, h = 640, 560
    d = [lin('in', [(0, '#5a3626', 1), (1, '#2a1820', 1)], 0, 150, 0, 420), lin('f', [(0, '#dba468', 1), (1, '#a36a40', 1)], 0, 260, 0, 540), lin('fl', [(0, '#f0c08a', 1), (1, '#c48a56', 1)], 0, 0, 0, 1, True), lin('t', [(0, '#ffffff', 1), (1, '#cfdde8', 1)], 0, 0, 0, 1, True)]
    back = path('M80 190H560V420H80z', 'url(#in)', 6) + path('M80 190L30 96L520 84L560 190z', 'url(#fl)', 6) + path('M80 190L0 236L22 320L80 296zM560 190L636 232L616 318L560 296z', 'url(#fl)', 6)
    def wool(n, y0, y1, x0=86, x1=554):
        # Wood wool: curls in three tones, the light ones on top.
        s = ''
        for k, c in enumerate(('#8a5a34', '#cf9a58', '#f0cf90', '#ffe9bc')):
            for i in range(n):
                x, y = random.uniform(x0+30, x1-70), random.uniform(y0, y1)+(3-k)*5; r = random.uniform(16, 34); t = random.uniform(-.7, .7)
                dx, dy = r*2*math.cos(t), r*1.1*math.sin(t)
                s += path(f'M{x:.0f} {y:.0f}q{dx*.3:.0f} {dy-r:.0f} {dx*.7:.0f} {dy*.6:.0f}t{dx*.5:.0f} {r*.3:.0f}', w=6.5 if k else 9, ink=c)
        return s
    back += f'<clipPath id="i"><path d="M84 150H556V420H84z"/></clipPath><g clip-path="url(#i)">' + path('M84 300Q200 262 320 276T556 300V420H84z', '#8a5a34') + wool(34, 276, 370) + '</g>'
    front = ''
    front += wool(22, 330, 366, 70, 570)
    front += path('M60 356H580L572 540H68z', 'url(#f)', 7) + path('M60 362H580', w=4, ink='#ffe0ae', opacity=.8)
    front += path('M60 356L96 452L552 452L580 356', 'none') + path('M110 540L108 356', w=3, ink='#7a4a30', opacity=.4)
    # String, a mended corner.
    front += path('M64 470Q320 482 576 470', w=8) + path('M64 470Q320 482 576 470', w=4, ink='#f4e4c4') + path('M470 358L474 540', w=8) + path('M470 358L474 540', w=4, ink='#f4e4c4')
    front += path('M472 474C430 430 410 462 470 476C530 440 540 470 474 478M470 478L440 520M476 478L510 516', w=9) + path('M472 474C430 430 410 462 470 476C530 440 540 470 474 478M470 478L440 520M476 478L510 516', w=4.5, ink='#f4e4c4')
    return page(w, h, d, back), page(w, h, d, front)
def tag():
    d = [lin('p', [(0, '#fff3d8', 1), (1, '#e6cda0', 1)], 0, 0, 0, 1, True)]
    return page(132, 64, d, path('M26 6H124Q128 6 128 10V54Q128 58 124 58H26L5 40V24z', 'url(#p)', 4.5) + f'<circle cx="24" cy="32" r="6" fill="#8a5a3c" stroke="{INK}" stroke-width="3"/>', scale=1.5)
save('post_cabin', cabin()); save('post_envelope', envelope()); save('post_stamp', stamp()); save('post_letter', letter()); save('post_tag', tag()); save('post_pad', pad())
b, f = parcel()
save('post_parcel', b); save('post_parcel_front', f)
