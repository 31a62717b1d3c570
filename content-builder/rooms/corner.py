# The corner between two rounds: blender -b --python corner.py -- OUT SIZE SAMPLES THREADS EXPOSURE [box COLOUR]
# With "box" only the box that is to be won is seen; the room itself is made without it.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(12)
a=sys.argv[sys.argv.index('--')+1:]; only=len(a)>5
R=(math.pi/2,0,0)
oak=wood('oak','#5a3218','#a8693a',(1.1,14,14),.4); oak2=wood('oak2','#4a2a16','#8a5530',(14,14,1.1),.45); floor=wood('floor','#2c1a10','#633c22',(1.2,16,16),.42); frame=wood('frame','#3c2112','#7d4a2a',(1.2,12,12),.35)
tile=mat('tile','#1f4a52',.0,.28,vary=.1,bscale=7,coat=.5); wall=mat('wall','#2a2f45',.1,.6,vary=.1,bscale=8); slate=mat('slate','#0b161b',0,.85,vary=.12,bscale=6); brass=mat('brass','#d19a45',1,.26,vary=.1,bscale=25); steel=mat('steel','#aab4c2',1,.28,vary=.12,bscale=30); dark=mat('dark','#12161e',.4,.5)
towel=mat('towel','#e9e0cf',0,.95,bump=.5,bscale=220); stripe=mat('stripe','#c8553a',0,.95,bump=.5,bscale=220); bulb=mat('bulb','#ffffff',emit='#ffc27a',power=22); warm=mat('warm','#ffffff',emit='#ffb765',power=9); glass=mat('glass','#4a9ab0',.1,.12,coat=1)
for i in range(16): box((i%3-1)*.5,-2.6+i*.29,-.04,12,.285,.08,floor,.005)
# Wall: tiles below, plaster above, a round window at the right
WX,WZ,WR=1.62,1.8,.5
w=box(0,1.5,2.2,12,.16,4.6,wall,0); hole=cyl(WX,1.5,WZ,WR,1,dark,R,n=128); cut(w,hole)
lathe([(WR+p,q) for p,q in [(0,-.1),(0,.07),(.015,.09),(.05,.09),(.065,.07),(.12,.05),(.13,.03),(.13,-.02)]],WX,1.42,WZ,brass,R,n=160)
for i in range(14): t=2*math.pi*(i+.5)/14; cyl(WX+(WR+.09)*math.cos(t),1.36,WZ+(WR+.09)*math.sin(t),.015,.02,steel,R,n=6)
for r in range(7):
    for c in range(42): box(-5+c*.242+(r%2)*.121,1.405,.06+r*.142,.236,.03,.136,tile,.008)
box(0,1.39,1.07,12,.06,.05,frame,.01); box(0,1.38,3.0,12,.1,.1,frame,.01)
# The board
BX,BZ,BW,BH=-1.06,1.42,1.92,1.66
box(BX,1.36,BZ,BW+.16,.07,BH+.16,frame,.02,seg=4); box(BX,1.32,BZ,BW,.02,BH,slate,.004)
for sx in (-1,1):
    for sz in (-1,1): box(BX+sx*(BW/2+.05),1.315,BZ+sz*(BH/2+.05),.14,.02,.14,mat('old','#7a5a30',.7,.6,vary=.1,bscale=20),.006)
box(BX,1.25,BZ-BH/2-.1,BW*.8,.12,.03,frame,.008)
for i in range(5): cyl(BX-.5+i*.11,1.24,BZ-BH/2-.073,.011,.085,(towel,stripe,towel,glass,towel)[i],(0,math.pi/2,.2*i))
# Bench with slats
for y in (.62,.76,.9,1.04): box(1.75,y,.5,3.1,.125,.05,oak,.014)
for x in (.4,3.0): box(x,.83,.24,.07,.5,.47,steel,.012)
box(1.75,.83,.12,2.7,.05,.05,steel,.01)
# A towel over the edge, another on a hook
def sheet(f,m,n=44,k=30,thick=.012):
    v=[f(i/n,j/k) for j in range(k+1) for i in range(n+1)]; q=[(j*(n+1)+i,j*(n+1)+i+1,(j+1)*(n+1)+i+1,(j+1)*(n+1)+i) for j in range(k) for i in range(n)]
    me=bpy.data.meshes.new('s'); me.from_pydata(v,[],q); o=add(me,'s',(0,0,0),m); s=o.modifiers.new('t','SOLIDIFY'); s.thickness=thick; return o
def over(x0,w):
    def f(u,t):
        L=t*.86-.36; x=x0+(u-.5)*w+.012*math.sin(t*9); wob=.012*math.sin(u*13+t*3)
        if L<0: return (x,.55-L,.542+abs(wob)*.6)
        return (x+.02*L*math.sin(u*3),.545-.018-abs(wob)*(1+L*3),.542-L)
    return f
sheet(over(.72,.5),towel)
def band(x0,w,a0,a1):
    g=over(x0,w*1.005); return lambda u,t: (lambda p:(p[0],p[1]-.009,p[2]+ (0.004 if p[2]>.53 else 0)))(g(u,a0+(a1-a0)*t))
sheet(band(.72,.5,.78,.83),stripe,k=4,thick=.004); sheet(band(.72,.5,.86,.88),stripe,k=3,thick=.004)
box(1.0+1.98,1.34,1.2,1.7,.03,.1,frame,.01)
# Coats of the five on their hooks
cols=['#35507a','#7a3140','#2f6b58','#8a6a2c','#4d3a78']
for i in range(5):
    x=2.33+i*.31-.0; cyl(x,1.28,1.24,.012,.1,brass,R); m=mat('coat%d'%i,cols[i],0,.85,bump=.2,bscale=70)
    sheet(lambda u,t,x=x,i=i:(x+(u-.5)*(.1+.2*min(1,t*3)),1.27-.05*math.sin(u*math.pi)*(.4+t)-.014*math.sin(u*19+i),1.25-t*.62),m,thick=.02)
# Flask, bag, tape
lathe([(0,0),(.05,0),(.056,.02),(.056,.2),(.035,.245),(.024,.25),(.024,.29),(0,.29)],1.13,.78,.525,glass); cyl(1.13,.78,.83,.028,.04,brass)
cyl(1.27,.7,.55,.05,.05,towel); cyl(1.27,.7,.55,.02,.054,dark)
# The box that the next wins bring
before=set(C.objects)
if only:
    en=mat('enamel',a[6],.2,.3,coat=.6,vary=.06,bscale=20); bx,by,bz=1.5,.8,.572; W,D,H=.44,.3,.17
    def chest():
        box(0,0,H/2+.012,W,D,H,en,.018,seg=4)
        n=20; v=[];f=[]
        for x in (-W/2,W/2):
            for i in range(n+1): t=math.pi*i/n; v.append((x,-D/2*math.cos(t),H+.03+.12*math.sin(t)))
        for i in range(n): f.append((i,i+1,n+2+i,n+1+i))
        f+=[tuple(reversed(range(n+1))),tuple(range(n+1,2*n+2)),(0,n+1,2*n+1,n)]
        me=bpy.data.meshes.new('lid'); me.from_pydata(v,[],f); add(me,'lid',(0,0,0),en,bevel=.008)
        box(0,0,H+.02,W-.02,D-.02,.014,mat('seam','#ffffff',emit='#ffdf9a',power=14),.002)
        for x in (-W/2+.035,-.075,.075,W/2-.035):
            box(x,0,H/2+.012,.03,D+.014,H+.004,brass,.005); tube([(x,-(D/2+.004)*math.cos(math.pi*i/16),H+.034+.124*math.sin(math.pi*i/16)) for i in range(17)],.0135,brass,False)
        box(0,-D/2-.012,H+.008,.085,.02,.1,brass,.012); plate([(0,.034),(.01,.01),(.034,0),(.01,-.01),(0,-.034),(-.01,-.01),(-.034,0),(-.01,.01)],0,-D/2-.024,H+.008,.01,mat('gem','#ffffff',emit='#fff0c8',power=7),R,.002)
        for x in (-1,1): torus(x*(W/2+.012),0,H*.62,.035,.007,brass,(0,math.pi/2,0),32,8)
        for x in (-1,1):
            for y in (-1,1): cyl(x*(W/2-.03),y*(D/2-.03),.008,.022,.016,brass)
    old=set(C.objects); chest(); M=Matrix.Translation((bx,by,bz))@Matrix.Rotation(.32,4,'Z')@Matrix.Scale(1.5,4)
    for o in set(C.objects)-old: o.matrix_basis=M@o.matrix_basis
treasure=set(C.objects)-before
# A low plinth where the next box stands, with its own lamp
PX_,PY=1.5,.8
cyl(PX_,PY,.545,.3,.04,frame,n=96); torus(PX_,PY,.567,.285,.008,brass,n=96); cyl(PX_,PY,.567,.25,.01,mat('velvet','#5a1522',0,.95,bump=.3,bscale=200),n=96)
lathe([(.02,.12),(.05,.1),(.17,-.05),(.175,-.06),(.168,-.06),(.05,.06),(0,.06)],WX,.7,2.62,mat('sh','#b8402f',0,.35,coat=.5)); cyl(WX,.7,2.6,.04,.07,bulb,b=.03); tube([(WX,.7,2.74),(WX,.7,3.6)],.008,dark)
light('SPOT',(PX_,.45,2.5),(PX_,.85,0),'#ffbf78',250,.06,angle=76,blend=.8)
# A globe on the wall
GX=.5; cyl(GX,1.36,1.98,.06,.05,brass,R); tube([(GX,1.34,1.98),(GX,1.24,1.94),(GX,1.22,2.04)],.014,brass); lathe([(.0,-.095),(.05,-.08),(.085,-.04),(.095,0),(.085,.04),(.05,.08),(0,.095)],GX,1.22,2.14,mat('globe','#fff0d8',0,.4,emit='#ffc98a',power=7)); lathe([(.03,-.1),(.055,-.085),(.06,-.07)],GX,1.22,2.14,brass)
light('POINT',(GX,1.1,2.12),(0,0,0),'#ffb566',34,.1)
light('AREA',(BX,.98,BZ+BH/2+.1),(BX,1.4,BZ-.3),'#ffc27a',13,1.5,.06)
light('AREA',(WX,1.9,WZ),(WX-.3,0,.5),'#6fb4ff',22,.9)
light('AREA',(-.4,-1.9,2.7),(.3,1,.8),'#ffc488',120,1.8); light('AREA',(4.2,-.6,2.2),(2.4,1.2,.8),'#ffa878',50,1.4); light('AREA',(-4.2,-.6,2.2),(-2.4,1.2,.8),'#ff9a6a',50,1.4)
if only:
    for o in C.objects: o.visible_camera=o in treasure
camera((.16,-2.75,1.42),(.16,1.4,1.25),36.5,(.6,1.0,1),4)
S.view_layers[0].update()
for k,p in dict(boardTL=(BX-BW/2,1.31,BZ+BH/2),boardBR=(BX+BW/2,1.31,BZ-BH/2),plinth=(PX_,PY,.57),win=(WX,1.4,WZ),wtop=(WX,1.4,WZ+WR)).items(): print('PX',k,px(p))
if not only: taller()
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#141a2c',wp=.3)
