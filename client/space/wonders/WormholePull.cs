namespace KelmSpace;

/// <summary>Draws the particles beside it into a wormhole of radius 1: round and round, and faster the nearer they are.</summary>
[Attached]
public sealed class WormholePull : Component
{
    // So that they flow in a disc, whatever shape they come from.
    private const float Flatness = 1.5f;

    public float Spin { get; set; } = 0.7f;
    public float Pull { get; set; } = 0.3f;

    protected override void OnFrame()
    {
        if (Get<Particles>() is not { } system) return;
        foreach (ref var particle in system.Living)
        {
            var at = particle.Position;
            var away = MathF.Sqrt(at.X * at.X + at.Y * at.Y);
            if (away < 1)
            {
                // It has gone to the other side.
                particle.Life = 0;
                continue;
            }
            var (outward, near) = (new Vector3(at.X / away, at.Y / away, 0), 1 / away);
            particle.Velocity = new Vector3(-outward.Y, outward.X, 0) * (Spin * near) - outward * (Pull * near) - new Vector3(0, 0, at.Z * Flatness);
        }
    }
}
