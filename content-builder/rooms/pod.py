# The frame of a place in the vault, without what is in it: 290 x 600 pixels in the middle of the picture.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(4)
D=8; Z0=1.35; camera((0,-D,Z0),(0,0,Z0),2*math.degrees(math.atan(1.35/D))); taller(180,180)
steel=mat('steel','#9db4ca',1,.28,vary=.08,bscale=9); dark=mat('dark','#17283d',.7,.38); rime=mat('rime','#e6f4ff',0,.7,bump=1,bscale=30); cold=mat('cold','#ffffff',emit='#a9e2ff',power=5)
def ring(w,h,c,t,y,dep,m,bev=.008):
    o=[(-w,-h+c*.5),(-w,h-c),(-w+c,h),(w-c,h),(w,h-c),(w,-h+c*.5),(w-c*.5,-h),(-w+c*.5,-h)]
    i=[(x*(w-t)/w,z*(h-t)/h) for x,z in o]; n=8
    v=[(x,y-dep/2,Z0+z) for x,z in o]+[(x,y-dep/2,Z0+z) for x,z in i]+[(x,y+dep/2,Z0+z) for x,z in o]+[(x,y+dep/2,Z0+z) for x,z in i]; f=[]
    for k in range(n):
        j=(k+1)%n; f+=[(k,n+k,n+j,j),(2*n+k,2*n+j,3*n+j,3*n+k),(k,j,2*n+j,2*n+k),(n+k,3*n+k,3*n+j,n+j)]
    me=bpy.data.meshes.new('r'); me.from_pydata(v,[],f); me.update()
    ob=add(me,'r',(0,0,0),m,(0,0,0),True,bev); return ob
W,H=.315,.60
ring(W+.03,H+.03,.15,.05,.05,.2,dark); ring(W+.012,H+.012,.14,.034,-.04,.1,steel); ring(W-.024,H-.024,.125,.008,-.045,.06,cold,.001)
# head and foot
box(0,.02,Z0+H+.055,.34,.22,.07,dark,.02); box(0,-.06,Z0+H+.05,.2,.06,.03,cold,.006)
tube([(-.1,.1,Z0+H+.08),(-.1,.12,Z0+H+.14)],.022,steel); tube([(.1,.1,Z0+H+.08),(.1,.12,Z0+H+.14)],.022,steel)
box(0,0,Z0-H-.05,.64,.34,.07,dark,.02); box(0,-.02,Z0-H-.095,.74,.4,.04,steel,.014)
for s in (-1,1):
    for z in (-.3,.0,.3): box(s*(W+.025),-.06,Z0+z,.05,.08,.1,steel,.012)
# ice that has grown
for i in range(46):
    x=random.uniform(-.3,.3); l=random.uniform(.02,.085)*(1.5 if abs(x)>.2 else 1); lathe([(0,-l),(.005,-l*.5),(.013,0)],x,-.085,Z0+H+.02-max(0,abs(x)-.17)*1.0,rime,n=8)
for i in range(40):
    r=random.uniform(.012,.05); x=random.uniform(-.37,.37); lathe([(r,0),(r*.85,r*.4),(r*.4,r*.62),(0,r*.68)],x,random.uniform(-.19,-.1),Z0-H-.08,rime,n=12)
for i in range(34):
    s=random.choice((-1,1)); r=random.uniform(.005,.014); lathe([(r,0),(r*.8,r*.5),(0,r*.8)],s*(W+random.uniform(-.0,.03)),-.09,Z0-H+random.uniform(.02,.5),rime,(math.pi/2,0,0),n=10)
light('AREA',(-1.6,-3,3.4),(0,0,1.4),'#d4ecff',70,1.2); light('AREA',(1.8,-2.4,1.4),(0,0,1.3),'#6fa8ff',40,1.2); light('AREA',(0,1.6,2.6),(0,0,1.6),'#9fdcff',60,1.6)
a=sys.argv[sys.argv.index('--')+1:]
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#20405e',wp=.5)
