# Cuts what the levels of a bridge add out of its pictures: python layers.py IN OUT NAME, where IN holds NAME.empty.png and the others, as
# bridge.py makes them and glow.sh has lit them, 1920 wide. What each says below is where it lies there.
import sys, numpy as np
from PIL import Image, ImageFilter
source, target, name = sys.argv[1:4]
BOXES = {
    'sheet_2': ('sheets', 540, 405, 860, 690), 'sheet_4': ('sheets', 1095, 405, 1395, 690), 'sheet_6': ('sheets', 150, 425, 555, 765), 'sheet_8': ('sheets', 1395, 425, 1780, 765),
    'shutter_5a': ('shut', 418, 90, 806, 620), 'shutter_5b': ('shut', 1128, 90, 1512, 620), 'shutter_10a': ('shut', 0, 50, 446, 700), 'shutter_10b': ('shut', 1486, 50, 1920, 700),
    '2': ('2', 540, 400, 860, 690), '3a': ('3', 0, 85, 1000, 190), '3b': ('3', 425, 405, 600, 705), '4': ('4', 1090, 400, 1400, 690),
    '6': ('6', 135, 425, 520, 765), '7': ('7', 920, 85, 1920, 190), '8': ('8', 1410, 425, 1800, 765), '9': ('9', 800, 0, 1120, 160),
}
def read(what):
    picture = np.asarray(Image.open(f'{source}/{name}.{what}.png').convert('RGBA')).astype(np.float32)
    return picture, picture[..., :3] * picture[..., 3:] / 255
(_, before), pictures = read('empty'), {}
for part, (what, left, top, right, bottom) in BOXES.items():
    if what not in pictures: pictures[what] = read(what)
    picture, after = pictures[what]
    base = _[..., 3]
    change = np.maximum(np.abs(after - before).max(-1), np.abs(picture[..., 3] - base))
    mask = np.clip((change - 5) / 14, 0, 1)
    mask = np.asarray(Image.fromarray((mask * 255).astype(np.uint8)).filter(ImageFilter.MaxFilter(3)).filter(ImageFilter.GaussianBlur(1.2))).astype(np.float32) / 255
    # Light that reaches further ends softly at the edge of the piece.
    y, x = np.mgrid[0:mask.shape[0], 0:mask.shape[1]]
    inside = np.minimum(np.minimum(x - left, right - 1 - x) if left > 0 and right < 1920 else np.where(left > 0, x - left, right - 1 - x), np.minimum(y - top, bottom - 1 - y) if top > 0 else bottom - 1 - y)
    mask *= np.clip(inside / 14, 0, 1)
    cut = picture.copy(); cut[..., 3] *= mask
    Image.fromarray(cut[top:bottom, left:right].astype(np.uint8)).save(f'{target}/bridge_{name}_{part}.png')
    print(part, left, top, right - left, bottom - top)
