using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Errands of an event, for each of which one crew member is away for hours.</summary>
internal static class GalaxyMissionArea
{
    private const string Revival = "crew_revival_token";
    private const int MostMinutes = 365 * 24 * 60;

    public static void Map(Routes routes)
    {
        routes.Post("galaxy_mission/start", Start, "mission_id", "crew_id", "consumable_archetype");
        routes.Post("galaxy_mission/warp", Warp, "mission_id", "crew_id", "goal_index", "consumable_archetype");
        routes.Post("galaxy_mission/skip", Skip, "mission_id", "goal_index");
        routes.Post("galaxy_mission/claim", Claim, "mission_id", "goal_index");
        routes.Post("galaxy_mission/abandon", Abandon, "mission_id");
        routes.Post("galaxy_mission/reroll_missions", Reroll, "event_instance_id");
        routes.Post("galaxy_mission/reset_crew_cooldown", Wake, "crew_id", "consumable_archetype_id");
        routes.Post("galaxy_mission/fast_forward_mission", HastenErrand, "mission_id", "minutes");
        routes.Post("galaxy_mission/fast_forward_cooldown", HastenRest, "crew_id", "minutes");
    }

    private static void Start(Call call)
    {
        var (running, errand) = SpecialistEvents.Find(call, call.Int("mission_id"));
        var content = running["content"]!.AsObject();
        var member = SpecialistEvents.FindSpecialist(call, running, errand, call.Int("crew_id"));
        Wallet.Pay(call, "energy", Energy.Discounted(call, content.Int("start_mission_cost")));
        var speed = SpecialistEvents.SpeedOf(call.World, errand, member, TakeBoost(call));
        call.Set(errand, "crew_id", member.Id);
        call.Set(errand, "progress_speed", speed);
        call.Set(errand, "bonus_chance", SpecialistEvents.BonusChance(content, member));
        call.Set(errand, "start_time", Moment.Date(call.Now));
        call.Set(errand, "completion_time", Moment.Date(call.Now + SpecialistEvents.TimeFor(content, speed)));
        call.Set(errand, "state", "started");
    }

    private static void Warp(Call call)
    {
        var (running, errand) = SpecialistEvents.Find(call, call.Int("mission_id"));
        var content = running["content"]!.AsObject();
        var member = SpecialistEvents.FindSpecialist(call, running, errand, call.Int("crew_id"));
        var speed = SpecialistEvents.SpeedOf(call.World, errand, member, TakeBoost(call));
        var time = content.Int("completion_progress") * content.Int("passive_progress_interval") / speed;
        Wallet.Pay(call, "energy", SpecialistEvents.PriceOf(call, content, time) + Energy.Discounted(call, content.Int("start_mission_cost")));
        SpecialistEvents.Complete(call, running, errand, member.Id, SpecialistEvents.BonusChance(content, member), call.Int("goal_index"));
    }

    private static void Skip(Call call)
    {
        var (running, errand) = FindStarted(call);
        Wallet.Pay(call, "energy", SpecialistEvents.PriceOf(call, running["content"]!.AsObject(), (SpecialistEvents.EndOf(errand) - call.Now).TotalSeconds));
        Complete(call, running, errand);
    }

    private static void Claim(Call call)
    {
        var (running, errand) = FindStarted(call);
        if (SpecialistEvents.EndOf(errand) > call.Now)
            throw new GameError(400, "This errand isn't done yet");
        Complete(call, running, errand);
    }

    private static void Complete(Call call, JsonObject running, JsonObject errand) =>
        SpecialistEvents.Complete(call, running, errand, errand.Int("crew_id"), errand.Int("bonus_chance"), call.Int("goal_index"));

    private static void Abandon(Call call)
    {
        var errand = FindStarted(call).Errand;
        call.Set(errand, "state", "available");
        call.Set(errand, "crew_id", 0);
    }

    /// <summary>Those that somebody is on stay.</summary>
    private static void Reroll(Call call)
    {
        var running = SpecialistEvents.Open(call).FirstOrDefault(running => running.Int("instance_id") == call.Int("event_instance_id")) ?? throw new GameError(400, "This event is over");
        var free = running["content"]!["missions"].Objects().Where(errand => !SpecialistEvents.IsStarted(errand)).ToList();
        if (free.Count == 0)
            throw new GameError(400, "Somebody is on every errand");
        Wallet.Pay(call, running["content"]!["reroll_cost"]!.AsObject());
        foreach (var errand in free)
            SpecialistEvents.Replace(call, running, errand);
        call.Ephemeral("galaxy_missions", running["content"]!["missions"]);
    }

    private static void Wake(Call call)
    {
        var crew = call.Int("crew_id");
        if (!SpecialistEvents.IsResting(call, crew))
            throw new GameError(400, "This crew member is wide awake");
        if (!call.Has("consumable_archetype_id"))
            Wallet.Pay(call, (SpecialistEvents.Open(call).FirstOrDefault() ?? throw new GameError(400, "This event is over"))["content"]!["galaxy_cooldown_reset_cost"]!.AsObject());
        else if (call.Int("consumable_archetype_id") == call.World.Find("items", Revival)!.Int("id"))
            Inventory.Take(call, call.Int("consumable_archetype_id"), 1);
        else
            throw new GameError(400, "This wakes nobody");
        SpecialistEvents.Rest(call, crew, call.Now);
    }

    /// <summary>The crew member has left so much earlier.</summary>
    private static void HastenErrand(Call call)
    {
        var (time, (running, errand)) = (Saved(call), FindStarted(call));
        foreach (var key in new[] { "start_time", "completion_time" })
            call.Set(errand, key, Moment.Date(Moment.ReadDate(errand.Text(key)) - time));
        call.Ephemeral("galaxy_missions", running["content"]!["missions"]);
    }

    private static void HastenRest(Call call)
    {
        var time = Saved(call);
        SpecialistEvents.Rest(call, call.Int("crew_id"), (SpecialistEvents.EndOfRest(call, call.Int("crew_id")) ?? throw new GameError(400, "This crew member is wide awake")) - time);
    }

    private static TimeSpan Saved(Call call)
    {
        Rights.CheckDeveloper(call.Player);
        return call.Int("minutes") is > 0 and <= MostMinutes and var minutes ? TimeSpan.FromMinutes(minutes) : throw new DeveloperError(400, "This is no time that can be saved");
    }

    private static JsonObject? TakeBoost(Call call)
    {
        if (!call.Has("consumable_archetype"))
            return null;
        var item = call.World["items"].WithId(call.Int("consumable_archetype"));
        if (item?.Text("type") != ItemType.ShuttleBoost)
            throw new GameError(400, "You don't have that to take along");
        Inventory.Take(call, item.Int("id"), 1);
        return item;
    }

    private static (JsonObject Running, JsonObject Errand) FindStarted(Call call)
    {
        var found = SpecialistEvents.Find(call, call.Int("mission_id"));
        return SpecialistEvents.IsStarted(found.Errand) ? found : throw new GameError(400, "Nobody is on this errand");
    }
}
