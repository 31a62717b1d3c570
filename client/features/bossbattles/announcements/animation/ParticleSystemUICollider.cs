/*
 * Tests living particles against a screen rectangle after the frame's other work, and hands each
 * hit to the handlers found on the same object when this was enabled.
 */
namespace Game.FleetBossBattles.UI.Animation;

/// <summary>Ends the particles of its object when they reach an element, and tells the handlers beside it.</summary>
[Attached]
public sealed class ParticleSystemUICollider : Component
{
    private IParticleUICollisionHandler[] _handlers = [];

    public RectTransform? Collider { get; set; }

    protected override void OnEnabled() => _handlers = [.. Object.Components.OfType<IParticleUICollisionHandler>()];

    protected override void OnLateFrame()
    {
        if (Collider is null || Get<Particles>() is not { Living.Length: > 0 } system) return;
        var hit = Collider.WorldRect;
        // Taken by reference, so that the new age reaches the system's own particle and not a
        // copy.
        foreach (ref var particle in system.Living)
        {
            var place = Transform.ToWorld(particle.Position);
            // A particle that has hit gets its full life as age, so this check keeps it from being
            // reported again.
            if (particle.Age >= particle.Life || !hit.Contains(place.XY)) continue;
            foreach (var handler in _handlers) handler.OnUICollision(particle, place);
            particle.Age = particle.Life;
        }
    }
}
