# The lobby of the great lift, with the half dial over its doors. 400 pixels are one unit at y = 0.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(5)
D=8; Z0=1.35; camera((0,-D,Z0),(0,0,Z0),2*math.degrees(math.atan(1.35/D))); taller(180,180)
X=lambda p:(p-960)/400
Z=lambda p:Z0+(540-p)/400
stone=mat('stone','#0c5a46',0,.34,vary=.06,bscale=3,coat=.15); stone2=mat('stone2','#083b31',0,.36,vary=.05,bscale=3,coat=.12)
brass=mat('brass','#d9a24a',1,.22,vary=.04,bscale=6); old=mat('old','#a87431',1,.34); black=mat('black','#0a0f12',.1,.3)
face=mat('face','#101d1c',0,.7); glow=mat('glow','#ffffff',emit='#ffbf66',power=2.6); soft=mat('soft','#ffffff',emit='#ffa94a',power=.8); cream=mat('cream','#f3dfb6',0,.4)
R=(math.pi/2,0,0)
# wall: slabs of green stone between slender strips of brass
for i in range(-8,9):
    x=i*.56
    box(x,.32,1.4,.545,.1,4.4,stone if i%2 else stone2,.012)
    box(x+.28,.262,1.4,.016,.03,4.4,old,.003)
for z,h in ((Z(452),.05),(Z(470),.02)): box(0,.2,z,9.5,.1,h,brass,.01)
box(0,.2,Z(92),9.5,.12,.035,old,.008)
# the dial: fan behind it, rim, face, ticks
cx,cz=0,Z(430)
for k in range(25):
    a=math.pi*k/24; r0,r1=.80,(1.06 if k%2 else .98)
    box((r0+r1)/2*math.cos(a),.24,cz+(r0+r1)/2*math.sin(a),r1-r0,.05,.036 if k%2 else .07,brass if k%2 else old,.006,(0,-a,0))
def half(r0,r1,y,t,m,n=96):
    p=[(r1*math.cos(math.pi*i/n),r1*math.sin(math.pi*i/n)) for i in range(n+1)]+[(r0*math.cos(math.pi*i/n),r0*math.sin(math.pi*i/n)) for i in range(n,-1,-1)]
    v=[(a,y-t/2,cz+b) for a,b in p]+[(a,y+t/2,cz+b) for a,b in p]; N=len(p); f=[]
    for i in range(n):
        j=N-1-i; f+=[(i,i+1,j-1,j),(N+j,N+j-1,N+i+1,N+i)]
    f+=[(i,N+i,N+(i+1)%N,(i+1)%N) for i in range(N)]
    me=bpy.data.meshes.new('h'); me.from_pydata(v,[],f); return add(me,'h',(0,0,0),m,(0,0,0),False)
half(.0001,.76,.2,.06,face); half(.44,.455,.16,.03,old)
half(.75,.80,.14,.09,brass); half(.735,.75,.13,.03,glow); half(.0001,.19,.12,.08,brass); half(.0001,.165,.075,.03,face)
# lamps of stepped glass on both sides
for s in (-1,1):
    for x in (2.12,3.02):
        for k,(w,h) in enumerate(((.16,.50),(.11,.60),(.06,.70))): box(s*x,.2-k*.035,Z(270),w,.05,h,soft if k<2 else glow,.01)
        for z in (-.28,.28): box(s*x,.14,Z(270)+z,.2,.14,.03,brass,.008)
        light('POINT',(s*x,-.12,Z(270)),(0,0,0),'#ffb766',9,.12)
# doors to both sides below, in their frames; most of this is behind what the game draws
for i in range(-5,6):
    x=i*1.13
    box(x,.2,.1,1.02,.1,2.5,black,.01); box(x,.14,.1,.012,.03,2.5,old,.002)
# floor of stone squares with a lane of brass
for i in range(-9,10):
    for j in range(0,8): box(i*.6,-j*.6+.1,Z(1062)-.05,.595,.595,.1,stone2 if (i+j)%2 else mat('pale','#b9a27a',0,.18,coat=.5),.004)
box(0,-.6,Z(1062)+.001,14,.03,.004,brass,.001)
light('AREA',(0,-1.3,3.6),(0,.2,1.9),'#ffd9a0',60,4.5,.5); light('AREA',(0,-3.5,2.6),(0,0,1.6),'#ffe9c8',34,5,2); light('AREA',(0,-.5,Z(395)+1.0),(0,.2,cz+.4),'#ffcf8a',6,1.2,.2)
a=sys.argv[sys.argv.index('--')+1:]
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#0b1a20',wp=.3)
