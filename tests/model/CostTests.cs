/*
 * Checks small value types on their own: costs, currencies, craft recipes, skills and masteries.
 * Values are read from JSON or built directly and then compared with their texts, enum members or
 * copies. Names for the player and names for data are kept apart, so a currency shown as Honour is
 * still written as Honor.
 */
using Game.Extensions;

namespace Tests.Model;

/// <summary>Costs, currencies, recipes and skills: the small values that most records hold.</summary>
public class CostTests : GameTest
{
    [Fact]
    public void CostsNameTheirCurrency()
    {
        var cost = Read<Cost>("{'currency': 'Honor', 'amount': 40}");
        Assert.Equal("40x Honour", cost.ToString());
        Assert.Equal("Honor", JsonSerializable.Serialize(cost)["currency"]);
        // A currency may come as its number as well as its name.
        Assert.Equal(Currency.Energy, Read<Cost>("{'currency': 3}").Currency);
    }

    [Fact]
    public void EveryCurrencyHasTextsAndAPicture()
    {
        // Going through the whole enum makes a new currency fail here until it has its names and
        // picture.
        foreach (var currency in Enum.GetValues<Currency>())
        {
            Assert.All([currency.ToLocalizedName(), currency.ToLocalizedShortName(), currency.ToIconRef().file], Assert.NotEmpty!);
            // Order in the enum matters: currencies from ConquestTokens on have no flavour text,
            // and those before it must have one.
            Assert.Equal(currency >= Currency.ConquestTokens, currency.ToLocalizedFlavor() == "Unknown");
        }
        Assert.Equal("Intel", Currency.Intel.ToLocalizedShortName());
    }

    /// <summary>
    /// Case and underscores don't matter in symbols. A short code such as np is not a symbol, and
    /// null gives Invalid without throwing.
    /// </summary>
    [Theory]
    [InlineData("PREMIUM_EARNABLE", Currency.PremiumEarnable)]
    [InlineData("PremiumPurchasable", Currency.PremiumPurchasable)]
    [InlineData("np", Currency.Invalid)]
    [InlineData(null, Currency.Invalid)]
    public void SymbolsNameCurrenciesInAnyCase(string? symbol, Currency currency) => Assert.Equal(currency, CurrencyUtils.FromString(symbol));

    /// <summary>
    /// Unlike symbols, codes are matched with their case, so NP is unknown.
    /// </summary>
    [Fact]
    public void CodesNameCurrenciesExactly() =>
        Assert.Equal((Currency.Nonpremium, Currency.Invalid), (CurrencyUtils.FromCode("np"), CurrencyUtils.FromCode("NP")));

    [Fact]
    public void RecipesKeepTheirSkillsInGroups()
    {
        // Each string in skills is one group, with its members split at the comma.
        var recipe = Read<CraftRecipe>("""
            {'demands': [{'archetype_id': 7, 'count': 2}], 'validity_hash': 'x',
             'jackpot': {'skills': ['command_skill,science_skill', 'diplomacy_skill,command_skill'], 'trait_bonuses': {'ostran': 0.5}}}
            """);
        Assert.True(recipe.RequiresCrew);
        Assert.Equal((7, 2), (recipe.demands[0].archetypeId, recipe.demands[0].count));
        // The groups are flattened in order of first appearance, so command_skill, which is in
        // both, is listed once.
        Assert.Equal([Skill.command_skill, Skill.science_skill, Skill.diplomacy_skill], recipe.jackpot!.GetAllSkills());

        var copy = recipe.Copy();
        Assert.Equal(recipe.jackpot.skills, copy.jackpot!.skills);
        // A null for skills in merge mode must leave the copy's two groups as they were.
        JsonSerializable.Deserialize(copy.jackpot, new Dictionary<string, object?> { ["skills"] = null }, ListMode.kMerge);
        Assert.Equal(2, copy.jackpot.skills.Count);
    }

    [Fact]
    public void SkillsAreNamedMaskedAndSorted()
    {
        Assert.Equal(("MED", "Medicine"), (SkillUtil.ToLocalizedName(Skill.medicine_skill, false), SkillUtil.ToLocalizedName(Skill.medicine_skill, true)));

        // Skill.none adds no bit to the mask, and the reverse check below doesn't report it
        // either.
        var mask = SkillUtil.SkillsCollectionToMask([Skill.command_skill, Skill.none, Skill.medicine_skill]);
        Assert.Equal(SkillMask.command_skill | SkillMask.medicine_skill, (SkillMask)mask);
        Assert.Equal([Skill.command_skill, Skill.medicine_skill], Enum.GetValues<Skill>().Where(skill => SkillUtil.Has(mask, skill)));

        SkillEntry[] entries = [new(Skill.command_skill, 2), new(Skill.science_skill, 5)];
        // The entries' own order puts the higher value first, so 5 comes before 2.
        Array.Sort(entries);
        Assert.Equal(Skill.science_skill, entries[0].skill);
    }

    /// <summary>
    /// Three masteries, 0 to 2, wrap at both ends: one back from 0 is 2, and one on from 2 is 0.
    /// </summary>
    [Theory]
    [InlineData(0, -1, 2)]
    [InlineData(2, 1, 0)]
    [InlineData(1, 1, 2)]
    public void MasteriesFollowOneAnotherInARing(int current, int direction, int next) =>
        Assert.Equal(next, MasteryUtils.AdjacentMastery(current, direction));

    [Fact]
    public void MasteriesSayWhatOpensThem()
    {
        // The level message names the mastery it is given, but the completion message names the
        // one before: asked about 2, it speaks of Elite, which is 1.
        Assert.Equal("Elite opens at captain level 12", MasteryUtils.LevelUnlockedMessage(1, 12));
        Assert.Equal("Win all stars on Elite first", MasteryUtils.CompletionLockMessage(2));
    }
}
