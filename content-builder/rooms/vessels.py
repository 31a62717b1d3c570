# The hall of the five vessels, without what glows in them: that is drawn by the game. 400 pixels are one unit at y = 0.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(3)
D=8; Z0=1.35; camera((0,-D,Z0),(0,0,Z0),2*math.degrees(math.atan(1.35/D))); taller(180,180)
X=lambda p:(p-960)/400
Z=lambda p:Z0+(540-p)/400
FL=.68
steel=mat('steel','#7f8fae',1,.29,vary=.03,bscale=5); dark=mat('dark','#1a2136',.7,.4); rib=mat('rib','#2c3654',.6,.38)
brass=mat('brass','#c99a62',1,.26); rose=mat('rose','#b5768f',1,.3); rubber=mat('rubber','#0c0f18',0,.6)
pink=mat('pink','#ffffff',emit='#f285cf',power=4.5); dim=mat('dim','#ffffff',emit='#6a62e8',power=1.7); white=mat('white','#ffffff',emit='#f6a9da',power=5)
floor=mat('floor','#10152a',.45,.27)
R=(math.pi/2,0,0)
# floor of large plates
for i in range(-6,7):
    for j in range(-3,9): box(i*1.18,j*1.6,FL-.05,1.165,1.585,.1,floor,.008)
# hall: arches that lead to the great wheel
for k,y in enumerate((2.6,4.6,6.8,9.2)):
    w=3.5+k*.25
    for s in (-1,1):
        box(s*w,y,2.2,.5,.34,4.2,rib,.05); box(s*(w-.27),y-.1,2.0,.03,.1,2.6,dim if k else dim,.004); box(s*(w+1.3),y+.8,2.2,2,.1,4.4,dark,.02)
        for z in (1.1,1.9,2.7): box(s*w,y-.19,z,.34,.05,.5,dark,.02)
    box(0,y,3.72,2*w,.34,.36,rib,.05)
box(0,13,2,18,.2,7,dark,.02)
# the wheel: time is wound up on it
wy,wz=10.6,1.9
for R_,r,m in ((2.75,.2,rib),(2.36,.07,rose),(1.5,.1,rib),(.62,.12,rose)): torus(0,wy,wz,R_,r,m,R,120,14)
torus(0,wy+.02,wz,2.52,.035,pink,R,120,8); torus(0,wy-.06,wz,.42,.03,white,R,60,8)
for i in range(24):
    a=i*math.pi/12; c,s=math.cos(a),math.sin(a); box(1.93*c,wy,wz+1.93*s,.84,.12,.09,steel if i%3 else rose,.02,(0,-a,0))
for i in range(12):
    a=i*math.pi/6+.13; c,s=math.cos(a),math.sin(a); box(1.05*c,wy,wz+1.05*s,.8,.1,.13,steel,.02,(0,-a,0))
cyl(0,wy-.05,wz,.3,.4,dark,R)
# pipes overhead
for z,y,r,m in ((3.02,.55,.075,steel),(3.18,.8,.05,rose),(2.94,.86,.035,brass)): cyl(0,y,z,r,14,m,(0,math.pi/2,0))
for x in [i*.88-3.96 for i in range(10)]: cyl(x,.55,3.02,.1,.09,dark,(0,math.pi/2,0))
for i in range(5):
    x=X(960+(i-2)*352); t=Z(236); b=Z(690)
    # foot
    lathe([(0,FL),(.44,FL),(.45,FL+.02),(.45,FL+.06),(.4,FL+.085),(.37,FL+.09),(.36,FL+.15),(.335,FL+.165)],x,0,0,dark,n=72)
    lathe([(.335,FL+.15),(.345,FL+.17),(.345,b-.05),(.325,b-.02),(.315,b),(.27,b),(.27,b-.05),(0,b-.05)],x,0,0,steel,n=72)
    torus(x,0,FL+.185,.347,.011,rose,n=72); torus(x,0,b-.05,.34,.008,brass,n=72)
    for k in range(12):
        a=2*math.pi*(k+.5)/12; cyl(x+.415*math.cos(a),.415*math.sin(a),FL+.08,.014,.03,steel,n=8)
    # head
    lathe([(.27,t+.04),(.27,t),(.315,t),(.33,t+.02),(.345,t+.05),(.345,t+.14),(.32,t+.17),(.24,t+.2),(.2,t+.26),(.12,t+.29),(0,t+.29)],x,0,0,steel,n=72)
    torus(x,0,t+.095,.347,.012,rose,n=72); lathe([(0,t+.03),(.27,t+.03)],x,0,0,dark,n=48)
    tube([(x,0,t+.25),(x,0,t+.52),(x,.16,t+.66),(x,.5,3.02)],.055,steel); torus(x,0,t+.36,.062,.016,brass,n=32)
    for s in (-1,1): tube([(x+s*.2,.05,t+.2),(x+s*.22,.1,t+.42),(x+s*.2,.5,t+.6),(x+s*.1,.8,3.18)],.02,rose if s>0 else rubber)
    # guide rods behind the glass
    for a in (38,142): c,s=math.cos(math.radians(a)),math.sin(math.radians(a)); cyl(x+.325*c,.325*s,(t+b)/2,.014,t-b,brass)
    # gutters to the wheel
    tube([(x,.45,FL+.015),(x*.93,2.2,FL+.015),(x*.5,6,FL+.015),(x*.2,10,FL+.015)],.028,dim)
# light: from the wheel, from above, a cool rim
light('AREA',(0,10.2,1.9),(0,0,1.1),'#f7a0da',620,3.4).visible_glossy=False
for k,y in enumerate((3.6,5.8,8)): light('AREA',(0,y,3.5),(0,y,0),'#8f86ff',60,3.2,.5).visible_glossy=False
light('AREA',(-3.6,-3.6,4.4),(0,0,1.4),'#a9c4ff',260,2.4); light('AREA',(4.2,-2.6,3.0),(.6,0,1.2),'#ffb9a0',90,1.6); light('AREA',(0,-1.1,4.0),(0,.1,2.4),'#bcd0ff',70,5,.4)
a=sys.argv[sys.argv.index('--')+1:]
S.view_layers[0].update(); print('PX',px((X(256),0,Z(690))),px((X(1664),0,Z(236))))
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#141a3c',wp=.35)
