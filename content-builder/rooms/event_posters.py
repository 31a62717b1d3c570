# Draws the pictures of timed events, in a few colours each, like prints: python3 event_posters.py FOLDER. What they are about stands in
# the middle, since cards cut the sides off.
import math
import random
import sys

W, H = 1920, 1080


def save(name, body, sky, light):
    stops = ''.join(f'<stop offset="{i / (len(sky) - 1):.2f}" stop-color="{color}"/>' for i, color in enumerate(sky))
    defs = (f'<linearGradient id="s" x1="0" y1="0" x2="0" y2="1">{stops}</linearGradient>'
            f'<radialGradient id="g"><stop offset="0" stop-color="{light}" stop-opacity=".9"/><stop offset=".4" stop-color="{light}" stop-opacity=".35"/>'
            f'<stop offset="1" stop-color="{light}" stop-opacity="0"/></radialGradient>')
    with open(f'{sys.argv[1]}/{name}.svg', 'w') as file:
        file.write(f'<svg xmlns="http://www.w3.org/2000/svg" width="{W}" height="{H}" viewBox="0 0 {W} {H}" fill="none"><defs>{defs}</defs>'
                   f'<rect width="{W}" height="{H}" fill="url(#s)"/>{body}</svg>\n')


def disc(x, y, r, fill, opacity=1):
    return f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{r:.1f}" fill="{fill}" opacity="{opacity:.2f}"/>'


def poly(points, fill, opacity=1):
    return '<path d="M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in points) + f'z" fill="{fill}" opacity="{opacity}"/>'


def stars(color, count, low=H):
    return ''.join(disc(random.uniform(0, W), random.uniform(0, low), random.choice((1.4, 2, 3)), color, random.uniform(.3, .95)) for _ in range(count))


def hills(y, height, fill, waves):
    points = [(x, y - height * (.5 + .5 * math.sin(x / W * waves * 6.3 + waves)) - height * .3 * math.sin(x / 90)) for x in range(0, W + 40, 40)]
    return poly([(0, H), *points, (W, H)], fill)


def ship(x, y, size, turn, body, shade, lamp):
    parts = poly([(-100, -6), (-230, 1), (-100, 8)], lamp, .8) + poly([(-98, -20), (-30, -30), (60, -22), (120, 2), (60, 20), (-40, 26), (-98, 20)], body)
    parts += poly([(-98, 4), (120, 4), (60, 20), (-40, 26), (-98, 20)], shade) + poly([(-70, -24), (-92, -64), (-66, -64), (-18, -29)], body)
    parts += ''.join(f'<rect x="{window}" y="-12" width="9" height="6" fill="{lamp}"/>' for window in range(-76, 64, 17))
    return f'<g transform="translate({x} {y}) rotate({turn}) scale({size})">{parts}</g>'


def coldest_week():
    """A house in the snow, with one warm window."""
    body = stars('#e8f4ff', 150, 620) + disc(960, 620, 560, 'url(#g)') + hills(700, 130, '#23507a', 1.4) + hills(820, 90, '#3f7fa8', 2.2)
    body += poly([(690, 800), (690, 560), (960, 360), (1230, 560), (1230, 800)], '#3a2a3a') + poly([(640, 590), (960, 340), (1280, 590), (1250, 540), (960, 300), (670, 540)], '#eef7ff')
    body += '<rect x="860" y="560" width="200" height="170" rx="12" fill="#ffc04a"/><path d="M960 560v170M860 645h200" stroke="#3a2a3a" stroke-width="14"/>'
    body += '<rect x="1090" y="330" width="70" height="130" fill="#3a2a3a"/><rect x="1080" y="316" width="90" height="26" fill="#eef7ff"/>' + hills(930, 80, '#d8ecfa', 1.1)
    return body + ''.join(disc(random.uniform(0, W), random.uniform(0, H), random.uniform(3, 9), '#ffffff', random.uniform(.5, .95)) for _ in range(170))


def thousand_seedlings():
    """A round hill full of young trees, and more that come flying."""
    body = stars('#eaffdc', 140, 560) + disc(960, 900, 760, 'url(#g)') + disc(960, 1260, 700, '#2f7d4a')
    for i in range(46):
        turn = math.radians(-90 + (i - 22.5) * 3.1)
        x, y, size = 960 + 690 * math.cos(turn), 1260 + 690 * math.sin(turn), random.uniform(.5, 1.1)
        body += (f'<g transform="translate({x:.0f} {y:.0f}) rotate({math.degrees(turn) + 90:.0f}) scale({size:.2f})"><path d="M0 20V-70" stroke="#f0e6b8" stroke-width="7"/>'
                 '<path d="M0 -40C-8 -80 -46 -92 -66 -84C-60 -52 -24 -34 0 -40z" fill="#a8dc6a"/><path d="M0 -58C4 -104 44 -118 70 -110C66 -74 30 -52 0 -58z" fill="#d8f08a"/></g>')
    return body + ship(900, 250, 1.25, -8, '#f0e6b8', '#c07a3a', '#ffd27a') + ship(1260, 370, .7, -8, '#f0e6b8', '#c07a3a', '#ffd27a') + ship(560, 400, .6, -8, '#f0e6b8', '#c07a3a', '#ffd27a')


def soup_regatta():
    """A steaming bowl, and two ships that race round it."""
    body = ''.join(poly([(960, 560), (960 + 1500 * math.cos(a), 560 + 1500 * math.sin(a)), (960 + 1500 * math.cos(a + .14), 560 + 1500 * math.sin(a + .14))], '#ffb05c', .2) for a in [i * .285 for i in range(22)])
    body += disc(960, 560, 470, 'url(#g)') + '<path d="M660 560H1260C1250 760 1130 860 960 860S670 760 660 560z" fill="#f3e3c0"/><path d="M1130 560H1260C1250 760 1130 860 960 860C1080 820 1130 700 1130 560z" fill="#c98f4e"/>'
    body += '<ellipse cx="960" cy="560" rx="300" ry="62" fill="#a83a2a"/><ellipse cx="960" cy="566" rx="262" ry="46" fill="#ff9a3c"/>' + disc(880, 560, 24, '#7fe06a') + disc(1010, 576, 20, '#fff0b8') + disc(1080, 552, 18, '#7fe06a')
    body += ''.join(f'<path d="M{x} 500C{x - 50} 420 {x + 50} 360 {x} 270" stroke="#fff3d8" stroke-width="16" stroke-linecap="round" opacity=".8"/>' for x in (860, 960, 1060))
    return body + ship(780, 250, 1.2, -18, '#f6dcc0', '#2fa39a', '#ffd27a') + ship(1190, 930, 1.2, -10, '#2b1220', '#160810', '#ff7a4a')


def eaten_light():
    """A row of lamps, and something large and round that likes them."""
    body = stars('#cfd8ff', 160) + disc(960, 470, 640, 'url(#g)') + disc(960, 470, 300, '#14122e')
    body += disc(860, 410, 50, '#fff3d0') + disc(1060, 410, 50, '#fff3d0') + disc(872, 424, 22, '#14122e') + disc(1048, 424, 22, '#14122e')
    body += '<path d="M800 540Q960 690 1120 540Q960 610 800 540z" fill="#ffc04a"/>' + disc(960, 592, 26, '#fff0b8')
    for i, x in enumerate(range(80, W, 220)):
        is_lit = i not in (3, 4, 5)
        body += (disc(x, 800, 130, 'url(#g)') if is_lit else '') + f'<path d="M{x} 1080V830" stroke="#0a0a1e" stroke-width="16"/>' + disc(x, 800, 40, '#ffd98a' if is_lit else '#2a2850')
        body += f'<path d="M{x - 46} 758h92M{x - 40} 842h80" stroke="#0a0a1e" stroke-width="14" stroke-linecap="round"/>'
    return body + poly([(0, H), (0, 1000), (W, 1000), (W, H)], '#0a0a1e')


def five_tolls():
    """A road of light with five barriers across it, and a small ship before the first."""
    body = stars('#ffe6d0', 170, 700) + disc(960, 330, 520, 'url(#g)') + disc(960, 330, 120, '#ffe0a0') + disc(920, 300, 120, '#f2b46a', .5)
    body += poly([(930, 360), (990, 360), (1500, H), (420, H)], '#ffd08a', .35) + poly([(952, 360), (968, 360), (1060, H), (860, H)], '#fff0c8', .45)
    for i in range(5):
        size, y = .32 + i * .19, 420 + i * 18 + i * i * 17
        left, right, high = 960 - 400 * size, 960 + 400 * size, 44 * size
        for side, x in ((-1, left), (1, right)):
            body += f'<rect x="{x - 26 * size:.0f}" y="{y - 120 * size:.0f}" width="{52 * size:.0f}" height="{230 * size:.0f}" rx="{10 * size:.0f}" fill="#2a1430"/>'
            body += disc(x, y - 150 * size, 74 * size, 'url(#g)', .9) + disc(x, y - 150 * size, 28 * size, '#ff5a4a')
        body += f'<rect x="{left:.0f}" y="{y - high / 2:.0f}" width="{right - left:.0f}" height="{high:.0f}" fill="#fff3e0"/>'
        step = (right - left) / 10
        body += ''.join(poly([(left + step * n, y + high / 2), (left + step * (n + .5), y + high / 2), (left + step * (n + 1), y - high / 2), (left + step * (n + .5), y - high / 2)], '#e0402e') for n in range(10))
    return body + ship(985, 975, 1.1, -6, '#f6dcc0', '#2fa39a', '#ffd27a')


for seed, (draw, sky, light) in enumerate((
        (coldest_week, ('#0c2350', '#3a78b0', '#a8d4f0'), '#ffb45a'), (thousand_seedlings, ('#0c3c3a', '#2f8a6a', '#a8dc8a'), '#e8ffb0'),
        (soup_regatta, ('#7a1220', '#e8572e', '#ffb04a'), '#ffe0a0'), (eaten_light, ('#0c0a2a', '#2a2466', '#6a4aa0'), '#ffb45a'),
        (five_tolls, ('#1c0c34', '#6a2450', '#d8603a'), '#ffb45a'))):
    random.seed(seed)
    save(draw.__name__, draw(), sky, light)
