# The mission board, with what is packed for the way on the bench below. Dots and units as in harbour_board.py.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(7)
X=lambda p:(p-960)/540
Z=lambda p:1-(p-540)/540
R=(math.pi/2,0,0)
camera((0,-6,1),(0,0,1),2*math.degrees(math.atan(1/6)),(0,0,1),9); taller(180,180)
felt=mat('felt','#123b40',0,.95,bump=.5,bscale=260); frame=wood('frame','#3a2116','#9a6238',(1.2,12,12),.42); bench=wood('bench','#4a2a18','#a8693a',(1.1,14,14),.4)
wall=mat('wall','#1b2a44',.2,.5,vary=.12,bscale=7,bump=.05); rib=mat('rib','#2f4a70',.35,.42,vary=.1); steel=mat('steel','#9fb0c6',.9,.34,vary=.12,bscale=20); dark=mat('dark','#141922',.4,.5); brass=mat('brass','#d19a45',1,.27,vary=.1)
paper=mat('paper','#cdbb93',0,.9,bump=.15,bscale=20); paper2=mat('paper2','#9fb4bb',0,.9); ink=mat('ink','#6b3a34',0,.9); ink2=mat('ink2','#1f4a5c',0,.9); red=mat('red','#c8284e',0,.4,coat=.5); yel=mat('yel','#e0a02c',0,.4,coat=.4); cream=mat('cream','#e8dcc0',0,.5); orange=mat('orange','#d9662c',0,.45,coat=.3); canvas=mat('canvas','#5a6a3e',0,.85,bump=.3,bscale=120); white=mat('white','#dfe6ee',0,.35,coat=.5)
warm=mat('warm','#ffffff',emit='#ffc27a',power=14); cyan=mat('cyan','#ffffff',emit='#57d3ff',power=6)
top,foot=Z(96),Z(962)
box(0,.16,1,6,.2,3,wall,0)
for x in (-2.45,2.45): box(x,.03,1,.12,.1,3,rib,.02)
box(0,.04,(top+foot)/2,4.7,.05,top-foot,felt,0)
for z in (top,foot): box(0,-.01,z,4.8,.12,.06,frame,.012)
for x in (-2.36,2.36): box(x,-.01,(top+foot)/2,.07,.12,top-foot,frame,.012)
# charts on the felt: the large one is what all threads lead to
def sheet(px_,pz,w,h,m,rot): return box(X(px_),.008,Z(pz),w/540,.004,h/540,m,0,(0,rot,0))
sheet(1105,430,392,560,paper,.012)
cx,cz=X(1105),Z(390)
for i,r in enumerate((.06,.125,.19,.26,.32)): torus(cx,.003,cz,r,.0016 if i%2 else .0026,ink,R,80,6)
for a in range(12): a=a*math.pi/6; tube([(cx+.07*math.cos(a),.003,cz+.07*math.sin(a)),(cx+.32*math.cos(a),.003,cz+.32*math.sin(a))],.0009,ink,False)
for r,a,s in ((.125,.6,.013),(.19,2.2,.018),(.26,4.1,.022),(.32,5.5,.014),(.19,5.0,.01)): cyl(cx+r*math.cos(a),.002,cz+r*math.sin(a),s,.004,ink,R,0,24)
cyl(cx,.001,cz,.03,.005,red,R,0,32)
for a,b,w,h,m,r in ((130,160,210,150,paper2,-.05),(420,200,180,230,paper,.04),(760,150,240,160,paper2,.03),(240,560,260,190,paper,.03),(700,620,210,280,paper2,-.04),(120,860,200,150,paper,.05),(520,880,260,170,paper2,-.02),(1000,860,180,120,paper2,.05),(1240,870,150,110,paper,-.06),(1480,220,260,190,paper,-.03),(1750,240,200,260,paper2,.04),(1560,560,230,300,paper2,.02),(1800,640,180,200,paper,-.04),(1480,860,220,140,paper,.03),(1760,870,220,130,paper2,-.03),(-120,300,200,260,paper,.03),(-180,700,220,180,paper2,-.04),(2040,300,200,260,paper2,.03),(2090,700,220,180,paper,-.04)):
    sheet(a,b,w,h,m,r)
    for k in range(int(h/24)-1): box(X(a)-.02,.004,Z(b)+h/1080-.035-k*.036,w/540*random.uniform(.5,.8),.002,.003,ink2,0,(0,r,0))
    cyl(X(a),-.005,Z(b)+h/1080-.012,.011,.02,random.choice((red,yel,cream)),R,.004,20)
# lamps over the board
for x in (-1.75,-.6,.27,1.3,2.1):
    tube([(x,.05,top+.06),(x,-.16,top+.13),(x,-.3,top+.07)],.008,brass); cyl(x,-.3,top+.04,.028,.3,brass,(0,math.pi/2,0)); box(x,-.3,top+.014,.27,.03,.01,warm,.003)
    light('AREA',(x,-.34,top+.0),(x,.0,top-.75),'#ffc078',7 if abs(x-.27)<.1 else 4.4,.3,.05)
# bench
bz=Z(1004); box(0,-.32,bz-.03,6,.62,.06,bench,.012); box(0,-.2,bz-.5,6,.3,.9,wall,0)
# duffel bag
def rounded(x,y,z,sx,sy,sz,m,r=.05,rot=(0,0,0)): return box(x,y,z,sx,sy,sz,m,r,rot,6)
bx=X(1470); rounded(bx,-.28,bz+.105,.5,.22,.21,canvas,.09);
for d in (-.13,.13): torus(bx+d,-.28,bz+.105,.118,.008,ink,(0,math.pi/2,0),40,8);
tube([(bx-.13,-.38,bz+.16),(bx-.1,-.36,bz+.29),(bx+.1,-.36,bz+.29),(bx+.13,-.38,bz+.16)],.01,ink); box(bx,-.395,bz+.11,.14,.01,.07,cream,.004)
# helmet
hx=X(1680); lathe([(0,.2)]+[(.105*math.sin(k*math.pi/14),.1+.1*math.cos(k*math.pi/14)) for k in range(1,12)]+[(.08,.01),(.085,0),(0,0)],hx,-.3,bz,white); rounded(hx,-.385,bz+.105,.135,.05,.085,mat('visor','#e0902c',.9,.12,coat=1),.03); torus(hx,-.3,bz+.015,.088,.012,orange,(0,0,0)); box(hx-.102,-.3,bz+.1,.02,.05,.06,orange,.008); box(hx+.102,-.3,bz+.1,.02,.05,.06,orange,.008)
# flask, cup, torch, rolled charts, gloves
fx=X(1800); cyl(fx,-.28,bz+.09,.036,.18,red,b=.01); cyl(fx,-.28,bz+.195,.028,.04,steel,b=.006); lathe([(0,0),(.026,0),(.03,.006),(.03,.05),(.026,.052),(.024,.01),(0,.01)],fx+.11,-.36,bz,steel)
for i in range(4): cyl(X(2090)+.05*i,-.26-.02*(i%2),bz+.03+.04*(i%2),.026,.46,(paper,paper2,paper,cream)[i],(math.pi/2,0,.9+.08*i))
for x in (X(1330),X(1975)): rounded(x,-.34,bz+.02,.075,.13,.035,orange,.015,(0,0,.3))
lathe([(0,0),(.05,0),(.05,.018),(.046,.022),(0,.022)],X(930),-.42,bz,brass); torus(X(930),-.42,bz+.022,.042,.004,dark,(0,0,0));
rounded(X(-180),-.3,bz+.08,.42,.2,.16,mat('case','#27506e',.2,.45,coat=.3),.02); rounded(X(-20),-.3,bz+.06,.34,.2,.12,yel,.02)
light('AREA',(0,-3,3.2),(0,0,.7),'#86a8ff',44,3); light('AREA',(3.2,-2.2,.9),(1.2,-.2,.4),'#6fb4ff',26,1.2); light('AREA',(-.4,-1.8,.5),(.5,-.2,.15),'#ffb56a',5,.8)
a=sys.argv[sys.argv.index('--')+1:]
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]) if len(a)>4 else 0)
