namespace Voyages;

/// <summary>One of the two on the bridge: the figure, the name, and how likely a critical is.</summary>
public sealed class EncounterContestantDisplay : Component
{
    private const double EnterTime = 0.2, SinkTime = 0.4;
    private const float EnterFrom = 90;

    private readonly SceneObject plate = null!;
    private readonly Text nameTxt = null!;
    private readonly Text critTxt = null!;
    private readonly Image critImg = null!;
    private readonly Button? crewButton;

    private ImageRef? _shown;
    private float? _plateAt;

    // The figure stands apart, so that what shades the lower edge lies between it and the name.
    public CanvasGroup stand { get; set; } = null!;
    public WebSprite avatar { get; set; } = null!;
    public GlowSpot critAnim { get; set; } = null!;

    /// <summary>How far the name sinks during the rolls.</summary>
    public float SinksBy { get; set; }

    public Signal OnPressed { get; } = new();

    public void Show(ImageRef? picture, string? name, int crit, Color critColor)
    {
        Object.SetActive(true);
        stand.Object.SetActive(true);
        Tweens.Kill(stand);
        stand.Alpha = 1;
        nameTxt.Value = name ?? "";
        critTxt.Value = FormatUtil.Percent(crit);
        critTxt.Color = critImg.Color = critColor;
        if (_shown == picture) return;
        _shown = avatar.ImageRef = picture;
        avatar.Color = Color.White;
        Tweens.Complete(avatar.Rect);
        var place = avatar.Rect.AnchoredPosition;
        avatar.Rect.AnchoredPosition = place - new Vector2(EnterFrom, 0);
        avatar.Rect.TweenAnchoredPosition(place, EnterTime).Ease(Ease.OutCubic);
    }

    public void Hide()
    {
        Object.SetActive(false);
        stand.Object.SetActive(false);
        _shown = null;
    }

    /// <summary>Lets go of the picture, too.</summary>
    public void Clear()
    {
        Hide();
        avatar.ImageRef = null;
    }

    /// <summary>Whether the figure may be asked who it is.</summary>
    public void SetAskable(bool isAskable) => crewButton?.Object.SetActive(isAskable);

    public void Tint(Color color, double seconds)
    {
        Tweens.Kill(avatar);
        if (seconds == 0) avatar.Color = color;
        else avatar.TweenColor(color, seconds);
    }

    /// <summary>Makes room above the name, or takes it back.</summary>
    public void Sink(bool isDown, bool isAtOnce = false)
    {
        var at = _plateAt ??= plate.Rect.AnchoredPosition.Y;
        Tweens.Kill(plate.Rect);
        var to = isDown ? at - SinksBy : at;
        if (isAtOnce) plate.Rect.AnchoredPosition = plate.Rect.AnchoredPosition with { Y = to };
        else plate.Rect.TweenAnchoredY(to, SinkTime).Ease(Ease.InOutCubic);
    }

    /// <summary>Somebody who rolls a critical starts forward.</summary>
    public void StartForward()
    {
        Tweens.Complete(avatar.Transform);
        avatar.Transform.PunchPosition(new(100, 0, 0), 0.25, vibrations: 0, elasticity: 0);
        Tweens.Kill(critAnim);
        critAnim.Color = critAnim.Color.WithAlpha(0.7f);
        critAnim.TweenAlpha(0, 0.5);
    }

    private void Press() => OnPressed.Raise();
}
