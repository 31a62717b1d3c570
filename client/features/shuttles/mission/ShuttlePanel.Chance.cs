/// <remarks>The chance of success. The server decides; this is what the player goes by.</remarks>
public sealed partial class ShuttlePanel
{
    private const int HighestShown = 99;
    private const int GoodChance = 75;
    private const float PercentTime = 0.01f;

    private readonly ChanceGauge chanceGauge = null!;
    private readonly Text chanceText = null!;
    private readonly Text boostGainText = null!;
    private int displayedPercent;
    private int actualPercent;
    private float updatePercentTime;
    private Sequence? _chanceEffect;
    private Sequence? _timeEffect;

    protected override void OnFrame()
    {
        // The number counts towards the actual chance, one point for each hundredth of a second. A
        // slow frame catches up in the loop: 0.035 seconds make three points, and the remaining
        // 0.005 are carried over.
        if (displayedPercent == actualPercent) return;
        updatePercentTime += Clock.UnscaledDelta;
        while (updatePercentTime > PercentTime && displayedPercent != actualPercent)
        {
            displayedPercent += Math.Sign(actualPercent - displayedPercent);
            updatePercentTime -= PercentTime;
        }
        ShowPercent(displayedPercent);
    }

    /// <summary>Gives by how many points the chance has risen.</summary>
    private int RecalculateSuccessChance()
    {
        // Two differences are worked out here. The text shows what the item adds now, and the
        // result is the rise since the last call. With 55 before, a chance of 0.625 and 0.705 with
        // the item, the text says +8 and the method returns 15.
        var before = actualPercent;
        var (chance, boosted) = (CalculateChance(null), CalculateChance(itemSlotControl.GetSelectedItem()));
        actualPercent = (int)(boosted * 100);
        var gain = actualPercent - (int)(chance * 100);
        boostGainText.Value = gain == 0 ? "" : FormatUtil.Percent($"{gain:+0;-0}");
        // An item that lowers the chance shows as a negative gain in the text, but the gauge keeps
        // Boosted at least at the chance without it.
        chanceGauge.Show(chance, MathF.Max(chance, boosted), isAnimated: !initializing);
        if (initializing) ShowPercent(displayedPercent = actualPercent);
        if (IsFilled && actualPercent < GoodChance) TutorialStateMachineManager.Instance.FireEvent("shuttle_below_75_percent");
        return actualPercent - before;
    }

    private float CalculateChance(Item? boost)
    {
        var skill = Seats.Sum(slot => slot.SkillValue(boost));
        // The curve below gives more than 0 even for a skill of 0, so a shuttle without any valid
        // crew is caught here.
        if (skill <= 0 && !Seats.Any(slot => slot.HasValidCrewForSendingShuttle)) return 0;
        var config = ConfigFromServer.Instance.shuttle_adventures;
        // The difficulty grows with the number of seats: a rating of 2000 with three seats and a
        // modifier of -500 gives 5500. The lower limit of 1 keeps the division below from failing
        // when there is no rating.
        var challenge = MathF.Max(1, (shuttle.shuttleAdventure?.challenge_rating ?? 0) * SlotCount + (boost?.cr_modifier ?? 0));
        // A logistic curve: the chance is one half where skill divided by challenge equals the
        // midpoint, and the steepness sets how fast it changes around it.
        return 1 / (1 + MathF.Exp(-config.sigmoid_steepness * (skill / challenge - config.sigmoid_midpoint)));
    }

    // Nothing is ever certain.
    private void ShowPercent(int percent) => chanceText.Value = FormatUtil.Percent(Math.Min(percent, HighestShown));

    private void PlayChanceBonusEffect()
    {
        _chanceEffect?.Kill();
        chanceText.Color = UIConfig.UIColor.Blue;
        _chanceEffect = Swell(chanceText);
    }

    private void PlayTimeEffect(float seconds)
    {
        _timeEffect?.Kill();
        timeRemaining.Color = Theme.Color(seconds > 0 ? "bad" : "good");
        _timeEffect = Swell(timeRemaining);
    }

    private void StopEffects()
    {
        // A killed sequence can leave its text half swollen, and the colours are set outside the
        // sequences, so scale and colour are put back by hand.
        _chanceEffect?.Kill();
        _timeEffect?.Kill();
        chanceText.Rect.LocalScale = timeRemaining.Rect.LocalScale = Vector3.One;
        chanceText.Color = timeRemaining.Color = UIConfig.UIColor.White;
    }

    private static Sequence Swell(Text text) => new Sequence()
        .Append(text.Rect.TweenScale(1.25f, 0.5)).Append(text.Rect.TweenScale(1, 0.25))
        .For(text.Object);
}
