# Draws the launch tube: its rings, a seat and its belts: python3 launch_tube.py
from ink import *
random.seed(3)
X, Y, W, H = -320, -360, 2560, 1440
CX, CY = 960, 292
RINGS = [138, 186, 250, 336, 452, 608, 818, 1100, 1480, 1990]
def at(k): return CY+(RINGS[k]-RINGS[0])*.2
def tube():
    d = [rad('hot', [(0, '#ffb060', .0), (.35, '#ff9a4c', .5), (.6, '#ff7a3c', .18), (1, '#ff6a30', 0)]), rad('cool', [(0, '#d8fbff', 1), (.2, '#6fd8ec', .6), (1, '#3f9ac0', 0)]), lin('rail', [(0, '#ffd898', 1), (.3, '#8a9ab4', 1), (1, '#39455e', 1)], 0, 430, 0, 1080), rad('dark', [(0, '#050a18', .86), (.55, '#050a18', .6), (1, '#050a18', 0)]), rad('mist', [(0, '#d8f2ff', .5), (.5, '#a8d8f0', .2), (1, '#a8d8f0', 0)])]
    o = ''
    for k in reversed(range(len(RINGS)-1)):
        a, b = RINGS[k], RINGS[k+1]; ya, yb = at(k), at(k+1); t = k/(len(RINGS)-2)
        tone = ['#6a4a50', '#54465c', '#3f4666', '#33466a', '#2a4468', '#23405f', '#1c3450', '#152840', '#0e1c30'][k]; low = ['#8a5a4c', '#6a4c58', '#4a4866', '#384a70', '#2e4a70', '#274868', '#203c5a', '#182e48', '#101f34'][k]
        d.append(lin(f'w{k}', [(0, tone, 1), (.5, low, 1), (1, '#0f1a30', 1)], 0, yb-b, 0, yb+b))
        ring = f'M{CX-b} {yb:.0f}a{b} {b} 0 1 0 {2*b} 0a{b} {b} 0 1 0 {-2*b} 0zM{CX-a} {ya:.0f}a{a} {a} 0 1 0 {2*a} 0a{a} {a} 0 1 0 {-2*a} 0z'
        o += path(ring, f'url(#w{k})', fill_rule='evenodd')
        # Plates between two ribs, rivets, pipes.
        n = 14
        for i in range(n):
            q = (i+.5*(k % 2))*math.tau/n; o += path(f'M{CX+a*math.cos(q):.0f} {ya+a*math.sin(q):.0f}L{CX+b*math.cos(q):.0f} {yb+b*math.sin(q):.0f}', w=2+k*.6, opacity=.6) + path(f'M{CX+a*math.cos(q)+2+k*.4:.0f} {ya+a*math.sin(q)+2:.0f}L{CX+b*math.cos(q)+3+k*.6:.0f} {yb+b*math.sin(q)+3:.0f}', w=1+k*.25, ink='#a8c8f0', opacity=.22)
        # Lamps along the roof, cool and quiet.
        for q in (-2.2, -.94):
            x0, y0, x1, y1 = CX+(a+(b-a)*.3)*math.cos(q), ya+(a+(b-a)*.3)*math.sin(q), CX+(a+(b-a)*.78)*math.cos(q), yb+(a+(b-a)*.78)*math.sin(q)
            if k < 7: o += path(f'M{x0:.0f} {y0:.0f}L{x1:.0f} {y1:.0f}', w=6+k*5) + path(f'M{x0:.0f} {y0:.0f}L{x1:.0f} {y1:.0f}', w=3+k*3.4, ink='#c8f6ff') + glow(round((x0+x1)/2), round((y0+y1)/2), 46+k*44, 'cool', o=.5)
        w = 6+k*3.4; o += f'<circle cx="{CX}" cy="{yb:.0f}" r="{b}" stroke="{INK}" stroke-width="{w+8:.0f}"/><circle cx="{CX}" cy="{yb:.0f}" r="{b}" stroke="{low}" stroke-width="{w:.0f}"/><circle cx="{CX}" cy="{yb:.0f}" r="{b-w*.3:.0f}" stroke="#b8dcff" stroke-width="{1.5+k*.4:.1f}" opacity=".38"/>'
        if k == 1:
            for i in range(28):
                q0, q1 = i*math.tau/28, (i+.5)*math.tau/28; o += f'<path d="M{CX+b*math.cos(q0):.1f} {yb+b*math.sin(q0):.1f}A{b} {b} 0 0 1 {CX+b*math.cos(q1):.1f} {yb+b*math.sin(q1):.1f}" stroke="#f2b84b" stroke-width="{w:.0f}"/>'
    a = RINGS[0]; o += f'<circle cx="{CX}" cy="{CY}" r="{a}" stroke="{INK}" stroke-width="12"/><circle cx="{CX}" cy="{CY}" r="{a+3}" stroke="#ffc88a" stroke-width="4"/>' + glow(CX, CY, 520, 'hot')
    # Two rails out, with a row of small lights between them.
    for s in (-1, 1):
        o += path(f'M{CX+s*44} {CY+130}L{CX+s*66} {CY+130}L{CX+s*640} 1090L{CX+s*420} 1090z', 'url(#rail)', 6) + path(f'M{CX+s*50} {CY+132}L{CX+s*470} 1090', w=4, ink='#ffe6b0', opacity=.7)
    for i in range(6): t = (i/8)**2.2; y = CY+146+t*640; o += f'<ellipse cx="{CX}" cy="{y:.0f}" rx="{5+t*40:.0f}" ry="{2.4+t*12:.0f}" fill="#ffd98a" stroke="{INK}" stroke-width="{2+t*5:.1f}"/>'
    for x, y, r in ((500, 820, 340), (1420, 820, 340), (960, 900, 420), (180, 640, 260), (1740, 640, 260)): o += glow(x, y, r, 'mist', r*.42)
    # Quiet walls for the numbers, and the ship's shadow.
    o += glow(130, 300, 520, 'dark', 330) + glow(1790, 300, 520, 'dark', 330) + glow(960, 752, 420, 'dark', 90)
    halves('tube', W, H, d, o, X, Y)
def seat():
    d = [lin('s', [(0, '#5a6a94', 1), (1, '#232c4a', 1)], 0, 0, 0, 1300), lin('p', [(0, '#c8604c', 1), (1, '#6a2c3a', 1)], 0, 120, 0, 1300)]
    o = path('M250 90Q500 20 750 90Q820 120 830 260L900 700Q940 900 930 1300H70Q60 900 100 700L170 260Q180 120 250 90z', 'url(#s)', 12) + path('M290 150Q500 90 710 150Q760 180 766 290L820 720Q850 900 840 1300H160Q150 900 180 720L234 290Q240 180 290 150z', 'url(#p)', 8)
    for y in (420, 640, 860, 1080): o += path(f'M190 {y}Q500 {y+40} 810 {y}', w=7, opacity=.5)
    return page(1000, 1300, d, o, scale=.5)
def belts():
    d = [lin('b', [(0, '#f2c45a', 1), (1, '#b0782c', 1)], 0, 600, 0, 1300)]; o = ''
    for q in ('M330 606Q350 800 486 930', 'M664 596Q650 800 514 930', 'M500 940V1320'): o += path(q, w=62) + path(q, w=44, ink='url(#b)') + path(q, w=4, ink='#6a4420', stroke_dasharray='14 12')
    o += f'<circle cx="500" cy="936" r="62" fill="#c8d4e8" stroke="{INK}" stroke-width="10"/><circle cx="500" cy="936" r="34" fill="#e0604f" stroke="{INK}" stroke-width="8"/><path d="M474 916a32 32 0 0 1 26 -16" stroke="#ffd0c0" stroke-width="7" stroke-linecap="round"/>'
    return page(1000, 1300, d, o, scale=.6)
tube(); save('tube_seat', seat()); save('tube_belts', belts())
