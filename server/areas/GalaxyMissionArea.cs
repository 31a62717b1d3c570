/*
 * Handles the errands of an event, from sending a crew member out to the reward. Start sets an
 * errand going, and Claim, Skip or Warp completes it: after its time, by paying for the rest of
 * it, or at once without a start. Abandon calls it off, and Reroll exchanges the errands that
 * nobody is on. Crew members also have rests, kept by ErrandRests, which Wake ends and HastenRest
 * shortens. Rules for speed, prices and rewards come from SpecialistEvents; requests about a
 * started errand find it through FindStarted.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Errands of an event, for each of which one crew member is away for hours.</summary>
internal static class GalaxyMissionArea
{
    private const string Revival = "crew_revival_token";
    /// <summary>
    /// The most that can be saved in one request: a year, which is 525600 minutes.
    /// </summary>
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
        var content = running.Errands!;
        // Errand and crew member are looked up before the payment, so a wrong id costs no energy.
        var member = SpecialistEvents.FindSpecialist(call, running, errand, call.Int("crew_id"));
        Wallet.Pay(call, "energy", Energy.Discounted(call, content.Price));
        // TakeBoost uses up the item as well as returning it, so it may be called just once for an
        // errand.
        var speed = SpecialistEvents.SpeedOf(call.World, errand, member, TakeBoost(call));
        errand.Start(member.Id, speed, SpecialistEvents.BonusChance(content, member), call.Now, call.Now + SpecialistEvents.TimeFor(content, speed));
    }

    private static void Warp(Call call)
    {
        var (running, errand) = SpecialistEvents.Find(call, call.Int("mission_id"));
        var content = running.Errands!;
        var member = SpecialistEvents.FindSpecialist(call, running, errand, call.Int("crew_id"));
        var speed = SpecialistEvents.SpeedOf(call.World, errand, member, TakeBoost(call));
        // The seconds that the errand would take at this speed. With a Work of 10, an Interval of
        // 60 and a speed of 2 it is 300, so a faster crew member makes the warp cheaper.
        var time = content.Work * content.Interval / speed;
        // The usual price of a start is added, since a warp doesn't go through Start.
        Wallet.Pay(call, "energy", SpecialistEvents.PriceOf(call, content, time) + Energy.Discounted(call, content.Price));
        SpecialistEvents.Complete(call, running, errand, member.Id, SpecialistEvents.BonusChance(content, member), call.Int("goal_index"));
    }

    private static void Skip(Call call)
    {
        var (running, errand) = FindStarted(call);
        // The price goes by the time left: an errand that ends in 90 minutes is charged for 5400
        // seconds.
        Wallet.Pay(call, "energy", SpecialistEvents.PriceOf(call, running.Errands!, (errand.End - call.Now).TotalSeconds));
        Complete(call, running, errand);
    }

    private static void Claim(Call call)
    {
        var (running, errand) = FindStarted(call);
        // From the very moment of End on, the errand can be claimed.
        if (errand.End > call.Now)
            throw new GameError(400, "This errand isn't done yet");
        Complete(call, running, errand);
    }

    /// <summary>
    /// Crew member and bonus chance are those noted in the errand at its start. Warp has no such
    /// notes and passes its own.
    /// </summary>
    private static void Complete(Call call, EventRecord running, ErrandRecord errand) =>
        SpecialistEvents.Complete(call, running, errand, errand.CrewId, errand.BonusChance, call.Int("goal_index"));

    private static void Abandon(Call call) => FindStarted(call).Errand.Abandon();

    /// <summary>Those that somebody is on stay.</summary>
    private static void Reroll(Call call)
    {
        var running = SpecialistEvents.Open(call).FirstOrDefault(running => running.Instance == call.Int("event_instance_id")) ?? throw new GameError(400, "This event is over");
        // ToList fixes the choice before Replace changes anything, so errands that come in new
        // aren't exchanged again in the same loop. One ExchangePrice covers them all: with three
        // errands and one of them started, two are replaced for it.
        var free = running.Errands!.Errands.Where(errand => !errand.IsStarted).ToList();
        if (free.Count == 0)
            throw new GameError(400, "Somebody is on every errand");
        Wallet.Pay(call, running.Errands.ExchangePrice);
        foreach (var errand in free)
            SpecialistEvents.Replace(call, running, errand);
        running.Errands!.Tell();
    }

    private static void Wake(Call call)
    {
        var crew = call.Int("crew_id");
        // Checked before payment, so that nobody pays to wake a crew member who isn't resting.
        if (ErrandRests.EndOf(call, crew) is null)
            throw new GameError(400, "This crew member is wide awake");
        // Without an item the price comes from the first open event, so there must be one. The way
        // with the item needs no open event, but accepts the Revival item alone.
        if (!call.Has("consumable_archetype_id"))
            Wallet.Pay(call, (SpecialistEvents.Open(call).FirstOrDefault() ?? throw new GameError(400, "This event is over")).Errands!.WakingPrice);
        else if (call.Int("consumable_archetype_id") == ItemKind.Find(call.World, Revival)!.Id)
            Inventory.Take(call, call.Int("consumable_archetype_id"), 1);
        else
            throw new GameError(400, "This wakes nobody");
        // A rest that ends now is over.
        ErrandRests.Set(call, crew, call.Now);
    }

    /// <summary>The crew member has left so much earlier.</summary>
    private static void HastenErrand(Call call)
    {
        // Saved stands first in the tuple and so runs first: the developer check comes before the
        // errand is looked up.
        var (time, (running, errand)) = (Saved(call), FindStarted(call));
        errand.Hasten(time);
        running.Errands!.Tell();
    }

    private static void HastenRest(Call call)
    {
        var time = Saved(call);
        // The end moves forward by the time saved: a rest until 18:00 ends at 16:30 after 90
        // minutes.
        ErrandRests.Set(call, call.Int("crew_id"), (ErrandRests.EndOf(call, call.Int("crew_id")) ?? throw new GameError(400, "This crew member is wide awake")) - time);
    }

    /// <summary>
    /// Both ways to hasten get their time here, so both are for developers and take 1 to
    /// MostMinutes minutes.
    /// </summary>
    private static TimeSpan Saved(Call call)
    {
        Rights.CheckDeveloper(call.Player);
        return call.Int("minutes") is > 0 and <= MostMinutes and var minutes ? TimeSpan.FromMinutes(minutes) : throw new DeveloperError(400, "This is no time that can be saved");
    }

    /// <summary>
    /// Null stands for an errand without a boost, when the client names none. An item that is
    /// unknown or of another type is refused before Take, so nothing else can be used up by
    /// mistake.
    /// </summary>
    private static ItemKind? TakeBoost(Call call)
    {
        if (!call.Has("consumable_archetype"))
            return null;
        var item = ItemKind.Find(call.World, call.Int("consumable_archetype"));
        if (item is not { Type: ItemType.ShuttleBoost })
            throw new GameError(400, "You don't have that to take along");
        Inventory.Take(call, item.Id, 1);
        return item;
    }

    /// <summary>
    /// Finds the errand that "mission_id" names and insists that somebody is on it, so callers can
    /// rely on its crew member and its end.
    /// </summary>
    private static (EventRecord Running, ErrandRecord Errand) FindStarted(Call call)
    {
        var found = SpecialistEvents.Find(call, call.Int("mission_id"));
        return found.Errand.IsStarted ? found : throw new GameError(400, "Nobody is on this errand");
    }
}
