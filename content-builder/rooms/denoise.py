# Takes the grain out of a picture: blender -b --python denoise.py -- FOLDER PICTURE.png EXPOSURE [HOW STRONGLY, 1 unless said]
import bpy,numpy as np,sys,os
a=sys.argv[sys.argv.index('--')+1:]; d,out,exp=a[0],a[1],float(a[2]); hard=float(a[3]) if len(a)>3 else 1
def ld(n):
    p=[x for x in sorted(os.listdir(d)) if x.startswith(n)][-1]; i=bpy.data.images.load(os.path.join(d,p)); i.colorspace_settings.name='Linear'; i.alpha_mode='PREMUL'; w,h=i.size; x=np.empty(w*h*4,np.float32); i.pixels.foreach_get(x); return x.reshape(h,w,4)
c=ld('color'); al=ld('albedo')[...,:3]; no=ld('normal')[...,:3]
A=c[...,3:4].copy(); rgb=c[...,:3]; h,w,_=rgb.shape
al=np.clip(al,0,1); dem=al+.04; L=rgb/dem
# firefly guard: cap by the second largest of the neighbours
for rank in ((-2,) if hard==1 else (-2,-3,-3)):
    lum=L.mean(2); st=np.stack([np.roll(lum,(y,x),(0,1)) for y in(-1,0,1) for x in(-1,0,1) if x or y]); cap=np.sort(st,0)[rank]; k=np.minimum(1,cap/np.maximum(lum,1e-5)); L*=k[...,None]
ker=[1/16,1/4,3/8,1/4,1/16]
for it,(step,sl) in enumerate(((1,.9),(2,.5),(4,.3),(8,.18))):
    lum=np.log1p(L.mean(2)*2); num=np.zeros_like(L); den=np.zeros((h,w),np.float32)
    for j in range(-2,3):
        for i in range(-2,3):
            s=(j*step,i*step); r=lambda x:np.roll(x,s,(0,1))
            dn=((no-r(no))**2).sum(2); da=((al-r(al))**2).sum(2); dl=(lum-r(lum))**2; dA=(A[...,0]-r(A)[...,0])**2
            wt=ker[j+2]*ker[i+2]*np.exp(-dn/.05-da/.006-dl/(sl*sl*hard*hard)-dA/.01)
            num+=wt[...,None]*r(L); den+=wt
    L=num/np.maximum(den,1e-6)[...,None]
rgb=L*dem
o=np.concatenate([rgb,A],2).astype(np.float32)
img=bpy.data.images.new('o',w,h,alpha=True,float_buffer=True); img.colorspace_settings.name='Linear'; img.alpha_mode='PREMUL'; img.pixels.foreach_set(o.ravel())
S=bpy.context.scene; S.view_settings.view_transform='Filmic'; S.view_settings.look='Medium High Contrast'; S.view_settings.exposure=exp
S.render.image_settings.file_format='PNG'; S.render.image_settings.color_mode='RGBA'; S.render.image_settings.color_depth='8'
img.save_render(out,scene=S); print('saved')
