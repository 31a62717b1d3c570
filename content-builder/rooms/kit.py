# Shapes, materials, light and camera for pictures made with Blender 3.4.
import bpy, math, random, sys, os
from mathutils import Vector, Matrix
bpy.ops.wm.read_factory_settings(use_empty=True)
S=bpy.context.scene
C=S.collection
S.render.resolution_x,S.render.resolution_y=2560,1080
def lin(h,a=1):
    h=h.lstrip('#'); c=[int(h[i:i+2],16)/255 for i in (0,2,4)]
    return [(x/12.92 if x<=.04045 else ((x+.055)/1.055)**2.4) for x in c]+[a]
M={}
def mat(name,color='#888888',metal=0,rough=.5,emit=None,power=0,bump=0,bscale=60,vary=0,coat=0):
    if name in M: return M[name]
    m=bpy.data.materials.new(name); m.use_nodes=True; n=m.node_tree.nodes; l=m.node_tree.links; p=n['Principled BSDF']
    p.inputs['Base Color'].default_value=lin(color); p.inputs['Metallic'].default_value=metal; p.inputs['Roughness'].default_value=rough
    p.inputs['Clearcoat'].default_value=coat
    if emit: p.inputs['Emission'].default_value=lin(emit); p.inputs['Emission Strength'].default_value=power
    if bump or vary:
        tc=n.new('ShaderNodeTexCoord'); no=n.new('ShaderNodeTexNoise'); no.inputs['Scale'].default_value=bscale; no.inputs['Detail'].default_value=8; l.new(tc.outputs['Object'],no.inputs['Vector'])
        if bump: b=n.new('ShaderNodeBump'); b.inputs['Strength'].default_value=bump; b.inputs['Distance'].default_value=.01; l.new(no.outputs['Fac'],b.inputs['Height']); l.new(b.outputs['Normal'],p.inputs['Normal'])
        if vary:
            mr=n.new('ShaderNodeMapRange'); mr.inputs[1].default_value=.3; mr.inputs[2].default_value=.7; mr.inputs[3].default_value=max(.05,rough-vary); mr.inputs[4].default_value=min(1,rough+vary)
            l.new(no.outputs['Fac'],mr.inputs[0]); l.new(mr.outputs[0],p.inputs['Roughness'])
    M[name]=m; return m
def wood(name,a,b,scale=(1.1,14,14),rough=.42,planks=0):
    if name in M: return M[name]
    m=bpy.data.materials.new(name); m.use_nodes=True; n=m.node_tree.nodes; l=m.node_tree.links; p=n['Principled BSDF']
    tc=n.new('ShaderNodeTexCoord'); mp=n.new('ShaderNodeMapping'); mp.inputs['Scale'].default_value=scale
    oi=n.new('ShaderNodeObjectInfo'); ad=n.new('ShaderNodeVectorMath'); ad.operation='ADD'; sc=n.new('ShaderNodeVectorMath'); sc.operation='SCALE'
    co=n.new('ShaderNodeCombineXYZ'); l.new(oi.outputs['Random'],co.inputs[0]); l.new(oi.outputs['Random'],co.inputs[1]); l.new(co.outputs[0],sc.inputs[0]); sc.inputs['Scale'].default_value=37
    l.new(tc.outputs['Object'],mp.inputs['Vector']); l.new(mp.outputs[0],ad.inputs[0]); l.new(sc.outputs[0],ad.inputs[1])
    no=n.new('ShaderNodeTexNoise'); no.inputs['Scale'].default_value=1.6; no.inputs['Detail'].default_value=9; no.inputs['Roughness'].default_value=.62; no.inputs['Distortion'].default_value=1.1; l.new(ad.outputs[0],no.inputs['Vector'])
    r=n.new('ShaderNodeValToRGB'); r.color_ramp.elements[0].color=lin(a); r.color_ramp.elements[1].color=lin(b); r.color_ramp.elements[0].position=.32; r.color_ramp.elements[1].position=.68
    l.new(no.outputs['Fac'],r.inputs[0])
    hs=n.new('ShaderNodeHueSaturation'); mr=n.new('ShaderNodeMapRange'); mr.inputs[3].default_value=.75; mr.inputs[4].default_value=1.2; l.new(oi.outputs['Random'],mr.inputs[0]); l.new(mr.outputs[0],hs.inputs['Value']); l.new(r.outputs[0],hs.inputs['Color']); l.new(hs.outputs[0],p.inputs['Base Color'])
    bu=n.new('ShaderNodeBump'); bu.inputs['Strength'].default_value=.25; bu.inputs['Distance'].default_value=.004; l.new(no.outputs['Fac'],bu.inputs['Height']); l.new(bu.outputs[0],p.inputs['Normal'])
    p.inputs['Roughness'].default_value=rough; M[name]=m; return m
def add(me,name,loc,m,rot=(0,0,0),smooth=True,bevel=0,seg=3,parent=None):
    o=bpy.data.objects.new(name,me); C.objects.link(o); o.location=loc; o.rotation_euler=rot
    if m: me.materials.append(m)
    if smooth:
        for p in me.polygons: p.use_smooth=True
        me.use_auto_smooth=True; me.auto_smooth_angle=math.radians(35)
    if bevel:
        b=o.modifiers.new('b','BEVEL'); b.width=bevel; b.segments=seg; b.limit_method='ANGLE'; b.harden_normals=True
    return o
def box(x,y,z,sx,sy,sz,m,bevel=.006,rot=(0,0,0),seg=2):
    a,b,c=sx/2,sy/2,sz/2
    v=[(-a,-b,-c),(a,-b,-c),(a,b,-c),(-a,b,-c),(-a,-b,c),(a,-b,c),(a,b,c),(-a,b,c)]
    f=[(3,2,1,0),(4,5,6,7),(0,1,5,4),(1,2,6,5),(2,3,7,6),(3,0,4,7)]
    me=bpy.data.meshes.new('box'); me.from_pydata(v,[],f); return add(me,'box',(x,y,z),m,rot,True,min(bevel,min(sx,sy,sz)*.45),seg)
def lathe(profile,x,y,z,m,rot=(0,0,0),n=48,close=False,sub=0):
    v=[];f=[]
    for r,h in profile:
        for i in range(n): t=2*math.pi*i/n; v.append((r*math.cos(t),r*math.sin(t),h))
    k=len(profile)
    for j in range(k-1):
        for i in range(n): f.append((j*n+i,j*n+(i+1)%n,(j+1)*n+(i+1)%n,(j+1)*n+i))
    if close: f.append(tuple(reversed(range(n)))); f.append(tuple(range((k-1)*n,k*n)))
    me=bpy.data.meshes.new('lathe'); me.from_pydata(v,[],f); return add(me,'lathe',(x,y,z),m,rot)
def cyl(x,y,z,r,h,m,rot=(0,0,0),b=.004,n=48):
    b=min(b,r*.4,h*.4); return lathe([(0,-h/2),(r-b,-h/2),(r,-h/2+b),(r,h/2-b),(r-b,h/2),(0,h/2)],x,y,z,m,rot,n)
def torus(x,y,z,R,r,m,rot=(0,0,0),n=64,k=14,arc=1):
    v=[];f=[]; nn=n if arc==1 else n+1
    for i in range(nn):
        a=2*math.pi*arc*i/n
        for j in range(k):
            b=2*math.pi*j/k; v.append(((R+r*math.cos(b))*math.cos(a),(R+r*math.cos(b))*math.sin(a),r*math.sin(b)))
    for i in range(n):
        for j in range(k): f.append((i*k+j,((i+1)%nn)*k+j,((i+1)%nn)*k+(j+1)%k,i*k+(j+1)%k))
    me=bpy.data.meshes.new('torus'); me.from_pydata(v,[],f); return add(me,'torus',(x,y,z),m,rot)
def tube(pts,r,m,smooth=True):
    cu=bpy.data.curves.new('t','CURVE'); cu.dimensions='3D'; cu.bevel_depth=r; cu.bevel_resolution=5; cu.use_fill_caps=True
    if smooth:
        s=cu.splines.new('BEZIER'); s.bezier_points.add(len(pts)-1)
        for p,q in zip(s.bezier_points,pts): p.co=q; p.handle_left_type=p.handle_right_type='AUTO'
    else:
        s=cu.splines.new('POLY'); s.points.add(len(pts)-1)
        for p,q in zip(s.points,pts): p.co=(*q,1)
    o=bpy.data.objects.new('t',cu); C.objects.link(o); cu.materials.append(m); return o
def plate(poly,x,y,z,t,m,rot=(0,0,0),bevel=.003):
    n=len(poly); v=[(a,b,-t/2) for a,b in poly]+[(a,b,t/2) for a,b in poly]
    f=[tuple(reversed(range(n))),tuple(range(n,2*n))]+[(i,(i+1)%n,n+(i+1)%n,n+i) for i in range(n)]
    me=bpy.data.meshes.new('pl'); me.from_pydata(v,[],f); return add(me,'pl',(x,y,z),m,rot,True,bevel)
def light(kind,loc,target,color,power,size=.3,size_y=None,angle=60,blend=.6):
    d=bpy.data.lights.new('l',kind); d.color=lin(color)[:3]; d.energy=power
    if kind=='AREA':
        d.size=size
        if size_y: d.shape='RECTANGLE'; d.size_y=size_y
    else: d.shadow_soft_size=size
    if kind=='SPOT': d.spot_size=math.radians(angle); d.spot_blend=blend
    o=bpy.data.objects.new('l',d); C.objects.link(o); o.location=loc
    o.rotation_euler=(Vector(target)-Vector(loc)).to_track_quat('-Z','Y').to_euler(); o.visible_camera=False; return o
def camera(loc,target,vfov,focus=None,fstop=2.8,shift=(0,0)):
    d=bpy.data.cameras.new('c'); o=bpy.data.objects.new('c',d); C.objects.link(o); o.location=loc
    o.rotation_euler=(Vector(target)-Vector(loc)).to_track_quat('-Z','Y').to_euler(); d.sensor_fit='VERTICAL'; d.angle=math.radians(vfov); d.shift_x,d.shift_y=shift
    d.clip_start=.02
    if focus: d.dof.use_dof=True; d.dof.focus_distance=(Vector(focus)-Vector(loc)).length; d.dof.aperture_fstop=fstop
    S.camera=o; return o
HIGH,ABOVE=1080,0
def taller(above=360,below=0):
    """Shows so much more above and below the picture, for windows that are 4:3; the rest stays where it is."""
    global HIGH,ABOVE
    HIGH,ABOVE=1080+above+below,above; S.render.resolution_y=HIGH; d=S.camera.data; d.angle=2*math.atan(math.tan(d.angle/2)*HIGH/1080); d.shift_y+=(above-below)/2/HIGH
def cut(o,c,op='DIFFERENCE'):
    b=o.modifiers.new('x','BOOLEAN'); b.object=c; b.operation=op; b.solver='EXACT'; c.hide_render=True; c.display_type='WIRE'
def px(p):
    """Where a point is in a window of 1920 x 1080."""
    from bpy_extras.object_utils import world_to_camera_view as w
    q=w(S,S.camera,Vector(p)); return round(q.x*2560-320),round((1-q.y)*HIGH-ABOVE)
def render(out,scale=100,spp=64,threads=5,exposure=0,world='#0a1424',wp=.25,size=None):
    r=S.render; r.engine='CYCLES'; r.resolution_x,r.resolution_y=size or (2560,HIGH); r.resolution_percentage=scale
    r.film_transparent=True; r.threads_mode='FIXED'; r.threads=threads
    c=S.cycles; c.device='CPU'; c.samples=spp; c.use_adaptive_sampling=True; c.adaptive_threshold=.02; c.use_denoising=False
    c.max_bounces=6; c.diffuse_bounces=3; c.glossy_bounces=3; c.transmission_bounces=2; c.caustics_reflective=False; c.caustics_refractive=False; c.sample_clamp_indirect=2.5; c.sample_clamp_direct=12; c.blur_glossy=1
    w=bpy.data.worlds.new('w'); S.world=w; w.use_nodes=True; w.node_tree.nodes['Background'].inputs[0].default_value=lin(world); w.node_tree.nodes['Background'].inputs[1].default_value=wp
    S.view_settings.view_transform='Filmic'; S.view_settings.look='Medium High Contrast'; S.view_settings.exposure=exposure
    vl=S.view_layers[0]; vl.cycles.denoising_store_passes=True
    if out.endswith('.png'):
        r.image_settings.file_format='PNG'; r.image_settings.color_mode='RGBA'; r.filepath=out; bpy.ops.render.render(write_still=True); return
    S.use_nodes=True; t=S.node_tree; t.nodes.clear(); rl=t.nodes.new('CompositorNodeRLayers'); f=t.nodes.new('CompositorNodeOutputFile'); f.base_path=out; f.format.file_format='OPEN_EXR'; f.format.color_depth='32'; f.format.color_mode='RGBA'
    f.file_slots.clear()
    for a,b in (('Image','color'),('Denoising Albedo','albedo'),('Denoising Normal','normal')): f.file_slots.new(b); t.links.new(rl.outputs[a],f.inputs[b])
    co=t.nodes.new('CompositorNodeComposite'); t.links.new(rl.outputs['Image'],co.inputs[0])
    bpy.ops.render.render(write_still=False)
