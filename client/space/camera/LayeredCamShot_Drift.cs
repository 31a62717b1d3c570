/// <summary>A camera in somebody's hands is never quite still.</summary>
public sealed class LayeredCamShot_Drift : LayeredCamShotModifier
{
    /// <summary>
    /// Places in the noise are summed up step by step, not reckoned from the time, so a velocity
    /// changed by CameraShaker alters the pace without a jump.
    /// </summary>
    private Vector3 noisePosition, noiseRotation;
    private float noiseFov;

    public Vector3 positionVelocity { get; set; } = new(0.51f, 0.52f, 0.531f);
    public float positionAmplitude { get; set; } = 0.02f;
    public Vector3 rotationVelocity { get; set; } = new(0.531f, 0.511f, 0.52f);

    /// <summary>In degrees.</summary>
    public float rotationAmplitude { get; set; } = 0.02f;
    public float fovVelocity { get; set; } = 0.5f;
    public float fovAmplitude { get; set; } = 0.02f;
    /// <summary>
    /// Multiplies the summed places, so changing it while running does jump: at place 100, going
    /// from 1 to 1.1 reads the noise at 110.
    /// </summary>
    public float globalNoiseScale { get; set; } = 1;

    /// <summary>What others turn up to shake the camera.</summary>
    public float globalAmplitudeScale { get; set; } = 1;

    public override void Modify(ref LayeredCamMgr.CamData data)
    {
        if (!IsRunning) return;
        if (positionAmplitude > 0)
        {
            noisePosition += positionVelocity * Clock.SmoothDelta;
            data.pos += At(noisePosition) * (positionAmplitude * globalAmplitudeScale);
        }
        if (rotationAmplitude > 0)
        {
            noiseRotation += rotationVelocity * Clock.SmoothDelta;
            // Goes through angles because the amplitude is in degrees and is added to each axis.
            data.rot = Angles.ToRotation(Angles.FromRotation(data.rot) + At(noiseRotation) * (rotationAmplitude * globalAmplitudeScale));
        }
        if (fovAmplitude <= 0) return;
        noiseFov += fovVelocity * Clock.SmoothDelta;
        data.FOV += Noise.At(noiseFov * globalNoiseScale) * fovAmplitude * globalAmplitudeScale;
    }

    /// <summary>
    /// The axes start at the same place and part only through their unequal velocities; equal ones
    /// would move all three alike.
    /// </summary>
    private Vector3 At(Vector3 place) =>
        new(Noise.At(place.X * globalNoiseScale), Noise.At(place.Y * globalNoiseScale), Noise.At(place.Z * globalNoiseScale));
}
