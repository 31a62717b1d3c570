# Gives the blue box of corner.py the colour of each rarity: python3 chests.py BLUE.png OUT_FOLDER
import colorsys, os, sys
import numpy as np
from PIL import Image

LOOKS = {1: ('#9a6a3c', .8, .95), 2: ('#d9703a', .8, 1.15), 3: ('#c3d2e2', .2, 1.3), 4: ('#f2a41e', .9, 1.3), 5: ('#8a4dff', .78, 1.1)}

box = Image.open(sys.argv[1]).convert('RGBA')
box = box.crop(box.getbbox())
pixels = np.asarray(box).astype(float) / 255
red, green, blue, alpha = (pixels[..., i] for i in range(4))
light, dark = pixels[..., :3].max(-1), pixels[..., :3].min(-1)
# How much of a point is paint: it is blue, and everything else on the box is brass or light.
paint = np.clip((blue - red) / np.maximum(light, .01) * 2.6, 0, 1)[..., None]
for rarity, (colour, depth, power) in LOOKS.items():
    tone = np.array([int(colour[i:i+2], 16) / 255 for i in (1, 3, 5)])
    shade = (light * power)[..., None]
    gloss = (dark / np.maximum(light, .01))[..., None] * (1 - depth)
    painted = np.clip(shade * (tone * (1 - gloss) + gloss), 0, 1)
    made = np.concatenate([pixels[..., :3] * (1 - paint) + painted * paint, alpha[..., None]], -1)
    Image.fromarray((made * 255).round().astype('uint8')).save(os.path.join(sys.argv[2], f'gauntlet_box_{rarity}.png'))
