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

    private const string Links = "nodes", Traits = "traits", Next = "next", Active = "active", Rerolls = "rerolls";

    /// <summary>How many have closed.</summary>
    public int Number => state[Active]!.AsArray().Count;
    public bool IsOver => Number >= Lengths.Count;
    public IReadOnlyList<BossLink> Nodes => [.. state[Links].Objects().Select(link => new BossLink(link))];
    public IEnumerable<BossLink> Open => Nodes.Where(node => !node.IsFilled);

    private List<int> Lengths => [.. rules["links"].Ints()];
    private IEnumerable<BossEffect> Effects => state[Active].Objects().Select(effect => new BossEffect(effect));

    public void Begin(Call call)
    {
        (state[Active], state[Rerolls]) = (new JsonArray(), 0);
        Weave(call);
    }

    public bool HasFilled(int captain) => Nodes.Any(node => node.Captain == captain);

    /// <summary>Whether somebody with these traits may take a link's place.</summary>
    private bool Fits(BossLink node, IReadOnlyCollection<string> traits, int maxRarity) =>
        maxRarity <= maxCrewRarity && node.Open.All(traits.Contains) && Matching(node, traits).Count() >= node.Hidden;

    /// <summary>All people who could take it.</summary>
    public List<CrewRecord> Fitting(World world, BossLink node)
    {
        // The link is the same for all of them.
        var (open, others, hidden) = (node.Open.ToList(), Others(node), node.Hidden);
        return [.. CrewRecord.All(world).Where(archetype => archetype.MaxRarity <= maxCrewRarity && archetype.Traits.ToList() is var traits
            && open.TrueForAll(traits.Contains) && traits.Except(open).Count(others.Contains) >= hidden)];
    }

    /// <summary>The first link that one of them fits, in their order.</summary>
    public (BossLink Node, CrewRecord Crew)? FindPlace(int captain, IReadOnlyList<CrewRecord> crew) => IsOver || HasFilled(captain) ? null
        : Open.SelectMany(node => crew.Where(member => Fits(node, [.. member.Traits], member.MaxRarity)).Select(member => ((BossLink, CrewRecord)?)(node, member))).FirstOrDefault();

    /// <summary>Somebody takes the place, and says what the link was about. True when it was the last one.</summary>
    public bool Fill(BossLink node, int captain, int crewArchetype, IEnumerable<string> traits)
    {
        node.Fill(captain, crewArchetype, Matching(node, [.. traits]).Take(node.Hidden).ToList());
        return !Open.Any();
    }

    public void Close(Call call)
    {
        var effect = new BossEffect(state[Next]!.DeepClone().AsObject()) { Links = Nodes.Count };
        state[Active]!.AsArray().Add(effect.Json);
        Weave(call);
    }

    /// <summary>Shows one of the traits that a link hides.</summary>
    public string? Reveal(int index) => (Nodes.ElementAtOrDefault(index) ?? throw new GameError(400, "There is no such link")).Reveal();

    /// <summary>Draws the strength of an effect anew: that of a closed chain, or with -1 that of the next.</summary>
    public void Reroll(Call call, int index)
    {
        if (state.Int(Rerolls) > rules.Int("rerolls"))
            throw new GameError(400, "It can't be rolled again");
        Draw(call, Effect(index));
        state[Rerolls] = state.Int(Rerolls) + 1;
    }

    public BossEffect Effect(int index) => (index < 0 ? NextEffect : Effects.ElementAtOrDefault(index)) ?? throw new GameError(400, "There is no such chain");

    /// <summary>Adds to a ship what all closed chains bring.</summary>
    public void Strengthen(BattleUnitRecord unit)
    {
        foreach (var effect in Effects.GroupBy(effect => Kind(effect).Stat))
            unit.Strengthen(effect.Key, effect.Sum(each => (decimal)each.Value * each.Multiplier) / 100);
    }

    /// <summary>What it costs to draw another effect, and how much of its hull a boss loses by a closed chain, in percent.</summary>
    public JsonObject DrawPrice => rules["reroll_price"]!.AsObject();
    public int Damage => rules.Int("damage");

    public BossChainRecord Describe(Call call) => new([])
    {
        Links = Nodes.Select(node => Describe(call, node)),
        Traits = state[Traits]!,
        Number = Number,
        Last = Lengths.Count - 1,
        Lengths = Effects.Select(effect => effect.Links),
        NextEffect = NextEffect is { } next ? new(Kind(next), next) : null,
        Effects = Effects.Select(effect => new BossEffectRecord(Kind(effect), effect)),
        Draws = state.Int(Rerolls),
        MostDraws = rules["rerolls"]!,
        DrawPrice = DrawPrice,
        Damage = Damage,
    };

    /// <summary>What the closed chains do, in words for developers.</summary>
    public JsonArray DescribeEffects() => new([.. Effects.Select((effect, place) => new JsonObject
    {
        ["domain"] = Domain,
        ["index"] = $"{place}",
        ["value"] = FormattableString.Invariant($"{effect.Value}"),
        ["multiplier"] = $"{effect.Multiplier}",
        ["operator"] = BuffOperator.Increase,
        ["description"] = Kind(effect).Description,
    })]);

    private BossEffect? NextEffect => state[Next] is JsonObject next ? new(next) : null;

    private BossEffectKind Kind(BossEffect effect) => new(rules["effects"]![effect.Kind]!.AsObject());

    private static BossLinkRecord Describe(Call call, BossLink node)
    {
        var view = new BossLinkRecord(node.Open, node.IsFilled ? node.Found : Enumerable.Repeat(Hidden, node.Hidden));
        if (node.IsFilled && call.Captains.Find(node.Captain) is var other)
            view.Fill(node.CrewArchetype, other?.Name ?? call.Player.Name, CrewRecord.AvatarIcon(other?.Avatar ?? call.Player.Avatar), isOwn: other is null);
        return view;
    }

    private IEnumerable<string> Matching(BossLink node, IReadOnlyCollection<string> traits) => traits.Except(node.Open).Where(Others(node).Contains);

    private List<string> Others(BossLink node)
    {
        var others = state[Traits].Texts().ToList();
        foreach (var trait in node.Open)
            others.Remove(trait);
        return others;
    }

    /// <summary>Makes the next chain so that there is somebody for each link: of the player's own crew for every other one.</summary>
    private void Weave(Call call)
    {
        (state[Links], state[Traits], state[Next]) = (new JsonArray(), new JsonArray(), null);
        if (IsOver)
            return;
        var (peoples, own) = (rules["peoples"].Texts().ToHashSet(), call.Crew.Select(member => member.ArchetypeId).ToHashSet());
        var crew = CrewRecord.All(call.World).Where(archetype => archetype.MaxRarity <= maxCrewRarity && Skills(archetype).Any()).ToList();
        var traits = new List<string>();
        for (var i = 0; i < Lengths[Number]; i++)
        {
            var known = crew.Where(archetype => own.Contains(archetype.Id)).ToList();
            var meant = i % 2 == 0 && known.Count > 0 ? known[call.Elsewhere.Next(known.Count)] : crew[call.Elsewhere.Next(crew.Count)];
            var asked = Skills(meant).OrderBy(_ => call.Elsewhere.Next()).ToList();
            // Some tell where they are from, and others what they do.
            var open = asked.Count > 1 && i % 3 != 1 ? asked[0] : meant.Traits.First();
            var hidden = asked.Where(trait => trait != open).Take(1 + Number / 3).ToList();
            traits.AddRange(hidden);
            state[Links]!.AsArray().Add(new BossLink(open, hidden).Json);
        }
        var others = crew.SelectMany(Skills).Distinct().Except(traits).OrderBy(_ => call.Elsewhere.Next()).Take(rules.Int("decoys"));
        state[Traits] = Texts(traits.Concat(others).OrderBy(_ => call.Elsewhere.Next()));
        var next = new BossEffect((Number + call.Elsewhere.Next(2) * 3) % rules["effects"]!.AsArray().Count, (int)rules["multipliers"]![Number]!);
        Draw(call, next);
        state[Next] = next.Json;

        IEnumerable<string> Skills(CrewRecord archetype) => archetype.Traits.Where(trait => !peoples.Contains(trait));
    }

    private void Draw(Call call, BossEffect effect)
    {
        var (least, most) = (Kind(effect).Least, Kind(effect).Most);
        effect.Value = Math.Round(least + call.Elsewhere.NextDouble() * (most - least), 1);
    }

    private static JsonArray Texts(IEnumerable<string> texts) => new([.. texts.Select(text => JsonValue.Create(text))]);
}
