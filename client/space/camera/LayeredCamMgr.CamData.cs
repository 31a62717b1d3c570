public sealed partial class LayeredCamMgr
{
    /// <summary>Where a camera stands and how it looks.</summary>
    public struct CamData
    {
        public Vector3 pos;
        public Quaternion rot;
        public float FOV;

        public void Interp(in CamData other, float weight)
        {
            // Weight 0 keeps this data and 1 takes the other: a FOV of 60 blended with 40 at 0.25
            // gives 55.
            weight = Math.Clamp(weight, 0, 1);
            FOV = float.Lerp(FOV, other.FOV, weight);
            pos = Vector3.Lerp(pos, other.pos, weight);
            rot = Quaternion.Lerp(rot, other.rot, weight);
        }

        public readonly void Apply(Camera camera)
        {
            // Modifiers can push the FOV to zero or below, which gives no usable projection.
            camera.FieldOfView = MathF.Max(FOV, 0.1f);
            (camera.Transform.Position, camera.Transform.Rotation) = (pos, rot);
        }
    }
}
