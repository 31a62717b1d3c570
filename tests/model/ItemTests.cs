namespace Tests.Model;

/// <summary>The player's items, and what can be crafted of them.</summary>
public class ItemTests : GameTest
{
    private const int A = 1, B = 2, C = 3, D = 4;

    private static Character Character => Character.Get;

    private static void ApplyItems(params IEnumerable<string> items) =>
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'items': [{string.Join(", ", items.Select(item => $"{{{item}}}"))}]}}}}");

    private static void Own(params (int Archetype, int Count)[] items) =>
        ApplyItems(items.Select(item => $"'id': {item.Archetype + 100}, 'archetype_id': {item.Archetype}, 'quantity': {item.Count}"));

    /// <summary>A recipe reads "1 = 2 x 2, 1 x 3": one of archetype 1 takes two of 2 and one of 3.</summary>
    [Fact]
    public void ARecipeThatComesTwiceCountsOnce()
    {
        var tree = Read<RecipeTree>("{'recipes': [{'id': 1, 'recipe': [{'archetype_id': 2, 'count': 3}]}, {'id': 1, 'recipe': [{'archetype_id': 2, 'count': 3}]}], 'digest': 'x'}");
        Assert.Equal(("x", 1), (tree.digest, tree.FindOutputs(2)!.Length));
    }

    private static RecipeTree Recipes(params string[] recipes) => Read<RecipeTree>($"{{'recipes': [{string.Join(", ", recipes.Select(Recipe))}]}}");

    private static string Recipe(string text)
    {
        var sides = text.Split(" = ");
        var demands = sides[1].Split(", ").Select(demand => demand.Split(" x ")).Select(demand => $"{{'archetype_id': {demand[1]}, 'count': {demand[0]}}}");
        return $"{{'id': {sides[0]}, 'recipe': [{string.Join(", ", demands)}]}}";
    }

    [Fact]
    public void ItemsCountUntilTheyAreGone()
    {
        var counts = 0;
        Character.ItemCountChanged.Add(() => counts++);
        Own((A, 3), (B, 1));
        var item = Character.FindItemByArchetypeId(A)!;
        Assert.Equal((1, 3, 0), (counts, Character.GetItemCount(A), Item.InventoryCount(D)));

        ApplyItems("'id': 101, 'rarity': 2");
        Assert.Equal((1, 2), (counts, item.rarity));
        ApplyItems("'id': 103, 'archetype_id': 1, 'quantity': 4");
        Assert.Equal((2, 7), (counts, Character.GetItemCount(A)));

        new NetMsg.Response("""[{"action": "delete", "character": {"id": 5, "items": [{"id": 101}]}}]""");
        Assert.Equal((3, 0, 4), (counts, item.Quantity, Character.GetItemCount(A)));
    }

    [Fact]
    public void TheServerTellsWhatCrewNeedAndWhatItIsMadeOf()
    {
        LoadConfig();
        LoadPlayer();
        var slot = Character.crew[0].equipmentSlots![0];
        Assert.Equal(4, Character.crew[0].equipmentSlots!.Length);
        Assert.True(ConfigFromServer.RecipeTree.IsCraftable(slot.archetypeId));

        var item = Character.items[0];
        item.Sell();
        RunUntil(() => item.Quantity == 0);
        Assert.DoesNotContain(item, Character.items);
    }

    [Fact]
    public void BonusesAreNamedByTheNumbersOfTheSettings()
    {
        Apply("""
            'config': {'id': 1, 'stats_config': {'stat_desc_by_id': {
                '1': {'skill': 'command_skill', 'stat': 'core'}, '3': {'skill': 'command_skill', 'stat': 'range_max'}, '9': {'skill': 'science_skill', 'stat': 'core'}}}}
            """);
        var item = Read<Item>("""
            {'id': 1, 'type': 'Component', 'bonuses': {'1': 5, '3': 3, '77': 8}, 'crafting_bonuses': {'9': 0.5, '77': 1},
             'voyage_bonuses': {'medicine_skill': {'core': 4}}}
            """);
        var bonus = Assert.Single(item.bonuses!);
        Assert.Equal((Skill.command_skill, 5, 3), (bonus.Key, bonus.Value.core, bonus.Value.range_max));
        Assert.Equal(4, item.voyageBonuses![Skill.medicine_skill].core);
        Assert.Equal((true, true, false), (item.HasSkillBonus(), item.HasSkillBonus(Skill.science_skill), item.HasSkillBonus(Skill.medicine_skill)));

        var scientist = Read<UnownedCrew>("{'skills': {'science_skill': {'core': 4}}}");
        Assert.Equal(0.5f, item.GetCraftingBonus(scientist, [Skill.command_skill, Skill.science_skill]));
        Assert.Equal(0, item.GetCraftingBonus(scientist, [Skill.command_skill]));
        Assert.Equal(0, item.GetCraftingBonus(null, [Skill.science_skill]));
    }

    [Fact]
    public void SourcesAreMadeByTheirType()
    {
        Apply("""
            'player': {'id': 1, 'character': {'id': 5, 'items': [{'id': 1, 'archetype_id': 9, 'quantity': 1}],
                'navmap': {'id': 1, 'places': [{'id': 1, 'symbol': 'ostra', 'display_name': 'Ostra'}, {'id': 2, 'symbol': 'far'}]}}}
            """);
        var sources = Read<Sources>("""
            {'item_sources': [{'type': 0, 'place': 'ostra'}, {'type': 1, 'id': 9}, {'type': 2, 'place': 'far'}, {'type': 'ConflictJackpot', 'challenge_id': 4}, {'type': 7}, {}]}
            """).list;
        Assert.Equal([typeof(ItemSource.QuestSource), typeof(ItemSource.TokenSource), typeof(ItemSource.QuestSource), typeof(ItemSource.JackpotSource)], sources.Select(source => source.GetType()));
        Assert.Equal((true, true), (((ItemSource.QuestSource)sources[0]).PlaceKnown, ((ItemSource.QuestSource)sources[2]).PlaceUnknown));
        Assert.True(((ItemSource.TokenSource)sources[1]).HasTokens);
        var jackpot = (ItemSource.JackpotSource)sources[3];
        Assert.Equal((4, -1, -1), (jackpot.challengeId, jackpot.mission, jackpot.dispute));
    }

    [Fact]
    public void AnItemIsCraftedOfWhatIsThereOrCanBeCraftedFirst()
    {
        var tree = Recipes("1 = 2 x 2, 1 x 3", "2 = 3 x 4");
        Own((B, 1), (C, 1), (D, 3));
        Assert.Equal((false, true, false), (tree.CanCraftDirectly(A), tree.CanCraftDirectly(B), tree.CanCraftIndirectly(D)));

        var (watched, builds) = (new HashSet<int>(), new Dictionary<int, int>());
        Assert.True(tree.CanCraftIndirectly(A, watched, 1, builds));
        Assert.Equal([A, B, C, D], watched.Order());
        Assert.Equal(new Dictionary<int, int> { [A] = 1, [B] = 1 }, builds);
        Assert.False(tree.CanCraftIndirectly(A, multiplier: 2));

        Assert.True(tree.CanUse(B, A));
        Assert.False(tree.CanUse(C, A));
        Own((B, 2));
        Assert.False(tree.CanUse(B, A));
        Assert.True(tree.CanCraftDirectly(A));

        Assert.Equal([A], tree.FindOutputs(B)!);
        Assert.Null(tree.FindOutputs(A));
    }

    [Fact]
    public void NoPieceIsUsedTwice()
    {
        Own((B, 3), (D, 3));
        Assert.False(Recipes("1 = 2 x 2, 2 x 2").CanCraftDirectly(A));

        // One of B is missing and takes the three of D; the three of B at hand are then used up as well.
        var tree = Recipes("1 = 4 x 2, 1 x 2", "2 = 3 x 4");
        Assert.False(tree.CanCraftIndirectly(A));
        Own((D, 6));
        Assert.True(tree.CanCraftIndirectly(A));
    }

    private sealed class Sources : ISerializable
    {
        public List<ItemSource> list = [];

        public void Serialize(IStreamSerializer s) => s.SerializePolymorphicList("item_sources", ref list, ItemSource.Factory);
    }
}
