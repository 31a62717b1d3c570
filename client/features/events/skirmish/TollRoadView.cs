/*
 * Draws the player's ship facing up to five opponents, and lets them glide into place. Build makes
 * all the ships and lamps once, so it must have run before ShowShip or ShowOpponents, which only
 * choose models, switch ships on or off and start tweens. The tweens carry _way and _ways from 1
 * to 0, and OnFrame turns these into offsets from the final places on every frame.
 */
using KelmSpace;
using Space;
using static Space.WorldParts;

/// <summary>A ship before a row of others that bar the way, each farther off and larger than the one before it.</summary>
public sealed class TollRoadView : WorldView
{
    /// <summary>
    /// PlaceOf looks up _places for each index below this, so that table needs at least as many
    /// entries.
    /// </summary>
    private const int Most = 5;
    private const double ArriveTime = 0.6, Interval = 0.07;

    private static readonly Vector3 _shipAt = new(-2.35f, -0.55f, 8.6f);

    // From the middle of the picture, which ends at 1.
    private static readonly Vector2[] _places = [new(0.02f, -0.02f), new(0.29f, 0.3f), new(0.5f, 0.1f), new(0.67f, 0.47f), new(0.87f, 0.27f)];

    private readonly List<Material> _lights = [];
    /// <summary>
    /// What each opponent still has to travel: 1 is fully off to its side, 0 is in place.
    /// </summary>
    private readonly float[] _ways = new float[Most];
    private Sequence? _arrival;
    private float _way;

    protected override float Angle => 38;

    private ShipModel Ship { get; set; } = null!;
    private List<ShipModel> Others { get; } = [];

    /// <summary>Brings the ship that the player has chosen; null for none.</summary>
    public void ShowShip(string? model)
    {
        Ship.Object.Parent!.SetActive(model is not null);
        if (model is null) return;
        Ship.Class = ShipModel.ClassOf(model, ShipClass.Cruiser);
        _way = 1;
        Tween.To(this, static view => view._way, static (view, value) => view._way = value, 0, ArriveTime).Ease(Ease.OutCubic).For(Object);
    }

    /// <summary>The opponents take their places, the nearest first.</summary>
    public void ShowOpponents(IReadOnlyList<string> models)
    {
        // An arrival still under way would go on writing to _ways against the new one.
        _arrival?.Kill();
        _arrival = new Sequence().For(Object);
        for (var i = 0; i < Most; i++)
        {
            var index = i;
            // Places without a model are hidden, and models beyond the fifth are ignored.
            Others[i].Object.Parent!.SetActive(i < models.Count);
            if (i >= models.Count) continue;
            Others[i].Class = ShipModel.ClassOf(models[i], ShipClass.Warship);
            _ways[i] = 1;
            // Each starts 0.07 after the one before, so the fifth starts at 0.28 and arrives at
            // 0.88. The lambdas use index because i has moved on by the time they run.
            _arrival.Insert(i * Interval, Tween.To(() => _ways[index], value => _ways[index] = value, 0, ArriveTime).Ease(Ease.OutCubic));
        }
    }

    protected override void Build()
    {
        var sun = new SceneObject("sun", World).Add<Light>();
        sun.Transform.LocalAngles = new(38, 52, 0);
        (sun.Color, sun.Intensity, sun.Ambient) = (new(0.9f, 0.9f, 1), 1.45f, new(0.13f, 0.17f, 0.26f));
        Templates.Create("SmokeSky", World);

        Ship = AddShip(World, _shipAt, new(0.62f, 0.12f, 0.78f), new(-0.25f, 1, -0.35f), 0.95f);
        Ship.LightBy(new(0.45f, 0.8f, 1, 1.5f), new(1, 0.5f, 0.3f, 0.5f), new(0.7f, 0.1f, 0.7f));
        for (var i = 0; i < Most; i++)
        {
            var at = PlaceOf(i);
            var other = AddShip(World, at, new(i % 2 == 0 ? -0.9f : 0.82f, -0.04f, -0.42f), Vector3.Up, 0.72f + i * 0.19f);
            (other.Paint, other.Fire) = (SpaceShipModel.enemyPaint, new(1, 0.42f, 0.2f, 0.35f));
            other.LightBy(new(1, 0.5f, 0.3f, 2), new(1, 0.34f, 0.2f, 0.7f), new(-0.6f, -0.5f, 0.1f));
            Others.Add(other);
            // The lamp of each barrier.
            var light = Glow();
            _lights.Add(light);
            // Both spots hang from the ship's parent, so they vanish with it when a place is
            // empty. They share one material, so a single tint in OnFrame pulses both.
            Spot(other.Object.Parent!, new(0, 1.5f, 0), 1.6f, new(1, 0.3f, 0.2f, 0.5f), light);
            Spot(other.Object.Parent!, new(0, 1.5f, 0), 0.3f, new(1, 0.7f, 0.6f), light);
        }
    }

    protected override void OnFrame()
    {
        // Wrapping before the cast to float keeps the fractions fine however large the clock
        // grows.
        var time = (float)(Clock.Time % 3600);
        Sway(Ship, _shipAt + new Vector3(-7 * _way, -0.6f * _way, -2 * _way), time);
        for (var i = 0; i < Most; i++)
        {
            // Even places come in from positive x and odd ones from negative x. The added i * 40
            // keeps the ships from swaying in step.
            Sway(Others[i], PlaceOf(i) + new Vector3((i % 2 == 0 ? 14 : -14) * _ways[i], 0, 0), time + i * 40, 1.4f);
            // One after the other, towards the far end of the road.
            _lights[i].Set("tint", Color.White.WithAlpha(0.35f + 0.65f * MathF.Pow(MathF.Max(0, MathF.Sin(time * 1.6f - i * 0.7f)), 3)));
        }
    }

    protected override void OnDisabled()
    {
        // Ends a running arrival at its final values, so no opponent is left halfway.
        _arrival?.Complete();
        base.OnDisabled();
    }

    /// <summary>
    /// Scaling by depth keeps a place at the same spot in the picture however far off it is. Index
    /// 2 has depth 34, so x is 0.5 * 34 * 0.61 = 10.37 and y is 0.1 * 34 * 0.34 = 1.156.
    /// </summary>
    private static Vector3 PlaceOf(int index) => new(_places[index].X * Depth(index) * 0.61f, _places[index].Y * Depth(index) * 0.34f, Depth(index));

    private static float Depth(int index) => 16 + 9 * index;
}
