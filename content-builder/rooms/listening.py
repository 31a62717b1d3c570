# The old receiver, above the shelf of keystones. 400 pixels are one unit at y = 0; the top 1080 lines are what 16:9 shows.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(8)
D=9; ZC=1.55; camera((0,-D,ZC),(0,0,ZC),2*math.degrees(math.atan(1.35/D))); taller(180,180)
X=lambda p:(p-960)/400
Z=lambda p:2+(540-p)/400
R=(math.pi/2,0,0)
oak=wood('oak','#2e1c12','#6a4630',(1.1,14,14)); oak2=wood('oak2','#1a120e','#36261c',(1.1,12,12),.5)
wall=mat('wall','#1d2b33',.15,.6,vary=.12,bscale=7,bump=.05); panel=mat('panel','#263a42',.2,.5,vary=.1,bscale=9)
enamel=mat('enamel','#2c7a70',.1,.36,bscale=40,bump=.1,coat=.5); enamel2=mat('enamel2','#12302f',.2,.4,vary=.08,bscale=30)
brass=mat('brass','#d6a04c',1,.27); steel=mat('steel','#a9b4be',1,.3); bake=mat('bake','#20110c',0,.22,coat=.8); rubber=mat('rubber','#101214',0,.65)
glass=mat('glass','#03110f',0,.12,coat=.6); cream=mat('cream','#e8dcc0',0,.5); red=mat('red','#a8382b',0,.4,coat=.4)
warm=mat('warm','#ffffff',emit='#ffb765',power=14); hot=mat('hot','#ffffff',emit='#ff8a2e',power=7); tick=mat('tick','#ffffff',emit='#ffcf8a',power=2.2); green=mat('green','#ffffff',emit='#4dffb8',power=5); strip=mat('strip','#ffffff',emit='#ffb25a',power=2.6)
# wall
box(0,1.3,1.6,9,.1,5,wall,0)
for x in (-3.0,-2.35,1.0,1.7,3.1): box(x,1.2,2.2,.1,.12,4,panel,.02)
for x,w in ((-2.68,.5),(1.35,.5),(2.4,1.2),(-.7,3.1)): box(x,1.22,2.6,w,.04,1.7,panel,.03)
for k,(z,r,m) in enumerate(((3.22,.035,brass),(3.13,.022,steel),(3.06,.022,rubber))): cyl(0,1.08,z,r,9,m,(0,math.pi/2,0))
# receiver
cx=X(650); zt,zb=Z(128),Z(606); ch=(zt+zb)/2
box(cx,.34,ch,2.74,.62,zt-zb,enamel,.1,seg=5); box(cx,.03,ch,2.58,.04,zt-zb-.15,enamel2,.05,seg=4)
for s in (-1,1): tube([(cx+s*1.22,.2,zt-.02),(cx+s*1.22,.2,zt+.1),(cx+s*.9,.2,zt+.12),(cx+s*.9,.2,zt-.02)],.022,brass) if s<0 else 0
for x in (-1.2,1.2):
    for z in (zt-.12,zb+.12): cyl(cx+x,0,z,.022,.03,brass,R,n=24); box(cx+x,-.016,z,.03,.004,.006,rubber,0)
# dial: a wide window with a scale
def ring(x0,x1,z0,z1,t,y,d,m):
    for a,b,c,e in ((x0,x1,z1-t,z1),(x0,x1,z0,z0+t),(x0,x0+t,z0,z1),(x1-t,x1,z0,z1)): box((a+b)/2,y,(c+e)/2,b-a,d,e-c,m,.014,seg=3)
x0,x1,z0,z1=X(330),X(970),Z(368),Z(160)
ring(x0-.05,x1+.05,z0-.05,z1+.05,.06,-.02,.1,brass); box((x0+x1)/2,.02,(z0+z1)/2,x1-x0,.03,z1-z0,glass,.002)
for i in range(61):
    x=x0+.1+(x1-x0-.2)*i/60; h=.05 if i%10==0 else .032 if i%5==0 else .018; box(x,0,z0+.05+h/2,.005 if i%5 else .008,.006,h,tick,0)
# knobs
def knob(x,z,r):
    cyl(x,-.02,z,r*1.28,.04,brass,R,n=80); cyl(x,-.09,z,r,.14,bake,R,b=.03,n=72)
    for i in range(36): a=i*math.pi/18; box(x+r*math.cos(a),-.08,z+r*math.sin(a),.016,.11,.012,bake,.003,(0,-a,0))
    cyl(x,-.165,z,r*.62,.02,brass,R,n=60); box(x+r*.55*.7,-.165,z+r*.55*.7,r*.5,.012,.018,cream,.002,(0,-math.pi/4,0))
knob(X(214),Z(262),.155); knob(X(1086),Z(262),.155)
for x,m in ((X(140),red),(X(1160),green)): pass
# sockets
for i in range(4):
    x=X(650+(i-1.5)*164); z=Z(484)
    lathe([(.19,0),(.196,.05),(.18,.075),(.165,.07),(.155,.0),(.15,-.02)],x,.0,z,brass,(math.pi/2,math.pi/8,0),n=8); lathe([(0,-.03),(.16,-.03)],x,.0,z,glass,(math.pi/2,math.pi/8,0),n=8)
    for s in (-1,1): cyl(x+s*.06,-.03,z-.0,.012,.03,brass,R,n=16)
    tube([(x,.0,z+.18),(x,-.02,z+.24),(x,.0,Z(386))],.012,brass)
# valves behind bars
for s in (-1,1):
    x=cx+s*1.08; z=Z(484); box(x,.0,z,.4,.04,.36,rubber,.03)
    for k in (-1,0,1):
        vx=x+k*.115; cyl(vx,-.03,z-.11,.038,.06,bake,n=24); lathe([(.036,-.08),(.043,-.04),(.043,.06),(.03,.1),(.008,.12),(0,.12)],vx,-.03,z,hot if k*s<1 else hot,n=28)
    for k in range(7): cyl(x-.18+k*.06,-.1,z,.008,.34,brass,n=12)
    for e in (-1,1): box(x,-.1,z+e*.17,.4,.02,.02,brass,.004)
light('POINT',(cx-1.08,-.3,Z(484)),(0,0,0),'#ff8a2e',3,.1); light('POINT',(cx+1.08,-.3,Z(484)),(0,0,0),'#ff8a2e',3,.1)
# bench and shelves for the keystones
zb2=Z(612); box(0,.3,zb2-.03,9,1.1,.06,oak,.012); box(0,-.2,zb2-.035,9,.03,.05,brass,.006)
box(0,.9,0,9,.05,3.6,oak2,0)
for r in range(5):
    z=Z(840+174*r); box(0,.3,z,9,1.06,.09,oak,.01)
    box(0,-.1,Z(840+174*r-174 if r else 640)-.05,8.6,.03,.012,strip,.002)
    light('AREA',(cx,.1,Z(840+174*r-174 if r else 640)-.07),(cx,.7,z),'#ffb25a',6,3.2,.05)
for x in (X(40),X(1270),X(-300),X(1900)): box(x,.3,(zb2-.81)/2,.07,1.06,zb2+.69,oak,.012)
# at both ends, for wide windows: reels, a headset, an old chart
for x in (-2.75,2.7): torus(x,1.05,2.55,.22,.05,rubber,R); torus(x,1.0,2.55,.2,.03,brass,R); cyl(x,1.1,2.55,.04,.1,steel,R)
box(2.3,.5,zb2+.22,.8,.4,.44,enamel2,.04); cyl(2.15,.28,zb2+.24,.12,.03,glass,R); torus(2.15,.27,zb2+.24,.12,.012,brass,R); [cyl(2.42+i*.12,.28,zb2+.24,.03,.05,bake,R) for i in (0,1)]
torus(-2.6,.1,zb2+.16,.17,.014,steel,R,arc=.5); [cyl(-2.6+s*.17,.1,zb2+.12,.07,.06,bake,(0,math.pi/2,0)) for s in (-1,1)]
# light
light('SPOT',(-3.2,-3.0,4.2),(cx-.2,.2,2.4),'#ffc98a',1500,.5,angle=46,blend=.9); light('AREA',(2.6,-3.4,3.6),(cx,.2,2.3),'#7fb8ff',170,2.2); light('AREA',(cx,-.9,4.3),(cx,.3,2.9),'#ffe0b0',60,2.4,.3)
light('AREA',((x0+x1)/2,-.12,(z0+z1)/2),((x0+x1)/2,-3,(z0+z1)/2-1),'#4dffb8',3,1.4,.4)
a=sys.argv[sys.argv.index('--')+1:]
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#16303a',wp=.22)
