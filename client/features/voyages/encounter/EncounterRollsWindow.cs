/*
 * Plays out a contest whose rolls the server has already made. BeginContestScenario sets the width
 * of the lanes, sinks both contestants, fades the window in and hands the rolls to ContestRolls.
 * That one reports back through two signals: a critical brings its contestant forward, and the
 * decision dims the loser and offers the results button. The press on it takes the remembered
 * outcome back to the panel.
 */
using ServerState.Voyage;

namespace Voyages;

/// <summary>The rolls of a contest between the two on the bridge.</summary>
public sealed class EncounterRollsWindow : Component
{
    private const double BeginTime = 0.5, FadeTime = 0.3;
    private const int RollsPerSkill = 3;
    private const float Beaten = 0.3f, FullRace = 740, ShortRace = 374;

    private readonly CanvasGroup group = null!;
    private readonly ContestRolls rolls = null!;
    private readonly List<SceneObject> lanes = [];
    private readonly Button resultsButton = null!;

    private bool _noAntimatterLeft;
    private bool _hasWon;

    public VoyageEventContestPanel Panel { get; set; } = null!;

    public void BeginContestScenario(EncounterContestResults results, bool hasTwoSkills, bool noAntimatterLeft)
    {
        _noAntimatterLeft = noAntimatterLeft;
        foreach (var lane in lanes) lane.Rect.Width = hasTwoSkills ? FullRace : ShortRace;
        Object.SetActive(true);
        Panel.Player.Sink(isDown: true);
        Panel.Opponent.Sink(isDown: true);
        group.Alpha = 0;
        group.TweenAlpha(1, BeginTime);
        // One skill takes three rolls, so a contest over two takes six.
        rolls.BeginContest(new(results.player_rolls, results.opponent_rolls, results.player_crit_rolls, results.opponent_crit_rolls), hasTwoSkills ? 2 * RollsPerSkill : RollsPerSkill);
    }

    public void Stop() => rolls.Stop();

    public void ResetView()
    {
        rolls.ResetView();
        // Ends a fade that may still be running, which would otherwise write over the alpha set
        // next.
        Tweens.Kill(group);
        group.Alpha = 1;
        resultsButton.Object.SetActive(false);
        Object.SetActive(false);
    }

    protected override void OnCreated()
    {
        rolls.Critical.Add(isPlayers => (isPlayers ? Panel.Player : Panel.Opponent).StartForward());
        rolls.Decided.Add(ShowWinner);
    }

    private void ShowWinner(bool isPlayer)
    {
        _hasWon = isPlayer;
        (isPlayer ? Panel.Opponent : Panel.Player).stand.TweenAlpha(Beaten, FadeTime);
        resultsButton.Object.SetActive(true);
    }

    private void OnResultsContinueClick()
    {
        // With no antimatter left the win and loss screens are skipped, whoever has won.
        if (_noAntimatterLeft)
        {
            Panel.ReturnToDetailsPanel();
            return;
        }
        // Hidden before the fade, so that a second press can't report the outcome twice.
        resultsButton.Object.SetActive(false);
        group.TweenAlpha(0, FadeTime);
        Panel.OnReturnFromRolls(_hasWon);
    }
}
