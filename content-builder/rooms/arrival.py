# The deck where whoever was called arrives: a gate of light, a desk with a screen, dishes that listen. The sky is a hole.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(4)
D=8; Z0=1.35; camera((0,-D,Z0),(0,0,Z0),2*math.degrees(math.atan(1.35/D))); taller(180,180)
X=lambda p,y=0:(p-960)/400*(D+y)/D
Z=lambda p,y=0:Z0+(540-p)/400*(D+y)/D
FL=.42; R=(math.pi/2,0,0)
steel=mat('steel','#8296b8',1,.3); dark=mat('dark','#141b2c',.6,.42); rib=mat('rib','#2c3b5a',.6,.36); brass=mat('brass','#c99a4e',1,.27); rubber=mat('rubber','#0b0d14',0,.6)
enamel=mat('enamel','#2c6a62',.1,.36,coat=.5); cream=mat('cream','#8f9bb0',.35,.42); floor=mat('floor','#131a2c',.5,.27)
gold=mat('gold','#ffffff',emit='#ffdf9c',power=9); red=mat('red','#ffffff',emit='#ff5a4a',power=12); lamp=mat('lamp','#ffffff',emit='#ffbf74',power=9); green=mat('green','#ffffff',emit='#4dffb8',power=5)
gy=1.0; gx=X(740,gy); gz=Z(470,gy); GR=1.2
# deck
for i in range(-6,7):
    for j in range(-4,3): box(i*1.2+.3,j*1.3,FL-.05,1.185,1.285,.1,floor,.01)
box(0,3.35,FL-.03,16,.1,.14,rib,.02)
for i in range(-9,10): cyl(i*.9+.2,3.35,FL+.22,.014,.5,steel)
for z in (.24,.46): cyl(0,3.35,FL+z,.012,16,steel,(0,math.pi/2,0))
# gate
torus(gx,gy,gz,GR+.1,.1,rib,R,140,18); torus(gx,gy-.03,gz,GR+.0,.03,steel,R,140,10); torus(gx,gy-.05,gz,GR-.035,.012,gold,R,140,8); torus(gx,gy-.09,gz,GR+.12,.02,brass,R,140,10)
for i in range(36):
    a=2*math.pi*(i+.5)/36; c,s=math.cos(a),math.sin(a); box(gx+(GR+.1)*c,gy,gz+(GR+.1)*s,.225,.24,.1,steel if i%3 else brass,.02,(0,-a,0))
for s in (-1,1):
    a=-math.pi/2+s*.62; px_,pz=gx+(GR+.16)*math.cos(a),gz+(GR+.16)*math.sin(a)
    box(px_+s*.12,gy,(pz+FL)/2,.22,.34,max(.1,pz-FL)+.12,rib,.03)
# steps before it
for k,(r,h) in enumerate(((1.05,.05),(.9,.1),(.75,.15))): lathe([(0,h),(r-.02,h),(r,h-.012),(r,0)],gx,gy-.25,FL,dark if k<2 else rib,n=96); torus(gx,gy-.25,FL+h-.004,r-.03,.006,gold if k==2 else steel,n=96)
# desk with its screen, at the lower left: the picture in it is put there by the game
y=-1.4; x0,x1,z1,z0=X(84,y),X(372,y),Z(742,y),Z(904,y)
cx=(x0+x1)/2; w=x1-x0; h=z1-z0
for a,b,c,e in ((x0-.07,x1+.07,z1,z1+.07),(x0-.07,x1+.07,z0-.1,z0),(x0-.07,x0,z0-.1,z1+.07),(x1,x1+.07,z0-.1,z1+.07)): box((a+b)/2,y+.03,(c+e)/2,b-a,.12,e-c,enamel,.018,seg=3)
box(cx,y+.16,(z0+z1)/2,w+.06,.18,h+.1,dark,.03)
for k in range(4): cyl(x1-.06-k*.07,y-.04,z0-.05,.017,.03,brass if k else lamp,R,n=20)
box(cx,y+.1,z0-.14,.3,.14,.12,dark,.02); box(cx+.05,y+.05,z0-.24,w+.7,.5,.07,rib,.02)
box(cx+.05,y+.1,(z0-.28+FL-.2)/2,w*.8,.3,max(.1,z0-.28-FL+.2),dark,.03)
# dishes and masts, far off
def dish(x,y,z,r,yaw,pitch,m=cream):
    p=[(r*i/14,(r*i/14)**2/(2.4*r)) for i in range(15)]; q=Matrix.Rotation(yaw,4,'Z')@Matrix.Rotation(pitch,4,'X'); e=q.to_euler()
    lathe(p+[(r*1.02,p[-1][1]-.01*r),(r*.5,r*.08),(0,-r*.05)],x,y,z,m,e,72); n=q@Vector((0,0,1)); f=Vector((x,y,z))+n*r*.75; cyl(*f,r*.05,r*.1,brass,e)
    for k in range(3):
        a=2*math.pi*k/3; b=Vector((x,y,z))+q@Vector((r*.8*math.cos(a),r*.8*math.sin(a),r*.27)); tube([tuple(b),tuple(f)],r*.014,steel,False)
    tube([(x,y,z),(x,y,FL)],r*.09,rib,False); box(x,y,FL+.1,r*.6,r*.6,.3,rib,.03)
dish(X(1560,5.4),5.4,Z(820,5.4),.62,.9,.95); dish(X(1830,7),7,Z(800,7),.95,.95,.9); dish(X(1230,8.5),8.5,Z(838,8.5),.55,.8,.95); dish(X(2060,4.6),4.6,Z(800,4.6),.8,.8,.9); dish(X(20,7.5),7.5,Z(800,7.5),1.0,-.8,.9); dish(X(-180,5),5,Z(830,5),.7,-.8,.9)
def mast(x,y,h,w=.1):
    for s in (-1,1): tube([(x+s*w,y,FL),(x+s*w*.2,y,FL+h)],.014,steel,False)
    n=int(h/.22)
    for k in range(n):
        t=k/n; u=(k+1)/n; a=w*(1-.8*t); b=w*(1-.8*u); s=1 if k%2 else -1; tube([(x-s*a,y,FL+h*t),(x+s*b,y,FL+h*u)],.008,steel,False)
    cyl(x,y,FL+h+.03,.03,.06,red)
mast(X(1400,6.5),6.5,1.7); mast(X(1705,8),8,2.6,.14); mast(X(215,6.5),6.5,2.3,.13); mast(X(1960,6),6,1.5)
# light: all of it comes out of the gate
light('POINT',(gx,gy+.35,gz-.1),(0,0,0),'#ffe2ae',120,.35).visible_glossy=False; light('POINT',(gx,gy-.55,gz-.3),(0,0,0),'#ffe2ae',22,.3).visible_glossy=False; light('AREA',(gx,gy+.4,gz),(gx,-6,gz-.8),'#ffe6bd',150,2.0).visible_glossy=False
light('AREA',(-5,-3,4.5),(-1,0,1),'#6f8fe0',170,3); light('AREA',(6,1,5),(2,6,1),'#7f9ff0',190,3); light('AREA',(cx,y-.5,z1),(cx,y+.2,z0-.2),'#4dffb8',.6,.5,.3)
a=sys.argv[sys.argv.index('--')+1:]
S.view_layers[0].update(); print('PX',px((gx,gy,gz)),px((x0,y-.03,z1)),px((x1,y-.03,z0)))
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#101a38',wp=.3)
