using KelmSpace;
using Space;

namespace Voyages;

/// <summary>Far out: one ship, and nobody else. The sky is drawn once and kept; the ship has a picture of its own over the sun.</summary>
public sealed class VoyageSky : StillView
{
    private const double TurnTime = 2.5, ShakeTime = 3;
    private const float FacingAhead = 62, FacingHome = -62;

    private static readonly Vector3 _place = new(1.9f, 1.15f, 14);

    /// <summary>How far the ship makes room for what stands to the left.</summary>
    public float shipAside { get; set; }

    protected override float Angle => 36;

    private SceneObject Hold { get; set; } = null!;
    private ShipModel Ship { get; set; } = null!;
    private float Facing { get; set; } = FacingAhead;
    private float Thrust { get; set; } = 0.5f;

    public void Show(Ship? ship)
    {
        Hold.SetActive(ship is not null);
        Ship.Class = ShipModel.ClassOf(ship?.model, ShipClass.Cruiser);
    }

    /// <summary>The ship turns round when it is called home, and is dark without antimatter.</summary>
    public void Face(bool isHomeward, bool hasPower)
    {
        var facing = isHomeward ? FacingHome : FacingAhead;
        Tweens.Kill(this);
        Thrust = hasPower ? 0.5f : 0;
        // Who has just come sees it as it is.
        if (IsStale) Facing = facing;
        else Tween.To(this, static sky => sky.Facing, static (sky, angle) => sky.Facing = angle, facing, TurnTime).Ease(Ease.InOutCubic);
    }

    public void Shake()
    {
        Tweens.Complete(Hold.Transform);
        Hold.Transform.ShakePosition(new(0.12f, 0.12f, 0), ShakeTime, vibrations: 60);
    }

    protected override void Build()
    {
        var far = World.Part("far");
        Templates.Create("VoyageNight", far);
        var near = World.Part("near");
        var sun = near.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalAngles = new(34, 52, 0);
        (sun.Color, sun.Intensity, sun.Ambient) = (Color.Parse("#FFDDB4"), 1.5f, Color.Parse("#182036"));
        Hold = near.Part("hold");
        Hold.Transform.LocalPosition = _place + new Vector3(shipAside, 0, 0);
        Ship = new SceneObject("ship", Hold).Add<ShipModel>();
        Ship.LightBy(Color.Parse("#FFB060").WithAlpha(2), Color.Parse("#FFA050").WithAlpha(3), new(0.2f, -0.8f, 0.5f));
        Divide(far, near);
    }

    protected override void OnFrame()
    {
        // A ship is never quite at rest.
        var time = (float)(Clock.Time % 3600);
        Ship.Transform.LocalAngles = new(-14 + MathF.Sin(time * 0.31f), Facing + MathF.Sin(time * 0.17f), 12 * Facing / FacingAhead + MathF.Sin(time * 0.23f) * 1.6f);
        Ship.Fire = Thrust > 0 ? new(0.3f, 0.75f, 1, Thrust) : Color.Clear;
    }
}
