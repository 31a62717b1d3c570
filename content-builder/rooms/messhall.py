# Draws the mess hall at night, in two layers between which people sit:
# python3 messhall.py back > ../../content/images/rooms/messhall.svg; python3 messhall.py table > ../../content/images/sketches/messhall_table.svg
# The windows are holes: the view of space behind shows through.
import math, random, sys
random.seed(4)
X, Y, W, H = -320, 50, 2560, 1440
INK = '#070a13'
def grad(i, stops, x1=0, y1=0, x2=0, y2=1, units='objectBoundingBox'):
    s = ''.join(f'<stop offset="{o}" stop-color="{c}" stop-opacity="{a}"/>' for o, c, a in stops)
    return f'<linearGradient id="{i}" x1="{x1}" y1="{y1}" x2="{x2}" y2="{y2}" gradientUnits="{units}">{s}</linearGradient>'
def glow(i, stops):
    s = ''.join(f'<stop offset="{o}" stop-color="{c}" stop-opacity="{a}"/>' for o, c, a in stops)
    return f'<radialGradient id="{i}">{s}</radialGradient>'
defs = [
    grad('wall', [(0, '#2b1c2a', 1), (.4, '#4a2c2c', 1), (1, '#2a1a22', 1)], 0, 50, 0, 470, 'userSpaceOnUse'),
    grad('wood', [(0, '#6b4230', 1), (.06, '#4a2e28', 1), (.35, '#2a1c23', 1), (1, '#0e0c18', 1)], 0, 404, 0, 1150, 'userSpaceOnUse'),
    grad('edge', [(0, '#e0a068', 1), (1, '#8a5638', 1)]),
    grad('shade', [(0, '#2f6a66', 1), (.5, '#4d9a8e', 1), (1, '#1f4a4c', 1)], 0, 0, 1, 0),
    grad('cone', [(0, '#ffc878', .34), (.6, '#ffb45e', .10), (1, '#ffa04a', 0)]),
    glow('lamp', [(0, '#ffe0a0', .9), (.12, '#ffcf84', .45), (.4, '#ffac55', .16), (1, '#ff9440', 0)]),
    glow('pool', [(0, '#ffb764', .42), (.5, '#ff9a4a', .16), (1, '#ff8a3c', 0)]),
    glow('small', [(0, '#ffe6b4', .9), (.3, '#ffc06a', .35), (1, '#ff9a3c', 0)]),
]
lamps = [-120, 340, 800, 1260, 1720, 2120]
def back():
    wins = [(70, 600), (660, 1190), (1250, 1780), (1840, 2370), (-520, 10)]
    holes = ''.join(f'M{a+34} 118H{b-34}L{b} 152V404H{a}V152z' for a, b in wins)
    out = f'<path fill-rule="evenodd" fill="url(#wall)" d="M{X} {Y}H{X+W}V470H{X}z{holes}"/>'
    out += f'<path d="{holes}" stroke="{INK}" stroke-width="16"/><path d="{holes}" stroke="#c98a5a" stroke-width="3" opacity=".8"/>'
    for a, b in wins:
        m = (a + b) / 2
        out += f'<path d="M{m} 118V404" stroke="{INK}" stroke-width="12"/><path d="M{m+5} 122V404" stroke="#c98a5a" stroke-width="2" opacity=".6"/>'
        out += f'<path d="M{a+60} 118H{a+150}L{a+50} 404H{a-0}V300z" fill="#cfe6ff" opacity=".05"/>'
    # beams, pipes, bunting
    out += f'<path d="M{X} 0H{X+W}V44H{X}z" fill="#1a1220" stroke="{INK}" stroke-width="6"/><path d="M{X} 46H{X+W}" stroke="#a8714c" stroke-width="2.5" opacity=".6"/>'
    for i in range(7):
        x = X + 40 + i * 400
        out += f'<path d="M{x} {Y}H{x+46}V60H{x}z" fill="#160f1b" stroke="{INK}" stroke-width="5"/><path d="M{x+42} {Y}V60" stroke="#a8714c" stroke-width="2" opacity=".45"/>'
    out += f'<path d="M{X} -120H{X+W}M{X} -96H{X+W}" stroke="#35222e" stroke-width="14"/><path d="M{X} -126H{X+W}M{X} -102H{X+W}" stroke="#8f6147" stroke-width="2" opacity=".5"/>'
    cols = ['#e06a5a', '#f2b84b', '#4fb3a2', '#5f8fd0', '#e8dcc4']
    for x0 in range(-200, 2240, 460):
        x1, sag, n = x0 + 460, 46, 12
        pts = [((1-t)**2*x0+2*t*(1-t)*(x0+x1)/2+t*t*x1, 60+4*sag*t*(1-t)) for t in [i/n for i in range(n+1)]]
        out += '<path d="M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in pts) + f'" stroke="{INK}" stroke-width="3"/>'
        for i in range(1, n):
            x, y = pts[i]; c = cols[(i + x0//460) % 5]
            out += f'<path d="M{x-12:.0f} {y:.0f}H{x+12:.0f}L{x:.0f} {y+26:.0f}z" fill="{c}" stroke="{INK}" stroke-width="2.5" stroke-linejoin="round" opacity=".85"/>'
    # a shelf of cups under the windows
    out += f'<path d="M{X} 404H{X+W}V470H{X}z" fill="#24161f"/><path d="M{X} 406H{X+W}" stroke="#d89a64" stroke-width="4" opacity=".7"/>'
    for x in lamps:
        out += f'<path d="M{x-70} 190H{x+70}L{x+300} 470H{x-300}z" fill="url(#cone)"/><circle cx="{x}" cy="196" r="330" fill="url(#lamp)"/>'
        out += f'<path d="M{x} {Y}V132" stroke="{INK}" stroke-width="6"/><path d="M{x-66} 186C{x-62} 140 {x-30} 126 {x-14} 124V110H{x+14}V124C{x+30} 126 {x+62} 140 {x+66} 186z" fill="url(#shade)" stroke="{INK}" stroke-width="5" stroke-linejoin="round"/><path d="M{x-40} 172C{x-36} 150 {x-22} 140 {x-10} 136" stroke="#bff0e0" stroke-width="5" stroke-linecap="round" opacity=".6"/><path d="M{x-66} 186H{x+66}" stroke="#ffe7b8" stroke-width="6" stroke-linecap="round"/><circle cx="{x}" cy="194" r="15" fill="#fff4d8"/>'
    return out
def mug(x, y, c, s=1):
    return f'<g transform="translate({x} {y}) scale({s})" stroke="{INK}" stroke-width="4" stroke-linejoin="round"><path d="M22 -34C44 -36 44 -8 22 -10" stroke-width="7"/><path d="M-22 -46H22L19 0H-19z" fill="{c}"/><path d="M10 -44H20L17 -2H8z" fill="#fff" opacity=".25" stroke="none"/><ellipse cx="0" cy="-46" rx="22" ry="5" fill="#3a2018"/></g>' + steam(x, y - 52*s, s)
def steam(x, y, s):
    return ''.join(f'<path d="M{x+d*s:.0f} {y:.0f}c{-10*s:.0f} {-16*s:.0f} {12*s:.0f} {-26*s:.0f} 0 {-46*s:.0f}" stroke="#ffe9cc" stroke-width="{4*s:.1f}" stroke-linecap="round" opacity=".28"/>' for d in (-7, 8))
def bowl(x, y, c, s=1):
    return f'<g transform="translate({x} {y}) scale({s})" stroke="{INK}" stroke-width="4" stroke-linejoin="round"><path d="M-44 -30H44C42 -8 26 0 0 0S-42 -8 -44 -30z" fill="{c}"/><ellipse cx="0" cy="-30" rx="44" ry="8" fill="#e59a4a"/><path d="M14 -22H38C34 -8 24 -4 12 -3z" fill="#fff" opacity=".22" stroke="none"/></g>' + steam(x, y - 40*s, s*1.1)
def lantern(x, y):
    return f'<circle cx="{x}" cy="{y-24}" r="120" fill="url(#small)" opacity=".55"/><g stroke="{INK}" stroke-width="4" stroke-linejoin="round"><path d="M{x-14} {y-44}H{x+14}L{x+18} {y}H{x-18}z" fill="#ffe2a4"/><path d="M{x-18} {y-44}H{x+18}V{y-52}H{x-18}zM{x-20} {y}H{x+20}V{y+7}H{x-20}z" fill="#7a4c34"/></g>'
def table():
    out = f'<path d="M{X} 440L{X} {Y+H}H{X+W}V440z" fill="url(#wood)"/>'
    for i in range(-14, 15):
        x0, x1 = 960 + i*150, 960 + i*420
        out += f'<path d="M{x0} 440L{960+i*680} 1490" stroke="#0b0912" stroke-width="3" opacity=".55"/><path d="M{x0+3} 440L{960+i*680+8} 1490" stroke="#b87a50" stroke-width="1.5" opacity=".14"/>'
    for x in lamps: out += f'<ellipse cx="{960+(x-960)*1.25:.0f}" cy="560" rx="330" ry="180" fill="url(#pool)"/>'
    out += f'<path d="M{X} 432H{X+W}V446H{X}z" fill="url(#edge)" stroke="{INK}" stroke-width="4"/>'
    random.seed(12)
    cups = ['#d9604f', '#e8dcc4', '#3f8f86', '#4f78b8', '#e0a63e']
    x = -260
    while x < 2230:
        k = random.random()
        y = random.randint(452, 474)
        out += mug(x, y, random.choice(cups)) if k < .5 else bowl(x, y, random.choice(cups)) if k < .78 else lantern(x, y)
        x += random.randint(100, 190)
    return out
body = back() if sys.argv[1] == 'back' else table()
print(f'<svg xmlns="http://www.w3.org/2000/svg" width="{W}" height="{H}" viewBox="{X} {Y} {W} {H}" fill="none"><defs>{"".join(defs)}</defs>{body}</svg>')
