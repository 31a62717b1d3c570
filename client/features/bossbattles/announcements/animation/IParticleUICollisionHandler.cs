namespace Game.FleetBossBattles.UI.Animation;

/// <summary>Hears of the particles that hit something on the screen.</summary>
public interface IParticleUICollisionHandler
{
    /// <param name="place">Where it was, in the world.</param>
    void OnUICollision(in Particle particle, Vector3 place);
}
