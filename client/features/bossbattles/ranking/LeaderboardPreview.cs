/*
 * Opens the leaderboard for the battle last given to Setup when the button is clicked; before any
 * Setup a click does nothing.
 */
namespace Game.FleetBossBattles.UI.Widgets;

/// <summary>The way to the ranking of a battle.</summary>
public sealed class LeaderboardPreview : Component
{
    private readonly Button goToLeaderboard = null!;
    private FleetBossBattle? battle;

    public void Setup(FleetBossBattle shown) => battle = shown;

    protected override void OnCreated() => goToLeaderboard.OnClick.Add(() =>
    {
        if (battle is not null) FleetBossBattlesLeaderboard.OpenFor(battle);
    });
}
