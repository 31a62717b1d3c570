# A booth at a fair: a sun of painted boards with a ring of bulbs, curtains at both sides, and the wheel by itself.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(3)
a=sys.argv[sys.argv.index('--')+1:]; alone=len(a)>5 and a[5]=='wheel'
brass=mat('brass','#d79a3e',.9,.26,vary=.08,bscale=14); dark=mat('dark','#0d1320',.2,.5)
bulb=mat('bulb','#ffffff',emit='#ffd9a0',power=16); hot=mat('hot','#ffffff',emit='#ffb04a',power=8)
Y=7.0; Z=1.62
if alone:
    enamel=[mat('e%d'%i,c,.15,.3,coat=.6) for i,c in enumerate(['#e8a81e','#14406e','#b4324a','#1c7f7a','#6b2fae','#e7dcc2','#14406e','#c85a24','#1c7f7a','#6b2fae'])]
    ivory=mat('ivory','#f2e6ca',0,.4)
    for i in range(10):
        t0,t1=math.radians(i*36+.7),math.radians(i*36+35.3); r0,r1=.24,.93
        poly=[(r1*math.sin(t0+(t1-t0)*k/14),r1*math.cos(t0+(t1-t0)*k/14)) for k in range(15)]+[(r0*math.sin(t1-(t1-t0)*k/6),r0*math.cos(t1-(t1-t0)*k/6)) for k in range(7)]
        plate(poly,0,Y,0,.06,enamel[i],(math.pi/2,0,0),.012)
        t=(t0+t1)/2; cyl(.66*math.sin(t),Y-.05,.66*math.cos(t),.125,.05,ivory,(math.pi/2,0,0)); torus(.66*math.sin(t),Y-.07,.66*math.cos(t),.125,.016,brass,(math.pi/2,0,0),n=32,k=8)
        lathe([(0,.05),(.05,.02),(.055,0)],.66*math.sin(t),Y-.08,.66*math.cos(t),enamel[(i+3)%10],(math.pi/2,0,0),n=24)
    torus(0,Y-.02,0,.985,.06,brass,(math.pi/2,0,0),n=120,k=18); torus(0,Y-.04,0,.25,.035,brass,(math.pi/2,0,0))
    lathe([(.24,0),(.2,.06),(.1,.1),(.08,.16),(0,.18)],0,Y-.03,0,brass,(math.pi/2,0,0))
    for i in range(30): t=math.radians(i*12); lathe([(0,.03),(.022,.02),(.03,0),(.022,-.02),(0,-.03)],.985*math.sin(t),Y-.09,.985*math.cos(t),bulb if i%3 else hot,(math.pi/2,0,0),n=16)
    light('AREA',(-2.2,Y-3,2.6),(0,Y,0),'#ffe2bd',90,1.6); light('AREA',(2.6,Y-2.6,-.6),(0,Y,0),'#7fb8ff',40,1.6); light('AREA',(0,Y-5,.4),(0,Y,0),'#ffffff',34,3)
    d=bpy.data.cameras.new('c'); o=bpy.data.objects.new('c',d); C.objects.link(o); o.location=(0,0,0); o.rotation_euler=(math.pi/2,0,0); d.type='ORTHO'; d.ortho_scale=2.16; S.camera=o
    render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),'#20263a',.5,(1000,1000))
else:
    cream=mat('cream','#c9a45e',.02,.6,vary=.12,bscale=6,bump=.05); blue=mat('blue','#17315c',.05,.55,vary=.12,bscale=6,bump=.05); red=mat('red','#7c2236',0,.8,bump=.05,bscale=40); wine=mat('wine','#4a1730',0,.85,bump=.05,bscale=40)
    boards=wood('boards','#2b1a14','#65402a',(9,.7,9),.24); gold=mat('gold','#ffffff',emit='#ffca7a',power=2.2)
    n=28
    for i in range(n):
        t0,t1=math.tau*i/n,math.tau*(i+1)/n; poly=[(1.2*math.sin(t0),1.2*math.cos(t0)),(9*math.sin(t0),9*math.cos(t0)),(9*math.sin(t1),9*math.cos(t1)),(1.2*math.sin(t1),1.2*math.cos(t1))]
        plate(poly,0,Y+1.1,Z,.08,cream if i%2 else blue,(math.pi/2,0,0),.012)
    disc=mat('disc','#3a1426',.05,.6); cyl(0,Y+1.15,Z,1.3,.05,disc,(math.pi/2,0,0),n=96)
    for i in range(72):
        t=math.tau*i/72; lathe([(0,.045),(.045,0),(0,-.045)],2.24*math.sin(t),Y+.86,Z+2.24*math.cos(t),bulb if i%2 else hot,n=14)
    torus(0,Y+.95,Z,2.24,.12,mat('rim','#6e1f33',.1,.35,coat=.5),(math.pi/2,0,0),n=140); torus(0,Y+.9,Z,2.39,.035,brass,(math.pi/2,0,0),n=140); torus(0,Y+.9,Z,2.09,.035,brass,(math.pi/2,0,0),n=140)
    light('POINT',(0,Y+.45,Z),(0,0,0),'#ffc476',900,1.2)
    for s in (-1,1):
        for k in range(16):
            x=s*(3.75+k*.36); r=.22; pts=[]
            cyl(x,Y-.5+.12*(k%2),2.2,.24,7,red if k%2 else wine,n=20)
        tube([(s*3.5,Y-.9,4.6),(s*3.2,Y-.95,3.2),(s*4.0,Y-.9,1.7)],.09,brass); lathe([(0,0),(.1,-.05),(.13,-.35),(0,-.36)],s*4.0,Y-.9,1.66,brass,n=20)
    for i in range(50): box(-9+i*.37,3.8,-.04,.355,10,.08,boards,.012)
    # a valance with scallops, and bulbs under it
    for i in range(27):
        x=(i-13)*.56; pl=[(-.28,.9),(-.28,0)]+[(-.28*math.cos(math.pi*k/10),-.24*math.sin(math.pi*k/10)) for k in range(11)]+[(.28,.9)]; plate(pl,x,Y-2.2,3.32,.03,(red,cream)[i%2],(math.pi/2,0,0),.004); lathe([(0,.035),(.035,0),(0,-.035)],x+.28,Y-2.25,3.28,bulb,n=12)
    light('AREA',(0,Y-3.2,3.6),(0,Y,1),'#ffb866',70,6,.4); light('AREA',(-5,2,3),(-2,7,1),'#8a6bff',90,2); light('AREA',(5,2,3),(2,7,1),'#4fb8ff',90,2)
    camera((0,0,Z),(0,10,Z),40,(0,Y,Z),2.0)
    render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),'#141a3a',.3)
