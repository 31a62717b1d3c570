namespace Engine;

/// <summary>One of the living particles, for those who want to move them by their own rules.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public Color Color;
    public float Size;
    public float Age;

    /// <summary>The length of the particle's life in seconds; one that is older goes.</summary>
    public float Life;

    public float Angle;
    public float Spin;
}
