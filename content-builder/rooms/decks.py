# Rooms of a starbase, each in a light of its own: garden, reactor, infirmary, observatory, reclaimer, machines, drill.
import os, sys
sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from kit import *
a = sys.argv[sys.argv.index('--') + 1:]
name = a[5]
random.seed(3)
H = math.pi / 2
steel = mat('steel', '#aab4c2', 1, .3, vary=.1); dark = mat('dark', '#1a1f28', .5, .42); brass = mat('brass', '#d9a04a', 1, .27, vary=.1, bscale=25); cream = mat('cream', '#e8dcc0', 0, .6)
def room(wall, floor, rib):
    w, f, r = mat('w', wall, .1, .55, vary=.1, bscale=9, bump=.05), mat('f', floor, .2, .35, vary=.1), mat('r', rib, .3, .4, vary=.1)
    box(0, 2.6, 1.3, 7, .1, 2.8, w, 0); box(0, 0, -.05, 7, 5.4, .1, f, 0); box(0, 0, 2.65, 7, 5.4, .1, w, 0)
    for s in (-1, 1): box(s * 2.9, 0, 1.3, .1, 5.4, 2.8, w, 0)
    for y in (2.5, 1.1, -.3): box(0, y, 2.56, 6, .12, .14, r, .02); [box(s * 2.8, y, 1.3, .14, .12, 2.7, r, .02) for s in (-1, 1)]
    for i in range(7): box(0, -1.6 + i * .62, .005, 5.8, .012, .012, dark, 0)
    return w, r
def glow(color, power): return mat('glow' + color, '#000000', emit=color, power=power)
def garden():
    w, r = room('#2c4a44', '#5a4632', '#5a7a68'); soil = mat('soil', '#3a2416', 0, .9); pot = mat('pot', '#b4623c', 0, .7)
    leaf = [mat('leaf%d' % i, c, 0, .45) for i, c in enumerate(('#2f8d4a', '#5aac58', '#1f6a44', '#8abf4a'))]; fruit = [mat('fr%d' % i, c, 0, .3, coat=.4) for i, c in enumerate(('#e0542c', '#f0a02c', '#d03a5c'))]
    def plant(x, y, z, n, size, tall):
        for i in range(n):
            t = random.uniform(0, 6.28); q = random.uniform(.3, 1) * size; h = random.uniform(.35, 1) * tall
            tube([(x, y, z), (x + q * .3 * math.cos(t), y + q * .3 * math.sin(t), z + h * .7), (x + q * math.cos(t), y + q * math.sin(t), z + h * .85)], .008, leaf[2])
            plate([(0, -.02), (.05, .07), (.03, .17), (0, .22), (-.03, .17), (-.05, .07)], x + q * math.cos(t), y + q * math.sin(t), z + h * .85, .006, leaf[i % 4], (random.uniform(-1, 1), random.uniform(-1, 1), t - H))
            if i % 5 == 0: bpy.ops.mesh.primitive_uv_sphere_add(radius=.045, location=(x + q * .8 * math.cos(t), y + q * .8 * math.sin(t), z + h * .72)); o = bpy.context.object; o.data.materials.append(fruit[i % 3]); bpy.ops.object.shade_smooth()
    for row, z in enumerate((.42, 1.22)):
        for s in (-1, 1):
            box(s * 1.75, 2.1, z, 1.9, .56, .2, brass if row else r, .02); box(s * 1.75, 2.1, z + .09, 1.8, .48, .04, soil, 0)
            for i in range(6): plant(s * 1.75 - .75 + i * .3, 2.08, z + .1, 16, .22, .5)
            box(s * 1.75, 2.0, z + .74, 1.8, .05, .03, glow('#ffa0d0', 16), 0); light('AREA', (s * 1.75, 2.0, z + .72), (s * 1.75, 2.1, z), '#ff9ad0', 24, 1.6, .1)
    lathe([(0, 0), (.5, 0), (.56, .36), (.5, .36), (.46, .3), (0, .3)], 0, 1.3, 0, pot); tube([(0, 1.3, .3), (.05, 1.32, .8), (-.06, 1.3, 1.25), (.02, 1.3, 1.6)], .055, mat('bark', '#6b4426', 0, .8))
    plant(0, 1.3, 1.15, 150, .72, .95); plant(-.1, 1.3, 1.35, 90, .5, .8)
    lathe([(.0, 0), (.1, 0), (.12, .2), (.0, .2)], .9, .5, 0, steel); box(-1.3, .7, .2, .6, .4, .4, mat('crate', '#a8693a', 0, .6), .02); [plant(-1.5 + i * .2, .7, .38, 8, .12, .3) for i in range(3)]
    light('AREA', (0, 1.1, 2.5), (0, 1.3, 0), '#ffe2a0', 130, 1.4); light('AREA', (0, -1.8, 2.2), (0, 1.5, .8), '#a0ffd0', 50, 3)
def reactor():
    room('#3a3040', '#2a2a36', '#6a5464'); g = glow('#ff7a24', 16); g2 = glow('#ffc060', 30)
    for z in (.3, .62, 1.9, 2.2): torus(0, 1.5, z, .78, .07, steel, n=64)
    cyl(0, 1.5, .12, 1.05, .24, dark, b=.04); cyl(0, 1.5, 2.45, 1.0, .3, dark, b=.04); cyl(0, 1.5, 1.26, .3, 2, g2); cyl(0, 1.5, 1.26, .42, 1.3, mat('glass', '#3a1408', 0, .1, emit='#ff5a14', power=2.4))
    for i in range(8): t = i * math.pi / 4 + .2; cyl(.78 * math.cos(t), 1.5 + .78 * math.sin(t), 1.26, .035, 2, brass)
    for s in (-1, 1):
        for i in range(3): tube([(s * .9, 1.7, .5 + i * .75), (s * 1.5, 1.9, .5 + i * .75), (s * 1.7, 2.2, .7 + i * .7), (s * 2.8, 2.2, .7 + i * .7)], .085, (brass, steel, mat('rr', '#b8402f', 0, .4))[i])
        box(s * 2.0, .8, .5, .8, .4, 1.0, dark, .03, (0, 0, s * -.35)); box(s * 1.93, .62, .86, .6, .03, .3, glow('#57d3ff', 3), .01, (.4, 0, s * -.35)); [cyl(s * 2.0 + (i - 1) * .16, .58, .55, .03, .04, (g, g2, g)[i], (H, 0, 0)) for i in range(3)]
    for i in range(5): box(-2.4 + i * 1.2, 2.52, 1.9, .8, .04, .07, g, 0)
    light('POINT', (0, .75, 1.25), (0, 0, 0), '#ff8a3a', 170, .3); light('AREA', (0, -1.8, 2.3), (0, 1.5, 1), '#6a7aff', 60, 3)
def infirmary():
    room('#8fb4b8', '#b8c8c8', '#d8e8e8'); g = glow('#7fe8e0', 9); white = mat('wh', '#f0f6f6', 0, .35); pink = mat('pk', '#e88aa8', 0, .6); blue = mat('bl', '#4a9ab0', 0, .6)
    for i, x in enumerate((-1.55, 0, 1.55)):
        box(x, 1.5, .4, .8, 1.8, .14, white, .05); box(x, 1.5, .5, .74, 1.7, .12, cream, .05); box(x, 1.15, .58, .78, 1.05, .08, (blue, pink, blue)[i], .04); box(x, 2.1, .62, .5, .3, .12, white, .05); [cyl(x + s * .3, .9, .18, .03, .36, steel) for s in (-1, 1)]
        torus(x, 1.3, .75, .52, .045, white, (H, 0, 0), arc=.5); torus(x, 1.27, .75, .5, .014, g, (H, 0, 0), arc=.5)
        box(x, 2.5, 1.62, .8, .05, .5, dark, .03); tube([(x - .34 + k * .07, 2.46, 1.62 + (0, 0, .02, .16, -.12, .04, 0, 0, .03, 0)[k]) for k in range(10)], .009, g, False)
    for s in (-1, 1): box(s * 2.45, 1.9, .8, .5, .7, 1.6, white, .03); [box(s * 2.2, 1.9, .3 + i * .36, .02, .6, .3, blue if i % 2 else cream, .01) for i in range(4)]
    for x in (-1.55, 0, 1.55): box(x, 1.2, 2.58, .9, 1.4, .04, glow('#e8ffff', 5), 0)
    light('AREA', (0, 1, 2.5), (0, 1.3, 0), '#d8fffa', 120, 3); light('AREA', (0, -1.8, 1.6), (0, 1.5, .6), '#ffb0c8', 45, 2.4)
def observatory():
    room('#2a2a58', '#231f44', '#4a4a8a'); g = glow('#a080ff', 10)
    cyl(0, 2.55, 1.45, 1.12, .1, mat('sky', '#000010', emit='#3a50c8', power=.9), (H, 0, 0), n=90); torus(0, 2.5, 1.45, 1.14, .07, brass, (H, 0, 0), n=90)
    for i in range(150):
        t, q = random.uniform(0, 6.28), 1.08 * math.sqrt(random.random()); s = random.random() ** 4 * .02 + .004; cyl(q * math.cos(t), 2.48, 1.45 + q * math.sin(t), s, .005, glow('#ffffff', 12), (H, 0, 0), 0, 8)
    bpy.ops.mesh.primitive_uv_sphere_add(radius=.34, location=(.42, 2.34, 1.7), segments=48, ring_count=24); o = bpy.context.object; o.scale = (1, .1, 1); o.data.materials.append(mat('pl', '#ff9a6a', 0, .7, emit='#e0603a', power=.7)); bpy.ops.object.shade_smooth()
    q = Vector((.55, .9, .62)).to_track_quat('Z', 'Y').to_euler(); lathe([(0, -.75), (.12, -.75), (.13, -.3), (.18, -.28), (.19, .35), (.25, .37), (.25, .8), (.2, .8), (0, .7)], -.35, 1.2, 1.15, brass, q); tube([(-.35, 1.2, 1.1), (-.75, 1.25, 0)], .035, dark); tube([(-.35, 1.2, 1.1), (.0, 1.0, 0)], .035, dark); tube([(-.35, 1.2, 1.1), (-.3, 1.65, 0)], .035, dark)
    for s in (-1, 1): box(s * 2.1, 2.2, .55, 1.0, .5, 1.1, mat('shelf', '#5a3a6a', 0, .5), .02); [box(s * 2.1 - .4 + i * .09, 1.95, 1.24, .07, .2, random.uniform(.2, .32), mat('b%d' % (i % 4), ('#b8402f', '#e0a02c', '#3f8a9c', '#e8dcc0')[i % 4], 0, .6), .006) for i in range(10)]
    lathe([(0, 0), (.36, 0), (.3, .06), (.05, .1), (.05, .55), (0, .55)], 1.15, 1.0, 0, brass); bpy.ops.mesh.primitive_uv_sphere_add(radius=.26, location=(1.15, 1.0, .86)); bpy.context.object.data.materials.append(glow('#8a70ff', 2.2)); [torus(1.15, 1, .86, .34 + i * .07, .008, brass, (i * .8 + .5, i * .5, 0)) for i in range(3)]
    light('AREA', (0, 2.3, 1.5), (0, 0, .4), '#7a90ff', 90, 1.8); light('POINT', (1.15, .7, 1.1), (0, 0, 0), '#a080ff', 30, .2); light('AREA', (-1.8, -1.2, 2.3), (0, 1.5, .8), '#ff9a70', 70, 1.5)
def reclaimer():
    room('#4a3c2c', '#3a3026', '#8a6a34'); g = glow('#ffd05a', 14); yel = mat('yel', '#e0a02c', 0, .45, coat=.2)
    for s in (-1, 1): cyl(s * 1.5, 1.9, .95, .55, 1.9, yel, b=.06); [torus(s * 1.5, 1.9, z, .56, .035, dark) for z in (.3, .95, 1.6)]; cyl(s * 1.5, 1.36, 1.1, .16, .05, g, (H, 0, 0)); tube([(s * 1.5, 1.9, 1.9), (s * 1.5, 1.9, 2.3), (0, 1.9, 2.3)], .1, steel)
    box(0, 1.0, .42, 4.6, .6, .1, dark, .03); [cyl(-2.2 + i * .22, 1.0, .36, .045, .62, steel, (H, 0, 0)) for i in range(21)]
    for i, m in enumerate((cream, yel, brass, steel, cream)): box(-1.8 + i * .9, 1.0, .62, .36, .36, .3, m, .03, (0, 0, random.uniform(-.2, .2)))
    lathe([(.08, .6), (.2, .3), (.42, 0), (.4, 0), (.06, .32)], 0, 1.5, 1.2, brass); cyl(0, 1.5, 1.18, .3, .02, g)
    light('SPOT', (0, 1.4, 1.4), (0, 1, 0), '#ffd070', 190, .2, angle=110); light('AREA', (0, -1.6, 2.3), (0, 1.5, .8), '#ffb870', 90, 2.5); light('AREA', (0, 2.3, 2.4), (0, 0, .4), '#7fb0ff', 40, 3)
def machines():
    room('#34465a', '#4a4a50', '#c07a3c'); red = mat('red', '#c0482c', 0, .4, coat=.3); teal = mat('teal', '#2f8a8a', 0, .4, coat=.3); g = glow('#ffe0a0', 12); plank = wood('plank', '#8a5a30', '#b8854a')
    # a lathe with a shaft in it, and its chips
    box(-.2, 1.5, .34, 2.5, .6, .68, teal, .04); box(-.2, 1.5, .74, 2.6, .5, .1, steel, .02); box(-1.2, 1.5, 1.02, .55, .56, .56, teal, .06); cyl(-.84, 1.5, 1.04, .2, .16, steel, (0, H, 0)); cyl(.05, 1.5, 1.04, .07, 1.7, brass, (0, H, 0))
    for x, q in ((-.5, .12), (-.1, .16), (.3, .1)): cyl(x, 1.5, 1.04, q, .16, brass, (0, H, 0))
    box(.92, 1.5, .95, .3, .4, .34, teal, .04); lathe([(0, 0), (.03, 0), (.16, .26), (.14, .26), (0, .04)], .78, 1.5, 1.04, steel, (0, -H, 0)); box(.3, 1.18, .88, .34, .3, .16, red, .02); torus(.3, .98, .86, .12, .018, steel, (H, 0, 0))
    for i in range(40): cyl(random.uniform(-.9, .9), random.uniform(.7, 1.15), .02, random.uniform(.01, .03), .012, brass, (random.random(), random.random(), 0), 0, 10)
    # a drill on its pillar, a press of gears, and the wall of tools
    cyl(1.9, 1.7, .04, .36, .08, dark); cyl(1.9, 1.9, 1.0, .06, 2, steel); box(1.9, 1.66, 1.8, .36, .7, .4, red, .06); cyl(1.9, 1.42, 1.42, .05, .5, steel); cyl(1.9, 1.42, 1.12, .018, .3, brass); box(1.9, 1.5, .82, .6, .5, .06, steel, .02); [tube([(2.08, 1.45, 1.74), (2.08 + .3 * math.cos(t), 1.4, 1.74 + .3 * math.sin(t))], .015, steel) for t in (.4, 2.5, 4.6)]
    box(-.2, 2.52, 1.86, 2.9, .05, .95, plank, .01)
    for i in range(9):
        x = -1.42 + i * .3; h = (.5, .36, .44, .3, .52, .4, .34, .48, .42)[i]; box(x, 2.46, 2.2 - h / 2, .045, .03, h, (steel, red, brass)[i % 3], .01)
        if i % 3 == 1: torus(x, 2.46, 2.2 - h - .06, .07, .022, steel, (H, 0, 0))
        else: box(x, 2.46, 2.2 - h, .13, .04, .08, steel, .01)
    for i, q in enumerate((.42, .26, .2)):
        x, z = ((-2.3, 1.0), (-2.3, 1.66), (-1.9, 1.86))[i]; cyl(x, 2.36, z, q, .08, (brass, steel, brass)[i], (H, 0, 0)); cyl(x, 2.3, z, q * .3, .1, dark, (H, 0, 0)); n = int(q * 44)
        for k in range(n): t = 2 * math.pi * k / n; box(x + q * math.cos(t), 2.36, z + q * math.sin(t), .07, .08, .05, (brass, steel, brass)[i], .005, (0, -t, 0))
    box(-2.3, 1.7, .3, .6, .7, .6, plank, .02); [cyl(-2.5 + i * .14, 1.6, .8, .035, .5, (brass, steel, dark, brass)[i], (.1 * i, .12, 0)) for i in range(4)]
    for x in (-1.1, .9): tube([(x, 1.3, 2.6), (x, 1.3, 2.36)], .012, dark); lathe([(.04, .2), (.1, .16), (.26, 0), (.24, 0), (.05, .14)], x, 1.3, 2.16, red); cyl(x, 1.3, 2.2, .09, .05, g); light('SPOT', (x, 1.3, 2.14), (x, 1.4, .8), '#ffd8a0', 120, .08, angle=105)
    light('AREA', (0, -1.8, 2.2), (0, 1.5, .8), '#ffc890', 90, 3); light('AREA', (0, 1.9, 2.5), (0, 2.4, 1.6), '#ffb060', 50, 3, .2)
def drill():
    room('#5a2f38', '#6a4a34', '#a8605a'); mats = mat('mats', '#a03c44', 0, .8, bump=.1); edge = mat('edge', '#e8c070', 0, .7); pole = wood('pole', '#7a4a28', '#b07a44'); canvas = mat('canvas', '#d8b98a', 0, .9, bump=.15); g = glow('#ffb070', 9); navy = mat('navy', '#2a3f6a', 0, .7)
    box(0, 1.0, .03, 3.9, 1.9, .07, edge, .01); box(0, 1.0, .05, 3.6, 1.6, .08, mats, .01); torus(0, 1.0, .095, .62, .012, edge)
    # somebody made of wood to practise with, twice; a sack of sand; staffs on the wall
    for s in (-1, 1):
        x = s * 1.2; cyl(x, 1.75, .1, .26, .12, dark); cyl(x, 1.75, .95, .12, 1.6, pole); cyl(x, 1.75, 1.9, .13, .22, pole); cyl(x, 1.75, 1.25, .19, .5, canvas, b=.05)
        for k, z in enumerate((1.5, 1.2, .75)): t = (.5, -.4, .15)[k] * s; tube([(x - .12 * math.cos(t), 1.7, z), (x + .5 * math.cos(t) * (-s if k % 2 else s), 1.45, z + .12)], .035, pole)
        box(x, 1.6, 1.95, .17, .04, .05, (mats, navy)[s > 0], .01)
    tube([(0, 1.9, 2.55), (0, 1.9, 2.2)], .02, steel); lathe([(0, 0), (.2, .02), (.25, .12), (.25, .95), (.18, 1.06), (0, 1.08)], 0, 1.9, 1.12, mats); [torus(0, 1.9, z, .252, .018, edge) for z in (1.36, 1.92)]
    for s in (-1, 1):
        for i in range(5): tube([(s * (2.05 + i * .13), 2.4, .1), (s * (2.05 + i * .13), 2.46, 1.75)], .022, (pole, brass, pole, steel, pole)[i])
        [box(s * 2.3, 2.42, z, .8, .1, .07, dark, .01) for z in (.5, 1.35)]
        box(s * 1.2, 2.53, 1.95, .62, .02, .9, (navy, mats)[s > 0], .005); plate([(0, .2), (.06, .06), (.2, 0), (.06, -.06), (0, -.2), (-.06, -.06), (-.2, 0), (-.06, .06)], s * 1.2, 2.5, 2.02, .02, edge, (H, 0, 0))
    box(-2.35, 1.1, .2, .9, .35, .08, pole, .02); [box(-2.35 + s * .35, 1.1, .1, .07, .3, .2, dark) for s in (-1, 1)]; box(-2.5, 1.1, .3, .34, .26, .1, canvas, .04); cyl(-2.15, 1.1, .34, .045, .2, glow('#5ab0d0', .6)); lathe([(.0, 0), (.2, 0), (.24, .1), (.2, .22), (.0, .22)], 2.3, 1.0, 0, dark)
    for s in (-1, 1): box(s * 1.6, 1.1, 2.56, .9, .1, .05, g, 0); light('AREA', (s * 1.4, .9, 2.5), (s * .9, 1.4, .6), '#ffc890', 75, 1)
    light('AREA', (0, -1.8, 2.2), (0, 1.5, .8), '#9a90ff', 45, 3); light('SPOT', (0, .4, 2.5), (0, 1.9, 1.2), '#ffe0b0', 90, .2, angle=60)
globals()[name]()
camera((0, -3.5, 1.42), (0, 1.6, 1.2), 37)
render(a[0], int(a[1]), int(a[2]), int(a[3]), float(a[4]), world='#304060', wp=.3, size=(960, 540))
