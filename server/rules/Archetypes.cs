using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Describes the kinds of things of the world to clients, which ask for those that they meet.</summary>
internal static class Archetypes
{
    private static readonly Dictionary<string, string> _itemTypes = new()
    {
        [ItemType.Buff] = "buff",
        [ItemType.Component] = "component",
        [ItemType.Training] = "crew_experience_training",
        [ItemType.Equipment] = "equipment",
        [ItemType.BossAccess] = "fbb_unlock_item",
        [ItemType.Gizmo] = "gizmo",
        [ItemType.Citation] = "citation",
        [ItemType.Relikit] = "continuum_equipment",
        [ItemType.Ration] = "replicator_ration",
        [ItemType.ShipPart] = "component",
        [ItemType.Schematic] = "schematic",
        [ItemType.ShuttleBoost] = "shuttle_consumable",
        [ItemType.ShuttleToken] = "shuttle_token",
        [ItemType.StarbaseComponent] = "starbase_component",
        [ItemType.VoyageBoost] = "voyage_consumable",
    };

    public static JsonObject? Describe(World world, int id) => Describe(world, file => world[file].WithId(id));

    public static JsonObject? Describe(World world, string symbol) => Describe(world, file => world.Find(file, symbol));

    /// <summary>All items of a type.</summary>
    public static JsonArray Items(World world, string type) =>
        new([.. world["items"].Objects().Where(item => item.Text("type") == type).Select(item => Item(world, item))]);

    private static JsonObject? Describe(World world, Func<string, JsonObject?> find) =>
        find("items") is { } item ? Item(world, item)
        : find("crew") is { } crew ? Crew(world, crew)
        : find("ships") is { } ship ? Ship(ship)
        : find("objectives") is { } objective ? ObjectiveEvents.Describe(world, new(objective))
        : find("archetypes")?.DeepClone().AsObject();

    private static JsonObject Crew(World world, JsonObject archetype)
    {
        var crew = Records.CrewTexts(archetype);
        crew["type"] = "crew";
        crew["id"] = archetype.Int("id");
        crew["traits"] = archetype["traits"]!.DeepClone();
        crew["traits_hidden"] = archetype["traits_hidden"]?.DeepClone() ?? new JsonArray();
        crew["skills"] = new JsonArray([.. archetype["skills"]!.AsObject().Select(skill => skill.Key)]);
        crew["base_skills"] = CrewSkills.At(world, archetype, rarity: 1, level: 1);
        crew["max_skills"] = CrewSkills.Highest(world, archetype, rarity: 1);
        crew["max_fully_fused_skills"] = CrewSkills.Highest(world, archetype, archetype.Int("max_rarity"));
        crew["ship_action"] = CrewActions.Of(world, archetype, crewId: 0);
        crew["antimatter_bonus"] = archetype["antimatter_bonus"]?.DeepClone() ?? 0;
        return crew;
    }

    private static JsonObject Ship(JsonObject archetype)
    {
        var ship = Records.ShipTexts(archetype);
        ship["type"] = "ship";
        return ship;
    }

    private static JsonObject Item(World world, JsonObject archetype)
    {
        var type = _itemTypes[archetype.Text("type")];
        var item = new JsonObject
        {
            ["type"] = type,
            ["id"] = archetype.Int("id"),
            ["symbol"] = archetype.Text("symbol"),
            ["item_type"] = archetype.Text("type"),
            ["name"] = archetype.Text("name"),
            ["short_name"] = archetype.Text("name").Split(' ')[^1],
            ["icon"] = Records.Picture($"items/{archetype.Text("symbol")}"),
            ["flavor"] = archetype.Text("flavor"),
            ["rarity"] = archetype.Int("rarity"),
        };
        foreach (var (key, value) in archetype["definition"]?.AsObject() ?? [])
            item[key] = value?.DeepClone();
        switch (type)
        {
            case "component" or "gizmo" or "equipment" or "continuum_equipment":
                Copy("bonuses");
                item["item_sources"] = Sources(world, archetype.Int("id"));
                if (archetype["recipe"] is not null)
                    item["recipe"] = Recipes.Describe(world, archetype);
                break;
            case "crew_experience_training":
                Copy("xp_value");
                break;
            case "schematic":
                item["ship_archetype_id"] = world.Find("ships", archetype.Text("ship"))!.Int("id");
                break;
            case "shuttle_consumable":
                Copy("bonuses", "time_modifier", "cr_modifier", "reward_modifier");
                break;
        }
        return item;

        void Copy(params string[] keys)
        {
            foreach (var key in keys.Where(archetype.ContainsKey))
                item[key] = archetype[key]!.DeepClone();
        }
    }

    /// <summary>The quests and shuttle missions that reward the player with an item.</summary>
    private static JsonArray Sources(World world, int itemId)
    {
        var sources = new JsonArray();
        foreach (var mission in world["missions"].Objects())
        {
            foreach (var quest in mission["quests"].Objects())
            {
                foreach (var (mastery, level) in quest["mastery_levels"].Objects().Index())
                {
                    var energy = (float)level.Int("energy_cost");
                    if (FindReward(level["rewards"], itemId) is { } reward)
                        sources.Add(QuestSource(world, mission, quest, mastery, quest.Text("quest_type") == "ShipBattleQuest" ? 2 : 0, reward.Quantity / energy));
                    foreach (var challenge in world["quests"].WithId(quest.Int("id"))!["challenges"].Objects())
                    {
                        if (FindReward(challenge["critical"]?["standard_loot"], itemId) is not { } prize)
                            continue;
                        var jackpot = QuestSource(world, mission, quest, mastery, type: 3, prize.Quantity / energy / 2);
                        jackpot["challenge_id"] = challenge.Int("id");
                        jackpot["challenge_skill"] = challenge.Text("skill");
                        jackpot["challenge_difficulty"] = challenge["difficulty_by_mastery"].Ints().ElementAt(mastery) + challenge["critical"]!.Int("threshold");
                        sources.Add(jackpot);
                    }
                }
            }
        }
        foreach (var token in world["config"]["tokens"].Objects())
        {
            var mission = Shuttles.Chartered(world, token.Int("faction_id"));
            if (mission.Shuttles.Any(shuttle => FindReward(shuttle.Rewards, itemId) is not null))
                sources.Add(Source(type: 1, token.Int("id"), mission.Name, energyQuotient: 0));
        }
        return sources;
    }

    private static RewardRecord? FindReward(JsonNode? rewards, int itemId) =>
        rewards.Objects().Select(reward => new RewardRecord(reward)).FirstOrDefault(reward => reward.Type == RewardType.Item && reward.Of == itemId);

    private static JsonObject QuestSource(World world, JsonObject mission, JsonObject quest, int mastery, int type, float energyQuotient)
    {
        var source = Source(type, quest.Int("id"), quest.Text("name"), energyQuotient);
        source["place"] = world["quests"].WithId(quest.Int("id"))!["place"]?.DeepClone();
        source["mission"] = mission.Int("id");
        source["dispute"] = -1;
        source["mastery"] = mastery;
        return source;
    }

    private static JsonObject Source(int type, int id, string name, float energyQuotient) => new()
    {
        ["type"] = type,
        ["id"] = id,
        ["name"] = name,
        ["energy_quotient"] = energyQuotient,
        ["chance_grade"] = type == 3 ? 2 : Math.Clamp((int)MathF.Ceiling(energyQuotient * 8), 1, 5),
    };
}
