namespace Game.FleetBossBattles.UI.Animation;

/// <summary>Leaves a copy of something where a particle has hit, now and then or always.</summary>
[Attached]
public sealed class Spawner : Component, IParticleUICollisionHandler
{
    public SceneObject? Prototype { get; set; }

    /// <summary>How often, from 0 to 1.</summary>
    public float Probability { get; set; } = 1;

    public void OnUICollision(in Particle particle, Vector3 place)
    {
        if (Prototype is null || Chance.Value > Probability) return;
        var copy = Prototype.Copy(Prototype.Parent);
        copy.Transform.Position = place;
        copy.SetActive(true);
    }
}
