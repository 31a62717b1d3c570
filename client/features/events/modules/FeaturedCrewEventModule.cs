/// <summary>One of those who can be won, standing in the event's picture.</summary>
public sealed class FeaturedCrewEventModule : EventModule
{
    private const double EntryTime = 0.25, Interval = 0.08;
    private const float Rise = 24;

    private readonly WebSprite fullBody = null!;
    private readonly Text nameText = null!;
    private readonly RarityDisplay rarityDisplay = null!;

    private string? _shown;

    /// <summary>Which one.</summary>
    public int crewIndex { get; set; }

    /// <summary>From the right edge: the place of one among several, and that of one alone.</summary>
    public Vector2 places { get; set; }

    public override bool ValidFor(GameEvent shown) => crewIndex < (shown.featured_crew?.Length ?? 0);

    public override void Cleanup()
    {
        fullBody.ImageRef = null;
        _shown = null;
    }

    protected override void Show(GameEvent shown)
    {
        var reward = shown.featured_crew![crewIndex];
        Rect.AnchoredPosition = new(-(shown.featured_crew.Length == 1 ? places.Y : places.X), 0);
        fullBody.ImageRef = reward.fullBody ?? reward.portrait ?? reward.icon;
        nameText.SetPlain(reward.fullName);
        rarityDisplay.SetRarity(reward.rarity, reward.rarity);
        // The screen shows itself anew after each reply.
        if (_shown != reward.symbol) Enter();
        _shown = reward.symbol;
    }

    private void Enter()
    {
        var place = fullBody.Rect.AnchoredPosition;
        Tweens.Complete(fullBody.Rect);
        fullBody.Rect.AnchoredPosition = place - new Vector2(0, Rise);
        fullBody.Rect.TweenAnchoredPosition(place, EntryTime).Delay(crewIndex * Interval).Ease(Ease.OutCubic);
    }
}
