# Paints a sky with clouds of light and a planet behind a cut-out picture: python3 sky.py IN.png OUT.png WIDTH LOOK
import sys
import numpy as np
from PIL import Image, ImageFilter
source, out, width, look = sys.argv[1], sys.argv[2], int(sys.argv[3]), sys.argv[4]
LOOKS = {
    # deep, cloud, second cloud, middle of the light, the planet: place, radius, lit and dark side, way to the sun
    'lane': ('#060a1c', '#1c4f8a', '#4a2a7a', (.52, .45), (.465, .21, .1, '#d08a68', '#0c1026', (-.72, -.5))),
    'cold': ('#070c20', '#3a6aa8', '#6a5ab0', (.45, .2), (.73, .13, .045, '#dfe8ff', '#0c1430', (-.6, -.5))),
    'seedlings': ('#07141a', '#2a8a6a', '#b08a3a', (.45, .3), (.4, .36, .17, '#b8865a', '#0e1a1a', (.6, -.6))),
    'regatta': ('#180a1c', '#c05a4a', '#7a3a8a', (.5, .3), (.47, .2, .12, '#ffc07a', '#2a1028', (-.3, -.7))),
    'eaten': ('#05060f', '#3a2a7a', '#1c4a6a', (.5, .4), (.72, .1, .035, '#a8a0e0', '#0a0a1c', (-.6, -.4))),
    'tolls': ('#0e0a20', '#a8483a', '#4a3a9a', (.58, .2), (.6, .085, .055, '#ffc890', '#1c0e28', (-.5, -.6))),
    'race': ('#0c0820', '#6a3ab0', '#b0406a', (.64, .2), (.33, .16, .06, '#c8a8ff', '#140c30', (.6, -.6))),
    'errands': ('#041418', '#1a7a78', '#2a5a9a', (.5, .3), (.42, .4, .15, '#bfe8d0', '#08201e', (-.6, -.6))),
    'kettle': ('#120c14', '#a85a2a', '#2a5a8a', (.47, .25), (.75, .13, .05, '#ffe0b0', '#2a1820', (-.5, -.6))),
    'patrol': ('#0a0a18', '#b0502e', '#2a7a80', (.56, .3), (.66, .2, .06, '#9fd0c8', '#0c1a26', (-.6, .5))),
}
rgb = lambda h: np.array([int(h[i:i+2], 16) / 255 for i in (1, 3, 5)])
front = Image.open(source).convert('RGBA')
w, h = width, round(width * front.height / front.width)
front = front.resize((w, h), Image.LANCZOS)
rng = np.random.default_rng(11 if look == 'patrol' else 7)
def clouds(size, octaves=6):
    total, weight = np.zeros((h, w)), 0
    for o in range(octaves):
        n = size * 2 ** o
        grid = Image.fromarray((rng.random((max(2, n * h // w) + 1, n + 1)) * 255).astype('uint8'))
        total += np.asarray(grid.resize((w, h), Image.BICUBIC), float) / 255 / 1.8 ** o
        weight += 1 / 1.8 ** o
    return total / weight
deep, one, two, (mx, my), (px, py, pr, lit, dark, sun) = LOOKS[look]
y, x = np.mgrid[0:h, 0:w]; u, v = x / w, y / w
light = np.exp(-((u - mx) ** 2 + (v - my * h / w) ** 2 * 1.6) * 9)
a, b = np.clip(clouds(3) * 2.4 - .85, 0, 1) ** 1.4, np.clip(clouds(4) * 2.4 - .95, 0, 1) ** 1.4
sky = rgb(deep) + (a * (.25 + light))[..., None] * rgb(one) * .9 + (b * (.2 + light * .7))[..., None] * rgb(two) * .8
stars = np.zeros((h, w)); n = 900
stars[rng.integers(0, h, n), rng.integers(0, w, n)] = rng.random(n) ** 3
soft = np.asarray(Image.fromarray((stars * 255).astype('uint8')).filter(ImageFilter.GaussianBlur(.7)), float) / 255 * 5
sky += np.clip(soft, 0, 1)[..., None] * np.array([1, .95, .88])
# the planet, round by its light, with belts in its clouds
dx, dy = (u - px) / pr, (v - py) / pr
r = np.sqrt(dx ** 2 + dy ** 2); z = np.sqrt(np.clip(1 - r ** 2, 0, 1))
shine = np.clip((dx * sun[0] + dy * sun[1]) * .85 + z * .42, 0, 1) ** .8
ground = .72 + .5 * (clouds(14, 5) - .5) + .22 * np.sin(dy * 11 + clouds(5, 3) * 7)
body = sky * .25 + rgb(dark) * .4 + (shine * ground)[..., None] * rgb(lit) * 1.25
edge = np.clip((1 - r) * pr * w / 1.6, 0, 1)[..., None]
halo = np.exp(-np.clip(r - 1, 0, 9) * 16) * np.clip(.35 + dx * sun[0] + dy * sun[1], 0, 1) * (r > .98)
sky = sky * (1 - edge) + body * edge + (halo * .5)[..., None] * rgb(lit)
picture = Image.fromarray((np.clip(sky, 0, 1) * 255).astype('uint8')).convert('RGBA')
picture.alpha_composite(front)
picture.convert('RGB').save(out)
