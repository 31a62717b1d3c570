# Draws the harbour pub where fleets look for captains: wall, tables, a notice, arms that wave: python3 harbour_pub.py
from ink import *
random.seed(12)
X, Y, W, H = -320, -360, 2560, 1440
PX, PY, PR = 1610, 296, 236
def pub():
    d = [lin('wall', [(0, '#1a1420', 1), (.35, '#4a2c2c', 1), (.75, '#6e4030', 1), (1, '#3a2024', 1)], 0, Y, 0, 1080), lin('cork', [(0, '#b9814c', 1), (1, '#8a5634', 1)], 0, 84, 0, 900), lin('wood', [(0, '#8a5032', 1), (.5, '#5f3626', 1), (1, '#42241e', 1)], 0, 0, 0, 1, True),
         rad('lamp', [(0, '#fff6d8', 1), (.1, '#ffdf98', .75), (.4, '#ffb050', .3), (1, '#ff9030', 0)]), lin('brass', [(0, '#ffe2a0', 1), (.5, '#c98e44', 1), (1, '#6d4426', 1)], 0, 0, 1, 1, True), lin('shade', [(0, '#8a2c30', 1), (.5, '#d4604c', 1), (1, '#7a2430', 1)], 0, 0, 1, 0, True), lin('cone', [(0, '#ffe2a0', .42), (1, '#ffb45e', 0)], 0, 0, 0, 1, True)]
    hole = f'M{PX-PR} {PY}a{PR} {PR} 0 1 0 {2*PR} 0a{PR} {PR} 0 1 0 {-2*PR} 0z'
    o = path(f'M{X} {Y}H{X+W}V{Y+H}H{X}z{hole}', 'url(#wall)', fill_rule='evenodd')
    # Planks, their grain, and nails.
    for j in range(17):
        y = Y+j*86
        for a, b in ((X, PX-PR-30), (PX+PR+30, X+W)) if abs(y-PY) < PR else ((X, X+W),): o += path(f'M{a} {y}H{b}', w=5, opacity=.6) + path(f'M{a} {y+5}H{b}', w=2, ink='#e0985c', opacity=.25)
        for i in range(5):
            x = X+random.uniform(0, W-300)
            if not (PX-PR-330 < x < PX+PR+40): o += path(f'M{x:.0f} {y+random.uniform(20, 70):.0f}q90 {random.uniform(-8, 8):.0f} {random.uniform(150, 280):.0f} 0', w=2.5, ink='#20100f', opacity=.35)
    # The board that everybody's notes hang on.
    o += rect(6, 84, 1304, 816, '#0a0508', 0, 10, opacity=.45, transform='translate(10 16)') + rect(6, 84, 1304, 816, 'url(#wood)', 7, 10) + rect(26, 104, 1264, 776, 'url(#cork)', 5, 4) + path('M12 90H1304', w=4, ink='#f0b078', opacity=.7)
    for k in range(900):
        x, y = random.uniform(32, 1284), random.uniform(110, 874); o += f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{random.uniform(1.2, 4):.1f}" fill="{random.choice(["#5f3820", "#d9a468", "#71452a", "#e8bc80"])}" opacity=".45"/>'
    # A round window onto the harbour.
    o += f'<circle cx="{PX}" cy="{PY}" r="{PR+14}" stroke="{INK}" stroke-width="50"/><circle cx="{PX}" cy="{PY}" r="{PR+14}" stroke="url(#brass)" stroke-width="36"/><circle cx="{PX}" cy="{PY}" r="{PR+26}" stroke="#fff0c0" stroke-width="3" opacity=".6"/>'
    for k in range(12): a = k*math.tau/12+.13; o += f'<circle cx="{PX+(PR+14)*math.cos(a):.1f}" cy="{PY+(PR+14)*math.sin(a):.1f}" r="8" fill="#6d4426" stroke="{INK}" stroke-width="3"/>'
    # Life belt, oars, mugs on a shelf for those who have a wide window.
    for x, s in ((-190, 1), (2080, -1)):
        o += f'<circle cx="{x}" cy="330" r="84" stroke="{INK}" stroke-width="46"/><circle cx="{x}" cy="330" r="84" stroke="#f2e4c8" stroke-width="34"/>'
        for k in range(4): a = k*math.tau/4+.5; o += f'<path d="M{x+84*math.cos(a-.22):.0f} {330+84*math.sin(a-.22):.0f}A84 84 0 0 1 {x+84*math.cos(a+.22):.0f} {330+84*math.sin(a+.22):.0f}" stroke="#d4604c" stroke-width="34"/>'
        o += rect(x-130, 560, 260, 20, 'url(#wood)', 5, 3)
        for k, c in enumerate(('#4f8fa0', '#f2c45a', '#d4604c')): o += path(f'M{x-104+k*78} 498h46v60h-46zM{x-58+k*78} 510q24 2 22 20t-22 16', c, 5)
    # Lamps: over the board and over the table at the right.
    for x, y, s in ((350, -40, .62), (970, -40, .62), (PX+250, -26, .8), (PX-270, -26, .8)):
        o += group(path('M0 -500V0', w=9) + path('M0 -500V0', w=3, ink='#c98a5a') + path('M-104 92L-400 900H400L104 92z', 'url(#cone)', opacity=.5) + path('M-118 92Q-104 8 -34 0H34Q104 8 118 92z', 'url(#shade)', 8) + path('M-112 92H112Q60 120 0 120T-112 92z', '#fff6da', 6) + glow(0, 116, 330, 'lamp', 260, .8), f'translate({x} {y}) scale({s})')
    halves('pub', W, H, d, o, X, Y)
def tables():
    """The near edge of the tables, in front of those who sit there."""
    w, h = W, 520
    d = [lin('t', [(0, '#d98e54', 1), (.5, '#8a5032', 1), (1, '#3a1e1c', 1)], 0, 1006, 0, 1080), lin('b', [(0, '#f0aa68', 1), (.14, '#9a5a38', 1), (1, '#2a1418', 1)], 0, 640, 0, 1080), rad('g', [(0, '#ffe6a8', .8), (1, '#ffb060', 0)])]
    def mug(x, y, c, s=1): return group(path('M-24 -58H24V0H-24z', c, 5) + path('M24 -46q24 2 22 20t-22 14', w=12) + path('M24 -46q24 2 22 20t-22 14', w=5, ink=c) + path('M-25 -58q4 -18 16 -12q8 -12 20 -2q14 -4 14 14z', '#fff8e8', 4) + path('M-14 -44V-12', w=5, ink='#ffffff', opacity=.4), f'translate({x} {y}) scale({s})')
    o = rect(1330, 646, 2240-1330, 440, 'url(#b)') + path('M1330 1086V646H2240', w=8) + path('M1336 654H2240', w=5, ink='#ffdca0', opacity=.9)
    o += glow(1610, 668, 300, 'g', 26) + mug(1392, 662, '#4f8fa0') + mug(1842, 664, '#f2c45a') + mug(1952, 664, '#d4604c')
    o += rect(X, 1016, 1330-X-14, 80, 'url(#t)') + path(f'M{X} 1016H1316V1090', w=7) + path(f'M{X} 1023H1312', w=4, ink='#ffdca0', opacity=.8)
    for x, c in ((36, '#d4604c'), (250, '#4f8fa0'), (420, '#f2c45a'), (640, '#6fae88'), (890, '#d4604c'), (1068, '#4f8fa0'), (1270, '#f2c45a'), (-120, '#6fae88')): o += mug(x, 1030, c, .72)
    halves('pub_tables', W, h, d, o, X, 560)
def notice():
    w, h = 392, 372
    d = [lin('p', [(0, '#fffaf0', 1), (.7, '#faecd2', 1), (1, '#ead5ae', 1)], 0, 0, 0, h)]
    e = 'M8 10' + ''.join(f'L{8+i*47:.0f} {10+random.uniform(-1.6, 1.6):.1f}' for i in range(1, 8)) + 'L384 10L386 200L383 356L340 364' + ''.join(f'L{340-i*47:.0f} {364+random.uniform(-2, 2):.1f}' for i in range(1, 7)) + 'L9 362L6 190z'
    return page(w, h, d, path(e, '#1a0a0c', opacity=.42, transform='translate(5 9)') + path(e, 'url(#p)', 4.5) + path('M10 14H382', w=3, ink='#ffffff', opacity=.8), scale=1.25)
def arm(name, skin, sleeve, cuff, dark):
    """A raised arm with an open hand; the shoulder is at the foot of the picture."""
    d = [lin('s', [(0, cuff, 1), (.5, sleeve, 1), (1, dark, 1)], 90, 0, 230, 0)]
    o = path('M122 232L112 640H232L186 232z', 'url(#s)', 9) + path('M130 300q22 14 44 4M128 400q30 18 62 2M126 500q34 18 76 0', w=5, opacity=.5)
    o += path('M132 150L128 250H182L178 150z', skin, 8) + path('M112 226H196V262H110z', cuff, 8)
    for x, y, a, b in ((78, 104, 122, 150), (112, 34, 138, 120), (150, 18, 154, 110), (188, 36, 172, 116), (220, 78, 184, 134)): o += path(f'M{a} {b}L{x} {y}', w=42) + path(f'M{a} {b}L{x} {y}', w=27, ink=skin)
    o += path('M116 112Q108 160 132 186H180Q200 160 192 112Q156 92 116 112z', skin) + path('M117 152Q114 172 132 188M181 188Q196 170 194 142', w=8) + path('M134 150Q156 138 176 152', w=5, opacity=.45)
    save('pub_arm_'+name, page(300, 640, d, o).replace('<svg ', '<svg class="lit" ', 1))
pub(); tables(); save('pub_notice', notice())
arm('torvald_renn', '#7d5138', '#2e5557', '#3c6c6a', '#1d3e40'); arm('yara_pindle', '#bcd9ea', '#564937', '#6d5c46', '#453929'); arm('wren_halloran', '#f2cda0', '#7d7e84', '#9a9ba2', '#616267'); arm('edric_stowe', '#d99a5b', '#494d57', '#666b78', '#2f323b'); arm('saffi_underhill', '#a3b878', '#6f4956', '#8d6070', '#4a2f3a')
