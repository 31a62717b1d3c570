# A shop of gardeners: a greenhouse of grown wood, open to the sky, and a counter that is still alive. "counter" as the last word leaves only the counter.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(12)
a=sys.argv[sys.argv.index('--')+1:]; front=len(a)>5 and a[5]=='counter'
bark=wood('bark','#2b2117','#6d5135',(7,7,1.0),.6); slab=wood('slab','#7a4a24','#d39a55',(.7,7,7),.3); moss=mat('moss','#3f6b34',0,.9,bump=.5,bscale=50); soil=mat('soil','#2a2018',0,.9,bump=.4)
copper=mat('copper','#c8743c',.9,.3,vary=.12,bscale=14); clay=mat('clay','#b2603a',0,.7,bump=.1); clay2=mat('clay2','#d8c7a2',0,.6,bump=.1)
lamp=mat('lamp','#ffffff',emit='#ffb960',power=4.5); seedm=mat('seedm','#ffffff',emit='#a8ffc0',power=9); flag=mat('flag','#31473e',.05,.4,vary=.15,bscale=4,bump=.05)
greens=[mat('g%d'%i,c,0,.45) for i,c in enumerate(['#2f7a45','#4c9a4a','#1f5d45','#86b64c','#2a8a6a'])]; blooms=[mat('b%d'%i,c,0,.5,emit=c,power=.35) for i,c in enumerate(['#ff9ccb','#ffd166','#b8a6ff'])]
def leaves(pts,size,m,hang=.4,wide=.38):
    v=[];f=[]
    for p in pts:
        s=size*random.uniform(.6,1.3); d=Vector((random.uniform(-1,1),random.uniform(-1,1),random.uniform(-1,1)-hang)).normalized(); q=d.cross(Vector((random.uniform(-1,1),random.uniform(-1,1),random.uniform(-1,1)))).normalized(); u=d.cross(q)*.12*s
        p=Vector(p); k=len(v); v+= [p,p+d*s*.45+q*s*wide+u,p+d*s,p+d*s*.45-q*s*wide+u,p+d*s*.5]; f+=[(k,k+1,k+4),(k+1,k+2,k+4),(k+2,k+3,k+4),(k+3,k,k+4)]
    me=bpy.data.meshes.new('leaves'); me.from_pydata([tuple(x) for x in v],[],f); return add(me,'leaves',(0,0,0),m,smooth=False)
def vine(x,y,z,l,m,n=26,size=.13):
    pts=[(x+.07*math.sin(k*.9+x*9),y+.07*math.cos(k*.7+x*5),z-l*k/12) for k in range(13)]; tube(pts,.008,bark); leaves([Vector(random.choice(pts))+Vector((random.uniform(-.05,.05),random.uniform(-.05,.05),random.uniform(-.08,.08))) for _ in range(n)],size,m,.9)
def trunk(pts,r0,r1,m=None):
    for k in range(3):
        o=tube([(p[0]+.6*r0*math.cos(k*2.1+i*.8),p[1]+.6*r0*math.sin(k*2.1+i*.8),p[2]) for i,p in enumerate(pts)],r0*.62,m or bark)
        for i,p in enumerate(o.data.splines[0].bezier_points): p.radius=1+(r1/r0-1)*i/(len(pts)-1)
keep=[]
def counter():
    n=len(C.objects)
    # the live slab, its edge never straight
    k=40; back=[(-3.4+6.6*i/k,.42+.03*math.sin(i*1.1)) for i in range(k+1)]; fr=[(-3.4+6.6*i/k,-.42-.07*math.sin(i*.7)-.05*math.sin(i*1.9)) for i in range(k+1)]
    plate(fr+back[::-1],-1.15,3.55,.95,.11,slab,bevel=.03)
    for i in range(15):
        x=-4.4+i*.44+random.uniform(-.1,.1); trunk([(x+random.uniform(-.3,.3),3.4,-.4),(x+random.uniform(-.2,.2),3.35,.2),(x,3.4,.55),(x+random.uniform(-.15,.15),3.5,.93)],random.uniform(.07,.13),.05)
    box(-1.15,3.75,.3,6.3,.2,1.2,soil,.02); leaves([(random.uniform(-4.4,2.0),3.28+random.uniform(-.06,.1),random.uniform(.2,.9)) for _ in range(420)],.1,greens[0],.3); leaves([(random.uniform(-4.4,2.0),3.22,random.uniform(.3,.88)) for _ in range(240)],.085,greens[3],.3); leaves([(random.uniform(-4.4,2.0),3.2,random.uniform(.4,.86)) for _ in range(46)],.07,blooms[0],.1,.5)
    # jars, a seedling that glows under copper, pots
    x=-2.62; cyl(x,3.5,1.05,.2,.09,copper); lathe([(0,.1),(.03,.08),(.045,.03),(0,0)],x,3.5,1.2,seedm,n=20); tube([(x,3.5,1.1),(x+.01,3.5,1.16),(x,3.5,1.22)],.008,greens[3]); leaves([(x,3.5,1.15)]*7,.13,greens[3],-.5)
    torus(x,3.5,1.28,.19,.008,copper,(math.pi/2,0,0)); torus(x,3.5,1.28,.19,.008,copper,(math.pi/2,0,math.pi/2)); light('POINT',(x,3.35,1.3),(0,0,0),'#a8ffc0',7,.1)
    for x,r,h,m in ((-2.15,.1,.2,clay),(-1.95,.07,.14,clay2),(.05,.12,.2,clay2),(.34,.09,.28,clay),(-3.05,.12,.24,clay2)):
        lathe([(0,0),(r*.7,0),(r,h*.5),(r*.85,h*.9),(r*.92,h),(r*.8,h),(0,h*.85)],x,3.5+random.uniform(-.08,.08),1.0,m,n=28); leaves([(x+random.uniform(-.05,.05),3.5,1.0+h+random.uniform(0,.1)) for _ in range(16)],.13,random.choice(greens),-.7)
    return [o for o in list(C.objects)[n:]]
keep=counter()
# floor, and ribs that have grown together above
box(0,9,-.06,18,20,.1,flag,0)
for j,y in enumerate((5.6,8.4,11.4)):
    for s in (-1,1):
        trunk([(s*5.1,y,0),(s*5.0,y,1.5),(s*4.3,y,3.1),(s*2.6,y,4.5),(0,y,5.1)],.17,.08)
        if j: trunk([(s*5.0,y,1.4),(s*4.2,y-.9,3.0),(s*2.9,y-1.6,4.2)],.08,.04)
for k in range(7):
    t=math.pi*(k+1)/8; tube([(5.1*math.cos(t),5.4,.6+4.5*math.sin(t)),(5.1*math.cos(t),11.6,.6+4.5*math.sin(t))],.035,copper)
# beds at both sides
for s in (-1,1):
    for i in range(7):
        y=4.9+i*1.1; box(s*4.0,y,.3,1.5,1.02,.6,bark,.05); box(s*4.0,y,.62,1.4,.95,.06,moss,.03)
        leaves([(s*(4.0+random.uniform(-.65,.65)),y+random.uniform(-.45,.45),.65+random.random()**1.5*random.choice((.5,.9,1.5))) for _ in range(190)],.24,random.choice(greens),-.35)
        leaves([(s*(3.6+random.uniform(-.35,.45)),y+random.uniform(-.45,.45),.85+random.random()*.6) for _ in range(15)],.1,random.choice(blooms),-.2,.5)
# what hangs from the ribs
for i in range(34): x=random.uniform(-4.6,4.6); vine(x,random.choice((5.5,8.3,11.3)),.5+4.4*math.sqrt(max(.05,1-(x/5.2)**2)),random.uniform(.5,1.7),random.choice(greens))
for x,y,z in ((-3.2,5.2,2.75),(-.2,5.4,3.1),(1.6,5.0,2.7),(3.4,5.4,2.6),(-2.0,7.6,3.3),(2.6,7.8,3.2),(.5,9.2,3.2),(-3.4,9,2.7),(4.0,9,2.6)):
    tube([(x,y,4.9),(x,y,z+.16)],.007,copper); lathe([(0,.17),(.06,.16),(.14,.05),(.15,-.04),(.09,-.14),(0,-.16)],x,y,z,lamp,n=28); torus(x,y,z+.14,.06,.014,copper); light('POINT',(x,y-.25,z-.1),(0,0,0),'#ffcf8a',42,.16)
light('AREA',(3,15,7),(0,7,1),'#b8ffd0',1300,7,5); light('AREA',(-1.2,.6,3.6),(-1.2,4,1),'#ffdcae',95,2.2); light('AREA',(5,1,4),(2,7,1),'#7fd8c8',70,3)
camera((0,0,1.72),(0,10,1.72),40,(-1,4.6,1.6),3.2)
if front:
    for o in C.objects: o.visible_camera=o in keep
else:
    for o in keep: o.visible_camera=False
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),'#16352c',.5)
