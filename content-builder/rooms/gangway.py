# The gangway where two ships lie side by side: a long window, ribs, lamps. With "rail" the rail that stands before whoever has come.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(12)
a=sys.argv[sys.argv.index('--')+1:]; front=len(a)>5 and a[5]=='rail'
R=random.uniform; UP=(math.pi/2,0,0); SIDE=(0,math.pi/2,0)
hull=mat('hull','#24425c',.25,.42,vary=.12,bscale=5,bump=.08,coat=.2); rib=mat('rib','#3b6076',.35,.38,vary=.12,bscale=8,coat=.2); dark=mat('dark','#0f1a28',.3,.45)
brass=mat('brass','#d79a3e',.9,.27,vary=.1,bscale=14); cream=mat('cream','#e8dcc0',0,.75,bump=.25,bscale=120); coral=mat('coral','#c9573f',0,.75,bump=.25,bscale=120); rope=mat('rope','#cfae74',0,.9,bump=.5,bscale=90)
teak=wood('teak','#5b3420','#b5794a',(9,.8,9),.34); warm=mat('warm','#ffffff',emit='#ffb766',power=6); cool=mat('cool','#ffffff',emit='#7fe0ff',power=3)
if front:
    # Cloth that keeps the draught out, laced to the rail.
    n=150; v=[];f=[]
    for i in range(n+1):
        x=-5+10*i/n; w=.035*math.sin(i*.9)+.02*math.sin(i*2.3)
        for k in range(9): z=.93-k*.14; v.append((x,3.3+w*(k/8)**.7*1.6,z-.018*abs(math.sin(math.pi*(i%10)/10))*(k==0)))
    for i in range(n):
        for k in range(8): f.append((i*9+k,(i+1)*9+k,(i+1)*9+k+1,i*9+k+1))
    o=add((lambda m:(m.from_pydata(v,[],f),m)[1])(bpy.data.meshes.new('cloth')),'cloth',(0,0,0),cream); o.data.materials.append(coral)
    for i,p in enumerate(o.data.polygons): p.material_index=int((i//8)%30>=24)
    tube([(-5.5,3.26,1.02),(5.5,3.26,1.02)],.042,brass); box(0,3.42,1.03,11,.2,.05,teak,.02)
    for i in range(61): x=-5+i/6; tube([(x,3.2,1.05),(x+.04,3.205,.99),(x+.08,3.27,.885),(x+.1,3.33,1.0),(x+.12,3.27,1.07),(x+1/6,3.2,1.05)],.008,rope)
    for x in (-4.4,-2.2,0,2.2,4.4): cyl(x,3.27,.5,.045,1.1,brass,n=24); lathe([(0,.09),(.05,.075),(.075,.02),(.07,-.03),(.03,-.07),(0,-.07)],x,3.27,1.15,brass,n=30)
    light('AREA',(-1.5,.8,3.6),(-1,3.4,.7),'#ffe0b4',110,2.4); light('AREA',(3,1,3.2),(0,3.4,.8),'#7fc8ff',60,2.4)
else:
    for i in range(52): box(-10+i*.39,5.4,-.05,.375,9,.1,teak,.012)
    box(0,5.4,.012,1.9,9,.02,coral,.005); [box(s*.9,5.4,.016,.08,9,.025,cream,.005) for s in (-1,1)]
    # the side of the gangway, open in three long windows
    wall=box(0,9.2,2.5,24,.4,6.6,hull,0)
    def pane(x,w,h,z,r=.75):
        pts=[(sx*(w/2-r)+r*math.cos(t),sz*(h/2-r)+r*math.sin(t)) for sx,sz,t0 in ((1,1,0),(-1,1,math.pi/2),(-1,-1,math.pi),(1,-1,1.5*math.pi)) for t in [t0+math.pi/2*k/12 for k in range(13)]]
        cut(wall,plate(pts,x,9.2,z,2,dark,UP,0)); edge=[(x+p,8.95,z+q) for p,q in pts+pts[:1]]; tube(edge,.1,rib,False); tube([(p,8.86,q) for p,_,q in edge],.035,brass,False)
        for k in range(0,52,4): p,q=pts[k]; cyl(x+p*1.0,8.84,z+q,.03,.05,brass,UP,n=10)
    pane(0,7.5,3.35,2.55); pane(-6.35,4.2,3.35,2.55); pane(6.35,4.2,3.35,2.55)
    box(0,8.7,.62,24,.5,.09,teak,.03); box(0,8.86,.3,24,.3,.6,dark,.02)
    for i in range(24): x=-9.2+i*.8; box(x,8.69,.3,.6,.05,.38,hull,.03)
    # ribs overhead, from side to side, and what runs along them
    for y,w in ((8.3,.2),(6.4,.24),(4.5,.28)):
        pts=[(-6.6*math.cos(t),y,4.0+1.35*math.sin(t)) for t in [math.pi*k/30 for k in range(31)]]
        tube(pts,w*.55,rib); tube([(x,yy-.1,z-.09) for x,yy,z in pts],.028,brass)
        for s in (-1,1): box(s*6.6,y,2,w*1.3,w*1.6,4,rib,.04)
    box(0,7,5.55,16,8,.1,dark,0)
    for x,z,r,m in ((-2.9,4.95,.07,brass),(-2.6,5.03,.045,hull),(2.7,4.98,.09,rib),(3.05,4.9,.04,brass)): tube([(x,3,z),(x,9,z)],r,m); [torus(x,y,z,r+.02,.018,brass,UP,n=20,k=8) for y in (5,6.8,8.4)]
    # lamps on short chains
    for x,y,z in ((-4.15,6.2,3.2),(-1.6,6.2,3.5),(1.6,6.2,3.5),(4.15,6.2,3.2)):
        tube([(x,y,5.1),(x,y,z+.3)],.012,brass); lathe([(0,.3),(.05,.29),(.1,.2),(.25,.06),(.24,.03),(.08,.16),(0,.2)],x,y,z,brass,n=36); lathe([(0,.13),(.1,.1),(.13,0),(.09,-.1),(0,-.13)],x,y,z,warm,n=26); light('POINT',(x,y-.2,z-.2),(0,0,0),'#ffbe78',70,.14)
    # small flags, as for a guest
    cl=[mat('f%d'%i,c,0,.8) for i,c in enumerate(['#e0a531','#f1e3c2','#c9562f','#2e8f86','#7fb6e0'])]; sag=lambda x:4.14-.3*math.sin(math.pi*((x+6.3)%3.15)/3.15)
    tube([(-6.3+i*.21,6.7,sag(-6.3+i*.21)) for i in range(61)],.01,rope)
    for i in range(30): x=-6.2+i*.425; plate([(-.13,0),(.13,0),(.0,-.29)],x,6.7,sag(x),.008,cl[i%5],(math.pi/2+R(-.2,.2),R(-.1,.1),R(-.2,.2)),0)
    # things that always stand about in a gangway
    for x,y,r in ((-5.5,7.9,0),(-5.0,8.1,.2),(5.2,8.0,.1)): box(x,y,.3,.62,.55,.6,random.choice((coral,hull,rib)),.05,(0,0,r)); box(x,y,.62,.64,.57,.05,brass,.02,(0,0,r))
    for k in range(5): torus(5.3,8.0,.68+k*.05,.2-.008*k,.03,rope,n=40,k=8)
    torus(-6.15,5.6,2.3,.36,.09,coral,SIDE); torus(6.15,5.6,2.3,.36,.09,coral,SIDE)
    for s in (-1,1): [lathe([(0,.05),(.05,0),(0,-.05)],s*3.98,8.8,1.3+k*.5,cool,n=16) for k in range(6)]
    light('AREA',(0,14,4),(0,7,1),'#6fb4ff',900,9,4); light('AREA',(-1,1,4.4),(0,7,1.2),'#ffd3a0',300,4); light('AREA',(-5,2,2.5),(-3,8,2),'#5fd0ff',120,3)
camera((0,0,1.72),(0,10,1.72),40,(-1,4.8,1.6),3.4)
taller()
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),'#14283e',.5)
