using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Missions that the factions offer.</summary>
internal static class Shuttles
{
    private const int Flight = 1, CaptainXp = 5, CrewXp = 20, MissionEsteem = 5;

    private static readonly TimeSpan _offered = TimeSpan.FromDays(1);

    /// <summary>The mission that a charter of a faction brings.</summary>
    public static ShuttleAdventureRecord Chartered(World world, int faction) => Templates(world).First(template => template.FactionId == faction);

    /// <summary>A mission as the player gets it. A token, if there is one, is the item that has brought it.</summary>
    public static ShuttleAdventureRecord Offer(PlayerState player, ShuttleAdventureRecord template, int token, DateTimeOffset now)
    {
        var adventure = new ShuttleAdventureRecord(template, player.NextId()) { TokenId = token };
        var thanks = Thanks(player, adventure.FactionId, now);
        if (thanks is not null)
        {
            adventure.Challenge = Math.Max(0, adventure.Challenge + thanks.Ease);
            adventure.Seconds = (int)(adventure.Seconds * thanks.TimeFactor);
        }
        adventure.Shuttles = [.. template.Shuttles.Select(known =>
        {
            var shuttle = new ShuttleRecord(known, player.NextId()) { FactionId = adventure.FactionId, IsRental = false, State = ShuttleState.Revealed, End = now + _offered };
            foreach (var reward in thanks?.Rewards ?? [])
                shuttle.Rewards.Add(reward.DeepClone());
            return shuttle;
        })];
        return adventure;
    }

    /// <summary>All missions that there are, in the order in which they come.</summary>
    public static IEnumerable<ShuttleAdventureRecord> Templates(World world) => world["shuttles"].Objects().Select(template => new ShuttleAdventureRecord(template));

    /// <summary>What a faction still gives for having won an event; the one that ends first counts, as the client shows it.</summary>
    private static ThanksRecord? Thanks(PlayerState player, int faction, DateTimeOffset now) =>
        FactionRecord.Of(player).FirstOrDefault(known => known.Id == faction)?.Thanks.Where(won => won.End > now).MinBy(won => won.End);

    /// <summary>Brings the crew home, and has the faction offer another mission.</summary>
    public static void Return(Call call, ShuttleRecord shuttle)
    {
        var adventure = shuttle.Adventure;
        var crew = call.Crew.Where(member => member.IsOn(shuttle)).ToList();
        foreach (var member in crew)
            member.Status = CrewStatus.Idle;
        var hasBorrowed = SquadronCrew.GiveBack(call, shuttle);

        var isSuccess = (crew.Count > 0 || hasBorrowed) && call.Random.NextDouble() < shuttle.Chance;
        call.Ephemeral("shuttle_results", new JsonObject
        {
            ["success"] = isSuccess,
            ["message"] = isSuccess ? "They are back, and pleased with themselves." : "They are back, all of them. That is the good news.",
            ["crew"] = new JsonArray([.. crew.Select(member => JsonValue.Create(member.Id))]),
        });
        Grants.Answer(call, Growth.Share(call, Flight, CaptainXp), crew, CrewXp, isSuccess ? [.. Rewards(shuttle), Esteem(call, adventure.FactionId), .. ShuttleEvents.Rewards(call, shuttle)] : [],
            known: shuttle.Counted?.DeepClone().AsObject());
        if (isSuccess)
            call.Did("shuttle_adventure", with: adventure);
        Replace(call, shuttle);
    }

    /// <summary>What was promised, and a fifth more for each step of a boost that brings more.</summary>
    private static IEnumerable<JsonObject> Rewards(ShuttleRecord shuttle) => shuttle.Rewards.Objects().Select(reward =>
    {
        var promised = new RewardRecord(reward);
        return promised.Times(promised.Quantity + (promised.Quantity * shuttle.MoreRewards + 4) / 5).Json;
    });

    /// <summary>A faction thinks better of whoever has helped it.</summary>
    private static JsonObject Esteem(Call call, int factionId)
    {
        var faction = FactionRecord.Find(call, factionId)!;
        return new RewardRecord(RewardType.Faction) { Of = factionId, Name = faction.Name.DeepClone(), Icon = faction.Icon.DeepClone(), Quantity = MissionEsteem };
    }

    /// <summary>Sends a crew on its way. The boost is used up.</summary>
    public static void Start(Call call, ShuttleRecord shuttle, List<CrewRecord> crew, ItemKind? boost, bool isRental)
    {
        foreach (var (seat, member) in crew.Index())
            member.Leave(CrewStatus.OnShuttle, shuttle.Id, seat);
        shuttle.Chance = ShuttleChance.Of(call, shuttle, crew, boost);
        shuttle.MoreRewards = boost?.ShuttleRewards ?? 0;
        shuttle.IsRental = isRental;
        shuttle.State = ShuttleState.InProcess;
        shuttle.End = call.Now + TimeSpan.FromSeconds(Math.Max(1, shuttle.Adventure.Seconds + (boost?.ShuttleTime ?? 0)));
    }

    /// <summary>
    /// Ends one mission. After the last of an adventure the faction offers something else, except for what a token has brought: that
    /// goes for good.
    /// </summary>
    public static void Replace(Call call, ShuttleRecord shuttle)
    {
        var adventure = shuttle.Adventure;
        if (adventure.Shuttles.Count > 1)
        {
            shuttle.Remove();
            return;
        }
        adventure.Remove();
        if (adventure.TokenId == 0)
            OfferNext(call, adventure.Symbol);
    }

    /// <summary>Has a faction offer the next mission that suits the captain's level, and that nobody offers yet. Missions that count for an event come first.</summary>
    public static void OfferNext(Call call, string? after = null)
    {
        // A faction waits for the captain's first visit.
        var templates = Templates(call.World).Where(template => template.CaptainLevel <= call.Player.Level && FactionRecord.Find(call, template.FactionId)?.IsDiscovered == true).ToList();
        var last = templates.FindIndex(template => template.Symbol == after);
        var next = templates.Skip(last + 1).Concat(templates.Take(last + 1)).Where(template => !call.ShuttleAdventures.Any(offered => offered.Symbol == template.Symbol))
            .MaxBy(template => ShuttleEvents.HelpFor(call, template) is not null);
        call.Add(call.Character[ShuttleAdventureRecord.List]!.AsArray(), Offer(call.Player, next ?? templates[0], token: 0, call.Now));
    }
}
