# The stories' pictures of events, before a clear sky: lamps lead a convoy out of a field of broken ice (lane), or a patrol leaves the
# last lamp behind (patrol).
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
from mathutils import noise
a=sys.argv[sys.argv.index('--')+1:]
patrol=a[5]=='patrol'
random.seed(40 if patrol else 21)
ice=mat('ice','#7a6f8f' if patrol else '#5f7f92',.0,.55,bump=.6,bscale=3); ice2=mat('ice2','#33485c',.0,.7,bump=.8,bscale=4); hull=mat('hull','#a9b4bd',.3,.45,vary=.12,bscale=9); hull2=mat('hull2','#8a5a3a',.2,.5,vary=.1); dark=mat('dark','#171d27',.4,.4); steel=mat('steel','#9fb0c6',.8,.35)
win=mat('win','#ffffff',emit='#ffca80',power=9); eng=mat('eng','#ffffff',emit='#66c8ff',power=14); lampm=mat('lampm','#ffffff',emit='#ffb040',power=22); off=mat('off','#3a4a58',0,.4)
def rock(x,y,z,r,m,seed,sub=5):
    me=bpy.data.meshes.new('r'); import bmesh; b=bmesh.new(); bmesh.ops.create_icosphere(b,subdivisions=sub,radius=1)
    sq=Vector((random.uniform(.7,1.3),random.uniform(.7,1.2),random.uniform(.55,.95)))
    for v in b.verts:
        p=v.co.normalized(); o=Vector((seed*7.3,seed*3.1,seed))
        d=.36*noise.noise(p*1.1+o)+.22*abs(noise.noise(p*2.3+o))+.1*noise.noise(p*5+o)+.04*noise.noise(p*12+o)
        v.co=Vector((p.x*sq.x,p.y*sq.y,p.z*sq.z))*(r*(1+d))
    b.to_mesh(me); b.free(); return add(me,'r',(x,y,z),m,[random.uniform(0,6) for _ in range(3)])
camera((0,0,0),(0,10,.35),40); taller(180,180); S.view_layers[0].update()
K=math.tan(math.radians(20))
# a point that the picture shows at x, y, so far away
def spot(x,y,far): return Vector(((x-960)/540*K*far,far,((540-y)/540*K+.035)*far))
def lamp(p,lit,s=1):
    cyl(*(p+Vector((0,0,-.5*s))),.035*s,.8*s,steel,n=12); cyl(*p,.13*s,.24*s,lampm if lit else off,b=.05*s,n=20); cyl(*(p+Vector((0,0,.16*s))),.17*s,.05*s,dark,n=20); cyl(*(p+Vector((0,0,-.16*s))),.15*s,.05*s,dark,n=20); cyl(*(p+Vector((0,0,-.9*s))),.1*s,.1*s,hull2,n=12)
    if lit: light('POINT',p+Vector((0,-.2*s,0)),(0,0,0),'#ffa83c',150*s*s,.15*s)
def ship(p,q,L,k):
    d=(q-p).normalized(); ro=d.to_track_quat('Y','Z').to_euler(); e=bpy.data.objects.new('e',None); C.objects.link(e); e.location=p; e.rotation_euler=ro
    before=set(bpy.data.objects)
    W=L*.2
    box(0,0,0,W,L*.62,W*.8,hull,W*.12); box(0,L*.36,-.02*L,W*.7,L*.16,W*.5,hull,W*.1); box(0,L*.1,W*.5,W*.5,L*.2,W*.3,hull2,W*.06)
    for s in (-1,1):
        for j in range(3): cyl(s*W*.72,-L*.2+j*L*.17,-.0,W*.3,L*.15,(hull2,hull,hull)[(j+k)%3],(math.pi/2,0,0),W*.05,24)
        cyl(s*W*.3,-L*.34,0,W*.2,L*.08,dark,(math.pi/2,0,0),n=24); cyl(s*W*.3,-L*.385,0,W*.16,L*.012,eng,(math.pi/2,0,0),n=24)
        for j in range(9): box(s*W*.505,-L*.22+j*L*.055,W*.18,W*.02,L*.02,W*.07,win,0); box(s*W*.255,L*.03+j*L*.017,W*.52,W*.02,L*.008,W*.06,win,0)
    box(0,L*.44,0,W*.45,L*.012,W*.1,win,0); cyl(0,-.05*L,W*.8,W*.02,W*.7,steel,n=8)
    for o in set(bpy.data.objects)-before: o.parent=e
if patrol:
    # one lamp, and behind it three ships on their way into what no chart shows
    lamp(spot(600,452,5),True,1.5)
    way=lambda t: spot(800+480*t,600-380*t**.8,9+80*t)
    for t,dx,dz,L,k in ((.12,0,0,4.6,0),(.3,1.5,1.2,4.6,1),(.52,-1,2.2,4.6,2)): ship(way(t)+Vector((dx,0,dz)),way(t+.25)+Vector((dx+2,0,dz)),L,k)
    path,free,most=[px(way(t/20)) for t in range(21)]+[(600,500)],210,110
else:
    # the lane, from the far upper right to the near lower left
    lane=lambda t: spot(1290-760*t**1.7+110*math.sin(3.1*t),285+430*t**1.5,46-39*max(t,0)**.8)
    for i in range(13): lamp(lane(i/12*.97),i>=4)
    for t,dx,dz,L,k in ((.76,.95,.28,2.5,0),(.6,1.9,.95,3.6,1),(.47,1.5,.3,4.2,2),(.36,2.4,1.5,4.8,0),(.26,1.4,.4,5,1),(.17,2.6,1.8,5.4,2),(.09,1.0,.4,5.4,0),(.03,2.6,1.6,5.4,1)):
        p=lane(t)+Vector((dx,0,dz)); ship(p,lane(t+.06)+Vector((dx*.9,0,dz*.9)),L,k)
    path,free,most=[px(lane(t/20)) for t in range(21)],120,280
count=0
while count<most:
    x,y=random.uniform(-400,2300),random.uniform(-240,1320); far=random.uniform(9,60); r=random.choice((.12,.2,.3,.45,.7,1.1,1.7))*random.uniform(.8,1.2)*(far/18)**.5
    size=r*1.35/far/K*540; gap=min(math.hypot(x-u,(y-v)*1.5) for u,v in path)-size
    if gap<free+random.uniform(0,260) or size>300: continue
    rock(*spot(x,y,far),r,random.choice((ice,ice2)),count,5 if size>60 else 3); count+=1
for x,y,far,r in ((-60,980,9,1.7),(2080,1010,9,1.9),(2100,80,12,1.9),(-90,130,13,1.8),(1000,1330,10,1.6),(700,-260,13,1.4)): rock(*spot(x,y,far),r,ice2,far*x,6)
def sun(color,energy,way):
    d=bpy.data.lights.new('s','SUN'); d.color=lin(color)[:3]; d.energy=energy; d.angle=.03; o=bpy.data.objects.new('s',d); C.objects.link(o); o.rotation_euler=Vector(way).to_track_quat('-Z','Y').to_euler()
if patrol: sun('#ffb48a',4.5,(-.75,-.5,-.3)); sun('#2a6aa8',.9,(.8,.5,.4))
else: sun('#9fd8ff',4.5,(-.8,-.45,-.3)); sun('#5a3aa8',.8,(.8,.5,.4))
S.view_layers[0].update()
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]))
