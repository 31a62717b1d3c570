/// <summary>Particles for the events of clips, by their number.</summary>
public sealed class ParticlePlayer : Component
{
    private Particles?[] particles = [];

    public void PlayParticle(int index) => particles.ElementAtOrDefault(index)?.Play();

    public void StopParticle(int index) => particles.ElementAtOrDefault(index)?.Stop();

    /// <summary>Leaves a copy where this object is.</summary>
    public void InstantiateParticle(int index)
    {
        if (particles.ElementAtOrDefault(index) is not { } system) return;
        var copy = system.Object.Copy(null);
        (copy.Transform.Position, copy.Transform.Rotation) = (Transform.Position, Quaternion.Identity);
    }
}
