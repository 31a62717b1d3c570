/// <summary>The name of something on the star map, written below it.</summary>
public sealed class MapName : Component, IPointerDrag
{
    public const double FadeTime = 0.15;

    private const float Gap = 6, HaloInset = 8;

    private readonly Text label = null!;
    private readonly Box? halo;
    private readonly Button? button;
    private readonly SceneObject? missionCounter;
    private readonly Text? missionText;
    private readonly UIPulse? pulse;
    private bool _isSeen = true;

    private CanvasGroup Group => field ??= Object.GetOrAdd<CanvasGroup>();

    public Vector3 Spot { get; private set; }

    /// <summary>How far below the spot its thing ends, in units of the map.</summary>
    public float Drop { get; private set; }

    /// <summary>From where on it is too far away to be read.</summary>
    public float Farthest { get; set; } = float.PositiveInfinity;

    /// <summary>Where two meet, the one of less rank gives way.</summary>
    public int Rank { get; private set; }

    public Vector2 Size { get; private set; }

    /// <summary>What is clicked with it.</summary>
    public RaycastClickable? Thing { get; set; }

    /// <summary>The power whose region it names.</summary>
    public string? Region { get; private set; }

    public void Place(Vector3 spot, float drop, int rank) => (Spot, Drop, Rank) = (spot, drop, rank);

    public void Set(string text, bool isKnown = true, int questCount = 0)
    {
        label.Value = text;
        label.Alpha = isKnown ? 1 : 0.6f;
        missionCounter?.SetActive(questCount > 0);
        missionText?.Value = $"{questCount}";
        if (questCount > 0) pulse?.StartPulse();
        else pulse?.StopPulse(waitUntilComplete: true);
        Size = new(label.PreferredWidth + (questCount > 0 && missionCounter is not null ? 40 : 0), label.Size * 1.3f);
        halo?.Rect.Size = Size - new Vector2(HaloInset, HaloInset);
        button?.Rect.Size = Size;
    }

    public void SetRegion(string? faction)
    {
        Region = faction;
        label.Color = Color.Lerp(ChartColors.Region(faction), Color.White, 0.55f).WithAlpha(0.85f);
    }

    /// <summary>The rectangle that it fills when its thing is at a place of the picture.</summary>
    public Rect BoxAt(Vector2 place, float perUnit) => new(place - new Vector2(Size.X / 2, Drop * perUnit + Gap + Size.Y), Size);

    /// <summary>How much higher that rectangle is when the name stands above its thing, which is seen at a slant.</summary>
    public float HeightAbove(float perUnit) => Drop * perUnit * 1.6f + Gap * 2 + Size.Y;

    /// <summary>How far to the right and up that rectangle is when the name stands beside its thing.</summary>
    public Vector2 WayBeside(float perUnit) => new(Drop * perUnit + Gap + Size.X / 2, Drop * perUnit + Gap + Size.Y / 2);

    public void Show(Rect box)
    {
        Rect.AnchoredPosition = box.Center;
        Rect.LocalScale = Vector3.One * (box.Width / Size.X);
        SetSeen(true);
    }

    public void SetSeen(bool isSeen)
    {
        if (isSeen == _isSeen) return;
        Group.BlocksPointer = _isSeen = isSeen;
        Group.TweenAlpha(isSeen ? 1 : 0, FadeTime).Unscaled();
    }

    /// <summary>Whoever pulls the map by a name doesn't mean to click it.</summary>
    public void OnDrag(PointerEvent e) { }

    private void Click()
    {
        if (Thing.Live() is { } thing) RaycastClickableMgr.instance.OnClicked.Raise(thing);
    }
}
