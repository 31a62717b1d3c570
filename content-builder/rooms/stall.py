# Draws a captain's own stall: hall and awning, the ledger and a pencil on the counter, the cash box and what rattles in it: python3 stall.py
from ink import *
random.seed(8)
X, Y, W, H = -320, -360, 2560, 1440
def hall():
    d = [lin('sky', [(0, '#0d1026', 1), (.5, '#262450', 1), (1, '#5a3a58', 1)], 0, Y, 0, 820), rad('lamp', [(0, '#fff4d0', 1), (.12, '#ffdc94', .75), (.4, '#ffb050', .22), (1, '#ff9040', 0)]), lin('floor', [(0, '#7a4a50', 1), (1, '#2a1a2a', 1)], 0, 640, 0, 820), rad('far', [(0, '#ffd9a0', .55), (.5, '#ff9a70', .2), (1, '#ff8060', 0)]),
         lin('wood', [(0, '#e0985c', 1), (.04, '#a8643f', 1), (.4, '#6b3f34', 1), (1, '#22151f', 1)], 0, 800, 0, 1090), lin('shade', [(0, '#0a0814', .72), (.35, '#0a0814', .3), (1, '#0a0814', 0)], 0, Y, 0, 420)]
    o = rect(X, Y, W, H, 'url(#sky)') + glow(1600, 470, 620, 'far', 420)
    # Two tiers of other captains' stalls, each with its own lamp.
    for t, (y, h, c, s) in enumerate([(40, 190, '#1c1c40', .7), (290, 250, '#2a2148', 1)]):
        for i in range(15):
            x = X+i*176-(t*60)
            o += path(f'M{x+14} {y+h}V{y+70}Q{x+88} {y-20} {x+162} {y+70}V{y+h}z', c, 5) + path(f'M{x+24} {y+h}V{y+74}Q{x+88} {y-4} {x+152} {y+74}V{y+h}z', random.choice(['#7a4a48', '#5a3f62', '#8a5a48', '#3f4a70', '#6a4058']), opacity=.75)
            for k in range(3): yy = y+96+k*(h-96)/3; o += path(f'M{x+28} {yy:.0f}H{x+148}', w=4, opacity=.5) + ''.join(rect(x+34+q*19, yy-random.randint(13, 25), 13, 26, random.choice(['#e8b060', '#c8604f', '#6fa8a0', '#8f7ac8', '#e8d8b0']), 0, 3, opacity=.5) for q in range(6) if random.random() < .8)
            o += glow(x+88, y+58, 92*s, 'lamp', 92*s, .8)
        o += rect(X, y+h, W, 16, '#8a5a48', 5) + ''.join(path(f'M{X+i*44} {y+h-34}V{y+h}', w=4, opacity=.7) for i in range(59) if t == 0) + (path(f'M{X} {y+h-36}H{X+W}', w=8, ink='#8a5a48') if t == 0 else '')
    o += rect(X, 556, W, 264, 'url(#floor)') + path(f'M{X} 556H{X+W}', w=6)
    for k in range(26): x = X+k*104; o += path(f'M{960+(x-960)*.6:.0f} 560L{960+(x-960)*1.5:.0f} 820', w=3, opacity=.28)
    # Captains who walk by.
    for x, s, c, hat in [(2010, 1, '#2a2040', 0), (2130, .9, '#33284a', 1), (-120, 1, '#2a2040', 1), (-240, .9, '#3a2438', 0)]:
        b = path('M-52 250Q-64 60 -46 26Q-30 4 0 4Q30 4 46 26Q64 60 52 250z', c, 6) + f'<circle cx="0" cy="-30" r="30" fill="{c}" stroke="{INK}" stroke-width="6"/>' + (path('M-48 -42H48L34 -50Q30 -80 0 -80T-34 -50z', c, 6) if hat else path('M-30 -36Q-34 -68 0 -66T30 -36Q0 -50 -30 -36z', c, 6)) + path('M40 20Q56 60 48 200', w=5, ink='#ffcf90', opacity=.6)
        o += group(b, f'translate({x} 520) scale({s})')
    o += rect(X, Y, W, 1200, 'url(#shade)')
    # The awning of this stall, and the posts that carry it.
    for x in (-290, 1340, 2190): o += rect(x-13, -40, 26, 850, '#9a5c38', 7, 4) + path(f'M{x-5} -40V806', w=4, ink='#ffca90', opacity=.6)
    n, w = 32, W/32
    for k in range(n): x = X+k*w; c = '#2f8078' if k % 2 else '#ecdfc0'; o += path(f'M{x:.0f} {Y}H{x+w:.0f}V74Q{x+w:.0f} 116 {x+w/2:.0f} 116T{x:.0f} 74z', c, 6) + path(f'M{x+6:.0f} 70H{x+w-6:.0f}', w=4, opacity=.25)
    o += path(f'M{X} 52H{X+W}', w=5, opacity=.4)
    # The counter.
    o += rect(X, 806, W, 290, 'url(#wood)') + path(f'M{X} 806H{X+W}', w=8) + path(f'M{X} 814H{X+W}', w=5, ink='#ffd6a0', opacity=.9)
    for k in range(34): a, b = random.uniform(X, X+W), random.uniform(840, 1076); o += path(f'M{a:.0f} {b:.0f}q90 {random.uniform(-7, 7):.0f} {random.uniform(140, 320):.0f} 0', w=3, opacity=.25)
    halves('stall_hall', W, H, d, o, X, Y)
def ledger():
    w, h = 1290, 900
    d = [lin('l', [(0, '#fff6e2', 1), (.8, '#f8e8c8', 1), (1, '#c8a880', 1)], 30, 0, 645, 0), lin('r', [(0, '#c8a880', 1), (.2, '#f8e8c8', 1), (1, '#fff6e2', 1)], 645, 0, 1260, 0), lin('c', [(0, '#a85a44', 1), (1, '#5a2c30', 1)], 0, 0, 0, h)]
    o = path(f'M16 34H{w-16}Q{w-4} 34 {w-4} 46V{h-20}Q{w-4} {h-6} {w-18} {h-6}H18Q4 {h-6} 4 {h-20}V46Q4 34 16 34z', 'url(#c)', 8)
    for x, y, a, b in ((4, 34, 1, 1), (w-4, 34, -1, 1), (4, h-6, 1, -1), (w-4, h-6, -1, -1)): o += path(f'M{x} {y}h{a*60}l{-a*60} {b*60}z', '#e8b450', 6)
    for k in (3, 2, 1): o += path(f'M{44-k*5} {40+k*3}H{w-44+k*5}V{h-34+k*4}H{44-k*5}z', '#e8d4ac', 3)
    o += path(f'M44 26Q340 2 645 34V{h-26}Q340 {h-58} 44 {h-34}z', 'url(#l)', 7) + path(f'M{w-44} 26Q{w-340} 2 645 34V{h-26}Q{w-340} {h-58} {w-44} {h-34}z', 'url(#r)', 7)
    for k in range(5):
        y = 132+k*172; o += path(f'M64 {y}Q340 {y-14} 622 {y+3}M{w-64} {y}Q{w-340} {y-14} 668 {y+3}', w=3, ink='#7a98b8', opacity=.5)
    o += path(f'M645 36V{h-28}', w=5, opacity=.6) 
    save('stall_ledger', page(w, h, d, o))
def pencil():
    d = [rad('ring', [(0, '#a87848', 0), (.86, '#a87848', 0), (.92, '#a87848', .3), (1, '#a87848', 0)])]
    o = '<circle cx="390" cy="70" r="62" fill="url(#ring)"/>' + group(path('M0 -13H250V13H0z', '#d9604c', 6) + path('M6 -5H246', w=4, ink='#ffb8a0', opacity=.8) + path('M0 -13L-40 0L0 13z', '#f0d0a0', 6) + path('M-26 -5L-42 0L-26 5z', INK, 3) + path('M250 -13H270V13H250z', '#e8b450', 6) + path('M270 -13H288Q298 0 288 13H270z', '#f0a0a8', 6), 'translate(60 114) rotate(-13)')
    save('stall_pencil', page(470, 160, d, o))
def coin(x, y, r, s=1, tone='#f5a04a'):
    return group(path(f'M-{r} 0V9A{r} {r*.42:.1f} 0 0 0 {r} 9V0z', '#b8602c', 5) + f'<ellipse cx="0" cy="0" rx="{r}" ry="{r*.42:.1f}" fill="{tone}" stroke="{INK}" stroke-width="5"/><ellipse cx="0" cy="-1" rx="{r*.62:.1f}" ry="{r*.24:.1f}" stroke="#ffe0a8" stroke-width="3"/>', f'translate({x:.0f} {y:.0f}) rotate({s})')
def box():
    w, h = 600, 470
    d = [lin('m', [(0, '#4f9aa0', 1), (.4, '#2f747c', 1), (1, '#1c4a58', 1)], 0, 250, 0, h), lin('i', [(0, '#2a5a68', 1), (1, '#123040', 1)], 0, 20, 0, 200), lin('t', [(0, '#10222e', 1), (1, '#1a3a48', 1)], 0, 180, 0, 280), rad('g', [(0, '#ffe0a0', .8), (.5, '#ffb050', .3), (1, '#ff9030', 0)])]
    o = path('M70 14H530Q548 14 552 32L576 196H24L48 32Q52 14 70 14z', '#3f8a92', 8) + path('M82 34H518L540 186H60z', 'url(#i)', 6) + path('M76 24H524', w=4, ink='#a8e8e4', opacity=.8)
    o += path('M24 196H576L590 262H10z', 'url(#t)', 8) + glow(300, 210, 260, 'g', 110)
    # Coins, the highest at the back.
    heap = []
    for k in range(92):
        x = random.gauss(300, 118); top = 108+abs(x-300)*.46
        if 62 < x < 538: heap.append((random.uniform(top, 262), x))
    for y, x in sorted(heap): o += coin(x, y, 33, random.uniform(-16, 16), random.choice(['#f5a04a', '#ffb862', '#f0963c']))
    save('stall_box', page(w, h, d, o))
    f = path('M10 258H590V440Q590 456 574 456H26Q10 456 10 440z', 'url(#m)', 8) + path('M22 270H578', w=5, ink='#b0f0ea', opacity=.85)
    for x in (10, 540): f += rect(x, 258, 50, 50, '#e8b450', 6, 4) + rect(x, 406, 50, 50, '#e8b450', 6, 4)
    f += path('M274 250H326V318Q326 340 300 340T274 318z', '#e8b450', 7) + f'<circle cx="300" cy="296" r="9" fill="{INK}"/>' + path('M300 298V322', w=8)
    save('stall_box_front', page(w, h, d, f))
    # The lid, while there is nothing in it.
    lid = path('M40 150H560L590 226H10z', 'url(#m)', 8) + path('M50 160H550', w=4, ink='#a8e8e4', opacity=.7) + path('M10 226H590V262H10z', '#2f747c', 8) + path('M22 236H578', w=4, ink='#8ad4d0', opacity=.7)
    for x in (10, 540): lid += rect(x, 226, 50, 36, '#e8b450', 6, 4)
    save('stall_box_lid', page(w, h, [lin('m', [(0, '#4f9aa0', 1), (1, '#2f747c', 1)], 0, 150, 0, 226)], lid))
    # Two coins that jump when the box is shaken.
    save('stall_jump', page(200, 150, [], coin(60, 66, 33, -28, '#ffb862') + coin(146, 104, 30, 22) + path('M28 122Q34 100 44 92M108 148Q116 134 122 130M92 30Q102 18 116 16', w=5, ink='#ffe0a8', opacity=.9)))
def sign():
    save('stall_sign', page(440, 150, [lin('w', [(0, '#c8844c', 1), (1, '#8a5034', 1)], 0, 40, 0, 150)], path('M80 0V46M360 0V46', w=12) + path('M80 0V46M360 0V46', w=5, ink='#e8b450') + path('M14 46H426L432 134H8z', 'url(#w)', 8) + path('M24 56H416', w=4, ink='#ffd6a0') + path('M40 122q120 -6 230 0M220 66q80 -5 160 1', w=3, opacity=.3)))
hall(); ledger(); pencil(); box(); sign()
