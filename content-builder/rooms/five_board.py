# Draws the slate on which a captain chalks five names, her arm, and the backs of those who watch: python3 five_board.py
from ink import *
random.seed(5)
X, Y, W, H = -320, -360, 2560, 1440
BX, BY, BW, BH = 44, 116, 1832, 676
def room():
    d = [lin('wall', [(0, '#160f18', 1), (.45, '#3a2428', 1), (1, '#2a1a22', 1)], 0, Y, 0, 1080), lin('slate', [(0, '#2f4a44', 1), (.5, '#233a38', 1), (1, '#182a2c', 1)], 0, BY, 0, BY+BH), rad('lamp', [(0, '#fff0c4', .8), (.3, '#ffd083', .34), (1, '#ff9a40', 0)]),
         lin('wood', [(0, '#d08a4c', 1), (.5, '#9a5c34', 1), (1, '#5e3626', 1)], 0, 0, 0, 1, True), rad('pool', [(0, '#e8ffe8', .26), (.5, '#cdeedd', .1), (1, '#cdeedd', 0)]), rad('smear', [(0, '#eef4e6', .13), (.6, '#eef4e6', .05), (1, '#eef4e6', 0)]), lin('cone', [(0, '#fff0c0', .5), (.4, '#ffdf9a', .14), (1, '#ffcf8a', 0)], 0, -60, 0, 700), lin('dark', [(0, '#0c080e', 0), (1, '#0c080e', .9)], 0, 790, 0, 1080)]
    o = rect(X, Y, W, H, 'url(#wall)')
    for i in range(21): x = X+i*128; o += path(f'M{x} {Y}V1080', w=5, opacity=.4) + path(f'M{x+5} {Y}V1080', w=2, ink='#c08058', opacity=.16)
    for x in (-170, 2090): o += glow(x, 250, 420, 'lamp', 380, .8) + rect(x-8, 180, 16, 90, '#8a5a34', 5, 5) + path(f'M{x-34} 250Q{x-46} 190 {x} 176Q{x+46} 190 {x+34} 250z', '#ffe8b0', 6)
    for x, y, w, h, c, r in [(-230, 420, 150, 110, '#5a7a88', -3), (-100, 560, 120, 150, '#a8604a', 4), (2010, 440, 130, 160, '#6a8a5a', 3), (2130, 620, 150, 110, '#8a6a9a', -4)]:
        o += group(rect(-w/2, -h/2, w, h, '#c89a5c', 5, 3) + rect(-w/2+12, -h/2+12, w-24, h-24, c, 3) + path(f'M{-w/2+16} {h/2-16}L{-w/8} {-h/10}L{w/8} {h/6}L{w/4} {0}L{w/2-16} {h/2-16}z', '#1a1420', opacity=.4), f'translate({x} {y}) rotate({r})')
    # The slate in its frame.
    o += path(f'M{BX+10} {BY+26}H{BX+BW+16}V{BY+BH+34}H{BX+10}z', '#06040a', opacity=.5)
    o += rect(BX-26, BY-26, BW+52, BH+52, 'url(#wood)', 9, 8) + path(f'M{BX-18} {BY-18}H{BX+BW+18}', w=4, ink='#ffdca0', opacity=.8) + rect(BX, BY, BW, BH, 'url(#slate)', 8, 4)
    for k in range(46):
        a, b = random.uniform(BX+120, BX+BW-120), random.uniform(BY+60, BY+BH-50); l, h = random.uniform(90, 260), random.uniform(16, 46); l = min(l, a-BX-6, BX+BW-a-6); h = min(h, b-BY-6, BY+BH-b-6)
        o += group(f'<ellipse cx="0" cy="0" rx="{l:.0f}" ry="{h:.0f}" fill="url(#smear)"/>', f'translate({a:.0f} {b:.0f}) rotate({random.uniform(-5, 3):.1f})')
    for k in range(70):
        a, b = random.uniform(BX+20, BX+BW-200), random.uniform(BY+20, BY+BH-30); o += path(f'M{a:.0f} {b:.0f}q{random.uniform(40, 90):.0f} {random.uniform(-9, 5):.0f} {random.uniform(100, 170):.0f} {random.uniform(-6, 6):.0f}', w=random.choice([1.5, 2.5, 4]), ink='#e6f0e0', opacity=.07)
    o += glow(960, 330, 900, 'pool', 330)
    for x in (BX-26, BX+BW-30):
        for y in (BY-26, BY+BH-30): o += rect(x, y, 56, 56, '#e0a850', 7, 6) + path(f'M{x+9} {y+9}H{x+46}', w=4, ink='#fff0c4') + f'<circle cx="{x+28}" cy="{y+30}" r="6" fill="{INK}"/>'
    # Tray with chalk and a sponge.
    ty = BY+BH+26
    o += path(f'M{BX+40} {ty}H{BX+BW-40}L{BX+BW-60} {ty+24}H{BX+60}z', '#a8683c', 7) + path(f'M{BX+52} {ty+5}H{BX+BW-52}', w=4, ink='#ffd59a', opacity=.8)
    for x, c, r in [(190, '#fffdf0', -4), (266, '#f0a08a', 3), (330, '#fffdf0', 9), (560, '#9ad8c8', -3), (620, '#ffe08a', 2)]: o += group(rect(-27, -13, 54, 14, c, 4, 5), f'translate({x} {ty}) rotate({r})')
    o += path(f'M420 {ty}v-26q0 -8 8 -8h76q8 0 8 8v26z', '#d8b070', 5) + path(f'M420 {ty-10}h92', w=10, ink='#5a6a88')
    # One lamp that is on.
    for k, a in ((0, .2), (60, .2), (120, .2)): o += path(f'M{740+k} -60L{220+k*3} {BY-26}H{1700-k*3}L{1180-k} -60z', 'url(#cone)', opacity=a)
    o += path(f'M960 {Y}V-150', w=9) + path('M930 -160H990L1010 -120Q1180 -100 1210 -50H710Q740 -100 910 -120z', '#2f7a68', 9) + path('M740 -56Q960 -20 1180 -56z', '#fff4cc', 7) + path('M930 -128Q780 -104 744 -72', w=6, ink='#8fe0c0', opacity=.7)
    o += rect(X, 790, W, 290, 'url(#dark)')
    halves('five_room', W, H, d, o, X, Y)
def back(x, y, s, hair, coat, kind):
    """Someone from behind, in the dark, with the lamp on the upper edges."""
    b = {'short': 'M-66 -40Q-74 -128 0 -132Q74 -128 66 -40Q60 10 34 26H-34Q-60 10 -66 -40z', 'long': 'M-74 -40Q-84 -136 0 -138Q84 -136 74 -40Q72 40 86 92Q40 112 0 100Q-40 112 -86 92Q-72 40 -74 -40z', 'bun': 'M-64 -40Q-74 -122 -18 -130Q-40 -150 -26 -174Q0 -196 26 -174Q40 -150 18 -130Q74 -122 64 -40Q58 12 34 26H-34Q-58 12 -64 -40z',
         'wild': 'M-72 -30L-98 -52L-78 -74L-100 -104L-66 -108L-64 -146L-30 -130L-6 -162L20 -134L54 -152L60 -112L94 -108L78 -76L100 -54L74 -30Q64 12 34 26H-34Q-60 12 -72 -30z', 'bald': 'M-62 -40Q-66 -126 0 -128Q66 -126 62 -40Q56 12 34 26H-34Q-56 12 -62 -40z', 'cap': 'M-70 -46Q-76 -134 0 -136Q76 -134 70 -46L84 -34H-84z'}[kind]
    sh = 'M-38 10H38L44 62Q120 74 168 112Q206 150 214 330H-214Q-206 150 -168 112Q-120 74 -44 62z'
    ears = 'M-64 -50Q-86 -60 -82 -34Q-78 -8 -60 -14zM64 -50Q86 -60 82 -34Q78 -8 60 -14z'
    rim = ''.join(path(p, '#ffcf86', 9, '#ffcf86') for p in (sh, ears, b))
    o = group(rim, 'translate(0 -4)', opacity=.75) + path(sh, coat, 7) + path('M-150 150Q-140 220 -146 330M150 150Q140 220 146 330M0 76V330', w=4, opacity=.5) + path(ears, '#33242a', 6)
    if kind == 'cap': o += path('M-58 -50H58Q56 12 34 26H-34Q-56 12 -58 -50z', '#3a2a2c', 6)
    return group(o + path(b, hair, 7) + path('M-30 -100Q-8 -116 22 -110', w=5, ink='#ffe0a8', opacity=.28), f'translate({x} {y}) scale({s})')
def crowd():
    o = ''
    for x, y, s, h, c, k in [(-250, 960, .9, '#1c1626', '#1a2030', 'short'), (-60, 985, .95, '#3a2030', '#241a2c', 'long'), (150, 955, .95, '#24304a', '#1c2434', 'bun'), (356, 985, 1.0, '#33242a', '#2a2226', 'bald'), (566, 950, .92, '#2a1a2e', '#1a2a30', 'wild'), (768, 982, 1.0, '#2c3440', '#2a1e28', 'cap'), (972, 958, .95, '#3e2626', '#1e2436', 'long'), (1176, 988, .95, '#1a1a26', '#2a2430', 'short'), (1420, 990, 1, '#2a2a40', '#202636', 'bun'), (1640, 985, 1, '#3a2a24', '#261e2c', 'short'), (1850, 980, 1, '#22202e', '#1c2632', 'wild'), (2070, 975, 1, '#33242a', '#2a2030', 'bald')]: o += back(x, y, s, h, c, k)
    d = [lin('f', [(0, '#0a070c', 0), (1, '#0a070c', .8)], 0, 900, 0, 1080)]
    halves('five_crowd', W, 340, d, o + rect(X, 740, W, 340, 'url(#f)'), X, 740)
def arm():
    """The captain's, with the chalk at 0 0."""
    d = [lin('s', [(0, '#3a5a94', 1), (.5, '#27406f', 1), (1, '#16274a', 1)], 0, -100, 0, 100)]
    skin, shade = '#eeb07c', '#c8845a'
    def finger(p, w=30): return path(p, w=w+12) + path(p, w=w, ink=skin)
    o = path('M152 -58L900 -128V150L152 66z', 'url(#s)', 9) + path('M300 -60Q330 0 296 74M480 -76Q500 -10 470 92M640 -92Q670 0 640 108', w=6, opacity=.4)
    o += path('M84 -46Q130 -60 166 -40V50Q120 62 80 46z', skin, 9) + finger('M100 34Q62 50 44 34', 28) + finger('M96 10Q44 34 24 16', 30)
    o += path('M-4 0L78 -8', w=24) + path('M0 0L78 -8', w=14, ink='#fffdf2') + finger('M98 -14Q52 4 26 2', 30) + finger('M104 -36Q60 -56 30 -22', 30) + path('M70 -44Q100 -52 130 -40V40Q100 48 84 30z', skin) + path('M92 22Q108 30 124 28M88 0Q100 6 112 4', w=5, ink=shade)
    o += path('M146 -70L198 -76V76L146 72z', '#f2b84b', 8) + path('M158 -62V62', w=5, ink='#fff0c0')
    save('five_arm', page(940, 320, d, o, -20, -150))
def grain():
    """The slate that shows through chalk."""
    o = ''.join(f'M{random.uniform(0, 320):.0f} {random.uniform(0, 60):.1f}l{random.uniform(1, 6):.1f} {random.uniform(-2.4, .4):.1f}' for k in range(620))
    save('five_grain', page(320, 60, [], path(o, w=1.2, ink='#2c4843', opacity=.6)))
def loop():
    """What is drawn round the skill that counts most today."""
    save('five_loop', page(180, 56, [], path('M150 10C104 0 26 2 10 24C0 44 60 54 104 51C152 48 178 36 168 20C162 10 140 5 110 6', w=3.5, ink='#ffd98a')))
loop(); room(); crowd(); arm(); grain()
