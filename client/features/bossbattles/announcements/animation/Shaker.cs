namespace Game.FleetBossBattles.UI.Animation;

/// <summary>Shakes an element when something hits it, and not again before it rests.</summary>
[Attached]
public sealed class Shaker : Component, IParticleUICollisionHandler
{
    private bool _shaking;

    public RectTransform? Target { get; set; }
    public double Duration { get; set; } = 0.3;
    public float Strength { get; set; } = 10;

    public void OnUICollision(in Particle particle, Vector3 place)
    {
        if (_shaking || Target is null) return;
        _shaking = true;
        Target.ShakePosition(new(Strength, Strength, 0), Duration).OnComplete(() => _shaking = false);
    }

    // A shake that is cut off doesn't tell that it has ended.
    protected override void OnEnabled() => _shaking = false;
}
