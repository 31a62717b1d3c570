using Game.PinnedCrew;

/// <remarks>The crew, as cards.</remarks>
public sealed partial class StasisVaultPanel
{
    private SelectCrewPanel selectCrewPanel = null!;
    private SceneObject vaultGroup = null!;
    private Text immortalsCountOfTotal = null!;

    /// <summary>Everybody, or the members of the collection at the top.</summary>
    private List<Crew> CurrentCrewList() => pinnedState is { } collection ? collection.CrewInCollection : PopulateAllVaultCrew();

    /// <summary>Those in storage count before those aboard, and of copies the highest level does.</summary>
    private List<Crew> PopulateAllVaultCrew()
    {
        var aboard = new Dictionary<int, Crew>();
        foreach (var member in Character.Get.crew)
            if (!member.inBuyBackState && member.level > (aboard.GetValueOrDefault(member.archetypeId)?.level ?? 0)) aboard[member.archetypeId] = member;
        return
        [
            .. (_crew ?? []).Select(archetype => Character.Get.GetStoredImmortal(archetype.id) is not null ? CryoCollection.MakeMockCrew(archetype, isImmortal: true)
                : aboard.GetValueOrDefault(archetype.id) ?? CryoCollection.MakeMockCrew(archetype, isImmortal: false)),
        ];
    }

    private void SetCrewList()
    {
        immortalsCountOfTotal.Value = $"{PopulateAllVaultCrew().Count(crew => crew.IsImmortal)}/{_crew!.Count}";
        selectCrewPanel.Build()
            .SetCrewSource(CurrentCrewList)
            .SetDefaultCrewSorter(pinnedState is null ? CrewSelectorSort : SortCrewByImmortalizeProgress)
            .CardDecorator(DecorateCard)
            .OnSelected(SelectCrew).Clickable()
            .SetFeaturePinProvider(new StasisPinProvider())
            .ShowOverflow(true).StickySkillFilter(true).StickySorter(true).LoadFrozenCrew(true)
            .Show();
    }

    /// <summary>Those whom the player has first, the immortal ones at the top.</summary>
    private static int CrewSelectorSort(Crew c1, Crew c2)
    {
        if (c1.IsImmortal != c2.IsImmortal) return c1.IsImmortal ? -1 : 1;
        var order = c2.ImmortalizeProgress().CompareTo(c1.ImmortalizeProgress());
        return order != 0 ? order : string.CompareOrdinal(c1.shortName, c2.shortName);
    }

    /// <summary>Those who are nearest to immortality first, and at the end those who have reached it.</summary>
    private static int SortCrewByImmortalizeProgress(Crew c1, Crew c2)
    {
        if (c1.IsImmortal != c2.IsImmortal) return c1.IsImmortal ? 1 : -1;
        return c1.IsImmortal ? c1.maxRarity.CompareTo(c2.maxRarity) : c2.ImmortalizeProgress().CompareTo(c1.ImmortalizeProgress());
    }

    /// <summary>Those with a pin come first at once.</summary>
    private void ShowPins() => selectCrewPanel.RefreshList(filter: false, resetScroll: false);

    private static void DecorateCard(CrewCard card) => card.Get<StasisVaultItem>()!.Show(card.crew!);

    private void SelectCrew(Crew? crew)
    {
        if (crew is null) return;
        details.OpenDetail(crew);
        selectCrewPanel.ClearSelection();
    }
}
