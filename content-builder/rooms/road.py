# The road for those who have learned everything: slabs over still water to three gates, and behind them the wave that stands.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(8)
D=8; Z0=1.12; camera((0,-D,Z0),(0,0,Z0),2*math.degrees(math.atan(1.35/D)),shift=(0,-130/1080)); taller(180,180)
X=lambda p,y=0:(p-960)/400*(D+y)/D
Z=lambda p,y=0:Z0+(540-p)/400*(D+y)/D
R=(math.pi/2,0,0)
water=mat('water','#0a0c24',.2,.09,bump=.05,bscale=2.2); slab=mat('slab','#4a4f7c',.15,.4,vary=.12,bscale=5,bump=.12,coat=.2); stone=mat('stone','#565c92',.2,.42,vary=.14,bscale=4,bump=.14)
dark=mat('dark','#1b1e3d',.4,.45); brass=mat('brass','#d9a257',1,.26)
def sheet(me,m,smooth=True): return add(me,'s',(0,0,0),m,(0,0,0),smooth)
box(0,30,-.3,160,90,.1,water,0)
lights=(('steel','#9fd0ff',5),('rose','#f58fd6',6),('gold','#ffc66e',7))
gates=((842,0.5,.86),(1232,0.9,1.1),(1626,1.3,1.34))
for (p,y,h),(n,c,w) in zip(gates,lights):
    x=X(p,y); r=.35; glow=mat(n,'#ffffff',emit=c,power=w); soft=mat(n+'2','#ffffff',emit=c,power=w*.32)
    top=h
    # two steps, pillars, the ring in which something hangs
    lathe([(0,.0),(.62,.0),(.62,-.07),(.7,-.07),(.7,-.16),(.78,-.16),(.78,-.34),(0,-.34)],x,y,0,slab,n=8)
    torus(x,y,-.068,.66,.010,soft,n=8)
    for s in (-1,1):
        hgt=top-.02; box(x+s*(r+.1),y,hgt/2,.14,.24,hgt,stone,.025); box(x+s*(r+.1),y-.125,hgt/2,.028,.02,hgt-.22,glow,.004)
        box(x+s*(r+.1),y,.05,.21,.34,.1,dark,.02); box(x+s*(r+.1),y,top-.06,.2,.32,.09,dark,.02)
        for k in range(int(h*3)): box(x+s*(r+.18),y-.03,.22+k*.3,.03,.16,.17,dark,.01)
    torus(x,y,top,r+.1,.085,stone,R,80,16,.5); torus(x,y-.10,top,r+.035,.016,glow,R,90,8,.5); torus(x,y-.06,top,r+.19,.012,brass,R,90,8,.5)
    # keystones tell the gates apart: one, two, three
    k=lights.index((n,c,w))+1
    for i in range(k):
        a=math.pi/2+(i-(k-1)/2)*.36; cx,cz=x+(r+.1)*math.cos(a),top+(r+.1)*math.sin(a); box(cx,y-.02,cz,.13,.34,.25,brass,.02,(0,math.pi/2-a,0)); cyl(cx,y-.2,cz,.035,.03,glow,R,n=20)
    light('POINT',(x,y-.15,top*.72),(0,0,0),c,16+4*k,.25); light('AREA',(x,y+1.1,1.2),(x,y-2,0),c,28,1.1)
# the road: from where one stands it parts into three
def way(a,b,n,w0,w1,bend):
    for i in range(n):
        t=(i+.5)/n; u=1-t; x=u*u*a[0]+2*u*t*bend[0]+t*t*b[0]; y=u*u*a[1]+2*u*t*bend[1]+t*t*b[1]
        dx=2*u*(bend[0]-a[0])+2*t*(b[0]-bend[0]); dy=2*u*(bend[1]-a[1])+2*t*(b[1]-bend[1]); ang=math.atan2(dy,dx); L=math.hypot(dx,dy)/n
        w=w0+(w1-w0)*t; box(x,y,-.19+random.uniform(-.01,.01),L*.86,w,.09,slab,.018,(random.uniform(-.012,.012),random.uniform(-.012,.012),ang))
        box(x,y,-.245,L*.8,w*.86,.02,M['rose2'],0,(0,0,ang))
p,y,h=gates[1]; way((-1.5,-4.9),(X(p,y)-.1,y-.86),13,.86,.6,(X(p,y)*.3-.6,-2.0))
for (a,b) in ((0,1),(1,2)):
    (p,y,_),(q,v,_)=gates[a],gates[b]; way((X(p,y)+.62,y+.05),(X(q,v)-.62,v-.05),2,.42,.42,((X(p,y)+X(q,v))/2,(y+v)/2))
# the wave: many strands that never fall
for k in range(34):
    y=14+k*.55; f=k/33; pts=[]
    for i in range(90):
        x=-26+52*i/89; e=math.exp(-((x-3.5)/(7.5+4*f))**2)
        z=.1+e*(3.9+1.2*math.sin(k*.5))*(.5+.5*math.sin(x*.62+f*2.6+1.1))+.22*math.sin(x*1.7+k*.8)*e
        pts.append((x,y,max(-.2,z)))
    n=f'w{k%5}'; m=mat(n,'#ffffff',emit=('#7d6cff','#a46cff','#d070f0','#f58fd6','#8fa4ff')[k%5],power=(.9,.7,.8,1.1,.6)[k%5]); tube(pts,.016+.012*(k%3),m)
light('AREA',(-4.5,-4.5,4.6),(-.5,0,.3),'#9fb2ff',210,2.6); light('AREA',(4.5,-4,4.5),(1.6,.6,.8),'#ffc3b0',150,2.2); light('AREA',(2.5,12,6),(1.5,0,0),'#c58aff',520,5)
a=sys.argv[sys.argv.index('--')+1:]
S.view_layers[0].update(); print('PX',[px((X(p,y),y,h*.6)) for p,y,h in gates],[px((X(p,y),y,0)) for p,y,h in gates])
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#141a46',wp=.4)
