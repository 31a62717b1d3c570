using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Phases in which single crew members go on errands that take hours. Each errand that is done brings the great one nearer, and another
/// takes its place.
/// </summary>
internal sealed class SpecialistEvents : EventContent
{
    private const int Offered = 4;
    private const int ErrandProgress = 10, BonusProgress = 10;
    private const int ErrandPoints = 40, PointsPerLevel = 40, MainPoints = 200, MainPointsPerLevel = 100;

    // No speed divides a prime. The client shows one gain of points more than a speed would need that did, and a full bar meanwhile.
    private const int WholeErrand = 30011;

    private static readonly TimeSpan _rest = TimeSpan.FromHours(4);

    public override string Kind => EventKind.Errands;

    public override JsonObject Begin(World world, EventRecord running, JsonObject phase)
    {
        var plan = EventPlan.Of(world, running);
        var main = plan.GreatErrand;
        var content = new ErrandsRecord([])
        {
            Great = new([])
            {
                Title = main.Title,
                Description = main.Description,
                Icon = main.Icon,
                Points = MainPointsAt(1),
                Progress = 0,
                Failures = 0,
                HasBonus = false,
                Level = 1,
            },
            Errands = [],
            ExchangePrice = Wallet.Price("PremiumEarnable", 10),
            WakingPrice = Wallet.Price("PremiumEarnable", 15),
            Haste = (Seconds: 1800, Energy: 4),
            Work = WholeErrand,
            Interval = 300,
            Price = 5,
            FavouredCrew = plan.FavouredCrew,
            FavouredTraits = plan.FavouredTraits,
            CrewChance = 30,
            TraitChance = 15,
            LeastChance = 5,
            MoreProgress = BonusProgress,
            ChanceGrowth = 5,
        };
        var first = running.Instance * 1000 + phase.GetElementIndex() * 500 + 1;
        for (var i = 0; i < Offered; i++)
            content.Add(Next(running, content, plan, first + i));
        return content;
    }

    /// <summary>Puts some of a sample player's crew on errands.</summary>
    public static void SendSample(EventRecord running, JsonNode? given, DateTimeOffset now)
    {
        foreach (var (sent, errand) in given.Objects().Zip(running.Errands?.Errands ?? []))
        {
            var end = now.AddHours(sent.Number("hours_left"));
            errand.Start(sent.Int("crew"), speed: 500, chance: 10, end.AddHours(-5), end);
        }
    }

    /// <summary>Whoever was back in time has earned the points, though nobody has asked for them.</summary>
    public override void End(Call call, EventRecord running)
    {
        var phase = running.Opened;
        foreach (var errand in running.Errands!.Errands.Where(errand => errand.IsStarted && errand.End <= phase.End))
            GameEvents.Earn(call, running, errand.Points, phase.Goals[0].FactionId);
    }

    /// <summary>Finds an errand of an event that still goes on.</summary>
    public static (EventRecord Running, ErrandRecord Errand) Find(Call call, int id)
    {
        foreach (var running in Open(call))
            if (running.Errands!.Errands.FirstOrDefault(errand => errand.Id == id) is { } errand)
                return (running, errand);
        throw new GameError(400, "Nobody needs this any more");
    }

    /// <summary>The events whose errands can be run now.</summary>
    public static IEnumerable<EventRecord> Open(Call call) => GameEvents.Open(call, EventKind.Errands);

    /// <summary>Finds somebody who can go. They may have other duties: an errand is run on the side.</summary>
    public static CrewRecord FindSpecialist(Call call, EventRecord running, ErrandRecord errand, int id)
    {
        if (errand.IsStarted)
            throw new GameError(400, "Somebody is on this errand already");
        var member = Quarters.Member(call, id);
        if (running.Errands!.Errands.Any(other => other.CrewId == id))
            throw new GameError(400, "This crew member is on another errand");
        if (ErrandRests.EndOf(call, id) is not null)
            throw new GameError(400, "This crew member is resting");
        if (errand.Skills.Texts().Count(skill => member.Skills[skill] is not null) < errand.Needed)
            throw new GameError(400, "This crew can't go");
        return member;
    }

    /// <summary>How many points somebody gains with each interval: the best of the skills that are asked for, more with the right traits.</summary>
    public static int SpeedOf(World world, ErrandRecord errand, CrewRecord member, ItemKind? boost)
    {
        var speed = errand.Skills.Texts().Where(skill => member.Skills[skill] is not null)
            .Max(skill => member.AbilityIn(skill).Core + ShuttleChance.Bonus(world, boost, skill));
        return errand.Traits.Texts().Count(trait => CrewSkills.HasTrait(member, trait)) switch
        {
            1 => speed * 3 / 2,
            2 => speed * 2,
            _ => speed,
        };
    }

    /// <summary>How long an errand takes at a speed.</summary>
    public static TimeSpan TimeFor(ErrandsRecord content, int speed) => TimeSpan.FromSeconds((content.Work / speed + 1) * content.Interval);

    /// <summary>The energy for which nobody has to wait that long.</summary>
    public static int PriceOf(Call call, ErrandsRecord content, double seconds) =>
        Energy.Discounted(call, (int)Math.Ceiling(Math.Max(0, seconds) / content.Haste.Seconds) * content.Haste.Energy);

    /// <summary>The chance, in percent, that somebody brings the great errand further than others would.</summary>
    public static int BonusChance(ErrandsRecord content, CrewRecord member)
    {
        int chance;
        if (content.FavouredCrew.Texts().Contains(member.Symbol))
            chance = content.CrewChance;
        else if (content.FavouredTraits.Texts().Any(trait => CrewSkills.HasTrait(member, trait)))
            chance = content.TraitChance;
        else
            return content.LeastChance;
        chance += content.ChanceGrowth * content.Great.Failures;
        return chance == 0 ? content.LeastChance : chance;
    }

    /// <summary>Rewards an errand that is done, gives its crew member a rest and puts another errand in its place.</summary>
    /// <param name="goal">The place of the goal for which it was done.</param>
    public static void Complete(Call call, EventRecord running, ErrandRecord errand, int crew, int chance, int goal)
    {
        var faction = (running.Opened.Goals.ElementAtOrDefault(goal) ?? throw new GameError(400, "Nobody needs this any more")).FactionId;
        var plan = EventPlan.Of(call.World, running);
        List<JsonObject> rewards = [Points(running, errand.Points, faction), .. Offers.All(call.World, plan.ErrandRewards)];

        var main = running.Errands!.Great;
        var hasBonus = call.Random.Next(100) < chance;
        var progress = main.Progress + ErrandProgress + (hasBonus ? BonusProgress : 0);
        if (progress >= 100)
        {
            rewards.Add(Points(running, main.Points, faction));
            rewards.AddRange(Offers.All(call.World, plan.GreatErrand.Rewards));
            main.Level++;
            main.Points = MainPointsAt(main.Level);
            progress -= 100;
        }
        main.Progress = progress;
        main.HasBonus = hasBonus;
        main.Failures = hasBonus ? 0 : main.Failures + 1;

        ErrandRests.Set(call, crew, call.Now + _rest);
        var next = Replace(call, running, errand);
        call.Ephemeral("new_galaxy_mission", next.Json);
        call.Ephemeral("update_main_mission", main.Json);
        Grants.Answer(call, rewards);
        call.Did("specialist_mission", with: errand);
    }

    /// <summary>Takes an errand off the list, and puts the next one there.</summary>
    public static ErrandRecord Replace(Call call, EventRecord running, ErrandRecord errand)
    {
        var content = running.Errands!;
        var next = Next(running, content, EventPlan.Of(call.World, running), content.Errands.Max(other => other.Id) + 1);
        errand.Remove();
        content.Add(next);
        return next;
    }

    // They come in turn, and none twice at a time.
    private static ErrandRecord Next(EventRecord running, ErrandsRecord content, EventPlan plan, int id)
    {
        var errands = plan.Errands;
        var offered = content.Errands.Select(errand => errand.Title).ToHashSet();
        var next = Enumerable.Range(id, errands.Count).Select(at => errands[at % errands.Count]).First(errand => !offered.Contains(errand.Title));
        var level = content.Great.Level + next.Level - 1;
        return new(id, running.Instance)
        {
            Title = next.Title,
            Description = next.Description,
            Icon = next.Icon,
            Traits = next.Traits.DeepClone(),
            Skills = next.Skills.DeepClone(),
            Needed = next.Needed,
            Points = ErrandPoints + PointsPerLevel * level,
            Level = level,
        };
    }

    private static int MainPointsAt(int level) => MainPoints + MainPointsPerLevel * level;
}
