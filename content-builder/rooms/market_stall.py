# A trader's stall at night: shelves at the left, a counter under the open sky at the right. Dots and units as in harbour_board.py.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(12)
X=lambda p:(p-960)/540
Z=lambda p:1-(p-540)/540
R=(math.pi/2,0,0)
camera((0,-6,1),(0,0,1),2*math.degrees(math.atan(1/6)),(0,0,1),9); taller(180,180)
back=wood('back','#1c1020','#4a2b3a',(14,14,1.2),.6); post=wood('post','#3a2116','#8a5530',(12,12,1.2),.45); plank=wood('plank','#5a3218','#b8743e',(1.1,14,14),.4)
c1=mat('c1','#7a2140',0,.85,bump=.2,bscale=160); c2=mat('c2','#d8a552',0,.85,bump=.2,bscale=160); plum=mat('plum','#3a1d48',0,.9,bump=.25,bscale=120); brass=mat('brass','#d19a45',1,.27,vary=.1); dark=mat('dark','#171219',.3,.55); steel=mat('steel','#9fb0c6',.9,.34,vary=.12)
strip=mat('strip','#ffffff',emit='#ffb765',power=12); glow=[mat('g%d'%i,'#ffffff',emit=c,power=p) for i,(c,p) in enumerate((('#ff8028',1.7),('#ffb040',1.6),('#f0447c',1.4),('#8a60f0',1.5)))]
cols=[mat('k%d'%i,c,.05,.5,coat=.2) for i,c in enumerate(('#2f5f7c','#c07a35','#8a3a36','#56407c','#d0b98a','#2f7f76'))]
L,E=X(24),X(1352)
# shelves: back, sides, three boards with light under each
box((L+E)/2-.6,.2,1.0,E-L+1.3,.06,2.6,back,0)
for x in (E,X(-330)): box(x,0,.8,.07,.46,2.2,post,.012)
for p in (632,1022):
    z=Z(p); box((L+E)/2-.6,-.02,z-.02,E-L+1.2,.46,.04,plank,.006); box((L+E)/2-.6,-.24,z-.02,E-L+1.2,.02,.055,brass,.004); box((L+E)/2-.6,-.2,z-.046,E-L+1.1,.02,.012,strip,.002)
for x in range(-5,5):
    xx=-.27+x*.45
    if xx>E: continue
    for p in (238,632): light('AREA',(xx,-.18,Z(p)-.05),(xx,.2,Z(p)-.6),'#ffb062',4.2 if p<400 else 2.4,.4,.05)
# the awning: strips of cloth that lean to the front, with a scalloped edge
w=.165; n=30
for i in range(n):
    x=(i-n/2+.5)*w; m=(c1,c2)[i%2]
    v=[(x-w/2,.2,2.16),(x+w/2,.2,2.16),(x+w/2,-.7,1.72),(x-w/2,-.7,1.72)]; me=bpy.data.meshes.new('aw'); me.from_pydata(v,[],[(0,1,2,3)]); add(me,'aw',(0,0,0),m)
    plate([(-w/2,.0),(w/2,.0),(w/2,-.06)]+[(w/2*math.cos(a*math.pi/10),-.06-w*.42*math.sin(a*math.pi/10)) for a in range(1,10)]+[(-w/2,-.06)],x,-.7,1.72,.006,m,R,0)
box(0,-.71,1.722,5.2,.03,.03,brass,.006)
box(0,.0,2.32,6,.5,.3,post,.02)
for i in range(-15,16): cyl(i*.17,-.28,2.2,.016,.03,glow[1],b=.012,n=12)
# drawers below the shelves
for i in range(-5,6):
    x=E-.26-i*.45 if i>=0 else None
    if x is not None: box(x,-.02,-.13,.43,.44,.38,back,.012); cyl(x,-.26,-.13,.022,.03,brass,R)
# the open side: counter, post, crates, rolled cloth
cz=Z(842); box(X(1700)+.2,-.22,cz-.03,1.75,.6,.06,plank,.012); box(X(1700)+.2,-.42,cz-.46,1.75,.04,.82,plum,0)
for i in range(22): cyl(E+.06+i*.08,-.45,cz-.45,.034,.8,plum,n=20)
for i in range(11): plate([(-.08,0),(.08,0),(0,-.1)],E+.1+i*.16,-.5,cz-.05,.004,(c2,c1)[i%2],R,0)
box(X(1930),-.2,.8,.07,.07,2.2,post,.012)
for i in range(5): cyl(X(1830)+(i%3)*.085+(i>2)*.04,-.2,cz+.042+(i>2)*.072,.04,.4,(cols[2],cols[5],cols[3],c2,cols[0])[i],(math.pi/2,0,.25),.006)
for x,m,h in ((X(1400),3,.14),(X(1452),1,.1)): cyl(x,-.2,cz+h/2,.036,h,cols[m],b=.01); cyl(x,-.2,cz+h+.01,.024,.02,brass)
# scales
sx=X(1985);
# lanterns under the awning
def lamp(x,z,r,m):
    lathe([(0,r)]+[(r*math.sin(k*math.pi/12)*(1+.0),r*.92*math.cos(k*math.pi/12)) for k in range(1,12)]+[(0,-r*.92)],x,-.74,z,glow[m],n=32)
    for k in range(1,6): q=r*math.cos((k-3)*.5); torus(x,-.74,z+r*.92*math.sin((k-3)*.5),q+.001,.0016,dark,(0,0,0),32,6)
    for s in (-1,1): cyl(x,-.74,z+s*r*.95,r*.34,.016,dark,n=20)
    tube([(x,-.74,z+r),(x,-.72,1.72)],.003,dark,False); tube([(x,-.74,z-r),(x,-.74,z-r-.05)],.005,c1,False)
    light('POINT',(x,-.8,z),(0,0,0),('#ff8a35','#ffb850','#f0568a','#a880ff')[m],2.2,r)
for px_,pz,r,m in ((-180,262,.07,1),(-40,250,.05,2),(1440,300,.075,0),(1545,262,.05,2),(1792,272,.06,1),(1868,322,.075,3),(2050,262,.07,0),(2130,300,.05,1)): lamp(X(px_),Z(pz),r,m)
light('AREA',(0,-3.4,3),(0,0,.9),'#8a78ff',46,3); light('AREA',(3,-2.4,1.4),(1.3,0,.8),'#ff7ab0',14,1.2); light('AREA',(X(1640),-.6,1.68),(X(1640),-.2,.4),'#ffb062',9,.9,.1)
light('AREA',(0,-1.6,.9),(0,-.7,1.9),'#ffac5a',9,3,.3)
a=sys.argv[sys.argv.index('--')+1:]
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]) if len(a)>4 else 0)
