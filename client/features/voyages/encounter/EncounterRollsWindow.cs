using System.Collections;
using ServerState.Voyage;

namespace Voyages;

/// <summary>Plays the rolls of a contest, one pair after the other, and has two lights race for the middle.</summary>
public sealed class EncounterRollsWindow : Component
{
    private const double BeginTime = 0.5, SpinTime = 1.5, TimePerRoll = 0.5, SumTime = 1.5, RaceTime = 0.35, FadeTime = 0.3;
    private const int RollsPerSkill = 3;
    private const float Beaten = 0.3f, FullRace = 740, ShortRace = 374;

    private readonly CanvasGroup group = null!;
    private readonly List<ContestRoll> playerRolls = [];
    private readonly List<ContestRoll> opponentRolls = [];
    private readonly List<SceneObject> lanes = [];
    private readonly AnimatedSlider playerBar = null!;
    private readonly AnimatedSlider opponentBar = null!;
    private readonly Text playerTotalTxt = null!;
    private readonly Text opponentTotalTxt = null!;
    private readonly Button resultsButton = null!;
    private readonly FastForwardButton fastForward = null!;

    private bool _noAntimatterLeft;
    private bool _hasWon;
    private bool _isHurried;

    public VoyageEventContestPanel Panel { get; set; } = null!;

    public void BeginContestScenario(EncounterContestResults results, bool hasTwoSkills, bool noAntimatterLeft)
    {
        _noAntimatterLeft = noAntimatterLeft;
        foreach (var lane in lanes) lane.Rect.Width = hasTwoSkills ? FullRace : ShortRace;
        Object.SetActive(true);
        Panel.Player.Sink(isDown: true);
        Panel.Opponent.Sink(isDown: true);
        StartRoutine(Play(new(results), hasTwoSkills ? 2 * RollsPerSkill : RollsPerSkill));
    }

    /// <summary>Leaves the table, at whatever moment. The player's wish for speed is kept.</summary>
    public void Stop()
    {
        StopRoutines();
        UISoundMgr.StopPitchedLoop();
        StopAndHideFastForward();
    }

    public void ResetView()
    {
        Stop();
        Tweens.Kill(group);
        group.Alpha = 1;
        playerBar.SetValue(0);
        opponentBar.SetValue(0);
        playerTotalTxt.Value = opponentTotalTxt.Value = "";
        resultsButton.Object.SetActive(false);
        foreach (var roll in playerRolls.Concat(opponentRolls)) roll.Object.SetActive(false);
        Object.SetActive(false);
    }

    // What the window does itself isn't the player's wish.
    protected override void OnCreated() => fastForward.OnFastForward.Add(change => _isHurried = change.IsPressed ? change.IsOn : _isHurried);

    private IEnumerator Play(RollResults results, int count)
    {
        group.Alpha = 0;
        group.TweenAlpha(1, BeginTime);
        UISoundMgr.PlayClipPitchedLooped(Sounds.Get("cards_spin"), 0.5f, 1.2f, 5);
        fastForward.Object.SetActive(true);
        if (_isHurried) fastForward.StartPulse();
        yield return Wait.Seconds(BeginTime);

        // The nearest to the middle come last.
        var (own, other) = (playerRolls.TakeLast(count).ToList(), opponentRolls.TakeLast(count).ToList());
        foreach (var roll in own.Concat(other)) roll.Spin();
        yield return Wait.Seconds(SpinTime);

        for (var i = 0; i < count; i++)
        {
            var (isCritical, isTheirsCritical) = results.Land(i, own[i], other[i]);
            if (isCritical) Panel.Player.StartForward();
            if (isTheirsCritical) Panel.Opponent.StartForward();
            var stage = results.getVerticalBarSizes(i + 1);
            playerBar.AnimateToValue(stage[2], duration: RaceTime);
            opponentBar.AnimateToValue(stage[3], duration: RaceTime);
            UISoundMgr.PlayClip(Sounds.Get(isCritical || isTheirsCritical ? "card_shines" : "card_lands"));
            yield return Wait.Seconds(TimePerRoll);
        }
        UISoundMgr.StopPitchedLoop();

        var sums = results.getVerticalBarSizes(count);
        _hasWon = sums[0] > sums[1];
        ShowTotal(playerTotalTxt, (int)sums[0]);
        ShowTotal(opponentTotalTxt, (int)sums[1]);
        UISoundMgr.PlayClip(Sounds.Get("contest_sums"));
        yield return Wait.Seconds(SumTime);

        (_hasWon ? Panel.Opponent : Panel.Player).stand.TweenAlpha(Beaten, FadeTime);
        resultsButton.Object.SetActive(true);
        StopAndHideFastForward();
    }

    private void OnResultsContinueClick()
    {
        if (_noAntimatterLeft)
        {
            Panel.ReturnToDetailsPanel();
            return;
        }
        resultsButton.Object.SetActive(false);
        group.TweenAlpha(0, FadeTime);
        Panel.OnReturnFromRolls(_hasWon);
    }

    private void StopAndHideFastForward()
    {
        fastForward.StopPulse();
        fastForward.Object.SetActive(false);
    }

    private static void ShowTotal(Text text, int sum)
    {
        text.Value = FormatUtil.FormatAmount(sum);
        text.Transform.LocalScale = new(1.5f, 1.5f, 1);
        text.Transform.TweenScale(1, 0.25).Ease(Ease.OutCubic);
    }

    /// <summary>The rolls of both, and how far their sums have come.</summary>
    public sealed class RollResults(EncounterContestResults results)
    {
        public int maxTotal { get; } = Math.Max(results.player_rolls.Sum(), results.opponent_rolls.Sum()) is > 0 and var greater ? greater : 1;

        /// <summary>After some rolls: both sums, and their shares of the greater one at the end.</summary>
        public float[] getVerticalBarSizes(int stage)
        {
            var (own, other) = (results.player_rolls.Take(stage).Sum(), results.opponent_rolls.Take(stage).Sum());
            return [own, other, (float)own / maxTotal, (float)other / maxTotal];
        }

        internal (bool IsCritical, bool IsTheirsCritical) Land(int index, ContestRoll own, ContestRoll other)
        {
            var criticals = (results.player_crit_rolls.ElementAtOrDefault(index), results.opponent_crit_rolls.ElementAtOrDefault(index));
            own.Land(results.player_rolls.ElementAtOrDefault(index), criticals.Item1);
            other.Land(results.opponent_rolls.ElementAtOrDefault(index), criticals.Item2);
            return criticals;
        }
    }
}
