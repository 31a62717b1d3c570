# The hangar of the shuttles with three gates, seen from the gallery; with "door" at the end of the call, what closes one of them.
# 400 pixels are one unit at y = 0. The game lights the pads, so their rings are dark here.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(7)
D=9; Z0=1.9; camera((0,-11.6,Z0+1.25),(0,0,Z0-.42),2*math.degrees(math.atan(1.35/D)),shift=(0,-.15)); taller(180,180)
wall=mat('wall','#3a4a60',.5,.42,vary=.06,bscale=4); dark=mat('dark','#141c2b',.5,.45); steel=mat('steel','#93a5bb',1,.32,vary=.06,bscale=6)
hazard=mat('hazard','#e8a33a',.1,.45); floor=mat('floor','#28364a',.35,.24,vary=.08,bscale=2.4); strip=mat('strip','#ffffff',emit='#8fd8ff',power=5); warm=mat('warm','#ffffff',emit='#ffb765',power=7); orange=mat('orange','#d9702c',.1,.5); ring=mat('ring','#16283f',.2,.25); crate=mat('crate','#3d5a74',.2,.5); white=mat('white','#dfe7ee',0,.4)
FL=.62
for i in range(-8,9):
    for j in range(-9,5): box(i*1.1,j*1.1-.5,FL-.05,1.09,1.09,.1,floor,.006)
Y=2.6; GW,GH=.86,1.27   # half breadth and height of a gate
gx=(-2.36,0,2.36)
def wallbox(x0,x1,z0,z1): box((x0+x1)/2,Y+.2,(z0+z1)/2,x1-x0,.4,z1-z0,wall,.01)
xs=[-9]+[v for g in gx for v in (g-GW,g+GW)]+[9]
for i in range(0,len(xs),2): wallbox(xs[i],xs[i+1],FL,FL+GH)
wallbox(-9,9,FL+GH,FL+4)
for g in gx:
    # corners of the gate, frame, lamps
    for s in (-1,1):
        plate([(0,0),(.34,0),(0,-.34)],g+s*-GW if s>0 else g+GW,Y+.2,FL+GH,.4,wall,(math.pi/2,0,0) if s>0 else (math.pi/2,0,math.pi),0)
        box(g+s*(GW+.05),Y-.04,FL+GH/2,.1,.16,GH+.1,steel,.02)
        box(g+s*(GW-.015),Y-.06,FL+GH/2-.1,.02,.04,GH-.45,strip,.004)
        for k in range(5): box(g+s*(GW+.05),Y-.13,FL+.14+k*.13,.1,.01,.06,hazard if k%2==0 else dark,.002)
        box(g+s*(GW+.05),Y-.16,FL+GH+.02,.1,.08,.07,warm,.01)
    box(g,Y-.04,FL+GH+.05,2*GW+.2,.16,.1,steel,.02); box(g,Y-.1,FL+GH+.0,1.1,.03,.02,strip,.004)
    # the pad before it
    torus(g,1.12,FL+.01,.74,.018,steel,n=96); torus(g,1.12,FL+.006,.66,.012,ring,n=96)
    for k in range(24):
        a=k*math.pi/12
        if k%2: box(g+.80*math.cos(a),1.12+.80*math.sin(a),FL+.003,.09,.05,.006,hazard,.001,(0,0,a))
    box(g,2.25,FL+.003,.05,.5,.006,white,.001)
# ribs, rails and lamps above
for x in (-3.54,-1.18,1.18,3.54):
    box(x,Y-.25,FL+1.6,.2,.5,3.4,dark,.03); box(x,Y-.52,FL+1.15,.05,.04,.5,warm,.006)
for y in (.2,1.5): box(0,y,FL+2.28,16,.14,.16,dark,.02)
for g in gx:
    box(g,.6,FL+2.2,.9,.5,.06,dark,.02); box(g,.6,FL+2.165,.8,.4,.02,warm,.004); light('SPOT',(g,.5,FL+2.1),(g,1.12,FL),'#ffe2b8',75,.2,angle=74)
for z,m in ((1.74,steel),(1.86,orange)): cyl(0,Y-.1,FL+z,.035,18,m,(0,math.pi/2,0))
# what stands about
for x,y,w,h,m in ((-3.75,1.9,.4,.34,crate),(-3.72,1.88,.3,.28,orange),(-1.2,2.05,.34,.3,crate),(1.22,2.0,.3,.26,orange),(3.78,1.9,.42,.4,crate),(4.25,1.6,.4,.3,orange),(-4.3,1.5,.44,.4,crate)):
    z=FL+h/2+(.34 if (x,m)==(-3.72,orange) else 0); box(x,y,z,w,w,h,m,.02); box(x,y-w/2-.004,z,w*.8,.01,.03,white,.002)
for g in (-1.2,1.24): tube([(g,1.3,FL+.02),(g+.2,1.0,FL+.02),(g+.1,.6,FL+.02),(g+.3,.3,FL+.02)],.018,orange)
for g in gx: light('AREA',(g,Y+.9,FL+.9),(g,0,FL+.2),'#7fc4ff',60,1.5).visible_glossy=False
light('AREA',(-3,-4,5),(0,1,1),'#bcd6ff',150,3); light('AREA',(4,-3,4),(0,1,1),'#ffcf9a',70,2)
a=sys.argv[sys.argv.index('--')+1:]
if a[5:]==['door']:
    for o in S.objects: o.visible_camera=False
    slat=mat('slat','#66788f',.35,.45,vary=.08,bscale=5); n=9; h=GH/n; front=Y-.14
    box(0,front+.03,FL+GH/2,2*GW,.02,GH,dark,0)
    for i in range(n): box(0,front,FL+h*(i+.5),2*GW+.02,.05,h*.9,slat,.014)
    for i in range(-7,8): plate([(0,0),(.07,0),(.13,.1),(.06,.1)],i*.112-.065,front-.03,FL+h*.04,.01,hazard if i%2 else dark,(math.pi/2,0,0),0)
    box(0,front-.04,FL+GH*.5,.34,.03,.05,steel,.01); box(0,front-.05,FL+GH*.82,.05,.02,.05,warm,.01)
S.view_layers[0].update()
for g in gx: print('PX gate',px((g-GW,Y,FL+GH)),px((g+GW,Y,FL)),'pad',px((g,1.12,FL)))
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#16233a',wp=.5)
