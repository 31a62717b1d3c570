# Draws the calendar, a town of painted cardboard on a shelf: python3 paper_town.py
from ink import *
random.seed(12)
X, Y, W, H = -320, -360, 2560, 1440
# Seven houses, four floors each, and a room under the roof for each day after the 28th. The panel puts a tile into each window.
LEFT, WIDE, FLOOR, GROUND = 56, 170, 152, 972
TALLS = {29: (3,), 30: (1, 4), 31: (1, 3, 5), 32: (0, 2, 4, 6)}
COLORS = ['#c9604a', '#4f8f8a', '#d99a48', '#5a6fa6', '#a8586e', '#6f9a5e', '#c07a4c']
def room():
    d = [lin('wall', [(0, '#171a38', 1), (.5, '#2b2a52', 1), (1, '#5a3f5c', 1)], 0, Y, 0, 980), lin('shelf', [(0, '#f0b478', 1), (.12, '#a8683f', 1), (1, '#3a2226', 1)], 0, 968, 0, 1080),
         rad('warm', [(0, '#ffcf86', .75), (.4, '#ff9f54', .26), (1, '#ff8a3c', 0)]), rad('bulb', [(0, '#fff2c8', 1), (.2, '#ffd27a', .55), (1, '#ffa040', 0)])]
    o = rect(X, Y, W, H, 'url(#wall)')
    for x in range(X+20, X+W, 120): o += path(f'M{x} {Y}V980', w=3, opacity=.28)
    o += glow(650, 620, 1150, 'warm', 640) + glow(1600, 520, 620, 'warm', 560, .8)
    # Stars of foil and a paper moon, on threads.
    for x, y, r, k in [(40, 118, 20, 0), (300, 96, 15, 1), (520, 150, 22, 0), (700, 112, 14, 1), (1010, 128, 22, 0), (1190, 176, 16, 1), (-120, 180, 22, 0), (-220, 60, 16, 1), (1980, 150, 22, 0), (2110, 80, 16, 1)]:
        pts = ' '.join(f'{x+(r if i%2==0 else r*.46)*math.sin(i*math.pi/5+.12*(k+1)):.1f},{y-(r if i%2==0 else r*.46)*math.cos(i*math.pi/5+.12*(k+1)):.1f}' for i in range(10))
        o += path(f'M{x} {Y}V{y-r}', w=2, ink='#d8c8e0', opacity=.45) + f'<polygon points="{pts}" fill="{["#ffd782", "#f2efe6"][k]}" stroke="{INK}" stroke-width="4" stroke-linejoin="round"/>'
    # The shelf.
    o += rect(X, 968, W, 140, 'url(#shelf)') + path(f'M{X} 968H{X+W}', w=7) + path(f'M{X} 975H{X+W}', w=4, ink='#ffe0ac', opacity=.8)
    for y in (1004, 1040): o += path(f'M{X} {y}C300 {y+8} 1400 {y-8} {X+W} {y+3}', w=3, ink='#2a1218', opacity=.4)
    for x, y, r, c in [(330, 1030, 20, '#4f8f8a'), (372, 1052, -30, '#d99a48'), (520, 1036, 60, '#a8586e'), (1010, 1040, 12, '#5a6fa6'), (1060, 1056, -40, '#c9604a')]:
        o += group(path('M-20 -8L14 -12L22 6L-10 12z', c, 4), f'translate({x} {y}) rotate({r})')
    blade = path('M0 0L128 -15Q134 -8 124 -3L0 13z', '#dfe6ee', 4.5)
    o += group(blade + group(blade, 'scale(1 -1) rotate(-12)') + '<circle cx="6" cy="4" r="5" fill="#8a94a4" stroke="#0a0c18" stroke-width="3"/><ellipse cx="-40" cy="-20" rx="34" ry="19" stroke="#0a0c18" stroke-width="19" transform="rotate(12 -40 -20)"/><ellipse cx="-40" cy="-20" rx="34" ry="19" stroke="#e0604f" stroke-width="10" transform="rotate(12 -40 -20)"/><ellipse cx="-38" cy="28" rx="34" ry="19" stroke="#0a0c18" stroke-width="19" transform="rotate(-14 -38 28)"/><ellipse cx="-38" cy="28" rx="34" ry="19" stroke="#e0604f" stroke-width="10" transform="rotate(-14 -38 28)"/>', 'translate(150 1032) rotate(-4) scale(.86)')
    o += group(path('M0 0H190V13H0z', '#d99a48', 4) + path('M190 -2H216V15H190z', '#aab4c2', 4) + path('M216 -3Q252 0 262 8Q250 16 216 16z', '#5a6fa6', 4), 'translate(700 1034) rotate(5)')
    halves('town_room', W, H, d, o, X, Y)
def wobble(x, y): return x+random.uniform(-2.4, 2.4), y+random.uniform(-2.4, 2.4)
def town(TALL):
    """The fronts, with holes where the windows are: light and pictures lie behind them or on them."""
    d = [lin('sh', [(0, '#000000', 0), (1, '#1a0a20', .38)], 0, 200, 0, GROUND), lin('edge', [(0, '#e8c08a', 1), (1, '#b98a58', 1)], 0, 0, 1, 0, True), rad('bulb', [(0, '#fff2c8', 1), (.16, '#ffd27a', .6), (1, '#ffa040', 0)])]
    o = ''
    for i in range(7):
        x = LEFT+i*WIDE; tall = i in TALL; top = GROUND-FLOOR*4-26-(FLOOR if tall else 0); c = COLORS[i]; w = WIDE
        kind = i % 3 if not tall else 3
        if tall: roof = [(x, top+FLOOR-20), (x, top+40), (x+w/2, top-56), (x+w, top+40), (x+w, top+FLOOR-20)]
        elif kind == 0: roof = [(x, top+10), (x+18, top+10), (x+18, top-22), (x+48, top-22), (x+48, top-52), (x+w-48, top-52), (x+w-48, top-22), (x+w-18, top-22), (x+w-18, top+10), (x+w, top+10)]
        elif kind == 1: roof = [(x, top+8), (x+w/2, top-78), (x+w, top+8)]
        else: roof = [(x, top+4), (x+24, top-46), (x+w-24, top-46), (x+w, top+4)]
        P = [(x, GROUND)] + roof + [(x+w, GROUND)]
        q = [wobble(*p) for p in P]; dd = 'M' + 'L'.join(f'{a:.1f} {b:.1f}' for a, b in q) + 'z'
        # The thickness of the cardboard, then its painted front.
        o += path(dd, 'url(#edge)', 5, transform='translate(9 -7)') + path(dd, c, 6)
        o += f'<clipPath id="h{i}"><path d="{dd}"/></clipPath><g clip-path="url(#h{i})">'
        # Brush strokes, and the corrugation that shows through.
        for k in range(46): y = random.uniform(top-80, GROUND); a = random.uniform(x-20, x+w*.6); o += path(f'M{a:.0f} {y:.0f}q{random.uniform(20, 50):.0f} {random.uniform(-5, 5):.0f} {random.uniform(60, 130):.0f} 0', w=random.choice([5, 8, 12]), ink=random.choice(['#fff0d8', '#1a1030']), opacity=round(random.uniform(.04, .11), 2))
        for k in range(4): y = GROUND-26-k*FLOOR; o += path(f'M{x} {y+20}Q{x+w/2} {y+random.uniform(16, 24):.0f} {x+w} {y+20}', w=5, ink='#fff0d4', opacity=.42)
        if kind == 1:
            for k in range(5): o += path(f'M{x-4+k*w/5:.0f} {top+14}q{w/10:.0f} 26 {w/5:.0f} 0', w=4, ink='#fff0d4', opacity=.7)
        if kind == 0: o += f'<circle cx="{x+w/2}" cy="{top-16}" r="15" fill="#ffe9b8" stroke="{INK}" stroke-width="4"/><path d="M{x+w/2} {top-26}V{top-16}l7 4" stroke="{INK}" stroke-width="3"/>'
        if kind == 2: o += path(f'M{x+w/2-16} {top-4}v-20q16 -18 32 0v20z', '#ffe0a0', 4)
        o += path(dd, 'url(#sh)') + '</g>'
        # Tape that holds it together, a chimney with smoke of cotton wool.
        if i in (2, 5): o += group(rect(-36, -11, 72, 22, '#f4e4b8', 0, 0), f'translate({x+w} {top+110}) rotate({random.choice([84, 96])})', opacity=.8)
        if i in (0, 3, 6):
            cx, cy = x+w*.78, top-(22 if kind == 0 else -16 if tall else 46); o += path(f'M{cx-12} {cy}V{cy-42}H{cx+12}V{cy}z', '#8a4a44', 5)
            for a, b, r in [(0, -62, 14), (12, -84, 18), (-4, -108, 21)]: o += f'<circle cx="{cx+a}" cy="{cy+b}" r="{r}" fill="#f4f0ea" stroke="{INK}" stroke-width="3.5"/>'
            for a, b, r in [(2, -66, 11), (12, -86, 15), (-4, -107, 18)]: o += f'<circle cx="{cx+a}" cy="{cy+b}" r="{r}" fill="#fdfaf4"/>'
    # Fairy lights along the whole row.
    pts = []
    for i in range(8):
        x0 = LEFT-22+i*155; pts += [(x0+155*t/4, GROUND-FLOOR*4-20+26*(t/4)*(1-t/4)) for t in range(4)]
    o += path('M'+'L'.join(f'{x:.0f} {y:.0f}' for x, y in pts), w=3.5, ink='#1a1428')
    for k, (x, y) in enumerate(pts): o += glow(x, y+8, 34, 'bulb') + f'<circle cx="{x:.0f}" cy="{y+8:.0f}" r="6" fill="{["#fff2c0", "#ffd0a0", "#c8f0e0"][k % 3]}" stroke="{INK}" stroke-width="2.5"/>'
    # Snow of cotton wool at the foot.
    o += 'SNOW'
    s = ''
    for k in range(62): x = LEFT-50+k*21; s += f'<circle cx="{x}" cy="{GROUND+2+random.uniform(-3, 5):.0f}" r="{random.uniform(13, 21):.0f}" fill="#f7f2ea" stroke="{INK}" stroke-width="3.5"/>'
    random.seed(5)
    for k in range(62): x = LEFT-50+k*21; s += f'<circle cx="{x}" cy="{GROUND+3+random.uniform(-2, 4):.0f}" r="{random.uniform(12, 16):.0f}" fill="#fffdf8"/>'
    return page(1360, 1000, d, o.replace('SNOW', s), -30, 10)
def window(kind):
    w, h = 144, 132
    d = [lin('lit', [(0, '#ffdf9a', 1), (1, '#ee9a46', 1)], 0, 0, 0, h), lin('p', [(0, '#fff8ea', 1), (1, '#ead6b2', 1)], 0, 0, 0, h), lin('gold', [(0, '#fff6d2', 1), (1, '#ffd272', 1)], 0, 0, 0, h)]
    frame = f'M8 9L{w-9} 7L{w-7} {h-8}L9 {h-7}z'
    if kind == 'lit':
        o = path(frame, 'url(#lit)', 5) + path(f'M8 9L{w-9} 7L{w-7} {h-8}L9 {h-7}z', w=2, ink='#fff4d0', opacity=.6)
        # The flap that was torn open.
        o += path(f'M8 9L-2 22L-3 {h-18}L9 {h-7}z', '#f4e6cc', 4) + path(f'M{w-9} 7L{w+2} 20L{w+3} {h-20}L{w-7} {h-8}z', '#d9c4a0', 4)
        return page(w+8, h, d, o, -4, 0, 2)
    o = path(frame, 'url(#gold)' if kind == 'today' else 'url(#p)', 5) + path(f'M{w/2} 12L{w/2+1} {h-11}', w=2, ink='#9a7a54', opacity=.0)
    o += path(f'M15 16L{w-16} 14L{w-14} {h-15}L16 {h-14}z', w=2.4, ink='#b08a5a', opacity=.65, stroke_dasharray='7 6')
    return page(w+8, h, d, o, -4, 0, 2)
def present():
    """Today's: a box of painted paper whose lid is ajar."""
    w, h = 640, 500
    d = [lin('b', [(0, '#e0705a', 1), (1, '#8a3448', 1)], 0, 200, 0, 480), lin('l', [(0, '#f59a78', 1), (1, '#c8584e', 1)], 0, 0, 0, 1, True), lin('r', [(0, '#fff0c0', 1), (1, '#e8b04a', 1)], 0, 0, 0, 1, True), rad('g', [(0, '#fffbe0', 1), (.3, '#ffe096', .8), (1, '#ffb040', 0)])]
    back = path('M100 250L160 196H480L540 250z', '#5a2030', 6) + glow(320, 230, 330, 'g', 200) + group(path('M-230 -26H230V30H-230z', 'url(#l)', 7) + path('M-36 -26H36V30H-36z', 'url(#r)', 6) + path('M0 -28C-30 -96 -120 -100 -104 -52C-92 -22 -40 -22 0 -28C30 -96 120 -100 104 -52C92 -22 40 -22 0 -28z', 'url(#r)', 6) + path('M-14 -36C-40 -68 -76 -72 -84 -54M14 -36C40 -68 76 -72 84 -54', w=4, opacity=.45), 'translate(508 172) rotate(54) scale(.76)')
    random.seed(8); curls = ''
    for k, c in enumerate(('#7a3a50', '#4f8f8a', '#f0c070', '#fff0cc')):
        for i in range(13): x = random.uniform(124, 470); y = random.uniform(222, 258); curls += path(f'M{x:.0f} {y:.0f}q14 {random.uniform(-34, -14):.0f} 28 -4t26 8', w=8 if k == 0 else 6, ink=c)
    front = f'<clipPath id="q"><path d="M104 150H536V262H104z"/></clipPath><g clip-path="url(#q)">{curls}</g>' + path('M100 250H540L526 478H114z', 'url(#b)', 7)
    for i in range(5):
        for j in range(3):
            x, y = 140+i*90+(j % 2)*40, 296+j*66
            if abs(x-320) > 56 and x < 520: front += path(f'M{x} {y-11}l3 8l8 3l-8 3l-3 8l-3 -8l-8 -3l8 -3z', '#ffd9a0', opacity=.8)
    front += path('M284 250H356L354 478H286z', 'url(#r)', 6) + path('M104 258H536', w=4, ink='#ffc8a0', opacity=.8)
    return page(w, h, d, back), page(w, h, d, front)
bow = path('M0 0C-24 -52 -100 -62 -92 -18C-86 16 -34 14 0 0C24 -52 100 -62 92 -18C86 16 34 14 0 0z', '#e0604f', 6) + path('M-4 2L-34 44L-14 42L0 54L2 6zM4 2L34 44L16 42L4 54L0 6z', '#c04a44', 6) + path('M-14 -8C-36 -32 -66 -38 -74 -24M14 -8C36 -32 66 -38 74 -24', w=4, opacity=.4) + f'<circle r="13" cy="-2" fill="#f07a60" stroke="{INK}" stroke-width="6"/>'
save('town_bow', page(210, 136, [], bow, -105, -66))
room()
for days, tall in TALLS.items(): random.seed(12); save(f'town_{days}', town(tall))
for k in ('lit', 'today', 'paper'): save('town_'+k, window(k))
b, f = present(); save('town_gift', b); save('town_gift_front', f)
