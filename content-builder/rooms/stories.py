# The stories' pictures of events, before a clear sky:
#   lane       lamps lead a convoy out of a field of broken ice
#   patrol     a patrol leaves the last lamp behind
#   cold       the great furnace is out, and ships bring blankets to the houses round it
#   seedlings  ships full of young trees, each with a window
#   regatta    kettles race round the buoys, and nothing may be spilt
#   eaten      whoever has eaten the lamps shines a little
#   errands    couriers pass below a bridge of lamps that isn't whole yet
#   kettle     everybody brings something to the big kettle
#   race       ships race along a chain of lamps, and the last one still waits for its light
#   tolls      five barriers lie across a road, and somebody waits before the first
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
from mathutils import noise
a=sys.argv[sys.argv.index('--')+1:]
story=a[5]
random.seed({'lane':21,'patrol':40}.get(story,7))
ice=mat('ice',{'patrol':'#7a6f8f','cold':'#8aa4c0','seedlings':'#8a7a5c','regatta':'#9a6a5a','eaten':'#4a4a6a','errands':'#5a8a86','kettle':'#8a6a52','tolls':'#6a5a78','race':'#6a4e8a'}.get(story,'#5f7f92'),.0,.55,bump=.6,bscale=3); ice2=mat('ice2','#33485c',.0,.7,bump=.8,bscale=4); hull=mat('hull','#a9b4bd',.3,.45,vary=.12,bscale=9); hull2=mat('hull2','#8a5a3a',.2,.5,vary=.1); dark=mat('dark','#171d27',.4,.4); steel=mat('steel','#9fb0c6',.8,.35)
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
def ball(p,r,m,scale=(1,1,1),rot=(0,0,0),sub=4):
    import bmesh; me=bpy.data.meshes.new('b'); b=bmesh.new(); bmesh.ops.create_icosphere(b,subdivisions=sub,radius=r)
    for v in b.verts: v.co=Vector((v.co.x*scale[0],v.co.y*scale[1],v.co.z*scale[2]))
    b.to_mesh(me); b.free(); return add(me,'b',tuple(p),m,rot)
red=mat('red','#c8503c',.3,.35,coat=1); blue=mat('blue','#3f86b8',.3,.35,coat=1); soup=mat('soup','#ffffff',emit='#ff9a30',power=5); steam=mat('steam','#e8d8d0',0,.9,emit='#ffe0c8',power=.12); cloth=mat('cloth','#ffd166',0,.8)
def kettle(p,s,m,lean):
    e=bpy.data.objects.new('e',None); C.objects.link(e); e.location=p; e.rotation_euler=(0,lean,0); before=set(bpy.data.objects)
    lathe([(0,-.5),(.42,-.5),(.62,-.3),(.66,.05),(.58,.3),(.62,.36),(.55,.36),(.5,.28)],0,0,0,m); cyl(0,0,.24,.52,.04,soup,n=40)
    for q in (-1,1): torus(q*.72,0,.12,.14,.035,steel,(math.pi/2,0,0))
    for q in (-1,1): cyl(.3,q*.34,-.5,.1,.3,dark,(0,math.pi/2,0),n=20); cyl(.47,q*.34,-.5,.085,.02,eng,(0,math.pi/2,0),n=20)
    cyl(-.3,0,.75,.015,1.0,steel,n=8); plate([(-.3,1.22),(.15,1.08),(-.3,.92)],0,0,0,.02,cloth,(math.pi/2,0,0))
    for i in range(9): ball((.12*i+random.uniform(-.05,.05),random.uniform(-.1,.1),.42+.07*i+random.uniform(0,.1)),.06+.017*i,steam,sub=2)
    for o in set(bpy.data.objects)-before: o.parent=e; o.scale=Vector(o.scale)
    e.scale=(s,s,s); light('POINT',p+Vector((0,-1*s,1*s)),(0,0,0),'#ffb060',60*s*s,.3)
way=lambda t: spot(800+480*t,600-380*t**.8,9+80*t)
path,free,most=[px(way(t/20)) for t in range(21)],210,60
if story=='patrol':
    # one lamp, and behind it three ships on their way into what no chart shows
    lamp(spot(600,452,5),True,1.5)
    for t,dx,dz,L,k in ((.12,0,0,4.6,0),(.3,1.5,1.2,4.6,1),(.52,-1,2.2,4.6,2)): ship(way(t)+Vector((dx,0,dz)),way(t+.25)+Vector((dx+2,0,dz)),L,k)
    path,most=path+[(600,500)],110
elif story=='lane':
    # from the far upper right to the near lower left
    lane=lambda t: spot(1290-760*t**1.7+110*math.sin(3.1*t),285+430*t**1.5,46-39*max(t,0)**.8)
    for i in range(13): lamp(lane(i/12*.97),i>=4)
    for t,dx,dz,L,k in ((.76,.95,.28,2.5,0),(.6,1.9,.95,3.6,1),(.47,1.5,.3,4.2,2),(.36,2.4,1.5,4.8,0),(.26,1.4,.4,5,1),(.17,2.6,1.8,5.4,2),(.09,1.0,.4,5.4,0),(.03,2.6,1.6,5.4,1)):
        p=lane(t)+Vector((dx,0,dz)); ship(p,lane(t+.06)+Vector((dx*.9,0,dz*.9)),L,k)
    path,free,most=[px(lane(t/20)) for t in range(21)],120,280
elif story=='cold':
    snow=mat('snow','#dfeaf6',0,.8,bump=.25,bscale=2); brick=mat('brick','#7a4a3c',0,.8,bump=.5,bscale=18); glow=mat('glow','#ffffff',emit='#ffb860',power=14)
    c=spot(830,2050,34); R=(c-spot(830,760,34)).length; ball(c,R,snow,sub=7)
    top=lambda x,y=0: c+Vector((x,y,math.sqrt(max(0,R*R-x*x-y*y))))
    t=top(0,-1.5); cyl(*(t+Vector((0,0,2.4))),1.25,5.2,brick,b=.1,n=40); cyl(*(t+Vector((0,0,5.1))),1.5,.5,dark,b=.08,n=40); cyl(*(t+Vector((0,0,.2))),1.7,.6,steel,b=.1,n=40)
    for z in (1.6,3.4): cyl(*(t+Vector((0,0,z))),1.32,.16,steel,n=40)
    box(*(t+Vector((0,-1.22,1.0))),1.0,.2,1.2,dark,.1)
    for i in range(26):
        x=random.uniform(-9,9)
        if abs(x)<2.1: continue
        y=random.uniform(-7,-1); p=top(x,y); r=random.uniform(.45,.8); ball(p,r,snow,(1,1,.95)); box(*(p+Vector((0,-r*.98,r*.28))),r*.5,.06,r*.5,glow,.04); light('POINT',p+Vector((0,-r*1.5,r*.4)),(0,0,0),'#ffb050',14,.1)
    for x,y,far,L in ((1010,150,30,4.2),(1200,235,34,4),(820,215,40,4),(640,140,46,4)): ship(spot(x,y,far),spot(x-300,y+260,far-4),L,random.randrange(3))
    path,free,most=[(x,y) for x in range(500,1400,90) for y in (150,350,600)],160,70
elif story=='seedlings':
    leaf=mat('leaf','#4f9a4a',0,.7,vary=.3,bscale=6); leaf2=mat('leaf2','#8ac45a',0,.7); pot=mat('pot','#c06a3c',0,.7); bark=mat('bark','#6a4a30',0,.8); warm=mat('warm','#ffffff',emit='#ffe0a0',power=6)
    def tree(p,s):
        cyl(*(p+Vector((0,0,.12*s))),.16*s,.24*s,pot,n=20); cyl(*(p+Vector((0,0,.42*s))),.03*s,.5*s,bark,n=8)
        for _ in range(7): ball(p+Vector((random.uniform(-.18,.18)*s,random.uniform(-.18,.18)*s,random.uniform(.6,.92)*s)),random.uniform(.1,.19)*s,random.choice((leaf,leaf2)),sub=2)
    def ark(p,L):
        W=L*.16; box(*p,L,W*1.5,W*.8,hull,W*.2); box(*(p+Vector((-L*.42,0,W*.7))),L*.14,W*1.1,W*.8,hull2,W*.12); box(*(p+Vector((0,0,W*.42))),L*.78,W*1.6,W*.1,dark,.02)
        for s in (-1,1): cyl(*(p+Vector((L*.52,s*W*.4,0))),W*.25,L*.06,eng,(0,math.pi/2,0),n=24)
        for i in range(8):
            x=-L*.3+i*L*.095; tree(p+Vector((x,-W*.2,W*.45)),W*1.35); torus(*(p+Vector((x+L*.047,0,W*.5))),W*.98,.035*W,steel,(math.pi/2,0,math.pi/2))
            box(*(p+Vector((x,-W*.76,W*.05))),L*.05,.03,W*.3,warm,0)
        light('AREA',p+Vector((0,-W*2,W*4)),p,'#fff0c0',60*L,L*.5)
    ark(spot(830,560,15),6.4); ark(spot(1080,330,26),6.4); ark(spot(700,235,36),6.4); ark(spot(1330,200,48),6.4)
    path,free,most=[(x,y) for x in range(480,1500,90) for y in (200,350,560)],150,70
elif story=='regatta':
    for x,y,far,s,m,l in ((700,560,9,1.5,red,.18),(960,410,13,1.5,blue,.24),(1120,255,19,1.5,red,.2),(860,205,27,1.6,blue,.15),(1290,170,30,1.6,red,.2),(620,240,34,1.6,blue,.1)): kettle(spot(x,y,far),s,m,l)
    for x,y,far in ((530,430,9),(1000,560,14),(1210,380,20)): lamp(spot(x,y,far),True,1.3)
    path,free,most=[(x,y) for x in range(500,1400,90) for y in (200,350,560)],150,80
elif story=='tolls':
    red=mat('red','#d8402e',.1,.4,coat=1); white=mat('white','#f3ead8',0,.5); stop=mat('stop','#ffffff',emit='#ff3a20',power=5)
    gate=lambda t: spot(760+360*t,640-470*t**.75,9+38*t)
    for i in range(5):
        p=gate(i/4)
        for j in range(10): box(p.x-1.8+j*.4,p.y,p.z,.4,.14,.18,(red,white)[j%2],.02)
        for q in (-1,1):
            cyl(p.x+q*2.15,p.y,p.z-.3,.17,1.7,dark,b=.03,n=24); cyl(p.x+q*2.15,p.y,p.z+.6,.22,.1,steel,n=24); ball(p+Vector((q*2.15,0,.82)),.2,stop); light('POINT',p+Vector((q*2.15,-.5,.9)),(0,0,0),'#ff5030',60,.2)
        box(p.x+2.95,p.y+.4,p.z-.1,.9,.9,1.3,hull2,.08); box(p.x+2.95,p.y-.06,p.z+.15,.55,.04,.4,win,.02); box(p.x+2.95,p.y+.4,p.z+.62,1.15,1.15,.12,dark,.03)
    ship(spot(560,900,7.4),gate(0),2.6,0); ship(spot(1010,210,30),gate(1),4,1)
    path,free,most=[px(gate(t/20)) for t in range(21)]+[(560,900)],190,80
elif story=='race':
    way=lambda t: spot(700+620*t+90*math.sin(4.6*t),700-500*t**.72,9+44*t)
    for i in range(11): lamp(way(i/10.4),i<5,1.5+.06*i)
    last=way(1.04); goal=mat('goal','#ffffff',emit='#d8a8ff',power=9)
    for q in (-1,1): box(last.x+q*3.4,last.y,last.z+1.6,.8,.8,9,dark,.08)
    box(last.x,last.y,last.z+6.2,9.4,1,1,dark,.08); ball(last+Vector((0,0,7.9)),1.1,goal); light('POINT',last+Vector((0,-2,7.9)),last,'#c890ff',2600,1.4)
    for t,dx,dz,L in ((.0,-1.5,-.9,2.5),(.2,1.6,-.5,2.5),(.36,-1.9,.5,2.6),(.52,2.2,.3,2.8),(.7,-2.4,.4,3)):
        ship(way(t)+Vector((dx,0,dz)),way(t+.16)+Vector((dx*.6,0,dz)),L,int(t*10)%3)
    path,free,most=[px(way(t/20)) for t in range(21)],210,80
elif story=='errands':
    rock(*spot(470,640,15),2.3,ice,3); rock(*spot(1440,560,17),2.5,ice2,8)
    for i in range(10): lamp(spot(545+i*88,520-190*math.sin(math.pi*(i+.6)/10.2),14),i<7,1.5)
    for x,y,u,v,far,L in ((760,560,1200,470,13,2.6),(1120,640,700,560,12,2.2),(980,250,700,330,26,3.2),(1230,190,1500,120,34,3.2),(640,200,420,120,30,3)): ship(spot(x,y,far),spot(u,v,far+4),L,random.randrange(3))
    path,free,most=[(x,y) for x in range(480,1500,90) for y in (200,350,560)],170,80
elif story=='kettle':
    kettle(spot(900,500,15),4.6,mat('copper','#c8743c',.75,.3,coat=1),.05)
    for x,y,far,L in ((520,330,13,2.2),(1290,420,14,2.4),(1200,190,24,3.4),(640,150,28,3.4),(1370,640,11,1.8),(560,640,12,2)): ship(spot(x,y,far),spot(900,400,15),L,random.randrange(3))
    path,free,most=[(x,y) for x in range(480,1500,90) for y in (200,350,560)],170,80
else:
    skin=mat('skin','#2a2350',.1,.5,bump=.4,bscale=2); eye=mat('eye','#ffffff',emit='#ffe9a0',power=16); inside=mat('inside','#ffffff',emit='#ffb040',power=5)
    p=spot(930,330,30); ball(p,4.4,skin,(1.7,.9,.82),(0,.12,0),6); ball(p+Vector((8.3,.3,1.4)),2,skin,(1.6,.3,.5),(0,-.3,0)); ball(p+Vector((10.9,.3,2.8)),1.5,skin,(.5,.3,1.6),(0,.35,0))
    for s in (-1,1): ball(p+Vector((.6,s*3.2,-2.6)),1.6,skin,(1.4,.5,.22),(s*.5,.5,0))
    for x,z in ((-5.9,.9),(-4.9,1.25)): ball(p+Vector((x,-2.55 if x<-5.5 else -3.0,z)),.27,eye)
    for i in range(11): x=-3.2+i*.82; ball(p+Vector((x,-3.98*math.sqrt(max(.05,1-(x/7.6)**2))*.96,-.75+.35*math.sin(i*1.7))),.2+.07*(i%3),inside)
    for i in range(7): lamp(spot(560+i*115,640-28*i,8+3.4*i),i<2,1.25)
    path,free,most=[(x,y) for x in range(480,1500,90) for y in (200,350,560)],150,90
count=0
while count<most:
    x,y=random.uniform(-400,2300),random.uniform(-240,1320); far=random.uniform(9,60); r=random.choice((.12,.2,.3,.45,.7,1.1,1.7))*random.uniform(.8,1.2)*(far/18)**.5
    size=r*1.35/far/K*540; gap=min(math.hypot(x-u,(y-v)*1.5) for u,v in path)-size
    if gap<free+random.uniform(0,260) or size>300: continue
    rock(*spot(x,y,far),r,random.choice((ice,ice2)),count,5 if size>60 else 3); count+=1
for x,y,far,r in ((-60,980,9,1.7),(2080,1010,9,1.9),(2100,80,12,1.9),(-90,130,13,1.8),(1000,1330,10,1.6),(700,-260,13,1.4)): rock(*spot(x,y,far),r,ice2,far*x,6)
def sun(color,energy,way):
    d=bpy.data.lights.new('s','SUN'); d.color=lin(color)[:3]; d.energy=energy; d.angle=.03; o=bpy.data.objects.new('s',d); C.objects.link(o); o.rotation_euler=Vector(way).to_track_quat('-Z','Y').to_euler()
one,two={'lane':('#9fd8ff','#5a3aa8'),'patrol':('#ffb48a','#2a6aa8'),'cold':('#a8c8ff','#7a5ac8'),'seedlings':('#fff0c0','#3a8a70'),'regatta':('#ffd0a0','#a84a7a'),'eaten':('#8a9aff','#a04a9a'),'errands':('#c8fff0','#3a6ab0'),'kettle':('#ffd8a8','#4a6ac8'),'tolls':('#ffd0b0','#7a3a9a'),'race':('#e8c8ff','#3a5ac8')}[story]
way={'patrol':(-.75,-.5,-.3)}.get(story,(-.8,-.45,-.3))
sun(one,3 if story=='eaten' else 4.5,(.55,.75,-.5) if story in ('seedlings','regatta','cold','errands','kettle','tolls','race') else way); sun(two,.9,(.8,.5,.4))
S.view_layers[0].update()
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]))
