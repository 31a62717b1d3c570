namespace Engine;

/// <summary>A half-line through the world. The direction has length 1.</summary>
public readonly record struct Ray
{
    public Ray(Vector3 origin, Vector3 direction)
    {
        Origin = origin;
        // Unlike Normalized also for very short ones.
        Direction = direction.Length is var length && length > 0 ? direction / length : Vector3.Forward;
    }

    public Vector3 Origin { get; }
    public Vector3 Direction { get; }

    public Vector3 At(float distance) => Origin + Direction * distance;
}
