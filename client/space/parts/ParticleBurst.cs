/// <summary>Throws out many particles of its object at once.</summary>
[Attached]
public sealed class ParticleBurst : Component
{
    /// <summary>Its value at the beginning says how many.</summary>
    public Curve emitCurve { get; set; } = Curve.Line(0, 100, 1, 100);

    public void Fire() => Get<Particles>()?.Emit((int)emitCurve.At(0));
}
