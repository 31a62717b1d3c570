/*
 * Checks what definitions of keystones, equipment and items work out: whom they fit, what the
 * player owns of them, what crafting costs and where to find them. The small helpers turn
 * fragments of fields into definitions, so most rules are tried without the server's data, while
 * Fetch gets real ones by symbol through the cache. Where a result depends on the player, the test
 * first applies a character with the matching items or missions.
 */
using Game.Archetype;
using Game.Archetype.Extensions;

namespace Tests.Model;

/// <summary>What the definitions of items and crew tell.</summary>
public class ArchetypeTests : GameTest
{
    /// <summary>
    /// xUnit constructs the class anew for every case, so each one starts with the configuration
    /// loaded.
    /// </summary>
    public ArchetypeTests() => LoadConfig();

    /// <summary>
    /// Despite the "!" the result is null for an unknown filter type, which the keystone test
    /// relies on.
    /// </summary>
    private static KeystoneArchetype.PoolFilter Filter(string fields) => Read<KeystoneArchetype>($"{{'filter': {{{fields}}}}}").Filter!;

    private static CrewArchetype Crew(string fields) => Read<CrewArchetype>($"{{{fields}}}");

    private static ContinuumEquipmentArchetype Band(string requirement) =>
        Read<ContinuumEquipmentArchetype>($"{{'id': 3046, 'max_rarity_requirement': 4, {requirement}}}");

    private static T Fetch<T>(string symbol) where T : Archetype => Run(ArchetypeCache.Get.FetchBySymbolAsync<T>(symbol))!;

    [Fact]
    public void KeystonesStandForCrew()
    {
        var (trait, rare, common, skill) = (Filter("'type': 'trait', 'trait': 'scout'"), Filter("'type': 'rarity', 'rarity': 3"),
            Filter("'type': 'rarity', 'rarity': 1"), Filter("'type': 'skill', 'skill': 'science_skill'"));
        // The order is trait, then rarity from low to high, then skill, whatever the order of the
        // input.
        Assert.Equal([trait, common, rare, skill], new[] { skill, rare, trait, common }.Order());

        var crew = Crew("'traits': ['scout'], 'max_rarity': 3, 'skills': ['science_skill']");
        // With a maximum rarity of 3 the crew fits the filter for 3 but not the one for 1: a
        // higher rarity does not include the lower ones.
        Assert.Equal([true, true, false, true], new[] { trait, rare, common, skill }.Select(filter => filter.IncludesCrew(crew)));
        // Hidden traits do not count for keystones, although they do for the equipment below.
        Assert.False(trait.IncludesCrew(Crew("'traits_hidden': ['scout']")));

        var keystone = Read<KeystoneArchetype>("{'short_name': 'Lantern', 'filter': {'type': 'trait', 'trait': 'scout'}}");
        // "lant" is found in the short name regardless of case and "scou" in the trait of the
        // filter. "pilot" is in neither.
        Assert.Equal([true, true, false], new[] { "lant", "scou", "pilot" }.Select(keystone.IncludesSearchTerm));
        Assert.Null(Filter("'type': 'hat'"));
        Assert.EndsWith("PoolFilterFactory does not recognize the type string hat", Assert.Single(Logged).Message);
    }

    /// <summary>
    /// The flags stand for crew with both traits (one hidden), with the hidden one only, and with
    /// none. An unknown operator such as xor works like "and", and an empty or absent list suits
    /// everybody.
    /// </summary>
    [Theory]
    [InlineData("'traits_requirement_operator': 'or', 'traits_requirement': ['scout', 'pilot']", true, true, false)]
    [InlineData("'traits_requirement_operator': 'and', 'traits_requirement': ['scout', 'pilot']", true, false, false)]
    [InlineData("'traits_requirement_operator': 'and', 'traits_requirement': []", true, true, true)]
    [InlineData("'traits_requirement_operator': 'xor', 'traits_requirement': ['scout', 'pilot']", true, false, false)]
    [InlineData("'duration': 1", true, true, true)]
    public void ContinuumEquipmentIsNotForEverybody(string requirement, bool both, bool hiddenOnly, bool none)
    {
        var band = Band(requirement);
        Assert.Equal((both, hiddenOnly, none), (
            band.SatisfiesRequirements(Crew("'max_rarity': 4, 'traits': ['scout'], 'traits_hidden': ['pilot']")),
            band.SatisfiesRequirements(Crew("'max_rarity': 3, 'traits_hidden': ['pilot']")),
            band.SatisfiesRequirements(Crew("'max_rarity': 1"))));
        // The rarity is an upper limit: 4, 3 and 1 pass above, but 5 is too much for a requirement
        // of 4 even with both traits.
        Assert.False(band.SatisfiesRequirements(Crew("'max_rarity': 5, 'traits': ['scout', 'pilot']")));
        Assert.Equal(!none, band.hasTraits);
        // Only the trait this crew member has is coloured. Without requirements the text is empty.
        Assert.Equal(none ? "" : "<#FFEB04>Scout</color>, Pilot", band.LocalizedTraitsRequirement(Crew("'traits': ['scout']")));
    }

    [Fact]
    public void AnItemTellsWhatThePlayerHasOfItAndWhatItTakes()
    {
        Apply("'player': {'id': 1, 'character': {'id': 5, 'items': [{'id': 1, 'archetype_id': 3001, 'quantity': 5}, {'id': 2, 'archetype_id': 3001, 'quantity': 2}, {'id': 3, 'archetype_id': 3001, 'quantity': 9}]}}");
        var (plate, fine) = (Fetch<ComponentArchetype>("hull_plate"), Fetch<ComponentArchetype>("hull_plate_2"));
        // The three stacks add up to 5 + 2 + 9 = 16. InventoryItem is the first of them, whereas
        // the smallest is the one with 2.
        Assert.Equal((16, 1, 2), (plate.InventoryCount(), plate.InventoryItem?.id, plate.SmallestItemStack()?.id));
        Assert.False(fine.HasInventory());

        Assert.Equal([false, true], new[] { plate, fine }.Select(item => item.IsCraftable()));
        Assert.Equal((true, true, false), (fine.CanCraft(directly: true), fine.CanCraft(directly: false), fine.HasRecipeTraitBonuses()));
        Assert.Equal(3, fine.CraftRecipe()!.recipe[0].count);
        var costs = ConfigFromServer.Instance.craftConfig;
        // Costs are looked up by rarity, in one table for components and another for equipment.
        // The entry itself is handed out, not a copy.
        Assert.Same(costs.costByRarityForComponent[2], fine.CraftCost());
        var band = Fetch<ContinuumEquipmentArchetype>("hourglass_band");
        Assert.Same(costs.costByRarityForEquipment[5], band.CraftCost());
        Assert.True(band.HasRecipeTraitBonuses());
        Assert.Equal(band.bonuses!.Keys.Select(SkillUtil.ToString), band.BonusSkills);
    }

    [Fact]
    public void TheBestSourcesComeFirstAndThoseThatAreUsedUpAreLeftOut()
    {
        // The player's side of the sources below: jackpot 4 is claimed, jackpot 5 is not, and
        // there is no quest 72.
        Apply("""
            'player': {'id': 1, 'character': {'id': 5, 'accepted_missions': [{'id': 7, 'symbol': 'first_light', 'state': 'Completed', 'quests': [
              {'id': 71, 'quest_type': 'ConflictQuest', 'mastery_levels': [{'id': 1, 'progress': {'goals': 3, 'goal_progress': 3}, 'jackpots': [{'id': 4, 'claimed': true}, {'id': 5, 'claimed': false}]}]}]}]}}
            """);
        var plate = Read<ComponentArchetype>("""
            {'item_sources': [
              {'type': 0, 'id': 71, 'mission': 7, 'energy_quotient': 0.5, 'name': 'quest'},
              {'type': 3, 'id': 71, 'mission': 7, 'energy_quotient': 9, 'name': 'claimed', 'mastery': 0, 'challenge_id': 4},
              {'type': 3, 'id': 71, 'mission': 7, 'energy_quotient': 2, 'name': 'jackpot', 'mastery': 0, 'challenge_id': 5},
              {'type': 0, 'id': 72, 'mission': 7, 'energy_quotient': 8, 'name': 'gone'},
              {'type': 1, 'id': 3039, 'energy_quotient': 1, 'name': 'shuttle'}]}
            """);
        var enriched = plate.EnrichSourcesAsync();
        // Frames have to run until the task is done. Reading Result earlier would block the thread
        // that runs them.
        RunUntil(() => enriched.IsCompleted);
        var records = enriched.Result;
        // Sorted by energy quotient from high to low: 2, 1, 0.5. The claimed jackpot with 9 and
        // the missing quest with 8 would lead if they were not dropped.
        Assert.Equal(["jackpot", "shuttle", "quest"], records.Select(record => record.source!.name));
        Assert.Equal((7, 71, null), (records[0].mission?.id, records[0].questOverview?.id, records[1].mission));

        // An empty list does not wipe the known sources, even in replace mode: all five remain,
        // including those left out of the records.
        JsonSerializable.Deserialize(plate, new Dictionary<string, object?> { ["item_sources"] = new List<object?>() }, ListMode.kReplace);
        Assert.Equal(5, plate.Sources.Count);
    }
}
