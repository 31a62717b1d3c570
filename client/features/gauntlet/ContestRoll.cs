/// <summary>One roll of a contest: a card that spins face down, and then lies open.</summary>
public sealed class ContestRoll : Component
{
    /// <summary>
    /// Land lifts the card for LandTime and drops it for SettleTime, 0.32 seconds together, so a
    /// card rests again before ContestRolls lands the next pair after 0.5.
    /// </summary>
    private const double LandTime = 0.12, SettleTime = 0.2;
    private const float Raised = 22;

    private static readonly (Color Paper, Color Low, Color Ink) _plain = (Color.Parse("#F6ECD6"), Color.Parse("#DCC9A4"), Color.Parse("#2A1D12"));
    private static readonly (Color Paper, Color Low, Color Ink) _critical = (Color.Parse("#FFE9A8"), Color.Parse("#F2B632"), Color.Parse("#2A1D12"));

    private readonly Box card = null!;
    private readonly Text value = null!;
    private readonly ContestRollRandomizer randomizer = null!;
    private readonly List<Image> marks = [];

    /// <summary>The back of the card.</summary>
    public Color Back { get; set; }
    public Color BackLow { get; set; }
    public Color BackInk { get; set; }

    /// <summary>
    /// Undoes whatever Land left behind, so the same card can serve the next contest.
    /// </summary>
    public void Spin()
    {
        Object.SetActive(true);
        randomizer.Enabled = true;
        foreach (var mark in marks) mark.Object.SetActive(false);
        Paint((Back, BackLow, BackInk));
        card.Rect.AnchoredPosition = Vector2.Zero;
        (card.Edge, card.EdgeColor) = (2, BackInk);
    }

    /// <summary>Comes up, shows its number, and settles.</summary>
    public void Land(int roll, bool isCritical)
    {
        // Stops the rolling numbers first, since another frame of them would write over the real
        // one.
        randomizer.Enabled = false;
        value.Value = FormatUtil.FormatAmount(roll);
        Paint(isCritical ? _critical : _plain);
        (card.Edge, card.EdgeColor) = (isCritical ? 4 : 2, Color.White);
        foreach (var mark in marks)
        {
            mark.Object.SetActive(true);
            mark.Sprite = Sprites.Get(isCritical ? "critical" : "star");
        }
        // The fall waits for the rise to complete because both move the same Y: 0 to 22, then back
        // to 0. The punch below runs alongside for the whole 0.32 seconds.
        card.Rect.TweenAnchoredY(Raised, LandTime).Ease(Ease.OutCubic).OnComplete(() => card.Rect.TweenAnchoredY(0, SettleTime).Ease(Ease.InCubic));
        card.Transform.PunchScale(new(isCritical ? 0.22f : 0.12f, isCritical ? 0.22f : 0.12f, 0), LandTime + SettleTime, vibrations: 0, elasticity: 0);
    }

    /// <summary>
    /// Colours the marks with the number's ink, even while Spin keeps them hidden.
    /// </summary>
    private void Paint((Color Paper, Color Low, Color Ink) look)
    {
        (card.Color, card.To, value.Color) = look;
        foreach (var mark in marks) mark.Color = look.Ink;
    }
}
