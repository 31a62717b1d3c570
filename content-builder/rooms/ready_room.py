# The ready room of a fleet: a table with its emblem, jackets on their hooks, and a clear window onto the moorings.
import os, sys
sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from kit import *
a = sys.argv[sys.argv.index('--') + 1:]
random.seed(8)
H = math.pi / 2
wall = mat('wall', '#1f4650', .1, .55, vary=.12, bscale=9, bump=.05); wall2 = mat('wall2', '#173640', .2, .5, vary=.1, bscale=8); rib = mat('rib', '#3f6f74', .35, .4, vary=.12, bscale=14)
brass = mat('brass', '#d9a04a', 1, .27, vary=.1, bscale=25); steel = mat('steel', '#aab4c2', 1, .3, vary=.1); dark = mat('dark', '#1a1f28', .5, .42)
leather = mat('leather', '#a8402c', 0, .42, bump=.12, bscale=50, coat=.25); floor = wood('floor', '#3a2216', '#6d4227', (1.1, 14, 14), .32)
oak = wood('oak', '#5a3218', '#a8693a', (2, 9, 9), .3); cream = mat('cream', '#e8dcc0', 0, .6); red = mat('red', '#b8402f', 0, .5); blue = mat('blue', '#2f5f98', 0, .55); yel = mat('yel', '#e0a02c', 0, .5); green = mat('green', '#3f8a5c', 0, .5)
warm = mat('warm', '#ffffff', emit='#ffc27a', power=22); teal = mat('teal', '#0a2a2a', emit='#57e0d0', power=7); soft = mat('soft', '#ffffff', emit='#ffb765', power=6)

box(0, -.6, 3.3, 17, 7.4, .1, wall2, 0)
for y in (2.2, .7, -.8, -2.3): box(0, y, 3.2, 17, .16, .2, rib, .02)
for i in range(46): box(0, -6 + i * .24, -.03, 17, .235, .06, floor, .004)
w = box(0, 3.1, 1.6, 17, .2, 3.3, wall, 0)
# A wide window with cut corners.
ww, wh, wz, c = 1.72, .92, 1.78, .34
def frame(k): return [(-ww - k, -wh - k + c), (-ww - k, wh + k - c), (-ww - k + c, wh + k), (ww + k - c, wh + k), (ww + k, wh + k - c), (ww + k, -wh - k + c), (ww + k - c, -wh - k), (-ww - k + c, -wh - k)][::-1]
cut(w, plate(frame(0), 0, 3.1, wz, 1, dark, (H, 0, 0), 0))
ring = plate(frame(.13), 0, 2.98, wz, .12, rib, (H, 0, 0), .02); cut(ring, plate(frame(0), 0, 2.98, wz, 1, dark, (H, 0, 0), 0))
rim = [(x, 2.9, wz + z) for x, z in frame(.03)]; tube(rim + rim[:1], .028, brass, False)
for x in (-.62, .62): box(x, 3.04, wz, .055, .1, wh * 2, rib, .01)
for p in frame(.085): cyl(p[0], 2.9, wz + p[1], .018, .02, steel, (H, 0, 0), n=6)
# Wall: ribs, panels, a rail, lamps.
for x in (-6.6, -5.3, -3.6, -2.16, 2.16, 3.6, 5.3, 6.6): box(x, 2.95, 1.6, .16, .14, 3.3, rib, .02)
for x in (-4.3, -2.88, 2.88, 4.3): box(x, 2.98, .55, 1.1, .04, .8, wall2, .02)
box(0, 2.93, .68, 17, .05, .05, brass, .01)
for z, r, m in ((3.02, .05, brass), (3.12, .035, steel)): cyl(0, 2.8, z, r, 17, m, (0, H, 0))
# Banners beside the window.
for s in (-1, 1):
    x = s * 2.88
    plate([(-.36, .8), (.36, .8), (.36, -.62), (0, -.86), (-.36, -.62)], x, 2.93, 1.95, .02, red, (H, 0, 0)); cyl(x, 2.9, 2.77, .022, .9, brass, (0, H, 0))
    plate([(-.3, .74), (.3, .74), (.3, .7), (-.3, .7)], x, 2.91, 1.95, .01, yel, (H, 0, 0))
    torus(x, 2.91, 1.98, .19, .018, yel, (H, 0, 0)); plate([(0, .15), (.045, .03), (.13, -.08), (0, -.03), (-.13, -.08), (-.045, .03)], x, 2.905, 1.98, .012, cream, (H, 0, 0))
# A bench below the window with cushions, cups and a plant.
box(0, 2.7, .24, 3.7, .46, .48, wall2, .03); box(0, 2.68, .53, 3.66, .48, .1, leather, .04)
for x, m in ((-1.5, yel), (-1.22, blue), (1.42, green)): box(x, 2.78, .72, .3, .12, .28, m, .05, (-.3, random.uniform(-.1, .1), 0))
# Hooks with jackets, helmets above them.
for s in (-1, 1):
    for i in range(4):
        x = s * (3.72 + i * .36); m = (blue, red, green, yel)[(i + (s > 0)) % 4]
        cyl(x, 2.86, 1.62, .012, .12, brass, (H, 0, 0)); lathe([(.0, .1), (.05, .09), (.15, .0), (.17, -.3), (.16, -.62), (.0, -.62)], x, 2.8, 1.56, m, n=20)
        for e in (-1, 1): lathe([(0, 0), (.05, 0), (.045, -.5), (0, -.5)], x + e * .15, 2.76, 1.5, m, (0, e * -.1, 0), n=12)
        lathe([(0, .17), (.08, .15), (.13, .07), (.135, -.02), (.1, -.09), (0, -.09)], x, 2.75, 2.12, cream if i % 2 else steel, n=24); box(x, 2.63, 2.13, .17, .05, .08, dark, .03)
    box(s * 4.3, 2.78, 2.01, 1.5, .3, .04, oak, .01)
# The table: round, with a ring of light for the emblem.
cyl(0, .95, .72, 1.32, .07, oak, b=.02, n=96); torus(0, .95, .72, 1.32, .035, brass, n=96); cyl(0, .95, .36, .4, .7, dark); lathe([(.62, 0), (.42, .06), (.3, .2), (.3, .6)], 0, .95, 0, brass)
cyl(0, .95, .765, .46, .03, dark, b=.01, n=72); torus(0, .95, .782, .4, .014, teal, n=72, k=8); torus(0, .95, .782, .27, .008, teal, n=72, k=8); cyl(0, .95, .785, .1, .02, teal)
for i in range(12): t = i * math.pi / 6; box(.34 * math.cos(t), .95 + .34 * math.sin(t), .784, .05, .008, .006, teal, 0, (0, 0, t))
for t, rr, m in ((-2.3, 1.02, cream), (-.85, 1.05, red), (.35, .98, blue), (2.6, 1.04, yel), (-1.75, .95, green)):
    x, y = rr * math.cos(t), .95 + rr * math.sin(t); lathe([(0, 0), (.04, 0), (.045, .1), (.039, .1), (.035, .012), (0, .012)], x, y, .757, m, n=24); torus(x + .05, y, .81, .026, .008, m, (H, 0, .4), 20, 8)
for t, rr in ((-1.25, .92), (-.4, .8), (-2.75, .85), (2.0, .95)): box(rr * math.cos(t), .95 + rr * math.sin(t), .762, .26, .19, .006, cream, .001, (0, 0, t + 1.3)); box(rr * math.cos(t) + .03, .95 + rr * math.sin(t), .768, .2, .14, .006, dark, .001, (0, 0, t + 1.7))
# Chairs, turned as people left them.
for t, turn in ((-2.55, .2), (-3.3, -.1), (.12, .15), (-.58, -.25), (2.45, 0), (.7, .1), (-1.57 - .42, .5), (-1.1, -.3)):
    x, y = 1.72 * math.cos(t), .95 + 1.72 * math.sin(t); f = t + turn + math.pi
    if y < -1.2: continue
    cyl(x, y, .46, .25, .09, leather, b=.04); cyl(x, y, .22, .035, .44, steel); cyl(x, y, .02, .2, .03, dark, b=.01)
    bx, by = x - .25 * math.cos(f), y - .25 * math.sin(f); box(bx, by, .78, .09, .44, .42, leather, .04, (0, -.12, f)); box(bx - .05 * math.cos(f), by - .05 * math.sin(f), .78, .02, .46, .44, brass, .01, (0, -.12, f))
# Lamps over the table.
for x, y, z in ((-.95, 1.2, 2.32), (.95, 1.2, 2.32), (0, .1, 2.62)):
    lathe([(.03, .2), (.05, .18), (.21, 0), (.205, -.005), (.045, .165)], x, y, z, brass, n=40); lathe([(0, .05), (.05, .03), (.06, -.01), (.03, -.05), (0, -.06)], x, y, z + .05, warm, n=20); cyl(x, y, z + 1, .007, 1.7, dark)
    light('SPOT', (x, y, z), (x * .8, y - .1, 0), '#ffbe78', 210, .08, angle=105)
for s in (-1, 1): box(s * 2.16, 2.86, 2.5, .09, .03, .3, soft, .01); light('POINT', (s * 2.16, 2.6, 2.5), (0, 0, 0), '#ffb060', 16, .12); light('SPOT', (s * 4.2, 1.2, 3.1), (s * 4.2, 2.9, 1.4), '#ffc88a', 230, .2, angle=80)
light('AREA', (0, 2.85, 1.8), (0, 0, .7), '#7fc0ff', 150, 3.2, 1.6)
light('POINT', (0, .95, .95), (0, 0, 0), '#57e0d0', 9, .2)
light('AREA', (0, -3.2, 3), (0, 1.5, .8), '#8fa8d0', 260, 5)
camera((0, -5.5, 1.95), (0, 1.6, 1.26), 35)
render(a[0], int(a[1]), int(a[2]), int(a[3]), float(a[4]), world='#14303c', wp=.3)
