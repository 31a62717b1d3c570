/*
 * Shows a boss that can't be entered yet, with its button disabled and the difficulty that has to
 * be beaten first.
 */
namespace Game.FleetBossBattles.UI;

/// <summary>One that waits until an easier one has been beaten.</summary>
public sealed class FleetBossBattleCardBlocked : FleetBossBattleCard
{
    private readonly Text reason = null!;

    public override void Init(FleetBossBattle shown)
    {
        base.Init(shown);
        actionButton.Key = "Locked";
        actionButton.Interactable = false;
        var blocker = FleetBossBattlesRoot.Get().GetBattle(shown.BlockerBoss ?? "")?.Difficulty?.Name;
        // The line is hidden if the blocking battle or its difficulty can't be found, as it would
        // have no name to show.
        reason.Object.SetActive(blocker is not null);
        reason.SetTextLocalized("FleetBossBattlesBeatFirst", blocker);
        description.Value = WithBreaks(shown.Difficulty?.Description);
    }
}
