namespace Game.Continuum;

/// <summary>The light in the hall of the five vessels, over the picture of that hall.</summary>
public sealed class VesselHall : Component
{
    public const int Count = 5;

    private const double RunTime = 0.5, WheelTime = 1;

    // Along the gutter of a vessel to the great wheel, from the middle of the picture: a share of the vessel's place, and the height.
    private static readonly (float Share, float Height)[] _gutter = [(0.95f, -248), (0.73f, -205), (0.29f, -150), (0.09f, -116)];

    private readonly VesselView view = null!;
    private readonly List<GlowSpot> halos = [];
    private readonly List<GlowSpot> pools = [];
    private readonly GlowSpot spark = null!;
    private readonly GlowSpot wheel = null!;

    private List<Vessel>? _vessels;

    public Vessel this[int index] => Vessels[index];

    // The glass is made after the hall.
    private List<Vessel> Vessels => _vessels ??= [.. view.Glasses.Select((glass, i) => new Vessel(Object, glass, halos[i], pools[i], i))];

    /// <summary>Lets the light of a vessel run out, along the floor to the wheel.</summary>
    public async Task Open(int index)
    {
        await Vessels[index].Drain();
        Vessels[index].CoolDown();
        var (way, foot) = (0f, halos[index].Object.Parent!.Rect.AnchoredPosition.X);
        spark.Object.SetActive(true);
        await Tween.To(() => way, value => spark.Rect.AnchoredPosition = PlaceAt(way = value, foot), 1, RunTime).Ease(Ease.InCubic).For(Object);
        spark.Object.SetActive(false);
        wheel.Object.SetActive(true);
        wheel.Alpha = 1;
        _ = wheel.TweenAlpha(0, WheelTime).OnComplete(() => wheel.Object.SetActive(false));
    }

    protected override void OnCreated() => view.Drawing = seconds => Vessels.ForEach(vessel => vessel.Draw(seconds));

    private static Vector2 PlaceAt(float way, float foot)
    {
        var leg = Math.Min((int)(way * (_gutter.Length - 1)), _gutter.Length - 2);
        var (from, to, share) = (_gutter[leg], _gutter[leg + 1], way * (_gutter.Length - 1) - leg);
        return new(foot * (from.Share + (to.Share - from.Share) * share), from.Height + (to.Height - from.Height) * share);
    }
}
