/*
 * Draws the scene behind the choice after a skirmish battle and animates what the player decides.
 * Build sets up the ship, the container and the enemy's lights; Show puts them into the state of
 * the battle that has just ended. Mend and OpenCrate then only move numbers, namely _hull, Drift
 * and Gap, and OnFrame turns these into positions, angles and brightness. Show has to come before
 * either of them, because it resets those numbers and decides whether there is a container at all.
 */
using KelmSpace;
using Space;
using static Space.WorldParts;

/// <summary>A breath between two battles: the wounded ship, a container among the debris, and far off in the smoke the next enemy.</summary>
public sealed class AftermathView : WorldView
{
    private const double MendTime = 1.5, OpenTime = 0.8, DriftTime = 2.4;

    private static readonly Vector3 _shipAt = new(-2.7f, 0.35f, 11.6f), _crateAt = new(3.1f, 0.25f, 10.6f), _enemyAt = new(2, 62, 310);
    private static readonly Color _lit = new(1, 0.87f, 0.6f);

    /// <summary>
    /// Two materials, so that OnFrame can let the container and the enemy pulse apart from each
    /// other.
    /// </summary>
    private readonly Material _crateLight = Glow(), _enemyLight = Glow();
    private float _hull = 1;
    private Tween? _mending;
    /// <summary>
    /// Holds either the drifting away or the opening of the container.
    /// </summary>
    private Sequence? _change;

    protected override float Angle => 36;

    private ShipModel Ship { get; set; } = null!;
    private SceneObject Crate { get; set; } = null!;
    private SceneObject LeftHalf { get; set; } = null!;
    private SceneObject RightHalf { get; set; } = null!;
    private SceneObject Enemy { get; set; } = null!;

    /// <summary>From a gap, at 0, to a container that is open.</summary>
    private float Gap { get; set; }

    /// <summary>How far the container has drifted away.</summary>
    private float Drift { get; set; }

    /// <summary>How bright the ship is. A lost one lies dark.</summary>
    private float Life { get; set; } = 1;

    /// <param name="model">The ship.</param>
    /// <param name="hull">The share of her hull that is left.</param>
    /// <param name="hasCrate">Whether there is something to take.</param>
    /// <param name="nextEnemy">How near the next one is, from 0 to 1; null when none is left.</param>
    public void Show(string? model, float hull, bool hasCrate, float? nextEnemy)
    {
        // Stopped before the reset: a running tween would write its own values over the new ones,
        // and the end of an old drift would hide the container again.
        _mending?.Kill();
        _change?.Kill();
        Ship.Class = ShipModel.ClassOf(model, ShipClass.Cruiser);
        (Gap, Drift, Life) = (0, 0, hull > 0 ? 1 : 0);
        Crate.SetActive(hasCrate);
        Enemy.SetActive(nextEnemy is not null);
        // An enemy at 0.4 is drawn 1.4 times as large, so each battle won brings the next one
        // visibly closer.
        Enemy.Transform.LocalScale = Vector3.One * (1 + (nextEnemy ?? 0));
        Burn(hull);
    }

    /// <summary>The fires go out one after the other, and the container is left behind.</summary>
    public void Mend(float hull)
    {
        // Runs through Burn rather than setting _hull, so that the fires follow the rising value.
        _mending = Tween.To(this, static view => view._hull, static (view, value) => view.Burn(value), hull, MendTime).For(Object);
        _change = new Sequence().For(Object).Append(Tween.To(this, static view => view.Drift, static (view, value) => view.Drift = value, 1, DriftTime).Ease(Ease.InCubic))
            .OnComplete(() => Crate.SetActive(false));
    }

    /// <summary>
    /// Starts from a closed container each time, so a reroll plays the opening again. OutBack
    /// carries Gap a little past 1 before it settles.
    /// </summary>
    public void OpenCrate()
    {
        Gap = 0;
        _change?.Kill();
        _change = new Sequence().For(Object).Append(Tween.To(this, static view => view.Gap, static (view, value) => view.Gap = value, 1, OpenTime).Ease(Ease.OutBack));
    }

    protected override void Build()
    {
        var sun = new SceneObject("sun", World).Add<Light>();
        sun.Transform.LocalAngles = new(40, 40, 0);
        (sun.Color, sun.Intensity, sun.Ambient) = (new(0.85f, 0.88f, 1), 1.5f, new(0.1f, 0.14f, 0.21f));
        Templates.Create("SmokeSky", World);

        Enemy = World.Part("enemy");
        Enemy.Transform.LocalPosition = _enemyAt;
        // The enemy is made of lights alone. They share _enemyLight, so one tint dims them
        // together.
        Spot(Enemy, default, 120, new(1, 0.23f, 0.16f, 0.22f), _enemyLight);
        Spot(Enemy, new(-4, 0, 0), 7, new(1, 0.42f, 0.35f, 0.9f), _enemyLight);
        Spot(Enemy, new(5, -2, 0), 5, new(1, 0.42f, 0.35f, 0.8f), _enemyLight);
        Streak(Enemy, default, 70, 1, new(1, 0.29f, 0.23f, 0.4f), _enemyLight);

        Ship = AddShip(World, _shipAt, new(0.85f, 0.17f, 0.5f), new(-0.3f, 1, -0.5f), 1);
        Ship.Fire = new(1, 0.54f, 0.29f, 0.02f);
        Ship.LightBy(new(0.66f, 0.77f, 1, 1.3f), new(1, 0.54f, 0.29f, 1.1f), new(0.6f, -0.6f, -0.3f));

        Crate = World.Part("crate");
        // OnFrame writes the angles anew around these same numbers; a change here has to be made
        // there too.
        Crate.Transform.LocalAngles = new(-18, 34, -9);
        (LeftHalf, RightHalf) = (AddHalf(-1), AddHalf(1));
        var heart = new MeshBuilder { Color = _lit, Part = 1 };
        heart.Box(default, new(0.9f, 1, 1));
        Wreckage.Add(Crate, heart);
        Spot(Crate, default, 7.4f, new(1, 0.7f, 0.24f, 0.36f), _crateLight);
        Spot(Crate, new(0, 0, -0.8f), 2.6f, new(1, 0.85f, 0.54f, 0.7f), _crateLight);
        Streak(Crate, new(0, 0.1f, -0.9f), 3.2f, 0.05f, new(1, 0.77f, 0.43f, 0.5f), _crateLight);
        Wreckage.Scatter(World);
    }

    protected override void OnFrame()
    {
        // Starting again each hour keeps the number small, so that a float still has fine steps
        // for the sines.
        var time = (float)(Clock.Time % 3600);
        Sway(Ship, _shipAt, time);
        Ship.Paint = Color.Lerp(new(0.2f, 0.2f, 0.24f), new(0.75f, 0.75f, 0.8f), Life);
        // Below a quarter the engines are dead, and she leans.
        var isWreck = HullFires.DamageOf(_hull) == 4;
        // A whole ship runs at 0.55, one at half her hull at 0.35.
        Ship.Thrust = isWreck ? 0 : 0.15f + 0.4f * _hull;
        // The lean is added to the pose that Sway has given her, so it has to come after that
        // call.
        if (isWreck) Ship.Transform.LocalAngles += new Vector3(0, 0, 14);

        // At a Drift of 1 the container is 9 to the side, 1.5 up and 12 farther off.
        Crate.Transform.LocalPosition = _crateAt + new Vector3(Drift * 9, MathF.Sin(time * 0.23f) * 0.05f + Drift * 1.5f, Drift * 12);
        Crate.Transform.LocalAngles = new(-18 + MathF.Sin(time * 0.11f) * 4, 34 + MathF.Sin(time * 0.08f) * 6, -9 + Drift * 40);
        (LeftHalf.Transform.LocalPosition, RightHalf.Transform.LocalPosition) = (new(-Gap * 0.55f, 0, 0), new(Gap * 0.55f, 0, 0));
        // Closed, the glow swings between 0.68 and 0.92; a Gap of 1 adds 0.8 to that.
        _crateLight.Set("tint", Color.White.WithAlpha(0.8f + 0.12f * MathF.Sin(time * 1.7f) + 0.8f * Gap));
        _enemyLight.Set("tint", Color.White.WithAlpha(0.85f + 0.15f * MathF.Sin(time * 0.9f)));
    }

    protected override void OnDisabled()
    {
        _mending?.Kill();
        _change?.Kill();
        base.OnDisabled();
    }

    private void Burn(float hull)
    {
        // Compared before _hull is overwritten. Mend comes here with each step of its tween, and
        // the fires are laid anew only when the degree of damage changes. The test for null covers
        // the first call, when a whole ship equals the initial 1 and would otherwise get no
        // HullFires.
        var isOther = HullFires.DamageOf(hull) != HullFires.DamageOf(_hull) || Ship.Get<HullFires>() is null;
        _hull = hull;
        if (isOther) HullFires.Show(Ship, hull, new(0.6f, 0.5f, -0.4f));
    }

    /// <summary>
    /// A side of -1 or 1 mirrors the boxes along x. The position is left to OnFrame, which moves
    /// each half outward by up to 0.55 as Gap goes to 1.
    /// </summary>
    private SceneObject AddHalf(int side)
    {
        var half = new SceneObject("half", Crate);
        var mesh = new MeshBuilder { Color = new(0.23f, 0.27f, 0.38f) };
        mesh.Box(new(side * 0.76f, 0, 0), new(1.16f, 1.2f, 1.2f), 0, 0.35f);
        mesh.Color = new(0.17f, 0.22f, 0.31f);
        foreach (var (x, width) in ((float, float)[])[(1.25f, 0.16f), (0.27f, 0.14f)]) mesh.Box(new(side * x, 0, 0), new(width, 1.36f, 1.36f), 0, 0.35f);
        mesh.Color = new(0.88f, 0.54f, 0.13f);
        foreach (var (y, height) in ((float, float)[])[(0.1f, 0.16f), (-0.14f, 0.05f)]) mesh.Box(new(side * 0.76f, y, -0.61f), new(0.7f, height, 0.06f));
        Wreckage.Add(half, mesh);
        half.Transform.LocalAngles = new(0, 0, side > 0 ? -5 : 0);
        return half;
    }
}
