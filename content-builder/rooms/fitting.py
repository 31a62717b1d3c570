# Where a legend is fitted: a round window like a halo, rays of brass round it, and a stand that holds one relic. The game shows the lower 1080 lines at 16:9.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(6)
D=8; ZC=1.55; camera((0,-D,ZC),(0,0,ZC),2*math.degrees(math.atan(1.35/D))); taller(180,180)
X=lambda p,y=0:(p-960)/400*(D+y)/D
Z=lambda p,y=0:ZC+(360-p)/400*(D+y)/D
R=(math.pi/2,0,0)
velvet=mat('velvet','#2a1b42',.05,.62,bump=.06,bscale=30); velvet2=mat('velvet2','#1b1230',.1,.5); gold=mat('gold','#e0a64e',1,.25); gold2=mat('gold2','#a8702f',1,.34); steel=mat('steel','#9aa4c4',1,.3); dark=mat('dark','#120d20',.5,.4); wine=mat('wine','#5c2448',.1,.5)
lamp=mat('lamp','#ffffff',emit='#ffc47a',power=12); glow=mat('glow','#ffffff',emit='#ffcf90',power=2.6); soft=mat('soft','#ffffff',emit='#ff9ad8',power=2.4)
y=1.4; wx,wz=X(720,y),Z(400,y); WR=330/400*(D+y)/D
w=box(0,y+.1,1.4,12,.2,6,velvet,0); hole=cyl(wx,y+.1,wz,WR,1,dark,R,n=160); cut(w,hole)
for r,t,m,d in ((WR+.05,.05,gold,-.02),(WR+.17,.022,gold2,0),(WR+.02,.014,glow,-.06),(WR+.6,.018,gold,0),(WR+1.25,.022,gold2,0)): torus(wx,y+d,wz,r,t,m,R,160,12)
# rays, long and short
for i in range(48):
    a=2*math.pi*(i+.5)/48; c,s=math.cos(a),math.sin(a); L=(1.05,.36,.62,.36)[i%4]; r=WR+.22+L/2
    plate([(-L/2,-.022),(L/2,-.004),(L/2,.004),(-L/2,.022)],wx+r*c,y-.02,wz+r*s,.03,gold if i%4==0 else gold2,(math.pi/2,-a,0),.002)
    if i%4==0: cyl(wx+(WR+1.25)*c,y-.03,wz+(WR+1.25)*s,.045,.05,gold,R,n=24); cyl(wx+(WR+1.25)*c,y-.06,wz+(WR+1.25)*s,.02,.02,glow,R,n=16)
# pillars with niches, each for something that has been worn
for x in (-2.75,3.35):
    box(x,y-.12,1.4,.34,.26,6,velvet2,.04)
    for s in (-1,1): box(x+s*.15,y-.26,1.4,.02,.02,6,gold2,.004)
    for k in range(4): box(x,y-.26,.0+k*.85,.2,.03,.42,dark,.03); torus(x,y-.29,.02+k*.85,.055,.012,gold if (k+int(x*3))%2 else steel,R); box(x,y-.28,.19+k*.85,.14,.01,.012,lamp,.001)
# curtain at the far left and right
for s in (-1,1):
    for i in range(9): cyl(s*(3.3+i*.13)+(0 if s<0 else .5),y-.35-.06*(i%2),1.4,.085,6,wine,n=20)
# a low rail before her
box(0,.2,-.62,12,.3,.5,velvet2,.03); box(0,.03,-.36,12,.06,.03,gold,.006)
# the stand of the relic: a ring on a slender foot
sx,sz=X(1446),Z(262); SR=.40
torus(sx,0,sz,SR,.022,gold,R,110,12); torus(sx,0,sz,SR+.055,.009,gold2,R,110,8); torus(sx,-.0,sz,SR-.03,.006,glow,R,110,8)
for a in (90,210,330):
    c,s=math.cos(math.radians(a)),math.sin(math.radians(a)); cyl(sx+SR*c,-.02,sz+SR*s,.035,.08,gold,R,n=24); tube([(sx+SR*c,0,sz+SR*s),(sx+(SR-.09)*c,-.03,sz+(SR-.09)*s)],.012,gold)
for i in range(24): a=2*math.pi*i/24; box(sx+(SR+.03)*math.cos(a),0,sz+(SR+.03)*math.sin(a),.03,.02,.008,gold,.001,(0,-a,0))
lathe([(.02,sz-SR-.02),(.03,sz-SR-.08),(.07,sz-SR-.1),(.025,sz-SR-.14),(.02,sz-SR-.6),(.05,sz-SR-.64),(.02,sz-SR-.7),(.02,-1),(.02,-2)],sx,0,0,gold,n=40)
# light
light('SPOT',(sx-.1,-2.2,sz+2.6),(sx,0,sz),'#ffcf8a',260,.2,angle=26,blend=.9); light('POINT',(sx,-.25,sz),(0,0,0),'#ffb860',7,.15)
light('AREA',(wx,y+.6,wz),(wx,-3,wz-.6),'#9fb4ff',20,1.4); light('AREA',(wx-2.4,-3,4.2),(wx,y,wz),'#ffc890',340,2); light('AREA',(4.4,-3,2.6),(2,y,1.5),'#c38cff',90,2.4); light('AREA',(wx,.6,wz-2.4),(wx,y,wz-.6),'#ffb070',30,3,.3)
a=sys.argv[sys.argv.index('--')+1:]
S.view_layers[0].update(); print('PX',px((wx,y,wz)),px((sx,0,sz)),px((sx+SR,0,sz)))
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#1a1436',wp=.3)
