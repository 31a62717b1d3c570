# The cold hall of the vault: a nave of ice and steel. 400 pixels are one unit at y = 0.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(9)
D=8; Z0=1.35; camera((0,-D,Z0),(0,0,Z0),2*math.degrees(math.atan(1.35/D))); taller(180,180)
X=lambda p:(p-960)/400
Z=lambda p:Z0+(540-p)/400
ice=mat('ice','#9cc7e6',.0,.22,bump=.5,bscale=7,vary=.12,coat=.5); deep=mat('deep','#173a58',.1,.3,bump=.4,bscale=5)
steel=mat('steel','#8ea6bd',1,.3,vary=.06,bscale=6); dark=mat('dark','#101d2e',.6,.42); rime=mat('rime','#e2f2ff',0,.75,bump=1,bscale=24)
cold=mat('cold','#ffffff',emit='#9fdcff',power=6); cold2=mat('cold2','#ffffff',emit='#4fa8e8',power=2.2); floor=mat('floor','#14283c',.35,.14,bump=.12,bscale=3,vary=.07)
R=(math.pi/2,0,0)
FL=Z(800)
box(0,6,FL-.06,26,27,.12,floor,0)
# ribs of ice like a nave
for k in range(7):
    y=.9+k*1.9; w=3.3+.02*k; h=2.4
    pts=[]
    for i in range(25):
        a=math.pi*i/24; pts.append((-w*math.cos(a),y,FL+1.0+h*.55*math.sin(a)))
    tube([(-w,y,FL-.1)]+pts+[(w,y,FL-.1)],.13,steel if k%2 else ice,False)
    tube([(-w+.2,y-.05,FL-.1),(-w+.2,y-.05,FL+.95)],.02,cold,False); tube([(w-.2,y-.05,FL-.1),(w-.2,y-.05,FL+.95)],.02,cold,False)
# walls between them: blocks of ice
for k in range(13):
    for s in (-1,1):
        for j in range(5):
            box(s*(3.75+random.uniform(-.1,.12)),.4+k*1.0,FL+.2+j*.52,.7,.97,.5,ice if random.random()<.4 else deep,.05,(random.uniform(-.03,.03),0,random.uniform(-.04,.04)))
# cells in the walls, lit from within, far back
for k in range(6):
    y=1.85+k*1.9
    for s in (-1,1):
        box(s*3.36,y,FL+.75,.06,.72,1.25,cold2,.05); box(s*3.30,y,FL+.75,.1,.62,.05,steel,.01)
        box(s*3.3,y,FL+.12,.16,.86,.08,steel,.02); box(s*3.3,y,FL+1.42,.16,.86,.08,steel,.02)
# the great round door at its end
wy,wz=13.6,FL+1.25
for r,t,m in ((2.3,.24,steel),(1.95,.05,cold),(1.6,.16,dark),(1.05,.09,steel),(.4,.1,steel)): torus(0,wy,wz,r,t,m,R,96,14)
cyl(0,wy+.3,wz,2.2,.2,dark,R)
for i in range(12):
    a=i*math.pi/6; box(1.3*math.cos(a),wy-.1,wz+1.3*math.sin(a),.6,.14,.14,steel,.03,(0,-a,0))
for i in range(5):
    a=i*math.pi*2/5+.3; box(.5*math.cos(a),wy-.25,wz+.5*math.sin(a),1,.08,.08,steel,.02,(0,-a,0))
# icicles and rime
for i in range(150):
    x=random.uniform(-3.4,3.4); y=random.choice([.9+k*1.9 for k in range(5)]); zz=FL+1.0+1.32*math.sqrt(max(0,1-(x/3.35)**2))-.1; l=random.uniform(.08,.42)
    lathe([(0,-l),(.012,-l*.5),(.028,0)],x,y+random.uniform(-.08,.08),zz,rime,n=8)
for i in range(60):
    s=random.choice((-1,1)); r=random.uniform(.05,.2); lathe([(r,0),(r*.8,r*.4),(r*.4,r*.65),(0,r*.7)],s*random.uniform(2.6,3.3),random.uniform(.2,9),FL-.01,rime,n=14)
tube([(0,.5,FL+.004),(0,13,FL+.004)],.02,cold2,False)
for s in (-1,1): tube([(s*1.1,.2,FL+.004),(s*1.1,13,FL+.004)],.014,cold2,False)
light('AREA',(0,12.4,wz),(0,0,wz),'#a9e0ff',420,3.4).visible_glossy=False
for k in range(4): light('AREA',(0,1.8+k*3,FL+2.25),(0,1.8+k*3,0),'#8fd0ff',55,3.6,.5).visible_glossy=False
light('AREA',(-3,-3.6,4.2),(0,2,1.2),'#bfe6ff',200,2.4); light('AREA',(3.6,-3,2.8),(.6,2,1.0),'#7f9cff',90,1.8)
a=sys.argv[sys.argv.index('--')+1:]
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#0d2238',wp=.45)
