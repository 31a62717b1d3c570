using Space;
using static Space.WorldParts;

namespace Game.FleetBossBattles.UI;

/// <summary>A ship alone, seen from behind, over whatever the screen shows there.</summary>
public sealed class LoneShipView : WorldView
{
    private const double ArriveTime = 0.5;

    private ShipModel Ship { get; set; } = null!;

    /// <summary>Where its bow points, and how far off it is.</summary>
    public Vector3 Ahead { get; set; } = new(0, 0.05f, 1);
    public float Distance { get; set; } = 9;

    /// <summary>The light from ahead.</summary>
    public Color Glow { get; set; } = new(1, 0.55f, 0.3f, 1.6f);

    public string? Model { set => Ship.Class = ShipModel.ClassOf(value, ShipClass.Cruiser); }

    /// <summary>From pilot lights to white fire.</summary>
    public float Thrust { get; set; }

    /// <summary>From -1, behind the viewer, over 0, its place, to 1, out of sight ahead.</summary>
    public float Way { get; set; }

    protected override float Angle => 36;

    public void Arrive()
    {
        Way = -0.4f;
        Tween.To(this, static view => view.Way, static (view, value) => view.Way = value, 0, ArriveTime).Ease(Ease.OutCubic).For(Object);
    }

    protected override void Build()
    {
        (Camera.Clear, Camera.Background) = (CameraClear.Color, Color.Clear);
        var sun = new SceneObject("sun", World).Add<Light>();
        sun.Transform.LocalAngles = new(52, 20, 0);
        (sun.Color, sun.Intensity, sun.Ambient) = (new(0.85f, 0.92f, 1), 1.5f, new(0.2f, 0.25f, 0.36f));
        Ship = AddShip(World, new(0, 0, Distance), Ahead, Vector3.Up, 1);
    }

    protected override void OnFrame()
    {
        Ship.LightBy(Glow, new(0.4f, 0.7f, 1, 0.6f), new(0, -0.2f, 1));
        Sway(Ship, new(0, 0, Distance + Way * (Way > 0 ? 90 : 6)), (float)(Clock.Time % 3600));
        var flicker = 0.12f + 0.04f * MathF.Sin((float)(Clock.Time % 3600) * 17);
        Ship.Fire = Color.Lerp(new(0.3f, 0.75f, 1), new(0.9f, 0.97f, 1), Thrust).WithAlpha(Math.Max(flicker, Thrust));
    }
}
