# Draws the wall above the captain's bunk, the blanket with whoever lies on it, a photograph and its peg: python3 bunk.py
from ink import *
random.seed(5)
X, Y, W, H = -320, -360, 2560, 1440
PX, PY, PR = 1790, 250, 176
def rope(y, sag, n=5, x0=X, x1=1330):
    """A string of lights from nail to nail; gives its line and where the bulbs hang."""
    d, bulbs, step = '', [], (x1-x0)/n
    for i in range(n):
        a = x0+i*step; d += f'M{a:.0f} {y}Q{a+step/2:.0f} {y+2*sag} {a+step:.0f} {y}'
        for t in (.14, .38, .62, .86): bulbs.append((a+step*t, y+4*sag*t*(1-t)))
    return d, bulbs
def wall():
    d = [lin('wall', [(0, '#151430', 1), (.45, '#2a2a58', 1), (.8, '#4a3f70', 1), (1, '#2a2244', 1)], 0, Y, 0, 900), rad('bulb', [(0, '#fff8dc', 1), (.1, '#ffe098', .85), (.35, '#ffb454', .3), (1, '#ff9430', 0)]), lin('brass', [(0, '#d8c8e8', 1), (.5, '#8a78a8', 1), (1, '#4a3c68', 1)], 0, 0, 1, 1, True), rad('pool', [(0, '#ffc880', .5), (.5, '#ff9c5c', .18), (1, '#ff8040', 0)]),
         lin('cur', [(0, '#3a1c3c', 1), (.5, '#a04a5c', 1), (1, '#4a2240', 1)], 0, 0, 1, 0, True), lin('shade', [(0, '#1f5a58', 1), (.5, '#49a08e', 1), (1, '#1c4a4c', 1)], 0, 0, 1, 0, True), lin('cone', [(0, '#ffe2a0', .5), (1, '#ffb45e', 0)], 0, 0, 0, 1, True)]
    hole = f'M{PX-PR} {PY}a{PR} {PR} 0 1 0 {2*PR} 0a{PR} {PR} 0 1 0 {-2*PR} 0z'
    o = path(f'M{X} {Y}H{X+W}V{Y+H}H{X}z{hole}', 'url(#wall)', fill_rule='evenodd')
    # Boards, painted long ago, with what a bored captain has scratched into them.
    for i in range(18):
        x = X+i*150
        for a, b in ((Y, PY-PR-30), (PY+PR+30, 900)) if abs(x-PX) < PR else ((Y, 900),): o += path(f'M{x} {a}V{b}', w=5, opacity=.55) + path(f'M{x+5} {a}V{b}', w=2, ink='#a89cd8', opacity=.25)
    for k in range(44): x, y = random.uniform(X, 1560), random.uniform(-300, 720); o += path(f'M{x:.0f} {y:.0f}q{random.uniform(-5, 5):.0f} 50 {random.uniform(-3, 3):.0f} {random.uniform(60, 150):.0f}', w=2, ink='#0c0a20', opacity=.4)
    for i in range(11): x = 1300+(i % 6)*15+(i//6)*110; o += path(f'M{x} {706+i%3}l{-14 if i % 6 == 5 else 3} 34' if i % 6 < 5 else f'M{x-82} {736}l90 -22', w=4, ink='#c8bcf0', opacity=.35)
    o += f'<circle cx="{PX}" cy="{PY}" r="{PR+13}" stroke="{INK}" stroke-width="46"/><circle cx="{PX}" cy="{PY}" r="{PR+13}" stroke="url(#brass)" stroke-width="32"/><circle cx="{PX}" cy="{PY}" r="{PR+24}" stroke="#fff0ff" stroke-width="3" opacity=".5"/>'
    for k in range(10): a = k*math.tau/10+.13; o += f'<circle cx="{PX+(PR+13)*math.cos(a):.1f}" cy="{PY+(PR+13)*math.sin(a):.1f}" r="7" fill="#4a3c68" stroke="{INK}" stroke-width="3"/>'
    # Curtains for the two ends.
    for x, n in ((X-10, 4), (2050, 4)):
        for i in range(n): a = x+i*56; o += path(f'M{a} {Y}H{a+58}Q{a+70} 300 {a+56} 860H{a}Q{a+14} 300 {a} {Y}z', 'url(#cur)', 5)
    for y, s in ((104, 13), (470, 11), (-180, 16)):
        line, bulbs = rope(y, s, 5, X+210, 1330); o += path(line, w=9) + path(line, w=4, ink='#8fc0a0') + f'<circle cx="1330" cy="{y}" r="8" fill="#c8b8e0" stroke="{INK}" stroke-width="4"/>'
        for i, (x, by) in enumerate(bulbs): o += path(f'M{x:.0f} {by:.0f}v10', w=11) + f'<circle cx="{x:.0f}" cy="{by+22:.0f}" r="12" fill="{["#ffe6a0", "#ffc890", "#ffe6a0", "#ffd0b0"][i%4]}" stroke="{INK}" stroke-width="4"/>' + glow(round(x), round(by+22), 120 if y == 104 else 84, 'bulb', o=.8 if y == 104 else .45)
    # A reading lamp over the pillow.
    o += path('M1380 -80Q1400 -10 1470 20', w=22) + path('M1380 -80Q1400 -10 1470 20', w=11, ink='#8a78a8') + group(path('M-100 70L-330 900H420L108 70z', 'url(#cone)') + path('M-112 74Q-100 4 -30 0H30Q104 4 114 74z', 'url(#shade)', 7) + path('M-106 74H108Q60 98 0 98T-106 74z', '#fff6da', 5), 'translate(1500 20) rotate(-4)') + glow(1510, 110, 380, 'bulb', 300, .55) + glow(640, 300, 900, 'pool', 340)
    halves('bunk', W, H, d, o, X, Y)
def bed():
    """The foot of the bed: two socks that never were a pair, a cat that owns it all, and the pillow."""
    w, h = W, 560
    d = [lin('b', [(0, '#d0705c', 1), (.4, '#a04858', 1), (1, '#4a2444', 1)], 0, 740, 0, 1080), lin('p', [(0, '#f4ecff', 1), (.6, '#c8b8dc', 1), (1, '#8a78a8', 1)], 0, 560, 0, 900), lin('wood', [(0, '#c88a5c', 1), (1, '#5a3430', 1)], 0, 0, 0, 1, True), lin('cat', [(0, '#f0a860', 1), (1, '#b06438', 1)], 0, 0, 0, 1, True), rad('pool', [(0, '#ffe0a0', .5), (1, '#ffa060', 0)]), lin('dark', [(0, '#1a0c2c', .1), (.4, '#1a0c2c', .4), (1, '#140a24', .82)], 0, 830, 0, 1080)]
    o = rect(X, 752, W, 340, 'url(#wood)', 7)
    o += path('M1290 700Q1280 600 1350 596Q1600 560 1900 590Q1990 600 1976 720Q1990 860 1900 866Q1620 900 1360 870Q1280 860 1290 700z', 'url(#p)', 8) + path('M1330 640Q1400 660 1420 700M1930 650Q1860 680 1850 720M1340 830Q1400 800 1420 770', w=4, ink='#6a5888', opacity=.6)
    # Socks.
    for x, r, c, s in ((690, -9, '#4fa08e', '#f2e4c8'), (860, 8, '#e0b050', '#8a4a8a')):
        f = 'M-62 200V10Q-72 -96 -14 -104Q54 -108 64 -20Q72 60 60 200z'
        o += group(f'<clipPath id="s{x}"><path d="{f}"/></clipPath>' + path(f, c, 8) + f'<g clip-path="url(#s{x})">' + ''.join(path(f'M-90 {y}Q0 {y-22} 90 {y}', w=14, ink=s) for y in (-20, 20, 60, 100)) + path('M-80 -66Q0 -40 80 -66V-130H-80z', s, 5) + '</g>' + path(f, w=8), f'translate({x} 836) rotate({r})')
    # The blanket: knitted squares, and hills where the legs are.
    b = f'M{X} 850Q-100 800 120 846T480 872Q600 826 770 900Q950 826 1060 872T1500 880Q1800 850 {X+W} 884V1100H{X}z'
    o += f'<clipPath id="bc"><path d="{b}"/></clipPath>' + path(b, 'url(#b)', 8) + '<g clip-path="url(#bc)">'
    for j in range(4):
        for i in range(27):
            x, y = X+i*98+j*8, 800+j*92+14*math.sin(i*.9); c = ['#e8a060', '#5f8fa8', '#d0705c', '#7a5a9a', '#e8d0a0'][(i*2+j*3) % 5]
            o += path(f'M{x:.0f} {y:.0f}q49 8 98 0q6 46 0 92q-49 8 -98 0q-6 -46 0 -92z', c, 4, opacity=.62) + ''.join(path(f'M{x+14+k*18:.0f} {y+16:.0f}v62', w=3, ink='#2a1230', opacity=.25) for k in range(5))
    o += path('M480 872Q560 960 560 1100M1060 872Q1000 960 1000 1100M770 900Q776 980 770 1100', w=26, ink='#1a0c28', opacity=.22) + '</g>' + path(f'M{X} 858Q-100 808 120 854T480 880Q600 834 770 908Q950 834 1060 880T1500 888Q1800 858 {X+W} 892', w=5, ink='#ffe0b0', opacity=.55) + path(b, 'url(#dark)')
    # The cat.
    c = path('M-170 70Q-190 -50 -50 -78Q90 -100 160 -20Q200 50 140 84Q0 110 -170 70z', 'url(#cat)', 8) + path('M-20 -80l12 34M30 -80l4 36M78 -66l-6 34M120 -42l-18 26', w=11, ink='#8a4424', opacity=.8)
    c += path('M150 50Q120 110 -20 104Q-90 100 -110 84', w=42) + path('M150 50Q120 110 -20 104Q-90 100 -110 84', w=26, ink='#e09850') + path('M-112 84l-6 -2', w=26, ink='#fff0d8')
    c += path('M-196 20Q-206 -34 -186 -66L-150 -42Q-128 -50 -104 -42L-70 -68Q-50 -24 -64 24Q-90 66 -132 64Q-184 60 -196 20z', '#eea45c', 8) + path('M-176 8q14 12 28 0M-112 8q14 12 28 0', w=6) + path('M-138 26l8 7l8 -7z', '#d0606c', 3) + path('M-130 34q-8 10 -16 4M-130 34q8 10 16 4M-196 30l-34 -6M-194 42l-32 6M-66 30l32 -8M-68 42l32 4', w=3.5)
    o += group(c, 'translate(300 816) scale(1.06)') + glow(1600, 760, 420, 'pool', 200)
    halves('bunk_bed', W, h, d, o, X, 520)
def photo():
    return page(280, 330, [lin('p', [(0, '#fffdf6', 1), (1, '#eadfca', 1)], 0, 0, 0, 330)], rect(10, 14, 264, 308, '#0a0618', 0, 5, opacity=.5) + rect(5, 5, 264, 308, 'url(#p)', 5, 5) + rect(20, 20, 234, 216, '#241c3c', 4, 2))
def peg():
    return page(40, 76, [lin('w', [(0, '#ffd8a0', 1), (1, '#b87844', 1)], 0, 0, 1, 0, True)], path('M9 5H31L33 70H23L20 40L17 70H7z', 'url(#w)', 4.5) + path('M8 30H32', w=5, ink='#5a5a78'), scale=1.5)
wall(); bed(); save('bunk_photo', photo()); save('bunk_peg', peg())
