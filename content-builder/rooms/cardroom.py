# The room of the contest: blender -b --python cardroom.py -- OUT SIZE SAMPLES THREADS EXPOSURE [table]
# With "table" only the table and the lamp are seen, so that figures can stand behind them.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(9)
a=sys.argv[sys.argv.index('--')+1:]; only=len(a)>5
R=(math.pi/2,0,0)
panel=wood('panel','#24130c','#56301c',(14,14,1.2),.4); walnut=wood('walnut','#38190e','#7a4022',(1.2,12,12),.3); floor=wood('floor','#20120b','#4a2b1a',(1.2,16,16),.4)
wall=mat('wall','#14283a',.1,.6,vary=.1,bscale=9); curtain=mat('curtain','#5a1522',0,.85,bump=.2,bscale=60); brass=mat('brass','#d19a45',1,.25,vary=.1,bscale=25); dark=mat('dark','#10141c',.4,.5)
felt=mat('felt','#0f5a4c',0,.95,bump=.35,bscale=300); felt2=mat('felt2','#0b4038',0,.95,bump=.35,bscale=300); leather=mat('leather','#4a1c16',0,.4,bump=.15,bscale=90,coat=.3);
bulb=mat('bulb','#ffffff',emit='#ffc27a',power=26); ember=mat('ember','#ffffff',emit='#ff9a4a',power=10); shade=mat('shade','#123f38',0,.3,coat=.6); inner=mat('inner','#fff1d6',0,.5,emit='#ffce8a',power=2.2)
# The table: an oval with a padded rim
A,B=2.08,1.0; TZ=.78
def oval(prof,m,z=TZ,n=128):
    v=[];f=[]
    for d,h in prof:
        for i in range(n): t=2*math.pi*i/n; v.append(((A+d)*math.cos(t),(B+d)*math.sin(t),h))
    for j in range(len(prof)-1):
        for i in range(n): f.append((j*n+i,j*n+(i+1)%n,(j+1)*n+(i+1)%n,(j+1)*n+i))
    if prof[-1][0]<-.5: f.append(tuple(range((len(prof)-1)*n,len(prof)*n)))
    me=bpy.data.meshes.new('oval'); me.from_pydata(v,[],f); return add(me,'oval',(0,0,z),m)
before=set(C.objects)
oval([(-.12,0),(-.7,0)],felt); oval([(-.2,.002),(-.2,.004),(-.212,.004),(-.212,.002)],brass)
oval([(-.13,-.02),(-.12,.02),(-.09,.045),(-.04,.055),(.01,.045),(.04,.015),(.045,-.03),(.03,-.07)],leather)
oval([(.03,-.05),(.05,-.06),(.055,-.12),(.04,-.15),(-.05,-.16)],walnut); oval([(.052,-.085),(.06,-.09),(.06,-.1),(.052,-.105)],brass)
lathe([(.7,-.16),(.3,-.3),(.26,-.6),(.5,-.74),(.55,-.78)],0,0,TZ,walnut)
# A ring in the middle of the cloth, chips beside it
torus(0,.0,TZ+.002,.24,.004,brass,n=96,k=6); torus(0,0,TZ+.002,.2,.0025,brass,n=96,k=6)
plate([(0,.13),(.03,.03),(.13,0),(.03,-.03),(0,-.13),(-.03,-.03),(-.13,0),(-.03,.03)],0,0,TZ+.002,.004,brass,(0,0,0),.001)
chips=[mat('c1','#b8402f',0,.45),mat('c2','#e0a02c',0,.45),mat('c3','#2f6ea8',0,.45),mat('c4','#e8dcc0',0,.45)]
for x,y,n in ((-.44,.42,7),(-.35,.47,4),(-.38,.36,5),(.42,.44,5),(.5,.38,3),(.36,.36,2)):
    for k in range(n): cyl(x+random.uniform(-.003,.003),y,TZ+.007+k*.0125,.036,.0115,chips[(k//2+int(x*10))%4],n=28,b=.002)
# Two glasses
glass=mat('tea','#c9742a',0,.08,coat=1)
for x,y in ((-1.0,.52),(1.0,.5)): cyl(x,y,TZ+.05,.035,.09,glass); torus(x,y,TZ+.1,.036,.004,brass)
# The lamp that hangs low
LZ=2.3
lathe([(.03,.2),(.06,.18),(.1,.12),(.42,-.08),(.45,-.12),(.455,-.14),(.44,-.14)],0,.1,LZ,shade,n=96); lathe([(.435,-.138),(.41,-.075),(.09,.11),(0,.12)],0,.1,LZ,inner,n=96); torus(0,.1,LZ-.135,.45,.01,brass,n=96); cyl(0,.1,LZ+.02,.07,.1,bulb,b=.04); tube([(0,.1,LZ+.2),(0,.1,4)],.012,brass); cyl(0,.1,LZ+.22,.045,.08,brass)
table=set(C.objects)-before
# The room: panels, curtains, a round window
box(0,0,-.03,14,9,.06,floor,0)
w=box(0,3.6,3,14,.2,6.4,wall,0); WZ=1.92; WR=.88; hole=cyl(0,3.6,WZ,WR,1,dark,R,n=128); cut(w,hole)
lathe([(WR+p,q) for p,q in [(0,-.1),(0,.09),(.02,.11),(.07,.11),(.09,.09),(.15,.06),(.16,.03),(.16,-.02)]],0,3.5,WZ,brass,R,n=160)
for i in range(15): x=(i-7)*.9; box(x,3.47,.6,.8,.05,1.0,panel,.02) ; box(x,3.44,.6,.56,.03,.74,panel,.02)
box(0,3.44,1.16,14,.1,.07,panel,.01); box(0,3.42,1.2,14,.05,.02,brass,.004)
def drape(x0,x1,ph):
    n=90; v=[];f=[]
    for i in range(n+1):
        t=i/n; x=x0+(x1-x0)*t; y=3.2+.07*math.sin(t*38+ph)+.03*math.sin(t*77)
        v+=[(x,y,0),(x+.05*math.sin(t*9),y,6)]
        if i: f.append((2*i-2,2*i,2*i+1,2*i-1))
    me=bpy.data.meshes.new('drape'); me.from_pydata(v,[],f); add(me,'drape',(0,0,0),curtain)
drape(-3.4,-1.75,0); drape(1.75,3.4,2); drape(-6.6,-5.2,1); drape(5.2,6.6,3)
for x in (-4.4,-1.55,1.55,4.4): cyl(x,3.3,2.35,.06,.14,ember,b=.05); lathe([(.05,-.1),(.09,.02),(.1,.02)],x,3.3,2.28,brass); light('POINT',(x,3.05,2.4),(0,0,0),'#ff9a4e',22,.08)
# Light
light('SPOT',(0,.1,LZ),(0,.1,0),'#ffcf92',420,.12,angle=132,blend=.5)
light('AREA',(0,3.2,WZ),(0,-1,.9),'#6fa8ff',26,1.2)
light('AREA',(0,3.25,3.6),(0,2.2,1.2),'#ffb27a',170,9,.25)
light('AREA',(-4.6,1.5,2.6),(0,2.4,1.2),'#ff9a5a',16,1.2); light('AREA',(4.6,1.5,2.6),(0,2.4,1.2),'#5a8aff',20,1.2)
light('AREA',(0,-2.6,2.4),(0,0,.8),'#ffd9ae',7,1.6)
if only:
    for o in C.objects: o.visible_camera=o in table and o.type!='LIGHT'
camera((0,-3.4,1.96),(0,.5,1.1),37.5,(0,.1,.9),3.2)
S.view_layers[0].update()
for k,p in dict(front=(0,-B,TZ),back=(0,B,TZ),left=(-A,0,TZ),lamp=(0,.1,LZ),win=(0,3.5,WZ)).items(): print('PX',k,px(p))
if not only: taller()
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#0a1220',wp=.2)
