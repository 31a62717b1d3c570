# Draws the stage on which opponents line up, its counter, and a chip: python3 lineup.py
from ink import *
random.seed(33)
X, Y, W, H = -320, -360, 2560, 1440
TOP, COUNTER = 96, 628
def stage():
    d = [lin('wall', [(0, '#10262e', 1), (.4, '#1d4a4c', 1), (.8, '#2f6a5e', 1), (1, '#1a3a3c', 1)], 0, Y, 0, 700), lin('cur', [(0, '#4a1020', 1), (.5, '#b03a3a', 1), (1, '#4a1020', 1)], 0, 0, 1, 0, True), lin('fall', [(0, '#000000', .45), (.3, '#000000', 0), (1, '#14060c', .5)], 0, Y, 0, 700),
         lin('cone', [(0, '#fff0c0', .62), (.5, '#ffdf9a', .2), (1, '#ffcf8a', .03)], 0, 0, 0, 1, True), rad('pool', [(0, '#fff2c8', .8), (.4, '#ffcf8a', .3), (1, '#ffb060', 0)]), rad('bulb', [(0, '#fffbe8', 1), (.18, '#ffe09a', .7), (1, '#ffa040', 0)]), lin('brass', [(0, '#ffe6a4', 1), (.5, '#d19a45', 1), (1, '#7a4a24', 1)], 0, 0, 0, 1, True)]
    o = rect(X, Y, W, 1100, 'url(#wall)')
    # Wallpaper: the star of the house, again and again.
    for j in range(12):
        for i in range(28):
            x, y = X+i*96+(j % 2)*48, Y+30+j*86; o += path(f'M{x} {y-17}l5 12l12 5l-12 5l-5 12l-5 -12l-12 -5l12 -5z', '#f2e0b0', opacity=.09)
    # The measure on the wall: whose head is above the brass rail is the stronger one.
    for k in range(14): y = COUNTER-20-k*40; o += path(f'M{X} {y}H{X+W}', w=3 if k % 2 else 5, ink='#f2e6c0', opacity=.12 if k % 2 else .2)
    for x, wd in ((X-20, 330), (1910, 350)):
        n = 6
        for i in range(n): a = x+i*wd/n; o += path(f'M{a:.0f} {Y}H{a+wd/n+2:.0f}Q{a+wd/n+10:.0f} 200 {a+wd/n:.0f} 720H{a:.0f}Q{a+12:.0f} 200 {a:.0f} {Y}z', 'url(#cur)', 4)
    for i in range(5):
        x = 224+i*368; o += path(f'M{x-34} -60L{x-212} {COUNTER+40}H{x+212}L{x+34} -60z', 'url(#cone)', opacity=.45) + path(f'M{x-28} -60L{x-172} {COUNTER+40}H{x+172}L{x+28} -60z', 'url(#cone)', opacity=.6) + glow(x, 330, 230, 'pool', 300, .55)
    o += rect(X, Y, W, 1100, 'url(#fall)')
    # Border of the stage, with bulbs.
    o += path(f'M{X} {Y}H{X+W}V44' + ''.join(f'Q{X+W-(k+.5)*160:.0f} 120 {X+W-(k+1)*160:.0f} 44' for k in range(16)) + 'z', '#8a2430', 7)
    for k in range(16): x = X+W-(k+.5)*160; o += path(f'M{x} {Y}V76M{x-44} {Y}Q{x-36} -20 {x-28} 66M{x+44} {Y}Q{x+36} -20 {x+28} 66', w=4, opacity=.32)
    o += path(f'M{X+W} 50' + ''.join(f'Q{X+W-(k+.5)*160:.0f} 128 {X+W-(k+1)*160:.0f} 50' for k in range(16)), w=12) + path(f'M{X+W} 50' + ''.join(f'Q{X+W-(k+.5)*160:.0f} 128 {X+W-(k+1)*160:.0f} 50' for k in range(16)), w=6, ink='#f2c45a')
    return page(W, H, d, o, X, Y)
def counter():
    d = [lin('felt', [(0, '#1c5a48', 1), (.3, '#3f9a72', 1), (1, '#2a7a5a', 1)], 0, COUNTER, 0, 712), lin('wood', [(0, '#b06a3c', 1), (.1, '#70402c', 1), (1, '#1c1018', 1)], 0, 712, 0, 1080), rad('pool', [(0, '#fff6cc', .75), (.5, '#ffe09a', .25), (1, '#ffcf8a', 0)]), rad('foot', [(0, '#fff4d0', 1), (.2, '#ffd080', .6), (1, '#ffa040', 0)])]
    o = rect(X, COUNTER, W, 86, 'url(#felt)') + path(f'M{X} {COUNTER}H{X+W}', w=8) + path(f'M{X} {COUNTER+7}H{X+W}', w=4, ink='#c8f0d0', opacity=.5) + path(f'M{X} {COUNTER+20}H{X+W}', w=2, ink='#ffe0a0', opacity=.55)
    for i in range(5): o += glow(224+i*368, 672, 190, 'pool', 44)
    o += rect(X, 712, W, 380, 'url(#wood)') + path(f'M{X} 712H{X+W}', w=8) + path(f'M{X} 720H{X+W}', w=5, ink='#ffd09a', opacity=.9)
    for i in range(8): x = 40+(i-1)*368; o += path(f'M{x} 736V1070', w=6, opacity=.6) + path(f'M{x+6} 736V1070', w=2, ink='#e0985c', opacity=.4)
    halves('lineup_counter', W, 460, d, o, X, 620)
def chip(c, k):
    d = [lin('s', [(0, '#000000', 0), (.6, '#000000', .0), (1, '#000000', .35)], 0, 0, 1, 0, True)]
    o = path('M5 20V34A45 16 0 0 0 95 34V20z', c, 5)
    for a, b in ((16, 28), (44, 56), (72, 84)): o += path(f'M{a} {20+13*math.sin(math.acos(min(1, abs(a-50)/45))):.1f}V{34+13*math.sin(math.acos(min(1, abs(a-50)/45))):.1f}L{b} {34+14*math.sin(math.acos(min(1, abs(b-50)/45))):.1f}V{20+14*math.sin(math.acos(min(1, abs(b-50)/45))):.1f}z', '#fff6e0')
    o += f'<ellipse cx="50" cy="20" rx="45" ry="16" fill="{c}" stroke="{INK}" stroke-width="5"/><ellipse cx="50" cy="19" rx="29" ry="9.5" fill="#fff6e0" stroke="{INK}" stroke-width="2.5"/><path d="M50 12l4 5l9 2l-9 2l-4 5l-4 -5l-9 -2l9 -2z" fill="{c}"/>' + path('M5 20V34A45 16 0 0 0 95 34V20z', 'url(#s)')
    return page(100, 54, d, o, scale=2)
save('lineup', stage()); counter()
for k, c in dict(red='#d9584a', blue='#3f7ac0', gold='#f2b03a').items(): save('lineup_chip_'+k, chip(c, k))
