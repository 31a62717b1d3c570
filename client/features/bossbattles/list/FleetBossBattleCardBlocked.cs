namespace Game.FleetBossBattles.UI;

/// <summary>One that waits until an easier one has been beaten.</summary>
public sealed class FleetBossBattleCardBlocked : FleetBossBattleCard
{
    public override void Init(FleetBossBattle shown)
    {
        base.Init(shown);
        actionButton.Key = "Locked";
        actionButton.Interactable = false;
        description.Value = WithBreaks(shown.Difficulty?.Description);
    }
}
