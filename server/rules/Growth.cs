using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Gives experience to the captain and the crew.</summary>
internal static class Growth
{
    /// <summary>So many hundredths of what the captain's next level takes, so that a deed is worth as much to somebody who has come far.</summary>
    /// <param name="atLeast">What it teaches a beginner.</param>
    public static int Share(Call call, int hundredths, int atLeast) => Math.Max(atLeast, Levels.StepAt(call.Player.Level) * hundredths / 100);

    public static void Captain(Call call, int xp)
    {
        var captain = CaptainRecord.Of(call);
        captain.Xp = Add(captain.Xp, xp);
        var (before, level) = (captain.Level, Levels.At(captain.Xp, captain.MaxLevel));
        if (level <= before)
            return;
        captain.Level = level;
        Charts.Open(call);
        Openings.Open(call);
        call.Did("captain_level_up", level - before);
        call.Ephemeral("level_rewards", new EarningsRecord(Gifts(call.World, before, level).Select(reward => Grants.Give(call, reward))).Json);
    }

    /// <summary>What the levels after one bring, up to another. Gifts that name no levels come with each.</summary>
    private static IEnumerable<JsonObject> Gifts(World world, int before, int level)
    {
        foreach (var gift in world["levelrewards"].Objects())
        {
            var times = Enumerable.Range(before + 1, level - before).Count(reached => gift["levels"]?.Ints().Contains(reached) != false);
            if (times == 0)
                continue;
            var (known, quantity) = (new RewardRecord(gift), new RewardRecord(gift).Quantity * times);
            var reward = gift.ContainsKey("type") ? known.Times(quantity) : new(Offers.Of(world, known.Symbol, quantity)) { Quantity = quantity };
            if (known.IsImmortal)
                reward.IsImmortal = true;
            yield return reward;
        }
    }

    public static void Crew(Call call, CrewRecord member, int xp)
    {
        member.Xp = Math.Min(Add(member.Xp, xp), member.MaxXp);
        var (before, level) = (member.Level, Levels.At(member.Xp, member.MaxLevel));
        if (level == before)
            return;
        member.Level = level;
        call.Did("crew_level_up", level - before, member);
        Improve(call, member);
    }

    /// <summary>To be called after whatever makes somebody better: works out what follows from it.</summary>
    public static void Improve(Call call, CrewRecord member)
    {
        // Nobody is immortal who still has ranks to come. Whoever has learnt everything else rises at once.
        if (Immortals.IsImmortal(member) && Equipment.HasRanksLeft(member))
            Equipment.RankUp(call.World, member);
        CrewSkills.Update(call, member);
        Collections.Update(call);
        Immortals.Tell(call, member);
    }

    /// <summary>Gives each of them as much as they can still learn, more with a stim pack, and returns that as rewards tell it.</summary>
    public static JsonArray Team(Call call, IReadOnlyList<CrewRecord> crew, int xp)
    {
        var more = StimPacks.More(call, StimPacks.CrewXp, xp);
        return new([.. crew.Select(member =>
        {
            var before = member.Xp;
            Crew(call, member, xp + more);
            var learnt = member.Xp - before;
            return EarningsRecord.Learnt(member, Math.Min(learnt, xp), Math.Max(0, learnt - xp));
        })]);
    }

    private static int Add(int before, int xp) =>
        xp > 0 ? (int)Math.Min((long)before + xp, int.MaxValue) : throw new DeveloperError(400, "Experience only grows");
}
