/*
 * Smooths the camera's position and aim by easing a stored point toward each new target.
 */
namespace KelmSpace;

public sealed partial class BossBattleSimulation
{
    /// <summary>A place that follows another a little late.</summary>
    public sealed class ShakePoint
    {
        public Vector3 target { get; private set; }
        public Vector3 current { get; set; }

        public Vector3 update(Vector3 t, float time)
        {
            target = t;
            // The clamp prevents overshoot: time 0.1 covers half the gap, 0.2 or more all of it.
            return current += (t - current) * Math.Clamp(time * 5, 0, 1);
        }
    }
}
