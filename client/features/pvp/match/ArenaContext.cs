using ShipBattle;

namespace Pvp;

/// <summary>A battle of the arena. It ends in the league in which it began, also for whoever gives it up.</summary>
public sealed class ArenaContext(Division division) : BattleContext
{
    public string ResignMessage => "ResignArenaShipBattle";

    public void Resume() => PVPMatchPanel.Open(division);

    public void OnCancel() => Resume();

    /// <summary>The comparison of the ships stands in the place of the crew.</summary>
    public void ShowEnd(BattleOutcome outcome)
    {
        var duel = new Results();
        outcome.Reply.DeserializeInto("pvp", duel);
        if (outcome.HasWon) Account.Instance.SetRatePromptFlagIfEligible();
        outcome.BuildRewards("pvp").PvpResults(duel).BattleStats(outcome.Statistics).OnConfirm(Resume).Show();
    }
}
