/*
 * Checks where an item can be had, once in the list of sources on the crew panel and once in the
 * cache of continuum quests. The cache answers from what FetchCache has stored, so it gives
 * nothing before that call.
 */
using Game.Archetype;
using Game.CrewQuarters;

namespace Tests.Features.Items;

/// <summary>What the continuum gives is known by asking for each of its quests.</summary>
public sealed class ItemSourceTests : GameTest
{
    private const int StillSpark = 3045;

    [Fact]
    public void WhereTheItemCanBeHadNowStandsFirstAndTheRestSaysWhenItOpens()
    {
        LoadConfig();
        SignInAsRisen(8);
        var list = Open<CrewDetailsPanel>().Object.GetInChildren<ItemGetListDisplay>(includeInactive: true)!;
        list.Populate(Run(ArchetypeCache.Get.FetchBySymbolAsync<ItemArchetype>("copper_coil"))!, null);
        Rest();
        var rows = list.Object.GetAllInChildren<EquipQuestListItem>(includeInactive: true).FindAll(static row => row.Object.ActiveSelf);
        // Distinct keeps the order of first appearance, so this says that both kinds exist and an
        // open one leads. OrderBy is stable and puts false before true, so the next line fails if
        // an open row follows a locked one.
        Assert.Equal([false, true], rows.Select(static row => row.IsLocked).Distinct());
        Assert.Equal(rows.OrderBy(static row => row.IsLocked), rows);
        Assert.Contains("Opens at captain level 14", rows.SelectMany(static row => row.Object.GetAllInChildren<Text>(includeInactive: true)).Select(static text => text.Value));
    }

    [Fact]
    public void TheQuestsOfTheContinuumAreKnownByWhatTheyReward()
    {
        LoadConfig();
        SignInAsVeteran();
        Assert.Empty(ContinuumItemSourceFetcher.GetRelikitSource(StillSpark));
        Run(ContinuumItemSourceFetcher.FetchCache().ContinueWith(_ => true));
        Assert.Empty(ServerLog);
        var found = ContinuumItemSourceFetcher.GetRelikitSource(StillSpark);
        Assert.Equal(["The First Echo", "The Room Between Seconds", "What the Wave Wants"], found.Select(source => source.Quest.name).Distinct().Order());
        // One quest is found once for each of its three mastery levels, in rising order.
        Assert.Equal([Quest.MasteryLevel.Standard, Quest.MasteryLevel.Elite, Quest.MasteryLevel.Epic], found.Where(source => source.Quest.id == 6401).Select(source => source.MasteryLevel));
    }
}
