# Draws the evening after a regatta: sky, boats and jetty, the table for the prizes, rosettes, a stand, a frame: python3 evening_jetty.py
from ink import *
import os
random.seed(31)
X, Y, W, H = -320, -360, 2560, 1440
HZ = 486
def boat(s, hull, sail, flag, lean=0):
    """A moored sailing boat with its sail furled, seen from the side."""
    o = path('M-8 -20V-420', w=16) + path('M-8 -20V-420', w=8, ink='#c98a5a') + path('M-8 -60L190 -76', w=13) + path('M-8 -60L190 -76', w=6, ink='#c98a5a')
    o += path('M-2 -66Q40 -98 96 -92Q150 -100 184 -80L182 -72Q90 -62 -2 -58z', sail, 5) + path('M40 -92V-64M84 -95V-66M130 -96V-70', w=4) + path('M-8 -418L-170 -30M-8 -418L200 -40', w=2.5, opacity=.8)
    for i in range(1, 9): t = i/9.5; x, y = -8+t*208, -418+t*378; o += path(f'M{x-9:.0f} {y-14:.0f}L{x+9:.0f} {y+16:.0f}L{x-14:.0f} {y+20:.0f}z', ['#ffcf5a', '#e0604f', '#7fd0c0', '#f4e6c8'][i % 4], 3)
    o += path('M-8 -420L-92 -402L-8 -380z', flag, 5) + path('M-190 -34Q-150 -40 -100 -34H160Q210 -36 226 -46Q214 20 170 36H-130Q-180 16 -190 -34z', hull, 7) + path('M-184 -16Q0 -6 214 -22', w=5, ink='#fff0cc', opacity=.8) + path('M-60 -36V-66H70V-36z', '#e8c890', 5) + ''.join(f'<circle cx="{x}" cy="-50" r="8" fill="#ffe08a" stroke="{INK}" stroke-width="4"/>' for x in (-34, 4, 42))
    return group(o, f'{s} rotate({lean})')
def lamp(x, y, s):
    """A post with a paper lantern; x, y is its foot."""
    t = f'translate({x} {y}) scale({s})'
    return group(glow(44, -222, 230, 'lamp') + path('M0 0V-300', w=22) + path('M0 0V-300', w=12, ink='#7a4a3c') + path('M3 -4V-296', w=3, ink='#ffcf8a') + path('M0 -292H44', w=14) + path('M0 -292H44', w=6, ink='#7a4a3c') + path('M44 -290V-268', w=4)
        + path('M18 -266H70Q92 -222 70 -178H18Q-4 -222 18 -266z', 'url(#paper)', 6) + path('M9 -244H79M5 -222H83M9 -200H79', w=2.5, ink='#e08a3c', opacity=.8) + rect(24, -274, 40, 10, '#7a4a3c', 5, 3) + rect(24, -180, 40, 10, '#7a4a3c', 5, 3), t)
def string(x0, y0, x1, y1, sag, n, s):
    q = lambda t: ((1-t)**2*x0+2*t*(1-t)*(x0+x1)/2+t*t*x1, (1-t)**2*y0+2*t*(1-t)*((y0+y1)/2+sag*2)+t*t*y1); o = path(f'M{x0} {y0}Q{(x0+x1)/2} {(y0+y1)/2+sag*2} {x1} {y1}', w=4)
    for i in range(1, n): x, y = q(i/n); o += (glow(round(x), round(y)+8, round(34*s), 'bulb') + f'<circle cx="{x:.0f}" cy="{y+8:.0f}" r="{7*s:.1f}" fill="#fff0c0" stroke="{INK}" stroke-width="{3*s:.1f}"/>') if i % 2 else path(f'M{x-13*s:.0f} {y:.0f}H{x+13*s:.0f}L{x:.0f} {y+34*s:.0f}z', ['#e0604f', '#ffcf5a', '#4fa08e', '#f4e6c8', '#8a6ac8'][i//2 % 5], 3.5*s)
    return o
def evening():
    d = [lin('sky', [(0, '#141238', 1), (.42, '#3a2560', 1), (.72, '#94456c', 1), (.9, '#ec8062', 1), (1, '#ffc07a', 1)], 0, Y, 0, HZ), lin('sea', [(0, '#f09a6a', 1), (.08, '#a8506a', 1), (.3, '#51305f', 1), (1, '#181434', 1)], 0, HZ, 0, 1080), rad('sun', [(0, '#fff0b8', 1), (.25, '#ffc878', .65), (1, '#ff8a50', 0)]),
         rad('lamp', [(0, '#fff2c4', .95), (.22, '#ffcf80', .5), (1, '#ff9a48', 0)]), rad('bulb', [(0, '#ffe6a0', .9), (1, '#ffae50', 0)]), lin('paper', [(0, '#fff6d8', 1), (1, '#ffc468', 1)], 0, 0, 0, 1, True), lin('wood', [(0, '#d98a5a', 1), (.4, '#8a4f48', 1), (1, '#3a2438', 1)], 0, 580, 0, 1080), lin('moon', [(0, '#ffe0c0', 1), (1, '#b0608a', 1)], 0, 0, 1, 1, True)]
    o = rect(X, Y, W, HZ-Y, 'url(#sky)')
    for i in range(150): x, y = random.uniform(X, X+W), random.uniform(Y, 220); o += f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{random.choice([1.3, 1.8, 2.6])}" fill="#fff0dc" opacity="{random.uniform(.2, .85)*(1-max(0, y)/260):.2f}"/>'
    o += '<g opacity=".85"><circle cx="1700" cy="120" r="84" fill="url(#moon)"/>' + path('M1566 176Q1690 150 1840 62Q1862 42 1826 46M1566 176Q1550 190 1590 184Q1716 162 1834 84', w=6, ink='#ffd8b8') + '</g>'
    for x, y, l in [(150, 300, 260), (520, 370, 200), (1280, 330, 300), (1720, 390, 220), (-180, 380, 200), (2050, 290, 240), (900, 410, 160)]: o += path(f'M{x-l} {y}Q{x-l*.5} {y-16} {x-l*.2} {y-12}Q{x} {y-34} {x+l*.3} {y-14}Q{x+l*.7} {y-14} {x+l} {y}z', '#ffb08a', opacity=.4)
    o += glow(960, HZ-6, 760, 'sun', 300)
    o += path(f'M{X} {HZ}V400Q-160 360 -40 404Q90 380 200 430Q330 440 470 {HZ}z', '#6a3560', 5) + path(f'M{X+W} {HZ}V380Q2080 340 1930 396Q1790 390 1680 436Q1560 450 1430 {HZ}z', '#6a3560', 5)
    for k in range(46): x = random.choice([random.uniform(X, 330), random.uniform(1620, X+W)]); y = random.uniform(446, 478); o += glow(round(x), round(y), 11, 'bulb') + f'<circle cx="{x:.0f}" cy="{y:.0f}" r="2.4" fill="#ffe8a8"/>'
    o += path('M1800 392L1806 300H1834L1840 392z', '#f4e0cc', 5) + path('M1803 350H1837V328H1804z', '#d9604f', 4) + path('M1800 300H1840L1820 272z', '#d9604f', 5) + glow(1820, 312, 120, 'lamp')
    o += rect(X, HZ, W, 1080-HZ, 'url(#sea)') + path(f'M{X} {HZ}H{X+W}', w=4, ink='#ffe0a8', opacity=.8)
    for i in range(230):
        y = HZ+4+random.random()**1.7*560; k = (y-HZ)/560; x = random.gauss(960, 120+k*420) if i % 3 else random.uniform(X, X+W); l = 16+k*130
        o += path(f'M{x-l:.0f} {y:.0f}Q{x:.0f} {y-3-6*k:.0f} {x+l:.0f} {y:.0f}', w=round(2+4*k, 1), ink=random.choice(['#ffd08a', '#ff9a6a', '#c86a7a']), opacity=round(random.uniform(.2, .6)*(1-.5*k), 2))
    for x, y, s, f, c in [(640, 500, .24, '#ffcf5a', '#8a4a5c'), (1265, 498, .2, '#7fd0c0', '#5a4a78'), (770, 494, .13, '#e0604f', '#6a4a5c'), (1160, 494, .12, '#ffcf5a', '#6a4a5c')]: o += boat(f'translate({x} {y}) scale({s})', c, '#f4d8b8', f)
    for x, y, s, fl, h in [(250, 640, 1, '#e0604f', '#3f7a88'), (1650, 650, -1, '#7fd0c0', '#b8584c')]:
        o += f'<ellipse cx="{x}" cy="{y+44}" rx="240" ry="20" fill="#140f2a" opacity=".5"/>' + boat(f'translate({x} {y}) scale({s} 1)', h, '#f8e4c4', fl, -2)
        for k in range(7): o += path(f'M{x-150+k*9} {y+58+k*13}Q{x} {y+50+k*13} {x+150-k*12} {y+58+k*13}', w=4, ink='#ffc890', opacity=.3-.03*k)
    # The jetty, with lamps along it and two who stay a little longer.
    o += path('M872 590H1048L1500 1100H420z', 'url(#wood)', 8) + path('M872 590H1048V606H872z', '#5a3440', 5)
    for i in range(17): t = (i/17)**1.9; y = 590+t*500; a, b = 872-t*452, 1048+t*452; o += path(f'M{a:.0f} {y:.0f}H{b:.0f}', w=2+5*t, opacity=.75) + path(f'M{a+4:.0f} {y+3+4*t:.0f}H{b-4:.0f}', w=1+2.4*t, ink='#ffcf94', opacity=.5)
    o += glow(960, 700, 330, 'lamp', 90, .5)
    pal = lambda x, c, h, lean: group(path('M-30 34Q-40 -30 -16 -44H16Q40 -30 30 34z', c, 5) + f'<circle cx="2" cy="-66" r="23" fill="{h}" stroke="{INK}" stroke-width="5"/>' + path('M32 26Q38 -24 18 -40M20 -82Q30 -68 22 -50', w=4, ink='#ffd8a0'), f'translate({x} 566) rotate({lean}) scale(.92)')
    o += pal(926, '#3f5f88', '#c2602c', 8) + pal(984, '#8a4a58', '#e8dccc', -7) + path('M1018 596v-20h16v20z', '#f4e6c8', 4)
    pts = [(846, 622, .42), (770, 706, .66), (640, 850, 1.05)]
    for (x, y, s), (u, v, w) in zip(pts, pts[1:]): o += string(x, y-292*s, u, v-292*w, 26*w, 8, w*.9) + string(1920-x, y-292*s, 1920-u, v-292*w, 26*w, 8, w*.9)
    o += string(640, 544, -60, 330, 60, 16, 1.15) + string(1280, 544, 1980, 330, 60, 16, 1.15) + string(-60, 330, -760, 330, 60, 16, 1.15) + string(1980, 330, 2680, 330, 60, 16, 1.15)
    for x, y, s in pts: o += group(lamp(0, y, s), f'translate({x} 0) scale(-1 1)') + lamp(1920-x, y, s)
    return d, o
def table():
    d = [lin('top', [(0, '#fff4dc', 1), (1, '#ecd2ac', 1)], 0, 800, 0, 880), lin('cloth', [(0, '#f4dcb8', 1), (.3, '#d8ac8a', 1), (1, '#7a4a58', 1)], 0, 876, 0, 1080), rad('tl', [(0, '#ffdc98', .85), (1, '#ffa858', 0)]), lin('cand', [(0, '#fff6d0', 1), (1, '#ffb85c', 1)], 0, 0, 0, 1, True)]
    o = path('M150 806H1770L1850 880H70z', 'url(#top)', 7) + path('M70 880H1850V1100H70z', 'url(#cloth)', 7)
    for i in range(12):
        x = 70+i*148.3; o += path(f'M{x+20:.0f} 884L{x+8:.0f} 1100H{x+62:.0f}L{x+58:.0f} 884z', '#c0504c', opacity=.5)
    for i in range(12): x = 70+i*148.3; o += path(f'M{x:.1f} 880H{x+148.3:.1f}Q{x+74:.0f} 946 {x:.1f} 880z', '#fff0d4', 5.5) + path(f'M{x+18:.0f} 894Q{x+74:.0f} 926 {x+130:.0f} 894', w=4, ink='#d9604f')
    for i in range(70): x, y = random.uniform(130, 1790), random.uniform(814, 872); o += path(f'M{x:.0f} {y:.0f}l{random.uniform(5, 11):.0f} {random.uniform(-5, 5):.0f}l3 6z', random.choice(['#e0604f', '#ffb83c', '#4fa08e', '#8a6ac8', '#4f8fc0']))
    for x in (190, 412, 632, 1288, 1508, 1730): o += glow(x, 800, 130, 'tl', o=.8) + path(f'M{x-20} 776H{x+20}Q{x+28} 800 {x+22} 838H{x-22}Q{x-28} 800 {x-20} 776z', 'url(#cand)', 5) + path(f'M{x} 820Q{x-12} 804 {x} 788Q{x+12} 804 {x} 820z', '#ff9a3c') + rect(x-22, 768, 44, 10, '#c98a5a', 4, 3)
    return d, o
def rosette(r, n, a, b, c, tail):
    """A rosette around the origin: pleats in two colours, a disc for a number, two tails."""
    k = str(r)+a[1:]; d = [lin('d'+k, [(0, '#fffaf0', 1), (1, '#f0d8b0', 1)], 0, 0, 0, 1, True)]; o = ''
    for s in (-1, 1): o += path(f'M{s*r*.1:.0f} {r*.5:.0f}L{s*r*.3:.0f} {tail}L{s*r*.52:.0f} {tail-r*.16:.0f}L{s*r*.78:.0f} {tail-r*.04:.0f}L{s*r*.52:.0f} {r*.4:.0f}z', b if s < 0 else a, 6) + path(f'M{s*r*.34:.0f} {r*.8:.0f}L{s*r*.5:.0f} {tail-r*.22:.0f}', w=4, ink=c, opacity=.7)
    for q, m, u, v in ((r, n, a, b), (r*.84, n-4, c, '#fff4dc')):
        for i in range(m):
            t0, t1, tm = (i/m*math.tau, (i+1)/m*math.tau, (i+.5)/m*math.tau); o += path(f'M0 0L{q*.93*math.cos(t0):.1f} {q*.93*math.sin(t0):.1f}Q{q*1.09*math.cos(tm):.1f} {q*1.09*math.sin(tm):.1f} {q*.93*math.cos(t1):.1f} {q*.93*math.sin(t1):.1f}z', u if i % 2 else v, 4)
    return d, o + f'<circle r="{r*.66:.0f}" fill="url(#d{k})" stroke="{INK}" stroke-width="6"/><circle r="{r*.58:.0f}" stroke="{b}" stroke-width="3" stroke-dasharray="9 7" opacity=".7"/>'
def stand():
    return [lin('st', [(0, '#d98f5a', 1), (1, '#7a4638', 1)], 0, 0, 1, 0, True)], path('M10 8H170V26H10z', 'url(#st)', 6) + path('M52 26H128L140 50H40z', 'url(#st)', 6) + path('M14 13H166', w=3, ink='#ffe0ae')
def frame():
    d = [lin('fr', [(0, '#ffe6a0', 1), (.5, '#e0a040', 1), (1, '#9a5f24', 1)], 0, 0, 1, 1, True), lin('fb', [(0, '#4a3a80', 1), (1, '#e88a6a', 1)], 0, 0, 0, 1, True)]
    return d, path('M6 6H234V264H6z', 'url(#fr)', 7) + rect(28, 28, 184, 214, 'url(#fb)', 6) + path('M14 14H226', w=4, ink='#fff6d8') + ''.join(f'<circle cx="{x}" cy="{y}" r="7" fill="#fff0c0" stroke="{INK}" stroke-width="3"/>' for x in (17, 223) for y in (17, 253))
def tag():
    return page(132, 64, [lin('p', [(0, '#fff3d8', 1), (1, '#e6cda0', 1)], 0, 0, 0, 1, True)], path('M26 6H124Q128 6 128 10V54Q128 58 124 58H26L5 40V24z', 'url(#p)', 4.5) + f'<circle cx="24" cy="32" r="6" fill="#8a5a3c" stroke="{INK}" stroke-width="3"/>', scale=1.5)
e, t = evening(), table(); halves('jetty_evening', W, H, *e, X, Y)
save('jetty_table', page(1820, 440, *t, 50, 640)); save('jetty_stand', page(180, 56, *stand())); save('jetty_frame', page(240, 270, *frame(), scale=1.3)); save('jetty_tag', tag())
big, blue, green = rosette(176, 34, '#c8403c', '#e8624c', '#ffc84a', 262), rosette(100, 26, '#2f6f9a', '#4f9ac0', '#ffc84a', 150), rosette(100, 26, '#2f7a5c', '#4fa884', '#ffc84a', 150)
save('jetty_rosette', page(400, 470, *big, -200, -195, 1.3)); save('jetty_rosette_blue', page(230, 270, *blue, -115, -112, 1.3)); save('jetty_rosette_green', page(230, 270, *green, -115, -112, 1.3))
if os.environ.get('LOOK'): open(os.environ['LOOK'], 'w').write(page(1920, 1080, e[0]+t[0]+big[0]+blue[0]+green[0], e[1]+t[1]+group(big[1], 'translate(960 206)')+group(blue[1], 'translate(560 190)')+group(green[1], 'translate(1360 190)')))
