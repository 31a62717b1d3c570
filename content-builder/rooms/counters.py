# The shops of four peoples, each as a room and as the counter that stands before whoever sells: ... -- ... PEOPLE [counter]. The fifth is in grove.py.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(7)
a=sys.argv[sys.argv.index('--')+1:]; who=a[5]; front=len(a)>6 and a[6]=='counter'
R=random.uniform; UP=(math.pi/2,0,0)
brass=mat('brass','#d79a3e',.9,.26,vary=.1,bscale=14); copper=mat('copper','#c8743c',.9,.3,vary=.12,bscale=14); iron=mat('iron','#39404c',.7,.42,vary=.12,bscale=10,bump=.15); dark=mat('dark','#10141f',.2,.5)
warm=mat('warm','#ffffff',emit='#ffbf70',power=6)
def lamp(x,y,z,top,m=warm,hood=None,r=.13,tint='#ffc98a',power=46,lean=0):
    tube([(x-lean,y,top),(x,y,z+.16)],.008,hood or brass); lathe([(0,r),(r*.6,r*.85),(r,0),(r*.7,-r*.8),(0,-r)],x,y,z,m,n=26)
    if hood: lathe([(0,r*1.5),(r*.5,r*1.4),(r*1.7,r*.35),(r*1.65,r*.3),(r*.4,r*1.25),(0,r*1.3)],x,y,z,hood,n=30)
    light('POINT',(x,y-.25,z-.12),(0,0,0),tint,power,.16)
def jar(x,y,z,r,h,m): lathe([(0,0),(r*.8,0),(r,h*.2),(r,h*.65),(r*.6,h*.85),(r*.65,h),(0,h)],x,y,z,m,n=26)
def slab(m,edge=.0,t=.11): box(-1.15,3.55,.95,6.6,.9,t,m,.03); return edge

def ostran(things):
    """A galley: kettles on brass pipes, round windows, charts on the walls."""
    blue=mat('blue','#1b4560',.1,.38,vary=.1,bscale=5,coat=.3); teak=wood('teak','#6d3d1f','#c08148',(.7,7,7),.28); cream=mat('cream','#e9dcb8',0,.75); ink=mat('ink','#2b6c93',0,.6); red=mat('red','#b84a3a',0,.4); white=mat('white','#dfe7ea',0,.3,coat=.4)
    def kettle(x,y,z,r,m):
        lathe([(0,0),(r*.9,0),(r,r*.35),(r*.82,r*1.0),(r*.3,r*1.3),(r*.3,r*1.38),(0,r*1.42)],x,y,z,m,n=40); lathe([(0,r*.2),(r*.1,r*.1),(0,0)],x,y,z+r*1.4,dark,n=14)
        tube([(x+r*.8,y,z+r*.4),(x+r*1.25,y,z+r*.7),(x+r*1.5,y,z+r*1.2)],r*.1,m); torus(x,y,z+r*1.2,r*.75,r*.055,dark,UP,arc=.5)
    if things:
        slab(teak); box(-1.15,3.95,.4,6.4,.1,1.2,blue,.02); box(-1.15,3.2,.3,6.3,.08,1.2,blue,.02)
        for i in range(13): x=-4.2+i*.5; box(x,3.14,.35,.4,.05,.8,blue,.03); cyl(x,3.1,.62,.022,.03,brass,UP,n=14)
        tube([(-4.4,3.05,.8),(2.1,3.05,.8)],.028,brass); [tube([(-4.2+i*1.0,3.05,.8),(-4.2+i*1.0,3.17,.8)],.018,brass) for i in range(7)]
        kettle(-1.78,3.5,1.0,.21,copper); [jar(x,3.38,1.0,.07,.14,m) for x,m in ((-1.36,white),(-1.18,red),(-.12,white))]
        for i in range(3): tube([(-.3+i*.06,3.45+i*.07,1.045+.05*(i==1)),(.32+i*.05,3.5+i*.06,1.045+.05*(i==1))],.038,cream); torus(.02+i*.05,3.48+i*.065,1.045+.05*(i==1),.04,.008,red,(0,math.pi/2,0),n=24,k=8)
        for r,t in ((.13,.4),(.16,1.2)): torus(.62,3.5,1.25,r,.008,brass,(math.pi/2,t,0))
        lathe([(0,.07),(.05,.05),(.07,0),(.05,-.05),(0,-.07)],.62,3.5,1.25,mat('sea','#ffffff',emit='#6fd6ff',power=4),n=30); cyl(.62,3.5,1.03,.08,.06,brass); return
    box(0,7.5,-.05,20,11,.1,teak,0); wall=box(0,9.6,2.4,20,.25,6.4,blue,0)
    for x,r in ((-4.75,.9),(-1.0,1.95),(3.2,1.6)): cut(wall,cyl(x,9.6,2.75,r,1.5,dark,UP,n=80)); torus(x,9.42,2.75,r+.05,.11,brass,UP,n=90); [cyl(x+(r+.05)*math.cos(k*math.pi/6),9.3,2.75+(r+.05)*math.sin(k*math.pi/6),.035,.05,copper,UP,n=12) for k in range(12)]
    for x,w in ((-3.42,.72),(1.28,.42),(5.3,.6)):
        box(x,9.42,2.6,w,.03,1.5,cream,0); [torus(x+R(-.1,.1),9.39,2.6+R(-.5,.5),R(.06,.2),.008,ink,UP,n=30,k=6) for _ in range(5)]; tube([(x-w*.4,9.38,2.0),(x,9.38,2.7),(x+w*.4,9.38,3.2)],.01,red)
    for z,r,m in ((4.55,.09,brass),(4.3,.06,copper),(4.78,.05,copper)): tube([(-9.5,8.9,z),(9.5,8.9,z)],r,m); [torus(x,8.9,z,r+.02,.02,brass,(0,math.pi/2,0),n=20,k=8) for x in (-5.5,-2.6,1.3,4.8)]
    for s in (-1,1):
        for k in range(3):
            z=1.35+k*.85; box(s*5.75,7.2,z,1.0,3.6,.07,teak,.02); tube([(s*5.28,5.4,z+.16),(s*5.28,9.0,z+.16)],.014,brass)
            for i in range(7): y=5.7+i*.5; (kettle if (i+k)%3==0 else jar)(s*(5.55+R(-.1,.1)),y,z+.035,*( (R(.15,.19),random.choice((copper,brass,white))) if (i+k)%3==0 else (R(.08,.13),R(.22,.4),random.choice((cream,red,white,ink,copper))) ))
        tube([(s*5.9,8.9,4.5),(s*5.9,9.2,4.2),(s*5.9,9.3,0)],.09,copper)
    for i in range(9): x=-4+i*.95; tube([(x,6.6,4.6),(x,6.6,4.05+.12*(i%2))],.012,brass); kettle(x,6.6,3.62+.12*(i%2),.15,random.choice((copper,brass))) if i%3 else jar(x,6.6,3.8,.09,.2,white)
    tube([(-6,6.6,4.6),(6,6.6,4.6)],.035,brass)
    for x,y,z in ((-3.3,5.6,3.05),(-.2,5.2,3.3),(2.7,5.6,3.0),(-2.2,8.2,3.45),(1.6,8.2,3.5)): lamp(x,y,z,5.5,hood=brass)
    light('AREA',(0,3,4.6),(0,9,1.5),'#ffd9a8',260,4); light('AREA',(-5,1,3),(-3,8,2),'#6fd0ff',170,3)

def pellish(things):
    """A quay in the evening: a stair, goods in nets, lamps that swing."""
    plank=wood('plank','#5b3d28','#a97a4c',(9,.9,9),.5); post=wood('post','#3d2a1e','#7c583a',(7,7,1),.55); rope=mat('rope','#cfae74',0,.9,bump=.5,bscale=90); cl=[mat('c%d'%i,c,0,.8,bump=.08,bscale=60) for i,c in enumerate(['#e0a531','#f1e3c2','#c9562f','#2e7f86','#7b3f6b'])]; coin=mat('coin','#ffcf5a',.95,.22)
    def ball(x,y,z,r,m): lathe([(r*math.cos(t),r*math.sin(t)) for t in [math.pi*(k/10-.5) for k in range(11)]],x,y,z,m,n=22)
    def net(x,y,z,s,top):
        for i in range(11): t=R(0,6.3); q=R(0,.25)*s; ball(x+q*math.cos(t),y+q*math.sin(t),z+R(-.28,.3)*s,R(.1,.15)*s,random.choice(cl))
        for k in range(10):
            t=k*math.pi/5
            for d in (-1,1): tube([(x,y,z+.75*s)]+[(x+s*.42*math.sin(math.pi*min(1,u*1.04))*math.cos(t+d*u*1.6),y+s*.42*math.sin(math.pi*min(1,u*1.04))*math.sin(t+d*u*1.6),z+.75*s-u*1.2*s) for u in (.25,.45,.65,.85,1)],.009,rope)
        tube([(x,y,z+.74*s),(x,y,top)],.022,rope)
    def crate(x,y,z,s,m=plank):
        box(x,y,z+s/2,s,s,s*.94,m,.02); [(box(x,y-s/2-.01,z+s*k,s*1.03,.04,s*.14,post,.01),box(x+s*(k-.5),y-s/2-.015,z+s/2,s*.14,.04,s*.98,post,.01)) for k in (.07,.93)]
    if things:
        for i in range(4): box(-1.15,3.2+i*.23,.95+R(-.006,.006),6.6,.22,.1,plank,.012)
        for i in range(9): crate(-4.2+i*.76,3.55,.1,.74)
        tube([(-4.5+i*.34,3.12,.83-.12*math.sin(math.pi*((i%4)/4))) for i in range(20)],.024,rope)
        for k in range(4): torus(-1.76,3.45,1.035+k*.06,.17-.006*k,.035,rope,n=40,k=8)
        for i in range(24): cyl(-1.32+R(-.13,.14),3.38+R(-.1,.1),1.01+.014*(i%5),.042,.013,coin,(R(-.15,.15),R(-.15,.15),0),.002,n=20)
        cyl(.05,3.5,1.02,.12,.04,brass); tube([(.05,3.5,1.02),(.05,3.5,1.4)],.014,brass); tube([(-.2,3.5,1.37),(.05,3.5,1.4),(.3,3.5,1.33)],.011,brass)
        for x,z in ((-.2,1.13),(.3,1.09)): lathe([(0,0),(.07,.01),(.11,.04),(.1,.04),(0,.015)],x,3.5,z,brass,n=30); [tube([(x+.1*math.cos(t),3.5+.1*math.sin(t),z+.04),(x,3.5,z+.245)],.003,rope) for t in (0,2.1,4.2)]
        ball(.3,3.5,1.14,.045,cl[2]); [jar(.7+i*.2,3.55,1.0,.08,.2,cl[i]) for i in range(3)]; return
    for i in range(34): box(0,4.4+i*.27,-.05+R(-.008,.008),R(12,13),.255,.1,plank,.01)
    # the stair up to the houses, and its rail
    for i in range(13): box(-4.5-i*.02,6.2+i*.33,.1+i*.21,2.2,.42,.09,plank,.015); box(-4.5,6.38+i*.33,i*.21,2.1,.05,.2,post,.01)
    for s in (-5.6,-3.35): [cyl(s,6.2+i*1.1,.75+i*.7,.05,1.3,post,n=14) for i in range(4)]; tube([(s,5.9,1.2),(s,10.2,3.95)],.05,post)
    for x,y,h in ((-2.9,5.6,4.9),(2.6,5.6,4.9),(5.2,7,5.2),(-2.0,10.5,4.4),(2.4,10.5,4.6),(-6.2,7.5,5)): cyl(x,y,h/2,.11,h,post,n=18); [torus(x,y,z,.12,.03,rope,n=24,k=8) for z in (1.5,1.56,1.62,3.5,3.56)]
    # striped cloth above, and flags on a line
    for i in range(26):
        x=-6.5+i*.5; v=[(x,7.2,3.98+.04*math.sin(i)),(x+.5,7.2,3.98+.04*math.sin(i+1)),(x+.5,9.4,5.1),(x,9.4,5.1)]; me=bpy.data.meshes.new('aw'); me.from_pydata(v+[(p[0],p[1],p[2]-.22) for p in v[:2]],[],[(0,1,2,3),(4,5,1,0)]); add(me,'aw',(0,0,0),cl[i%2],smooth=False)
    for i in range(17): x=-5.4+i*.65; z=3.75-.5*math.sin(math.pi*i/16); plate([(-.16,0),(.16,0),(0,-.34)],x,10.3,z,.01,cl[i%5],UP,0)
    tube([(-5.6+i*.7,10.3,3.78-.5*math.sin(math.pi*i/16)) for i in range(17)],.012,rope)
    for x,y,z,s in ((-1.8,6.4,3.1,.85),(1.25,6.9,3.2,1.0),(3.6,6.2,2.9,.9),(-3.75,5.7,3.0,.7),(.1,8.6,3.7,.8)): net(x,y,z,s,4.8)
    for x,y,s in ((3.4,6.2,1.0),(4.5,6.4,1.15),(3.9,7.6,.9),(-2.6,7.5,.8),(-2.55,8.4,.9),(2.5,8.3,.8)): crate(x,y,0,s); crate(x+.05,y,s,s*.62) if s>.85 else jar(x,y,s,.22,.5,random.choice(cl))
    for x,y,z,l in ((-3.0,5.0,2.75,.22),(-.45,5.1,3.35,-.2),(2.0,5.0,2.85,.25),(4.3,5.6,3.2,-.2),(-1.2,9.8,2.9,.15),(1.9,9.9,2.9,-.15),(-5.0,8.6,3.9,.1)): lamp(x,y,z,4.7,hood=iron,r=.14,lean=l,power=55)
    light('AREA',(4,14,5),(0,7,1),'#ff9a5c',1100,7,4); light('AREA',(-2,1,4.5),(-1,7,1),'#ffd9a0',240,3)

def karsk(things):
    """A hatch in the rock: iron bars, chains, and ore that glows."""
    rock=mat('rock','#4a3a3c',.05,.85,bump=.7,bscale=9); rock2=mat('rock2','#33292f',.05,.9,bump=.7,bscale=7); ore=mat('ore','#ff9a70',0,.25,emit='#ff3d1c',power=1.15); ore2=mat('ore2','#ffd09a',0,.25,emit='#ff8a28',power=1.25); rust=mat('rust','#8a4632',.6,.6,vary=.15,bscale=8,bump=.3)
    def gem(x,y,z,s,m,up=(0,0,1)):
        for _ in range(6):
            r=s*R(.12,.22); h=s*R(.5,1.1); d=(Vector(up)+Vector((R(-.6,.6),R(-.4,.4),R(-.5,.5)))).normalized(); o=lathe([(0,-.1*s),(r,0),(r*.9,h*.75),(0,h)],x,y,z,m,n=6); o.rotation_euler=d.to_track_quat('Z','Y').to_euler()
            for p in o.data.polygons: p.use_smooth=False
    def stone(x,y,z,s,m):
        n,v,f=9,[],[]
        for j in range(6):
            for i in range(n): t=math.tau*i/n; q=math.pi*(j+.5)/6; k=s*R(.82,1.12); v.append((k*math.sin(q)*math.cos(t),k*math.sin(q)*math.sin(t),k*.8*math.cos(q)))
        for j in range(5):
            for i in range(n): f.append((j*n+i,(j+1)*n+i,(j+1)*n+(i+1)%n,j*n+(i+1)%n))
        f+=[tuple(range(n)),tuple(range(5*n,6*n))[::-1]]; me=bpy.data.meshes.new('st'); me.from_pydata(v,[],f); add(me,'st',(x,y,z),m,smooth=False)
    def chain(x,y,top,end):
        k=0
        while top-k*.1>end: torus(x,y,top-k*.1,.045,.014,iron,(math.pi/2,0,(k%2)*math.pi/2),n=16,k=6); k+=1
    if things:
        slab(iron,t=.15); box(-1.15,3.75,.3,6.3,.3,1.2,dark,0)
        for i in range(22): cyl(-4.35+i*.3,3.09,.95,.026,.03,rust,UP,n=12)
        for i in range(26): stone(-4.3+i*.26,3.4+R(0,.12),R(.1,.72),R(.2,.3),random.choice((rock,rock2)))
        for i in range(9): gem(-4.1+i*.72,3.18,R(.3,.6),.17,random.choice((ore,ore2)),(0,-1,.4))
        gem(-1.74,3.5,1.0,.4,ore); stone(-1.52,3.42,1.06,.1,rock); stone(-1.88,3.42,1.05,.09,rock2); gem(-1.4,3.42,1.0,.14,ore2); light('POINT',(-1.7,3.3,1.25),(0,0,0),'#ff7a4a',7,.1)
        tube([(-.25,3.42,1.06),(.4,3.5,1.06)],.026,wood('haft','#5a3b22','#9a6a3d',(1,9,9),.5),False); tube([(.36,3.26,1.05),(.42,3.5,1.08),(.34,3.76,1.05)],.036,iron)
        cyl(.72,3.5,1.05,.11,.08,rust); cyl(.72,3.5,1.2,.075,.22,ore2); cyl(.72,3.5,1.34,.1,.05,rust); return
    # rock round an opening, thrice, each farther and smaller
    for y,w,h,m in ((5.4,4.15,4.15,rock2),(7.6,3.9,4.35,rock),(10.2,3.5,4.0,rock2)):
        n,k=64,7; v=[];f=[]
        for i in range(n+1):
            t=math.pi*i/n; e=R(.93,1.05)
            for j in range(k): q=e*(1+j*.2+(R(-.05,.05) if j else 0)); v.append((w*q*math.cos(t)*1.08,y+(-.9+j*-.14+R(-.22,.22) if j else R(.0,.5)),.0+h*q*math.sin(t)**.7 if 0<i<n else 0))
        for i in range(n):
            for j in range(k-1): b=i*k+j; f.append((b,b+1,b+k+1,b+k))
        me=bpy.data.meshes.new('rk'); me.from_pydata(v,[],f); add(me,'rk',(0,0,0),m,smooth=False)
        for i in range(26): t=math.pi*R(0,1); stone(w*1.12*math.cos(t),y-.4,h*1.06*math.sin(t)**.7,R(.25,.55),random.choice((rock,rock2)))
        for i in range(7): t=math.pi*(i+R(.1,.9))/7; gem(w*1.0*math.cos(t),y-.6,h*.97*math.sin(t)**.7,R(.32,.6),random.choice((ore,ore2)),(-math.cos(t),-.5,-math.sin(t))); light('POINT',(w*.85*math.cos(t),y-.95,h*.85*math.sin(t)**.7),(0,0,0),'#ff7a4a',34,.25)
    box(0,8,-.06,14,12,.1,mat('ground','#3a2f33',.05,.6,vary=.2,bscale=3,bump=.3),0)
    for i in range(15): x=-3.5+i*.5; cyl(x,10.0,2.2,.055,4.6,iron,n=14)
    for z in (.9,2.9): box(0,9.95,z,7.4,.1,.16,rust,.02); [cyl(-3.5+i*.5,9.88,z,.04,.05,iron,UP,n=12) for i in range(15)]
    for x,y,e in ((-2.9,6.2,2.6),(-1.2,6.6,3.5),(1.1,6.4,3.3),(2.9,6.1,2.4)): chain(x,y,4.9,e); torus(x,y,e-.08,.1,.022,iron,UP,arc=.7)
    for s in (-1,1): [stone(s*R(2.6,4.2),R(5.2,9),R(0,.15),R(.2,.45),rock) for _ in range(16)]; [gem(s*R(2.7,3.8),R(5.4,8.5),.1,R(.3,.55),random.choice((ore,ore2))) for _ in range(5)]
    for x,y,z in ((-2.1,5.2,2.95),(.2,5.3,3.3),(2.3,5.2,2.9)): lamp(x,y,z,5,hood=iron,tint='#ffb070',power=60)
    light('AREA',(-1,1,4),(0,7,1.5),'#ffb08a',330,3); light('AREA',(3,15,5),(0,7,1),'#7f9fd8',700,6,4)

def ithune(things):
    """A hall of pipes and strings at dusk, and a desk that is an organ."""
    silver=mat('silver','#c9c4e6',.92,.22,vary=.08,bscale=10); gold=mat('gold','#e3b25c',.95,.24); plum=mat('plum','#4b2c6e',.08,.42,vary=.1,bscale=5,coat=.3); floor=mat('floor','#3a2a5c',.3,.16,vary=.1,bscale=4); string=mat('string','#ffffff',emit='#c58bff',power=1.3); white=mat('ivory','#f3ead6',0,.3,coat=.4); black=mat('black','#1a1226',0,.3,coat=.4); dusk=mat('dusk','#ffffff',emit='#e0a8ff',power=5.5); ebony=wood('ebony','#3a1f3c','#7d4a72',(.7,7,7),.26)
    def pipe(x,y,z,r,h,m): lathe([(0,0),(r*.35,0),(r,h*.1+r),(r,h),(r*.88,h),(r*.88,h-.05),(0,h-.06)],x,y,z,m,n=26); box(x,y-r*.93,z+h*.1+r*1.9,r*1.0,r*.3,r*.8,black,.01); torus(x,y,z+h*.1+r,r*1.01,.012,gold,n=28,k=6)
    if things:
        slab(ebony); box(-1.15,3.95,.4,6.4,.1,1.2,plum,.02); box(-1.15,3.3,.1,6.4,.2,.9,plum,.02)
        for i in range(84): x=-4.35+i*.0765; box(x,3.02,.83,.07,.34,.05,white,.008); (i%7 in (0,1,3,4,5)) and box(x+.038,3.07,.872,.036,.22,.05,black,.008)
        box(-1.15,3.0,.77,6.5,.36,.05,gold,.01); [pipe(-4.2+i*.21,3.12,.0,.07,.7,silver) for i in range(31)]
        for i in range(5): pipe(-1.95+i*.1,3.55,1.0,.042,.6-.09*abs(i-1),silver if i%2 else gold)
        box(-1.73,3.55,1.02,.5,.14,.05,ebony,.01)
        for x,s in ((-1.36,.9),(-.05,1.0),(.16,.75)): lathe([(0,.17*s),(.03*s,.165*s),(.06*s,.12*s),(.07*s,.05*s),(.1*s,0),(.09*s,0),(0,.1*s)],x,3.4,1.005,gold,n=34); lathe([(0,.03),(.018,.015),(0,0)],x,3.4,1.005+.17*s,gold,n=12)
        tube([(.5,3.5,1.02),(.5,3.5,1.12)],.012,silver); tube([(.45,3.5,1.42),(.45,3.5,1.18),(.5,3.5,1.12),(.55,3.5,1.18),(.55,3.5,1.42)],.013,silver); return
    box(0,8,-.05,16,12,.1,floor,0); wall=box(0,10.4,3,17,.3,7,plum,0)
    for i in range(7):
        x=-5.1+i*1.7; w=.62; h=3.7 if i%2 else 3.2; arch=[(-w,.5),(w,.5),(w,h-.4)]+[(w*math.cos(t)**.8,h-.4+1.05*math.sin(t)) for t in [math.pi/2*k/10 for k in range(1,10)]]+[(0,h+.68)]+[(-w*math.cos(t)**.8,h-.4+1.05*math.sin(t)) for t in [math.pi/2*k/10 for k in range(9,0,-1)]]+[(-w,h-.4)]
        cut(wall,plate(arch,x,10.4,0,1.5,dark,UP,0)); tube([(x+p,10.2,q) for p,q in arch+arch[:1]],.05,gold,False); tube([(x,10.3,.5),(x,10.3,h+.6)],.02,gold)
    for s in (-1,1):
        for i in range(12): pipe(s*(5.4-i*.17-.02*(i%2)),5.9+i*.34,.5,.17-.006*i,4.4-i*.24+.25*(i%2),silver if i%3 else gold)
        box(s*4.5,7.8,.25,2.6,4.6,.5,ebony,.04,(0,0,s*.46))
        for i in range(13): tube([(s*(1.5+i*.13),8.6,.2),(s*(.5+i*.3),8.2,5.6)],.0055,string)
    for i in range(3): torus(0,7.2+i*1.2,5.0-.1*i,2.6-.3*i,.04,gold,UP,n=90)
    for x,y,z in ((-3.2,5.4,2.9),(-.35,5.2,3.35),(1.9,5.3,2.95),(3.7,5.8,3.2),(-1.7,8.6,3.4),(1.6,8.8,3.3)): lamp(x,y,z,5.4,m=dusk,hood=gold,r=.12,tint='#d9a0ff',power=58)
    light('AREA',(0,15,5),(0,7,1),'#ff9ad8',1300,8,4); light('AREA',(-2,1,4.6),(-1,8,2),'#c9a0ff',380,3.4); light('AREA',(-3,3,1.5),(-5,7,2.5),'#ffc98a',90,1.5)

people=dict(ostran_compact=ostran,pellish_houses=pellish,karsk_holds=karsk,ithune_choir=ithune)[who]
if front:
    people(True)
    light('AREA',(-1.4,1.2,3.8),(-1.2,3.5,1),'#ffe2bd',95,2.2); light('AREA',(3,1,3.4),(0,3.5,1),dict(ostran_compact='#7fd0ff',pellish_houses='#ffc070',karsk_holds='#ff8a66',ithune_choir='#c58bff')[who],70,2.4)
else: people(False)
camera((0,0,1.72),(0,10,1.72),40,(-1,4.6,1.6),3.2)
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),dict(ostran_compact='#16304a',pellish_houses='#3a2c3a',karsk_holds='#2c1c1e',ithune_choir='#2c1c4a')[who],.5)
