/// <summary>Shakes the camera through which the player looks, in ways that its scene knows.</summary>
public sealed class CameraShaker : Component
{
    private LayeredCamShot_Drift? camDrift;
    private Vector3 rotVelOriginal;
    private float rotAmpOriginal;

    /// <summary>How the camera turns to and fro: how far, in degrees, and how fast.</summary>
    public List<CameraShake> CamShakes { get; } = [];

    /// <summary>From 0 to 1.</summary>
    public float intensity { get; set; }

    public void SetupCam()
    {
        camDrift = SpaceCamera.exists ? SpaceCamera.instance.Get<LayeredCamShot_Drift>() : null;
        if (camDrift is not null) (rotVelOriginal, rotAmpOriginal) = (camDrift.rotationVelocity, camDrift.rotationAmplitude);
    }

    public void DoShake(int shake)
    {
        // The camera may come after the scene.
        if (camDrift.Live() is null) SetupCam();
        if (camDrift is null || CamShakes.ElementAtOrDefault(shake) is not { } wanted) return;
        var share = Math.Clamp(intensity, 0, 1);
        camDrift.rotationAmplitude = float.Lerp(rotAmpOriginal, wanted.RotAmplitude, share);
        camDrift.rotationVelocity = Vector3.Lerp(rotVelOriginal, wanted.RotVelocity, share);
    }

    public void StopShake()
    {
        intensity = 0;
        if (camDrift.Live() is { } drift) (drift.rotationVelocity, drift.rotationAmplitude) = (rotVelOriginal, rotAmpOriginal);
    }

    // Whoever flies on takes a steady camera along.
    protected override void OnDisabled()
    {
        StopShake();
        camDrift = null;
    }

    public sealed class CameraShake
    {
        public float RotAmplitude { get; set; }
        public Vector3 RotVelocity { get; set; }
    }
}
