namespace KelmSpace;

public sealed partial class BossBattleSimulation
{
    /// <summary>One of the ships, and what shows it.</summary>
    public sealed class ShipState(string team, string squad, float size)
    {
        private const float TurnSpeed = 10;

        /// <summary>From the simulation's units to those of the scene.</summary>
        public static float scale => 2;

        public string team { get; } = team;
        public string squad { get; } = squad;
        public float size { get; } = size;

        public Vector3 position { get; set; }
        public Quaternion orientation { get; set; } = Quaternion.Identity;
        public Vector3 momentum { get; set; }
        public Vector3 currentForce { get; set; }
        public Vector3 prevForce { get; private set; }

        /// <summary>How quickly it follows what acts on it, and how fast it flies at most.</summary>
        public float speed { get; set; } = 3;
        public float maxSpeed { get; set; } = 12;

        /// <summary>How far from the middle it may stray.</summary>
        public float maxDistanceOut { get; set; } = 40;

        /// <summary>Others that come nearer swerve.</summary>
        public float safeDistance { get; set; } = 5;

        /// <summary>It has nearly hit another, and doesn't race any more.</summary>
        public bool collisionFlag { get; set; }

        public SceneObject? rep { get; set; }

        public void apply()
        {
            if (rep.Live() is not { } shown) return;
            (shown.Transform.LocalPosition, shown.Transform.LocalRotation) = (position * scale, orientation);
        }

        internal void Move(float time, bool turns)
        {
            if (position.Length > maxDistanceOut)
            {
                momentum = Vector3.Zero;
                currentForce += Direction(position) * (speed / -3);
            }
            momentum += (currentForce + prevForce) * (0.5f * time * speed);
            if (momentum.Length > maxSpeed) momentum = Direction(momentum) * maxSpeed;
            prevForce = currentForce;
            position += momentum * time;
            if (turns && momentum.Length > Tiny) orientation = Quaternion.Slerp(orientation, Angles.Look(momentum), Math.Clamp(time * TurnSpeed, 0, 1));
        }
    }
}
