# A captain's bridge, which grows with its levels: blender -b --python bridge.py -- OUT SIZE SAMPLES THREADS EXPOSURE BRIDGE WHAT
# WHAT is empty, with all windows open; a level from 2 to 9, with what it adds to that; sheets, with what is to come under them; shut, with the
# shutters down; full, with everything; or desk, the place at which a station is made better. layers.py cuts the levels out of these.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(4)
a=sys.argv[sys.argv.index('--')+1:]; bridge,what=a[5:7]; desk=what=='desk'; sheets=what=='sheets'
on=lambda l: what in ('full','desk',str(l)) if l not in (5,10) else what!='shut'
R=(math.pi/2,0,0)
# Floor, walls, ribs, metal, leather, rug and lamps of each bridge
T=dict(hollow_choir=('#4a2816','#9a5c34','#3a1f12','#74432a','#22344f','#16233a','#34506f','#d19a45','#8a3a24','#6e2530','#d09a4c','#ffc27a','#ffb765'),
       brass_tide=('#5c5244','#b4a283','#2d3b35','#5f7a68','#1d4a48','#123331','#3f7770','#d98a5e','#2f5d6b','#1f4f5c','#e0c08a','#ffd9a8','#ffe0b0'))[bridge]
oak=wood('oak',T[0],T[1],(1.2,16,16),.38); walnut=wood('walnut',T[2],T[3],(1.2,12,12),.35)
wall=mat('wall',T[4],.25,.5,vary=.12,bscale=9,bump=.03); wall2=mat('wall2',T[5],.3,.45,vary=.1,bscale=8); rib=mat('rib',T[6],.45,.38,vary=.12,bscale=14)
steel=mat('steel','#aab4c2',1,.28,vary=.12,bscale=30); dark=mat('dark','#151b26',.5,.4,vary=.1); brass=mat('brass',T[7],1,.3)
leather=mat('leather',T[8],0,.42,bump=.12,bscale=90,coat=.25); cloth=mat('cloth','#8d93a0',0,.9,bump=.1,bscale=30); rug=mat('rug',T[9],0,.95,bump=.3,bscale=200); rug2=mat('rug2',T[10],0,.95,bump=.3,bscale=200); white=mat('white','#dfe6ee',0,.4,coat=.4)
warm=mat('warm','#ffffff',emit=T[11],power=7); bulb=mat('bulb','#ffffff',emit=T[12],power=24); glass=mat('glass','#071320',.1,.12)
E={k:mat('e'+k,'#000000',emit=c,power=p) for k,c,p in (('c','#57d3ff',5),('a','#ffae3c',6),('g','#6fe3a1',4),('r','#ff7a5a',4),('w','#dff2ff',4))}
def group(fn,M):
    old=set(C.objects); fn()
    for o in set(C.objects)-old: o.matrix_basis=M@o.matrix_basis
def at(x,y,z,rz=0,rx=0): return Matrix.Translation((x,y,z))@Matrix.Rotation(rz,4,'Z')@Matrix.Rotation(rx,4,'X')
def screen(w,h,lit,tint='c',kind=0):
    """A display in the plane X, Z, looking towards -Y."""
    box(0,0,0,w+.05,.04,h+.05,brass if lit else dark,.01); box(0,-.018,0,w,.012,h,glass,.006)
    if not lit: return
    y=-.027
    if kind==0:
        for r,t in ((.40,.006),(.28,.004),(.15,.004)): torus(-w*.5+h*.5,y,0,h*r,t*.6,E[tint],R,48,6)
        for i in range(5): L=random.uniform(.3,1)*(w-h)*.8; box(w*.5-(w-h)*.95+L/2,y,h*.34-i*h*.17,L,.004,h*.05,E['a' if i==1 else tint],.001)
        box(-w*.5+h*.5+h*.14,y,h*.1,.02,.006,.02,E['a'],.004)
    elif kind==1:
        n=int(w/.05)
        for i in range(n): H=h*(.15+.65*abs(math.sin(i*.7+w*9))*random.uniform(.6,1)); box(-w*.45+i*w*.9/(n-1),y,-h*.42+H/2,w*.9/n*.55,.004,H,E['a' if i%5==2 else tint],.001)
    else:
        pts=[(-w*.45+w*.9*i/30,y,h*.3*math.sin(i*.55)*math.exp(-((i-15)/11)**2)) for i in range(31)]; tube(pts,.005,E[tint])
        for i in range(4): box(0,y,-h*.36+i*h*.24,w*.9,.003,.003,E[tint],.001)
def keys(w,d,lit):
    """Rows of keys on a desk in the plane X, Y."""
    for j in range(3):
        for i in range(int(w/.06)):
            k=random.random(); box(-w/2+.03+i*.06,-d/2+.05+j*.06,.008,.044,.042,.016,(E['a'] if k<.1 else E['c'] if k<.24 else E['g'] if k<.28 else white if k<.6 else rib) if lit else dark,.004)
def station(lit,w=1.1,tint='c',k=0):
    box(0,0,.36,w,.5,.72,wall2,.03); box(0,-.256,.36,w*.8,.02,.5,walnut,.01); box(0,-.262,.08,w*.9,.02,.03,warm if lit else dark,.004)
    def top(): box(0,0,0,w+.08,.46,.05,walnut,.014); box(0,-.232,0,w+.1,.014,.06,brass,.004); group(lambda: keys(w*.84,.3,lit),at(0,-.06,.025))
    group(top,at(0,-.13,.76,0,.3))
    group(lambda: screen(w*.56,.3,lit,tint,k),at(-w*.2,.17,1.02,.0,-.18)); group(lambda: screen(w*.3,.22,lit,'a' if tint!='a' else 'c',1),at(w*.3,.17,.98,.0,-.18))
def covered(w=1.1):
    """What is still to come waits under a dust sheet."""
    n=30; m=18; v=[];f=[]
    for j in range(m+1):
        for i in range(n+1):
            u=i/n*2-1; t=j/m; top=.98+.06*math.cos(u*5)+.1*(abs(u)<.5); z=top*(1-t**2.2*.98); fold=.035*math.sin(u*17+t*2)*t+.02*math.sin(u*31)*t
            v.append((u*(w*.56+t*.08),-.1-.32*t**.6+fold,z))
    for j in range(m):
        for i in range(n): k=j*(n+1)+i; f.append((k,k+1,k+n+2,k+n+1))
    me=bpy.data.meshes.new('sheet'); me.from_pydata(v,[],f); add(me,'sheet',(0,0,0),cloth); box(0,.1,.48,w*1.08,.5,.96,cloth,.08)
# Deck, dais, rug
for i in range(26): box((i%3-1)*.5,-4.4+i*.34,-.04,12,.335,.08,oak,.005)
cyl(0,-.25,.05,1.5,.1,walnut,n=96,b=.02); torus(0,-.25,.1,1.49,.014,brass,n=96); torus(0,-.25,.035,1.5,.012,warm,n=96)
cyl(0,-.25,.105,1.3,.02,rug,n=96); torus(0,-.25,.112,1.14,.02,rug2,n=96,k=6); torus(0,-.25,.112,1.05,.008,rug2,n=96,k=6)
# The front: five windows on an arc; the outer ones open later
ARC=5.2; OY=-1.75; da=math.radians(25)
P=lambda t,r: (r*math.sin(t),OY+r*math.cos(t))
sill,top=.82,2.78
for i in range(-3,4):
    t=i*da; x,y=P(t,ARC); w=2*ARC*math.tan(da/2)
    op=abs(i)==0 or abs(i)==1 and on(5) or abs(i)==2 and on(10)
    def seg():
        box(0,0,sill/2,w,.2,sill,wall,0); box(0,-.12,sill,w*1.02,.46,.06,walnut,.012); box(0,-.355,sill,w*1.02,.012,.07,brass,.003)
        box(0,0,top+.4,w,.2,.8,wall,0); box(0,-.12,top,w,.1,.07,brass,.01)
        box(0,-.16,top+.13,w*.8,.03,.04,warm if op else dark,.004)
        box(0,-.11,sill*.45,w*.78,.03,sill*.55,wall2,.02); box(0,-.13,sill*.2,w*.74,.012,.02,warm if op else dark,.002)
        if op:
            for k in range(9): box(-w*.38+k*w*.09,-.22,sill+.035,.05,.05,.014,random.choice((E['c'],E['a'],white,rib,E['g'])),.004)
        else:
            for k in range(13): box(0,.0,sill+.1+k*.153,w,.04,.145,wall2,.008,(.28,0,0))
            box(0,-.05,(sill+top)/2,.1,.05,top-sill,rib,.01)
    group(seg,at(x,y,0,-t))
    x,y=P(t+da/2,ARC/math.cos(da/2)); group(lambda: (box(0,-.03,1.9,.13,.26,3.8,rib,.025),box(0,-.17,1.8,.03,.02,2.0,brass,.004),[cyl(0,-.165,z,.016,.014,steel,R,n=6) for z in (.5,3.0)]),at(x,y,0,-t-da/2))
# Ceiling: ribs that run together over the chair, and a ring of light
for i in range(-6,7):
    t=i*da/1.0+da/2; x,y=P(t,ARC+.1); x2,y2=P(t,1.0); tube([(x,y,3.0),(x*.7+x2*.3,y*.7+y2*.3,3.42),(x2,y2,3.55)],.05,rib)
lathe([(1.0,3.62),(ARC+.6,3.2)],0,OY,0,wall2,n=96); torus(0,OY+.0,3.5,1.05,.06,brass,n=96); torus(0,OY,3.47,.93,.035,warm,n=96); cyl(0,OY,3.66,1.0,.04,wall2,n=96)
torus(0,OY,3.02,ARC-.42,.03,brass,n=128)
# Stations
if not desk:
    if on(2): group(lambda: station(True,1.15,'c',0),at(-1.5,1.75,0,.2))
    elif sheets: group(covered,at(-1.5,1.75,0,.2))
    if on(4): group(lambda: station(True,1.15,'g',2),at(1.5,1.75,0,-.2))
    elif sheets: group(covered,at(1.5,1.75,0,-.2))
    if on(6): group(lambda: station(True,1.3,'a',1),at(-3.05,.85,0,.75))
    elif sheets: group(covered,at(-3.05,.85,0,.75))
    if on(8): group(lambda: station(True,1.3,'c',1),at(3.05,.85,0,-.75))
    elif sheets: group(covered,at(3.05,.85,0,-.75))
# Lamps on a wire: one half hangs, the other waits
def hang(p,q,sag,n,lit):
    f=lambda t:(p[0]+(q[0]-p[0])*t,p[1]+(q[1]-p[1])*t,p[2]+(q[2]-p[2])*t-sag*4*t*(1-t)); tube([f(t/12) for t in range(13)],.006,dark)
    if lit:
        for i in range(1,n): x,y,z=f(i/n); cyl(x,y,z-.02,.012,.04,dark); cyl(x,y,z-.065,.026,.05,bulb,b=.02,n=16)
for i in range(-3,3):
    A,B=P((i+.0)*da,ARC-.62),P((i+1)*da,ARC-.62)
    if on(3 if i<0 else 7): hang((*A,2.86),(*B,2.86),.17,8,True)
# The chair
def chair():
    cyl(0,0,.06,.34,.08,dark); cyl(0,0,.26,.07,.4,steel); box(0,.02,.5,.72,.66,.14,leather,.06,seg=5)
    prof=[(-.36,0),(-.4,.3),(-.38,.72),(-.27,.98),(0,1.05),(.27,.98),(.38,.72),(.4,.3),(.36,0)]
    plate(prof,0,-.33,.52,.12,leather,(math.pi/2+.1,0,0),.045); plate([(x*.86,z*.9+.05) for x,z in prof],0,-.405,.53,.03,walnut,(math.pi/2+.1,0,0),.012)
    tube([(x,-.385+z*.1,.52+z) for x,z in prof],.018,brass)
    for i in range(5): cyl(-.2+i*.1,-.425+.075,.52+.78,.012,.02,brass,R)
    plate([(0,.12),(.03,.03),(.12,0),(.03,-.03),(0,-.12),(-.03,-.03),(-.12,0),(-.03,.03)],0,-.5,1.12,.03,brass,(math.pi/2+.1,0,0),.004); torus(0,-.498,1.12,.15,.008,brass,(math.pi/2+.1,0,0))
    for s in (-1,1):
        box(s*.46,.06,.78,.15,.62,.08,walnut,.03,seg=4); box(s*.46,.02,.64,.06,.3,.24,steel,.02); box(s*.46,.2,.824,.1,.2,.012,glass,.004)
        for k in range(3): cyl(s*.46,.14+k*.06,.834,.018,.012,E['acg'[k]])
    lathe([(0,0),(.04,0),(.046,.1),(.04,.1),(.037,.015),(0,.012)],-.46,-.14,.82,white); torus(-.515,-.14,.87,.026,.006,white,R,24,8)
if not desk: group(chair,at(0,-.25,.1,-.22))
def fitting():
    # The console at which a station is made better: two empty displays, a tray for what it takes
    box(0,.1,.4,2.3,.7,.8,wall2,.04)
    def top():
        box(0,0,0,2.5,.78,.06,walnut,.02,seg=4); box(0,-.395,0,2.52,.016,.075,brass,.004)
        felt=mat('felt','#143f3d',0,.95,bump=.25,bscale=260)
        box(0,-.02,.034,1.62,.4,.012,felt,.004)
        for y in (-.225,.185): box(0,y,.042,1.66,.016,.03,brass,.006)
        for x in (-.822,.822): box(x,-.02,.042,.016,.41,.03,brass,.006)
        group(lambda: keys(.3,.3,True),at(-1.04,-.03,.03)); group(lambda: keys(.3,.3,True),at(1.04,-.03,.03))
    group(top,at(0,-.1,.84,0,.42))
    for s,k in ((-1,'c'),(1,'a')):
        def disp():
            box(0,0,0,1.02,.07,.66,brass,.03,seg=4); box(0,-.03,0,.97,.03,.61,dark,.012); box(0,-.04,0,.95,.024,.59,glass,.01)
            box(0,-.045,-.335,.8,.01,.008,E[k],.002)
            for q in (-1,1): cyl(q*.3,.04,-.42,.022,.3,steel)
        group(disp,at(s*.58,.36,1.42,-s*.10,-.08))
    for i in range(3): plate([(-.02,.045),(.012,0),(-.02,-.045),(0,-.045),(.034,0),(0,.045)],(i-1)*.036,.3,1.42,.01,E['a'],R,.001)
    # A lamp leans in from the left
    tube([(-1.16,.12,.95),(-1.32,.16,1.45),(-1.12,-.02,1.86)],.014,brass); q=(Vector((-.6,-.1,.9))-Vector((-1.12,-.02,1.86))).normalized().to_track_quat('-Z','Y').to_euler()
    lathe([(0,.05),(.035,.05),(.05,.02),(.13,-.13),(.137,-.135),(.13,-.138),(.05,0),(0,0)],-1.12,-.02,1.86,mat('shade','#2c7a68',0,.35,coat=.5),q); cyl(-1.1,-.03,1.8,.04,.05,bulb,q,b=.02)
    light('SPOT',(-1.08,-.04,1.77),(-.35,-.1,.86),'#ffb562',70,.05,angle=100,blend=.8)
    lathe([(0,0),(.045,0),(.05,.11),(.045,.11),(.04,.015),(0,.012)],1.13,.17,.96,white); torus(1.19,.17,1.015,.03,.007,white,R,24,8)
if desk: group(fitting,at(0,1.1,0))
if on(3):
    # A plant at the left, a globe of the home world at the right
    lathe([(0,0),(.15,0),(.2,.32),(.22,.32),(.22,.37),(.19,.37),(.18,.3),(0,.3)],-2.35,.25+1.0,0,mat('terra','#b4623c',0,.7))
    leaf=[mat('leaf1','#2f7d4a',0,.45),mat('leaf2','#4a9c58',0,.45),mat('leaf3','#20603e',0,.45)]
    for i in range(34):
        t0=random.uniform(0,6.28); L=random.uniform(.2,.5); h=random.uniform(.3,.85); v=[];f=[]
        for k in range(9):
            u=k/8; rr=L*u; zz=h*math.sin(u*math.pi*.62); wd=.045*math.sin(math.pi*min(1,u*.92+.08)); q=Vector((math.cos(t0)*rr,math.sin(t0)*rr,zz)); s=Vector((-math.sin(t0),math.cos(t0),0))*wd; v+=[tuple(q-s),tuple(q+s)]
            if k: f.append((2*k-2,2*k-1,2*k+1,2*k))
        me=bpy.data.meshes.new('leaf'); me.from_pydata(v,[],f); add(me,'leaf',(-2.35,1.25,.34),leaf[i%3])
if on(9) and not desk:
    # An orrery under the ring of light
    ox,oy,oz=0,.9,2.92
    for r,t in ((.62,(.35,.1,0)),(.47,(-.3,.35,0)),(.33,(.2,-.5,0))):
        torus(ox,oy,oz,r,.011,brass,t,96,8); q=Matrix.Rotation(t[0],4,'X'); p=Vector((ox,oy,oz))+q@Vector((r*math.cos(r*9),r*math.sin(r*9),0)); cyl(*p,.05,.08,E['cag'[int(r*9)%3]],b=.04)
    lathe([(.001,-.12),(.06,-.104),(.104,-.06),(.12,0),(.104,.06),(.06,.104),(.001,.12)],ox,oy,oz,warm); tube([(ox,oy,oz+.12),(ox,oy,3.6)],.01,brass); light('POINT',(ox,oy,oz-.2),(0,0,0),'#ffc27a',30,.12)
# Light
light('AREA',(0,OY,3.3),(0,0,0),'#ffcf9a',60,1.6)
light('AREA',(0,3.7,1.9),(0,-1,.6),'#7db8ff',90,3.4,1.5)
light('AREA',(-1.5,-3.6,2.6),(-.3,0,.6),'#ffb878',60,1.6)
light('AREA',(-2.6,1.6,2.85),(-2.2,1.6,0),'#ffb25a',60,2.0,.5)
light('AREA',(2.6,1.6,2.85),(2.2,1.6,0),'#ffb25a',60,2.0,.5)
for l,x,y in ((2,-1.5,1.45),(4,1.5,1.45),(6,-2.8,.6),(8,2.8,.6)):
    if on(l): light('POINT',(x,y,1.15),(0,0,0),'#8fd8ff' if x*l<9 else '#ffc47a',5,.15)
if desk: camera((0,-.95,1.86),(0,1.2,1.12),41,(0,1.1,1.1),2.4)
else: camera((0,-5.1,1.86),(0,1,1.36),36)
if desk: taller()
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world=T[5],wp=.35)
