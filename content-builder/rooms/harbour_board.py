# The harbour's notice board on a festival day. The wall is y = 0; 540 dots are one unit, z = 1 is the middle.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(4)
X=lambda p:(p-960)/540
Z=lambda p:1-(p-540)/540
R=(math.pi/2,0,0)
camera((0,-6,1),(0,0,1),2*math.degrees(math.atan(1/6)),(0,0,1),9); taller(180,180)
plank=wood('plank','#2a1a14','#6b4028',(14,14,1.2),.5); beam=wood('beam','#3a2116','#8a5530',(1.2,12,12),.45); rail=wood('rail','#4a2a18','#a8693a',(1.1,14,14),.38)
steel=mat('steel','#8fa2b8',.9,.35,vary=.12,bscale=22); wall=mat('wall','#1f3a52',.2,.5,vary=.12,bscale=7,bump=.05); rib=mat('rib','#34597a',.35,.42,vary=.1); dark=mat('dark','#151a23',.4,.5); brass=mat('brass','#d19a45',1,.27,vary=.1)
warm=mat('warm','#ffffff',emit='#ffb765',power=16); strip=mat('strip','#ffffff',emit='#ffc88a',power=11)
flags=[mat('f%d'%i,c,0,.75) for i,c in enumerate(['#e8503f','#f2b33a','#2fa39a','#f0e2c4','#3f7fd0','#d5478a'])]
glow=[mat('g%d'%i,'#ffffff',emit=c,power=p) for i,(c,p) in enumerate((('#ff8a35',1.7),('#ffb545',1.6),('#f25a45',1.5),('#4fc8b8',1.2)))]
# wall below the long window, the board on it
top=Z(258); foot=Z(914)
box(0,.16,(top-.4)/2-.3,6,.2,top+1.0,wall,0)
for i in range(-14,15): box(i*.19,.03,(top+foot)/2,.186,.05,top-foot,plank,.006)
for z in (top+.01,foot-.01): box(0,-.02,z,5.6,.16,.07,beam,.01)
for x in (-2.62,2.62): box(x,-.03,(top+foot)/2,.09,.18,top-foot,beam,.01)
# nails and scraps of earlier notices
for i in range(150):
    x,z=random.uniform(-2.4,2.4),random.uniform(foot+.05,top-.05); cyl(x,-.002,z,.006,.012,steel,R,0,8)
for i in range(34):
    x,z=random.uniform(-2.4,2.4),random.uniform(foot+.05,top-.08); s=random.uniform(.04,.1); box(x,-.001,z,s,.004,s*.7,flags[random.choice((1,3,3,4,5))],.0,(0,random.uniform(-.4,.4),0))
# window: sill, posts, arch bars
for i in range(-3,4):
    x=i*.86; box(x,.1,1.98,.075,.16,1.1,rib,.015); box(x,.0,1.98,.03,.06,1.1,steel,.008)
box(0,.1,top+.05,6,.26,.06,rib,.015); box(0,.1,2.05,6,.14,.05,rib,.015); box(0,.0,2.36,6,.5,.12,rib,.02)
# lamp rail above the board
box(0,-.16,top+.045,5.6,.1,.03,steel,.008); box(0,-.17,top+.024,5.5,.03,.012,strip,.002)
for i in range(-6,7): light('AREA',(i*.42,-.3,top+.0),(i*.42,.02,top-.62),'#ffc078',2.1,.34,.05)
# strings of flags and lanterns before the window
def hang(a,b,sag,n,y,what):
    P=lambda t:Vector((a[0]+(b[0]-a[0])*t,y,a[1]+(b[1]-a[1])*t-sag*4*t*(1-t)))
    tube([P(t/14) for t in range(15)],.0045,dark)
    for i in range(n):
        t=(i+.5)/n; p=P(t); q=P(t+.01); an=-math.atan2(q.z-p.z,q.x-p.x)
        if what=='flag': plate([(-.045,0),(.045,0),(0,-.125)],p.x,p.y,p.z,.003,flags[i%6],(math.pi/2+random.uniform(-.25,.25),an,0),.0)
        else:
            r=.048; m=glow[i%4]; lathe([(0,r*.95)]+[(r*math.sin(k*math.pi/10),r*.95*math.cos(k*math.pi/10)) for k in range(1,10)]+[(0,-r*.95)],p.x,p.y,p.z-.085,m,n=28)
            for s in (-1,1): cyl(p.x,p.y,p.z-.085+s*r*.92,.02,.014,dark,n=16)
            tube([p,(p.x,p.y,p.z-.04)],.002,dark,False)
            light('POINT',(p.x,p.y-.02,p.z-.085),(0,0,0),('#ff9a45','#ffc861','#ff6f55','#7fe0d0')[i%4],.5,.05)
for k in range(-3,3): hang((k*.86,1.86),((k+1)*.86,1.86),.05,8,-.12,'flag')
for k in range(-2,2): hang((k*1.29,1.84),((k+1)*1.29,1.84),.11,5,-.34,'lamp')
# counter below with what a feast leaves
cz=Z(968); box(0,-.3,cz-.03,6,.5,.06,rail,.012); box(0,-.5,cz-.045,6,.03,.05,beam,.008); box(0,-.2,cz-.5,6,.3,.9,wall,0)
for i in range(-8,9): box(i*.33,-.36,cz-.4,.3,.03,.62,mat('pan','#27506e',.1,.5,vary=.1),.02)
terra=mat('terra','#b4623c',0,.7); leaf=[mat('l1','#2f7d4a',0,.45),mat('l2','#4a9c58',0,.45),mat('l3','#20603e',0,.45)]
def plant(x,y):
    lathe([(0,0),(.04,0),(.052,.07),(.058,.07),(.058,.085),(.05,.085),(.046,.07),(0,.07)],x,y,cz,terra)
    for i in range(20):
        a=random.uniform(0,6.28); t=random.uniform(.05,.13); h=random.uniform(.06,.17); v=[];f=[]; n=6
        for k in range(n+1):
            u=k/n; q=Vector((math.cos(a)*t*u,math.sin(a)*t*u,h*math.sin(u*2))); s=Vector((-math.sin(a),math.cos(a),0))*.013*math.sin(math.pi*min(1,u*.92+.08)); v+=[tuple(q-s),tuple(q+s)]
            if k: f.append((2*k-2,2*k-1,2*k+1,2*k))
        me=bpy.data.meshes.new('leaf'); me.from_pydata(v,[],f); add(me,'leaf',(x,y,cz+.07),leaf[i%3])
for x in (-2.2,-1.46,1.5,2.25): plant(x,-.3)
def mug(x,y,m): lathe([(0,0),(.024,0),(.028,.006),(.028,.062),(.025,.064),(.023,.06),(.023,.01),(0,.01)],x,y,cz,m); torus(x+.03,y,.032+cz,.016,.004,m,R,24,8)
mug(-.98,-.34,flags[3]); mug(-.9,-.28,flags[0]); mug(.62,-.32,flags[2]); mug(1.92,-.3,flags[1])
for x,m in ((-.3,0),(.28,1),(1.1,3),(-1.75,2)):
    lathe([(0,0),(.03,0),(.034,.008),(.012,.016),(.012,.03),(.035,.035)],x,-.32,cz,brass,n=32); cyl(x,-.32,cz+.075,.032,.08,glow[m],b=.01,n=24); cyl(x,-.32,cz+.12,.036,.012,brass,n=24); torus(x,-.32,cz+.14,.018,.003,brass,R,24,6)
    light('POINT',(x,-.34,cz+.08),(0,0,0),'#ffb25a',.7,.04)
for i in range(90): box(random.uniform(-2.4,2.4),random.uniform(-.5,-.1),cz+.002,.012,.012,.001,flags[i%6],0,(0,0,random.uniform(0,3)))
for x in (-.62,.86): [box(x+random.uniform(-.01,.01),-.3,cz+.004+i*.006,.13,.09,.005,flags[(3,1,3,4,3)[i]],0,(0,0,random.uniform(-.3,.3))) for i in range(5)]
light('AREA',(0,-3,3.4),(0,0,.7),'#7fa8ff',60,3); light('AREA',(-3,-2,1.2),(0,0,.8),'#ff9a5a',22,1.5); light('AREA',(3,-2,1.2),(0,0,.8),'#5ad0d0',18,1.5)
a=sys.argv[sys.argv.index('--')+1:]
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]) if len(a)>4 else 0)
