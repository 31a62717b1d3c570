# Draws a voyage's end: the open hatch and its lid, a blanket for cold shoulders, a crate in two layers: python3 homecoming.py
from ink import *
random.seed(21)
X, Y, W, H = -320, -360, 2560, 1440
CX, CY, R = 640, 400, 430
def hatch():
    d = [lin('wall', [(0, '#0e1424', 1), (.5, '#1c2740', 1), (1, '#2a3048', 1)], 0, Y, 0, 900), lin('floor', [(0, '#4a4458', 1), (1, '#14131f', 1)], 0, 800, 0, 1080), rad('in', [(0, '#fffdf0', 1), (.35, '#ffeebc', 1), (.7, '#ffc470', 1), (1, '#e8853f', 1)]),
         rad('out', [(0, '#ffdc96', .85), (.35, '#ffb45a', .42), (.7, '#ff9440', .12), (1, '#ff8430', 0)]), lin('steel', [(0, '#8fa0bc', 1), (.5, '#46546e', 1), (1, '#252f44', 1)], CX-R, 0, CX+R, 0), lin('ray', [(0, '#ffe6ae', 0), (.3, '#ffe0a0', .26), (1, '#ffb45a', 0)], CX, 400, CX, 1100),
         rad('red', [(0, '#fff0d0', 1), (.18, '#ff9a5a', .8), (1, '#ff6a3a', 0)]), lin('ramp', [(0, '#ffe2a4', 1), (.4, '#c88850', 1), (1, '#4a3440', 1)], 0, 700, 0, 1080), rad('steam', [(0, '#fff4e0', .62), (.5, '#ffe2c0', .26), (1, '#ffd8b0', 0)])]
    o = rect(X, Y, W, H, 'url(#wall)')
    # The ship's skin: plates, rivets, a painted stripe and patches from the road.
    for j in range(8):
        y = Y+j*170; o += path(f'M{X} {y}H{X+W}', w=5, opacity=.7) + path(f'M{X} {y+5}H{X+W}', w=2, ink='#7f94b8', opacity=.28)
        for i in range(9): x = X+i*320+(j % 2)*160; o += path(f'M{x} {y}V{y+170}', w=5, opacity=.7) + path(f'M{x+5} {y}V{y+170}', w=2, ink='#7f94b8', opacity=.22)
        for i in range(64): o += f'<circle cx="{X+20+i*40}" cy="{y+18}" r="3.4" fill="#0b101c"/>'
    o += rect(X, 130, W, 66, '#2f7a68', 0, 0, opacity=.6) + rect(X, 208, W, 12, '#e8dcc0', 0, 0, opacity=.4)
    for x, y, w, h, r in [(1180, 520, 130, 88, -5), (-210, 420, 150, 100, 4), (1490, 300, 110, 80, 7), (-120, -180, 120, 90, -6)]:
        o += group(rect(-w/2, -h/2, w, h, '#3c4860', 4.5, 6) + ''.join(f'<circle cx="{a*(w/2-12)}" cy="{b*(h/2-12)}" r="4" fill="#10182a"/>' for a in (-1, 1) for b in (-1, 1)), f'translate({x} {y}) rotate({r})')
    for k in range(30): x, y = random.uniform(X, X+W), random.uniform(-300, 640); o += path(f'M{x:.0f} {y:.0f}l{random.uniform(20, 90):.0f} {random.uniform(-16, 16):.0f}', w=random.choice([2, 3, 4]), ink=random.choice(['#93a6c6', '#05070e']), opacity=.3)
    o += glow(CX, CY+40, 1180, 'out', 900)
    # The ring.
    o += f'<circle cx="{CX}" cy="{CY}" r="{R+62}" fill="url(#steel)" stroke="{INK}" stroke-width="9"/><circle cx="{CX}" cy="{CY}" r="{R+52}" stroke="#c6d4ea" stroke-width="3" opacity=".5"/>'
    for k in range(36): a = k*math.tau/36+.05; o += f'<circle cx="{CX+(R+32)*math.cos(a):.1f}" cy="{CY+(R+32)*math.sin(a):.1f}" r="9" fill="#141c2e" stroke="#8fa0bc" stroke-width="2.5"/>'
    for k in range(40):
        a0, a1 = k*math.tau/40, (k+.5)*math.tau/40; p = [(CX+r*math.cos(a), CY+r*math.sin(a)) for r, a in ((R+12, a0), (R+12, a1), (R-2, a1+.03), (R-2, a0+.03))]
        o += path('M'+'L'.join(f'{x:.1f} {y:.1f}' for x, y in p)+'z', '#f2b84b')
    o += f'<clipPath id="c"><circle cx="{CX}" cy="{CY}" r="{R}"/></clipPath><circle cx="{CX}" cy="{CY}" r="{R}" fill="url(#in)"/><g clip-path="url(#c)">'
    # The corridor behind: ribs that grow smaller, lamps, somebody's washing.
    for k, r in enumerate((370, 300, 236, 180, 134)): o += f'<circle cx="{CX}" cy="{CY-26-k*6}" r="{r}" stroke="#d8803c" stroke-width="{20-k*3}" opacity="{.42-k*.06:.2f}"/><circle cx="{CX}" cy="{CY-26-k*6}" r="{r-11+k}" stroke="#fff6d8" stroke-width="4" opacity=".6"/>'
    o += path(f'M{CX-330} {CY-270}Q{CX} {CY-190} {CX+330} {CY-290}', w=5, ink='#9a5228')
    for t, c, k in [(.3, '#d9704f', 0), (.4, '#5f8fa8', 1), (.5, '#c9604a', 0), (.59, '#6f9a6e', 1), (.7, '#8a6ab0', 0)]:
        x = CX-330+660*t; y = (1-t)**2*(CY-270)+2*t*(1-t)*(CY-190)+t*t*(CY-290)
        o += path(f'M{x-22:.0f} {y:.0f}h44l4 62h-52z' if k else f'M{x-10:.0f} {y:.0f}h20l2 40l18 12q4 14 -12 14l-26 -14z', c, 4, opacity=.82)
    o += rect(CX-R, CY+250, 2*R, 300, '#b8743c', 0, 0, opacity=.5) + '</g>'
    o += f'<circle cx="{CX}" cy="{CY}" r="{R}" stroke="{INK}" stroke-width="9"/>'
    # The door has swung up; it hangs over the opening like a lid.
    D = f'M{CX-372} -150Q{CX-360} 60 {CX} 78Q{CX+360} 60 {CX+372} -150L{CX+300} -340H{CX-300}z'
    o += path(D, 'url(#steel)', 9) + path(f'M{CX-352} -70Q{CX-300} 34 {CX} 48Q{CX+300} 34 {CX+352} -70', w=5, ink='#0e1526', opacity=.7) + path(f'M{CX-362} -60Q{CX-330} 52 {CX} 68Q{CX+330} 52 {CX+362} -60', w=7, ink='#ffe2a4')
    for k in range(11): t = (k+.5)/11; x = CX-300+600*t; y = 14-70*(2*t-1)**2; o += f'<circle cx="{x:.0f}" cy="{y:.0f}" r="8" fill="#141c2e" stroke="#8fa0bc" stroke-width="2.5"/>'
    # Struts that hold the door.
    for s in (-1, 1): o += path(f'M{CX+s*(R+30)} {CY-60}L{CX+s*300} {CY-R-60}', w=30) + path(f'M{CX+s*(R+30)} {CY-60}L{CX+s*300} {CY-R-60}', w=18, ink='#6d7f9e') + path(f'M{CX+s*(R+12)} {CY-100}L{CX+s*346} {CY-R+40}', w=8, ink='#dfe8f6')
    # The quay, the ramp, and light that falls out onto both.
    o += rect(X, 846, W, 260, 'url(#floor)') + path(f'M{X} 846H{X+W}', w=7) + path(f'M{X} 852H{X+W}', w=3, ink='#a8b4cc', opacity=.5)
    o += path(f'M{CX-300} 716H{CX+300}L{CX+620} 1090H{CX-620}z', 'url(#ramp)', 8)
    for k, y in enumerate((752, 800, 862, 940, 1034)): w = 300+(y-716)*.856; o += path(f'M{CX-w+8:.0f} {y}H{CX+w-8:.0f}', w=7, ink='#5a3430', opacity=.55)
    o += path(f'M{CX-R} {CY}L{CX-1100} 1090H{CX+1100}L{CX+R} {CY}z', 'url(#ray)')
    for a, b in ((-.9, -.62), (-.3, -.12), (.16, .42), (.62, .8)): o += path(f'M{CX+a*R:.0f} {CY}L{CX+a*1300:.0f} 1090H{CX+b*1300:.0f}L{CX+b*R:.0f} {CY}z', 'url(#ray)', opacity=.4)
    for x, y, r in [(60, 820, 300), (-120, 880, 260), (1210, 830, 300), (1390, 890, 260), (330, 900, 240), (980, 900, 250)]: o += glow(x, y, r, 'steam', r*.5)
    for x in (CX-R-134, CX+R+134): o += glow(x, 270, 130, 'red') + path(f'M{x-24} 294V262Q{x-24} 240 {x} 240T{x+24} 262V294z', '#ffb27a', 6) + rect(x-32, 292, 64, 16, '#46546e', 5, 4)
    halves('home_hatch', W, H, d, o, X, Y)
def blanket():
    d = [lin('b', [(0, '#c8584a', 1), (1, '#7a2f3c', 1)], 0, 590, 0, 1300)]
    L = 'M352 592C232 612 148 700 112 850C84 980 90 1140 84 1320H430C420 1120 360 900 436 690z'; Rr = 'M600 588C760 606 852 700 888 850C916 980 910 1140 916 1320H560C580 1120 640 900 552 690z'; o = ''
    for i, p in enumerate((L, Rr)):
        o += f'<clipPath id="k{i}"><path d="{p}"/></clipPath>' + path(p, 'url(#b)', 9) + f'<g clip-path="url(#k{i})">'
        for k in range(9): o += path(f'M{60+k*110} 560Q{40+k*112} 900 {60+k*108} 1320', w=26, ink='#2f3f66', opacity=.42) + path(f'M{108+k*110} 560Q{88+k*112} 900 {108+k*108} 1320', w=6, ink='#ffe0a8', opacity=.6)
        for k in range(8): o += path(f'M60 {620+k*104}Q500 {700+k*104} 940 {620+k*104}', w=26, ink='#2f3f66', opacity=.42) + path(f'M60 {668+k*104}Q500 {748+k*104} 940 {668+k*104}', w=6, ink='#ffe0a8', opacity=.6)
        o += '</g>'
    return page(1000, 1300, d, o, scale=.8).replace('<svg ', '<svg class="lit" ', 1)
def crate():
    w, h = 260, 300
    d = [lin('f', [(0, '#c98a52', 1), (1, '#80502f', 1)], 0, 130, 0, 290), lin('i', [(0, '#3a2018', 1), (1, '#1c1018', 1)], 0, 70, 0, 160), lin('c', [(0, '#f0bc80', 1), (1, '#a86c40', 1)], 0, 0, 0, 1, True)]
    back = path('M34 92H226L246 134H14z', 'url(#i)', 6) + path('M34 92H226V104H34z', 'url(#c)', 4)
    for k, c in enumerate(('#6d4226', '#cf9a58', '#ffe0a4')):
        for i in range(17): x, y = random.uniform(28, 200), random.uniform(112, 136); back += path(f'M{x:.0f} {y:.0f}q10 {random.uniform(-26, -10):.0f} 20 -2t22 6', w=7 if k == 0 else 5, ink=c)
    front = ''
    for k, (a, b) in enumerate(((132, 180), (184, 234), (238, 288))):
        front += path(f'M12 {a}L248 {a+random.uniform(-1.5, 1.5):.1f}L246 {b}H14z', 'url(#f)', 5)
        for j in range(3): y = a+12+j*13; front += path(f'M{random.uniform(40, 60):.0f} {y:.0f}q50 {random.uniform(-5, 5):.0f} {random.uniform(90, 150):.0f} 0', w=2, ink='#4a2a18', opacity=.45)
    for x in (10, 222): front += path(f'M{x} 126H{x+28}V292H{x}z', 'url(#c)', 5) + ''.join(f'<circle cx="{x+14}" cy="{y}" r="4" fill="#3a2018"/>' for y in (146, 170, 198, 222, 250, 276))
    front += path('M10 126H250', w=3, ink='#ffe2b0', opacity=.9)
    return page(w, h, d, back, scale=1.5), page(w, h, d, front, scale=1.5)
def lid():
    d = [rad('s', [(0, '#7d8fae', 1), (.55, '#4a5a78', 1), (1, '#232d44', 1)]), lin('r', [(0, '#a9bad6', 1), (1, '#39465f', 1)], 0, 0, 0, 1, True)]
    o = f'<circle cx="440" cy="440" r="432" fill="url(#s)" stroke="{INK}" stroke-width="9"/><circle cx="440" cy="440" r="396" stroke="#10182a" stroke-width="6" opacity=".7"/><circle cx="440" cy="440" r="388" stroke="#b9c9e4" stroke-width="2.5" opacity=".4"/>'
    for k in range(24): a = k*math.tau/24; o += f'<circle cx="{440+414*math.cos(a):.1f}" cy="{440+414*math.sin(a):.1f}" r="8" fill="#141c2e" stroke="#8fa0bc" stroke-width="2.5"/>'
    for k in range(6): o += group(rect(-22, -384, 44, 250, 'url(#r)', 5, 10) + path('M-10 -374V-146', w=3, ink='#dfe9f8', opacity=.5), f'translate(440 440) rotate({k*60})')
    o += f'<circle cx="440" cy="440" r="150" fill="url(#s)" stroke="{INK}" stroke-width="8"/><circle cx="440" cy="440" r="98" stroke="#f2b84b" stroke-width="22"/><circle cx="440" cy="440" r="110" stroke="{INK}" stroke-width="4"/><circle cx="440" cy="440" r="86" stroke="{INK}" stroke-width="4"/>'
    for k in range(3): o += group(rect(-9, -90, 18, 180, '#f2b84b', 4, 8), f'translate(440 440) rotate({k*60})')
    return page(880, 880, d, o + f'<circle cx="440" cy="440" r="24" fill="#ffd98a" stroke="{INK}" stroke-width="5"/>')
hatch(); save('home_lid', lid()); save('home_blanket', blanket()); b, f = crate(); save('home_crate', b); save('home_crate_front', f)
