# The bosses that fleets fight, plates round a fire with a wound where they have come off: "brass_tide" is a wandering foundry that eats
# ships, "hollow_choir" an organ of cold pipes. With "fallen" the fire is out, and the plates drift apart.
import os, sys
sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from kit import *
import numpy as np
a = sys.argv[sys.argv.index('--') + 1:]
who, fallen = a[5], 'fallen' in a
L = dict(
    brass_tide=dict(seed=11, shell=('#2a2f3c', '#8a5238'), inner=('#20222c', '#6a4434'), bone=('#3c4456', '#a08a74'), fire='#ff5a14', white='#ff9a3a', lamp='#ff2a18',
        core=('#240301', '#ff5a14'), lights=('#6fb8ff', '#ff5a3a', '#8a7ab0', '#ff7a2a', '#ff6a1a')),
    hollow_choir=dict(seed=29, shell=('#1c2a38', '#5f7f90'), inner=('#141e2a', '#3c5a6a'), bone=('#4a5c6c', '#b8c8cc'), fire='#20e0c0', white='#a0fff0', lamp='#c070ff',
        core=('#011a20', '#18c8b8'), lights=('#c8a0ff', '#40ffe0', '#6f8ac8', '#60ffe0', '#30e8d0')),
)[who]
R = np.random.default_rng(L['seed'])
random.seed(4)

def rust(name, dark, light, emit=0):
    m = bpy.data.materials.new(name); m.use_nodes = True; n = m.node_tree.nodes; l = m.node_tree.links; p = n['Principled BSDF']
    tc = n.new('ShaderNodeTexCoord'); no = n.new('ShaderNodeTexNoise'); no.inputs['Scale'].default_value = 1.9; no.inputs['Detail'].default_value = 10; no.inputs['Roughness'].default_value = .68
    l.new(tc.outputs['Object'], no.inputs['Vector'])
    r = n.new('ShaderNodeValToRGB'); r.color_ramp.elements[0].position = .38; r.color_ramp.elements[1].position = .64
    r.color_ramp.elements[0].color = lin(dark); r.color_ramp.elements[1].color = lin(light); l.new(no.outputs['Fac'], r.inputs[0]); l.new(r.outputs[0], p.inputs['Base Color'])
    vo = n.new('ShaderNodeTexVoronoi'); vo.inputs['Scale'].default_value = 5; vo.distance = 'CHEBYCHEV'; l.new(tc.outputs['Object'], vo.inputs['Vector'])
    mx = n.new('ShaderNodeMath'); mx.operation = 'ADD'; l.new(no.outputs['Fac'], mx.inputs[0]); l.new(vo.outputs['Distance'], mx.inputs[1])
    b = n.new('ShaderNodeBump'); b.inputs['Strength'].default_value = .55; b.inputs['Distance'].default_value = .05; l.new(mx.outputs[0], b.inputs['Height']); l.new(b.outputs[0], p.inputs['Normal'])
    p.inputs['Metallic'].default_value = .2; p.inputs['Roughness'].default_value = .5
    return m

shell, inner, bone = (rust(part, *L[part]) for part in ('shell', 'inner', 'bone'))
glow = .06 if fallen else 1
fire = mat('fire', '#000000', emit=L['fire'], power=7 * glow)
white = mat('white', '#000000', emit=L['white'], power=14 * glow)
lamp = mat('lamp', '#000000', emit=L['lamp'], power=0 if fallen else 30)

# The furnace, brighter in some places.
bpy.ops.mesh.primitive_ico_sphere_add(subdivisions=5, radius=3.72); core = bpy.context.object
f2 = bpy.data.materials.new('f2'); f2.use_nodes = True; n = f2.node_tree.nodes; l = f2.node_tree.links; p = n['Principled BSDF']
no = n.new('ShaderNodeTexNoise'); no.inputs['Scale'].default_value = 1.3; no.inputs['Detail'].default_value = 4
tc = n.new('ShaderNodeTexCoord'); l.new(tc.outputs['Object'], no.inputs['Vector'])
r = n.new('ShaderNodeValToRGB'); r.color_ramp.elements[0].position = .36; r.color_ramp.elements[0].color = lin(L['core'][0]); r.color_ramp.elements[1].position = .66; r.color_ramp.elements[1].color = lin(L['core'][1])
l.new(no.outputs['Fac'], r.inputs[0]); l.new(r.outputs[0], p.inputs['Emission']); p.inputs['Emission Strength'].default_value = 1.7 * (.05 if fallen else 1); p.inputs['Base Color'].default_value = (0, 0, 0, 1)
core.data.materials.append(f2)

# Plates: each point of a ball belongs to the nearest seed; what lies between two is left out.
def unit(v): return v / np.linalg.norm(v, axis=-1, keepdims=True)
seeds = unit(R.normal(size=(210, 3)))
maw, wound = unit(np.array([-.5, -.85, -.12])), unit(np.array([.42, -.8, .36]))
bpy.ops.mesh.primitive_ico_sphere_add(subdivisions=7, radius=1); ball = bpy.context.object; me = ball.data
V = np.empty(len(me.vertices) * 3); me.vertices.foreach_get('co', V); V = unit(V.reshape(-1, 3))
F = np.empty(len(me.polygons) * 3, int); me.polygons.foreach_get('vertices', F); F = F.reshape(-1, 3)
bpy.data.objects.remove(ball)
mid = unit(V[F].mean(1)); d = mid @ seeds.T; o = np.argsort(-d, 1)[:, :2]; rows = np.arange(len(F))
gap = np.arccos(np.clip(d[rows, o[:, 1]], -1, 1)) - np.arccos(np.clip(d[rows, o[:, 0]], -1, 1))
for s in range(len(seeds)):
    c = seeds[s]; nearMaw, nearWound = c @ maw, c @ wound
    if nearMaw > .905: continue
    mine = F[(o[:, 0] == s) & (gap > .012 + .03 * (R.random() < .2))]
    if len(mine) < 20: continue
    used, idx = np.unique(mine, return_inverse=True)
    lift = 4 + R.random() * .34
    pts = V[used] * lift
    turn = Matrix.Identity(3)
    if nearWound > .93 or fallen:
        far = max(0, nearWound - (.2 if fallen else .93)) * (1.6 if fallen else 14)
        pts = pts + c * (.5 + far * 1.5 + R.random() * .6)
        from mathutils import Euler
        mmid = pts.mean(0); e = np.array(Euler(R.normal(size=3) * .5).to_matrix()); pts = (pts - mmid) @ e.T * .86 + mmid
    m2 = bpy.data.meshes.new('plate'); m2.from_pydata(pts.tolist(), [], idx.reshape(-1, 3).tolist())
    ob = add(m2, 'plate', (0, 0, 0), shell if R.random() < .8 else bone, smooth=False)
    so = ob.modifiers.new('s', 'SOLIDIFY'); so.thickness = .2 + R.random() * .2; so.offset = -1
    # What stands on a plate: towers, vents, lamps.
    up = Vector(c).to_track_quat('Z', 'Y').to_euler()
    if nearWound < .92 and not fallen:
        for _ in range(R.integers(1, 6)):
            q = unit(c + R.normal(size=3) * .09); h = R.random() ** 2 * .75 + .1; w = .06 + R.random() * .2
            box(*(q * (lift + h * .4)), w, w * (1 + R.random()), h, bone if R.random() < .3 else shell, .01, Vector(q).to_track_quat('Z', 'Y').to_euler())
            if R.random() < .16: box(*(q * (lift + h * .9 + .03)), .035, .035, .035, lamp, 0)

# The maw: rings of jaws round the brightest place.
q = Vector(maw).to_track_quat('Z', 'Y'); E2 = q.to_euler()
def along(k): return tuple(maw * k)
lathe([(1.75, -.9), (1.95, 0), (1.72, .28), (1.5, .1), (1.3, -1.2)], *along(3.9), inner, E2, n=56)
lathe([(1.3, -.9), (1.38, -.1), (1.2, .02), (1.0, -1.2)], *along(3.75), bone, E2, n=40)
cyl(*along(3.1), 1.25, .1, white, E2)
jaws = ((17, 1.62, 1.15), (12, 1.2, .8)) if who == 'brass_tide' else ()
for ring, (count, rad, size) in enumerate(jaws):
    for i in range(count):
        t = 2 * math.pi * i / count + ring * .2
        base = q @ Vector((math.cos(t) * rad, math.sin(t) * rad, 0)); tip = q @ Vector((-math.cos(t) * .8, -math.sin(t) * .8, .62 + random.random() * .3))
        lathe([(.0, 0), (.17 * size, 0), (.12 * size, size * .5), (.01, size * (1 + random.random() * .3))], *(Vector(along(4.05 - ring * .35)) + base), bone, tip.to_track_quat('Z', 'Y').to_euler(), n=7)

# Or pipes in place of jaws, which sing when something comes near.
if who == 'hollow_choir':
    for ring, (count, rad) in enumerate(((26, 2.05), (19, 1.5), (11, .95))):
        for i in range(count):
            t = 2 * math.pi * i / count + ring * .3; h = .5 + ring * .12 + 1.0 * abs(math.sin(t * 1.5 + ring)); r = .2 - ring * .015
            base = q @ Vector((math.cos(t) * rad, math.sin(t) * rad, 0)); up = (q @ Vector((math.cos(t) * .22, math.sin(t) * .22, 1))).to_track_quat('Z', 'Y').to_euler()
            at = Vector(along(3.7)) + base
            lathe([(r, 0), (r, h), (r * 1.14, h + .03), (r * 1.14, h + .1), (r * .8, h + .1), (r * .76, .05)], *at, bone if (i + ring) % 3 else shell, up, n=18)
            cyl(*(at + (q @ Vector((0, 0, 1))) * (h * .55)), r * .74, .02, white if i % 2 else fire, up)

# Ribs of the hull, seen through the wound.
for i in range(9):
    w = unit(wound + R.normal(size=3) * .5); turn = Vector(np.cross(w, R.normal(size=3))).to_track_quat('Z', 'Y').to_euler()
    torus(0, 0, 0, 3.86 + i * .012, .045 + R.random() * .05, inner, turn, n=90, k=6)

# Arms that reach past the viewer, and chimneys behind.
def arm(way, bend, length, r0, n=15):
    at, w = Vector(way) * 4.0, Vector(way).normalized()
    for i in range(n):
        k = i / n; r = r0 * (1 - k * .82); step = length / n
        nxt = at + w * step
        lathe([(0, 0), (r * 1.12, 0), (r * 1.2, step * .3), (r * .74, step * .5), (r * .7, step * 1.08), (0, step * 1.08)], *at, shell if i % 3 else bone, w.to_track_quat('Z', 'Y').to_euler(), n=9)
        if i % 4 == 2: torus(*(at + w * step * .8), r * .78, .02, fire, w.to_track_quat('Z', 'Y').to_euler(), n=24, k=5)
        at, w = nxt, (w + Vector(bend) * .1).normalized()
arm((-.75, -.25, .75), (-1.0, -1.3, -.9), 7.0, .62)
arm((-.85, -.1, -.62), (-.8, -1.5, .9), 6.8, .6)
arm((-.35, -.35, -.95), (-1.2, -1.2, .5), 6.2, .5)
arm((.0, -.2, 1), (-1.6, -.8, -.2), 5.6, .5)
arm((.7, -.3, -.8), (-.3, -1.5, -.2), 5.8, .55)
for i in range(9 if who == 'brass_tide' else 26):
    w = unit(np.array([.25 + R.normal() * .3, .5, .85 + R.normal() * .2])); cyl(*(w * 4.6), .12 + R.random() * .16, 1.6 + R.random(), shell, Vector(w).to_track_quat('Z', 'Y').to_euler(), n=16)

# What has been torn off, and what it has not eaten yet.
for i in range(150):
    k = R.random(); c = wound * (4.6 + k * 4.5) + R.normal(size=3) * (.25 + k * 1.3)
    s = .03 + R.random() ** 3 * .3
    box(*c, s, s * (1 + R.random() * 2), s * .4, shell, .004, tuple(R.normal(size=3) * 2))
    if R.random() < .3: box(*(c + .1), .03, .03, .03, fire, 0)

cold, warm, low, mouth, gash = L['lights']
light('AREA', (-9, 6, 9), (0, 0, 0), cold, 9000, 4)
light('AREA', (9, -2, 7), (0, 0, 1), warm, 2600 * (.5 if fallen else 1), 4)
light('AREA', (-9, -11, -4), (0, 0, 0), low, 1500 * (3 if fallen else 1), 9)
light('POINT', tuple(maw * 5.0), (0, 0, 0), mouth, 500 * glow, .7)
light('POINT', tuple(wound * 5.1), (0, 0, 0), gash, 300 * glow, .5)
camera((-2.2, -12.4, -2.6), (-1.95, 0, -.5), 38)
render(a[0], int(a[1]), int(a[2]), int(a[3]), float(a[4]), world='#182040', wp=.6)
