namespace KelmSpace;

/// <summary>
/// Flies a fleet around a boss. Ships are drawn to the enemy and to their squad, swerve when they come too near to another, and are
/// pulled back when they stray. The camera stays behind the player's ship and looks at the boss.
/// </summary>
public sealed partial class BossBattleSimulation
{
    private const int Squads = 5;
    private const float AttractionScale = 200, KickOdds = 0.001f, Tiny = 0.00001f;

    public List<ShipState> ships { get; } = [];
    public ShipState boss_ship { get; private set; } = null!;
    public ShipState player_ship { get; private set; } = null!;

    public float initialDistanceFromBoss { get; set; } = 15;

    // How strongly ships of the other side, and of the same squad, act on each other. Below zero they attract.
    public float enemyAttraction { get; set; } = -2;
    public float allyAttraction { get; set; } = -0.5f;

    /// <summary>What the camera's shot lies on.</summary>
    public SceneObject? camera { get; set; }

    public ShakePoint camTarget { get; } = new();
    public ShakePoint camBase { get; } = new();

    /// <summary>How far beyond the player's ship the camera stands, as seen from the boss, and how far to the right and above.</summary>
    public float camDistance { get; set; } = 2;
    public Vector3 camBaseOffset { get; set; } = new(0, 0.4f, 0);

    /// <summary>How near it comes to the boss at most.</summary>
    public float camClearance { get; set; }

    /// <summary>The camera stays at its lookout among the fleet and follows nobody.</summary>
    public bool staticCam { get; set; }
    public Vector3 lookout { get; set; }

    /// <summary>Makes so many ships: the boss, the player's, and others.</summary>
    public void init(int count)
    {
        (enemyAttraction, allyAttraction) = (enemyAttraction * AttractionScale, allyAttraction * AttractionScale);
        ships.Add(boss_ship = new("B", "nme", 1));
        camBase.current = AnyWay() * initialDistanceFromBoss * 100;
        var (way, momentum) = (Vector3.Zero, Vector3.Zero);
        for (var i = 0; i < count - 1; i++)
        {
            if (i % Squads == 0) (way, momentum) = (AnyWay(), new(Either() * 0.5f, Either() * 0.5f, Either() * 0.5f));
            var ship = new ShipState("A", $"A{i % Squads}", 1) { position = way * initialDistanceFromBoss + new Vector3(5 * i - 10, 0, 0), momentum = momentum };
            if (i >= 6) ship.speed = 0.5f;
            // One of them is far too eager.
            if (i == 9) (ship.speed, ship.maxSpeed) = (20, 30);
            ships.Add(ship);
        }
        player_ship = ships[1];
        (player_ship.maxDistanceOut, player_ship.speed, player_ship.safeDistance) = (10, 0.1f, 13.5f);
    }

    public void update(float time)
    {
        if (Chance.Value < KickOdds) boss_ship.momentum += Chance.OnSphere() * boss_ship.maxSpeed;
        foreach (var ship in ships) ship.currentForce = ForceOn(ship);
        foreach (var ship in ships) ship.Move(time, turns: ship != boss_ship);
        MoveCamera(time);
        foreach (var ship in ships) ship.apply();
    }

    private Vector3 ForceOn(ShipState ship)
    {
        var force = Vector3.Zero;
        foreach (var other in ships)
        {
            if (other == ship) continue;
            var way = ship.position - other.position;
            var distance = way.Length;
            if (distance < other.safeDistance)
            {
                ship.collisionFlag = true;
                force += LookAlong(-ship.momentum) * -Vector3.Right * (distance / other.safeDistance);
            }
            else if (other.team != ship.team) force += way * (enemyAttraction / (distance * distance * distance));
            else if (other.squad == ship.squad) force += way * (allyAttraction / (distance * distance * distance));
        }
        return ship.collisionFlag ? force : force + Direction(ship.momentum) * ship.maxSpeed;
    }

    private void MoveCamera(float time)
    {
        if (camera is null || boss_ship.rep is not { } boss || player_ship.rep is not { } player) return;
        var at = boss.Transform.LocalPosition;
        var way = (staticCam ? lookout * ShipState.scale : player.Transform.LocalPosition) - at;
        // From the boss's own place there is no way to look.
        if (way.Length <= Tiny) return;
        camera.Transform.LocalPosition = camBase.update(at + way * (MathF.Max(way.Length + camDistance, camClearance) / way.Length) + Angles.Look(-way) * camBaseOffset, time * 5);
        var sight = camTarget.update(boss.Transform.Position, time) - camera.Transform.Position;
        if (sight.Length > Tiny) camera.Transform.Rotation = Angles.Look(sight);
    }

    private static Quaternion LookAlong(Vector3 way) => way.Length > Tiny ? Angles.Look(way) : Quaternion.Identity;

    private static Vector3 Direction(Vector3 way) => way.Length > Tiny ? way / way.Length : Vector3.Zero;

    private static float Either() => Chance.Range(-1f, 1f);

    /// <summary>Mostly to the sides, since a fleet that is seen whole lies flat.</summary>
    private static Vector3 AnyWay() => Direction(new(Either(), Either() / 5, Either()));
}
