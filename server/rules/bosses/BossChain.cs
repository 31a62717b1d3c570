using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The chain of a battle against a boss. Each link wants somebody of the crew: with its open traits, and with as many of the chain's other
/// traits as it hides. A chain that closes strengthens all ships, and another begins.
/// </summary>
internal sealed class BossChain(JsonObject rules, JsonObject state, int maxCrewRarity)
{
    /// <summary>Whom the effects are for: all ships of the fleet.</summary>
    public const string Domain = "fleet";

    private const string Hidden = "?";

    /// <summary>How many have closed.</summary>
    public int Number => state["active"]!.AsArray().Count;
    public bool IsOver => Number >= Links.Count;
    public IEnumerable<JsonObject> Nodes => state["nodes"].Objects();
    public IEnumerable<JsonObject> Open => Nodes.Where(node => !node.ContainsKey("captain"));

    private List<int> Links => [.. rules["links"].Ints()];

    public void Begin(Call call)
    {
        (state["active"], state["rerolls"]) = (new JsonArray(), 0);
        Weave(call);
    }

    public bool HasFilled(int captain) => Nodes.Any(node => node.Int("captain", 0) == captain);

    /// <summary>Whether somebody with these traits may take a link's place.</summary>
    public bool Fits(JsonObject node, IReadOnlyCollection<string> traits, int maxRarity) =>
        maxRarity <= maxCrewRarity && node["open"].Texts().All(traits.Contains) && Matching(node, traits).Count() >= node.Int("hidden");

    /// <summary>The first link that one of them fits, in their order.</summary>
    public (JsonObject Node, JsonObject Crew)? FindPlace(int captain, IReadOnlyList<JsonObject> crew) => IsOver || HasFilled(captain) ? null
        : Open.SelectMany(node => crew.Where(member => Fits(node, [.. member["traits"].Texts()], member.Int("max_rarity"))).Select(member => ((JsonObject, JsonObject)?)(node, member))).FirstOrDefault();

    /// <summary>Somebody takes the place, and says what the link was about. True when it was the last one.</summary>
    public bool Fill(JsonObject node, int captain, int crewArchetype, IEnumerable<string> traits)
    {
        (node["captain"], node["crew"]) = (captain, crewArchetype);
        node["found"] = new JsonArray([.. Matching(node, [.. traits]).Take(node.Int("hidden")).Select(trait => JsonValue.Create(trait))]);
        return !Open.Any();
    }

    public void Close(Call call)
    {
        var effect = state["next"]!.DeepClone().AsObject();
        effect["links"] = Nodes.Count();
        state["active"]!.AsArray().Add(effect);
        Weave(call);
    }

    /// <summary>Shows one of the traits that a link hides.</summary>
    public string? Reveal(int index)
    {
        var node = Nodes.ElementAtOrDefault(index) ?? throw new GameError(400, "There is no such link");
        if (node.ContainsKey("captain") || node.Int("hidden") == 0)
            return null;
        var trait = node["meant"]!.AsArray()[^1]!.GetValue<string>();
        node["meant"]!.AsArray().RemoveAt(node["meant"]!.AsArray().Count - 1);
        node["open"]!.AsArray().Add(trait);
        node["hidden"] = node.Int("hidden") - 1;
        return trait;
    }

    /// <summary>Draws the strength of an effect anew: that of a closed chain, or with -1 that of the next.</summary>
    public void Reroll(Call call, int index)
    {
        if (state.Int("rerolls") > rules.Int("rerolls"))
            throw new GameError(400, "It can't be rolled again");
        Draw(call, Effect(index));
        state["rerolls"] = state.Int("rerolls") + 1;
    }

    public JsonObject Effect(int index) => (index < 0 ? state["next"] : state["active"]!.AsArray().ElementAtOrDefault(index))?.AsObject() ?? throw new GameError(400, "There is no such chain");

    /// <summary>Adds to a ship what all closed chains bring.</summary>
    public void Strengthen(JsonObject unit)
    {
        foreach (var effect in state["active"].Objects().GroupBy(effect => Kind(effect).Text("stat")))
        {
            var record = unit.ContainsKey(effect.Key) ? unit : unit["stats"]!.AsObject();
            record[effect.Key] = (int)(record.Long(effect.Key) * (1 + effect.Sum(each => (decimal)each.Number("value") * each.Int("multiplier")) / 100));
        }
    }

    public JsonObject Describe(Call call) => new()
    {
        ["nodes"] = new JsonArray([.. Nodes.Select(node => Describe(call, node))]),
        ["traits"] = state["traits"]!.DeepClone(),
        ["restart_number"] = Number,
        ["restart_limit"] = Links.Count - 1,
        ["previous_node_counts"] = new JsonArray([.. state["active"].Objects().Select(effect => JsonValue.Create(effect.Int("links")))]),
        ["next_effect"] = state["next"] is JsonObject next ? DescribeEffect(next) : null,
        ["active_effects"] = new JsonArray([.. state["active"].Objects().Select(DescribeEffect)]),
        ["reroll_count"] = state["rerolls"]!.DeepClone(),
        ["reroll_limit"] = rules["rerolls"]!.DeepClone(),
        ["reroll_price"] = rules["reroll_price"]!.DeepClone(),
        ["damage"] = rules["damage"]!.DeepClone(),
    };

    /// <summary>What the closed chains do, in words for developers.</summary>
    public JsonArray DescribeEffects() => new([.. state["active"].Objects().Select((effect, place) => new JsonObject
    {
        ["domain"] = Domain,
        ["index"] = $"{place}",
        ["value"] = FormattableString.Invariant($"{effect.Number("value")}"),
        ["multiplier"] = $"{effect.Int("multiplier")}",
        ["operator"] = "percent_increase",
        ["description"] = Kind(effect).Text("description"),
    })]);

    private JsonObject Kind(JsonObject effect) => rules["effects"]![effect.Int("kind")]!.AsObject();

    private JsonObject DescribeEffect(JsonObject effect)
    {
        var kind = Kind(effect);
        return new()
        {
            ["icon"] = new JsonObject { ["file"] = kind.Text("icon"), ["atlas_info"] = "atlas_qvm_icons_info" },
            ["icon_color"] = kind.Text("color"),
            ["description"] = kind.Text("description"),
            ["stat"] = kind.Text("stat"),
            ["multiplier"] = effect.Int("multiplier"),
            ["value"] = effect.Number("value"),
            ["min_value"] = kind.Number("min"),
            ["max_value"] = kind.Number("max"),
            ["string_format"] = "+{0:0.#}%",
        };
    }

    private static JsonObject Describe(Call call, JsonObject node)
    {
        var view = new JsonObject { ["open_traits"] = node["open"]!.DeepClone() };
        if (!node.ContainsKey("captain"))
        {
            view["hidden_traits"] = new JsonArray([.. Enumerable.Repeat(Hidden, node.Int("hidden")).Select(trait => JsonValue.Create(trait))]);
            return view;
        }
        view["hidden_traits"] = node["found"]!.DeepClone();
        view["unlocked_crew_archetype_id"] = node["crew"]!.DeepClone();
        var other = call.Captains.Find(node.Int("captain"));
        view["unlocked_character"] = new JsonObject
        {
            ["name"] = other?.Name ?? call.Character.Text("display_name"),
            ["crew_avatar_icon"] = (other?.Avatar ?? call.Character["crew_avatar"])!["icon"]!.DeepClone(),
            ["is_current"] = other is null,
        };
        return view;
    }

    private IEnumerable<string> Matching(JsonObject node, IReadOnlyCollection<string> traits)
    {
        var others = state["traits"].Texts().ToList();
        foreach (var trait in node["open"].Texts())
            others.Remove(trait);
        return traits.Except(node["open"].Texts()).Where(others.Contains);
    }

    /// <summary>Makes the next chain so that there is somebody for each link: of the player's own crew for every other one.</summary>
    private void Weave(Call call)
    {
        (state["nodes"], state["traits"], state["next"]) = (new JsonArray(), new JsonArray(), null);
        if (IsOver)
            return;
        var (peoples, own) = (rules["peoples"].Texts().ToHashSet(), call.Character["crew"].Objects().Select(member => member.Int("archetype_id")).ToHashSet());
        var crew = call.World["crew"].Objects().Where(archetype => archetype.Int("max_rarity") <= maxCrewRarity && Skills(archetype).Any()).ToList();
        var traits = new List<string>();
        for (var i = 0; i < Links[Number]; i++)
        {
            var known = crew.Where(archetype => own.Contains(archetype.Int("id"))).ToList();
            var meant = i % 2 == 0 && known.Count > 0 ? known[call.Elsewhere.Next(known.Count)] : crew[call.Elsewhere.Next(crew.Count)];
            var asked = Skills(meant).OrderBy(_ => call.Elsewhere.Next()).ToList();
            // Some tell where they are from, and others what they do.
            var open = asked.Count > 1 && i % 3 != 1 ? asked[0] : meant["traits"].Texts().First();
            var hidden = asked.Where(trait => trait != open).Take(1 + Number / 3).ToList();
            traits.AddRange(hidden);
            state["nodes"]!.AsArray().Add(new JsonObject
            {
                ["open"] = new JsonArray(open),
                ["hidden"] = hidden.Count,
                ["meant"] = new JsonArray([.. hidden.Select(trait => JsonValue.Create(trait))]),
            });
        }
        var others = crew.SelectMany(Skills).Distinct().Except(traits).OrderBy(_ => call.Elsewhere.Next()).Take(rules.Int("decoys"));
        state["traits"] = new JsonArray([.. traits.Concat(others).OrderBy(_ => call.Elsewhere.Next()).Select(trait => JsonValue.Create(trait))]);
        state["next"] = new JsonObject { ["kind"] = (Number + call.Elsewhere.Next(2) * 3) % rules["effects"]!.AsArray().Count, ["multiplier"] = rules["multipliers"]![Number]!.DeepClone() };
        Draw(call, state["next"]!.AsObject());

        IEnumerable<string> Skills(JsonObject archetype) => archetype["traits"].Texts().Where(trait => !peoples.Contains(trait));
    }

    private void Draw(Call call, JsonObject effect)
    {
        var (least, most) = (Kind(effect).Number("min"), Kind(effect).Number("max"));
        effect["value"] = Math.Round(least + call.Elsewhere.NextDouble() * (most - least), 1);
    }
}
