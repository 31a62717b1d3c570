namespace Game.FleetBossBattles.UI.Widgets;

/// <summary>A row of a boss's ranking. It has a mark for those who have closed a chain.</summary>
public sealed class DamageTopEntry : Component
{
    private readonly SceneObject comboGroup = null!;

    public void Set(Place place)
    {
        Get<RankingRow>()!.Set(place.Ranking);
        comboGroup.SetActive(place.ActivatedCombo);
    }

    public sealed record Place(RankingPlace Ranking, bool ActivatedCombo);
}
