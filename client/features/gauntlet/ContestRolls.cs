using System.Collections;

/// <summary>
/// Plays the rolls of a contest, which the server has made: all cards spin, then one pair after the other lands, and two lights race for the
/// middle.
/// </summary>
public sealed class ContestRolls : Component
{
    private const double BeginTime = 0.5, SpinTime = 1.5, TimePerRoll = 0.5, SumTime = 1.5, RaceTime = 0.35;

    private readonly List<ContestRoll> playerRolls = [];
    private readonly List<ContestRoll> opponentRolls = [];
    private readonly AnimatedSlider playerSlider = null!;
    private readonly AnimatedSlider opponentSlider = null!;
    private readonly Text playerTotalText = null!;
    private readonly Text opponentTotalText = null!;

    private bool _fastForwardDuringContestAnimation;

    public FastForwardButton fastForward { get; set; } = null!;

    /// <summary>Somebody has rolled a critical one; true for the player.</summary>
    public Signal<bool> Critical { get; } = new();

    /// <summary>Both sums have been seen; true when the player has won.</summary>
    public Signal<bool> Decided { get; } = new();

    /// <param name="count">How many each of them has. With fewer than there are cards, those nearest to the middle are used.</param>
    public void BeginContest(RollResults results, int count)
    {
        ResetView();
        StartRoutine(Play(results, count));
    }

    /// <summary>Leaves the table, at whatever moment. The player's wish for speed is kept.</summary>
    public void Stop()
    {
        StopRoutines();
        UISoundMgr.StopPitchedLoop();
        StopAndHideFastForwardButton();
    }

    public void ResetView()
    {
        Stop();
        playerSlider.SetValue(0);
        opponentSlider.SetValue(0);
        playerTotalText.Value = opponentTotalText.Value = "";
        foreach (var roll in playerRolls.Concat(opponentRolls)) roll.Object.SetActive(false);
    }

    // What happens by itself isn't the player's wish.
    protected override void OnCreated() =>
        fastForward.OnFastForward.Add(change => _fastForwardDuringContestAnimation = change.IsPressed ? change.IsOn : _fastForwardDuringContestAnimation);

    private IEnumerator Play(RollResults results, int count)
    {
        UISoundMgr.PlayClipPitchedLooped(Sounds.Get("cards_spin"), 0.5f, 1.2f, 5);
        fastForward.Object.SetActive(true);
        if (_fastForwardDuringContestAnimation) fastForward.StartPulse();
        yield return Wait.Seconds(BeginTime);

        var (own, other) = (playerRolls.TakeLast(count).ToList(), opponentRolls.TakeLast(count).ToList());
        foreach (var roll in own.Concat(other)) roll.Spin();
        yield return Wait.Seconds(SpinTime);

        for (var i = 0; i < count; i++)
        {
            var (isCritical, isTheirsCritical) = results.Land(i, own[i], other[i]);
            if (isCritical) Critical.Raise(true);
            if (isTheirsCritical) Critical.Raise(false);
            var stage = results.getVerticalBarSizes(i + 1);
            playerSlider.AnimateToValue(stage[2], duration: RaceTime);
            opponentSlider.AnimateToValue(stage[3], duration: RaceTime);
            UISoundMgr.PlayClip(Sounds.Get(isCritical || isTheirsCritical ? "card_shines" : "card_lands"));
            yield return Wait.Seconds(TimePerRoll);
        }
        UISoundMgr.StopPitchedLoop();

        var sums = results.getVerticalBarSizes(count);
        ShowTotal(playerTotalText, (int)sums[0]);
        ShowTotal(opponentTotalText, (int)sums[1]);
        UISoundMgr.PlayClip(Sounds.Get("contest_sums"));
        yield return Wait.Seconds(SumTime);

        StopAndHideFastForwardButton();
        Decided.Raise(sums[0] > sums[1]);
    }

    private static void ShowTotal(Text text, int sum)
    {
        text.Value = FormatUtil.FormatAmount(sum);
        text.Transform.LocalScale = new(1.3f, 1.3f, 1);
        text.Transform.TweenScale(1, 0.25).Ease(Ease.OutCubic);
    }

    private void StopAndHideFastForwardButton()
    {
        fastForward.StopPulse();
        fastForward.Object.SetActive(false);
    }
}
