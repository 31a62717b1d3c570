/*
 * Handles the free pack and the daily activities. The pack's state is a small object on the
 * character with available and next_claim_datetime: FreePull brings it up to date, ClaimFreePull
 * checks and spends it, SetFreePull writes it anew. Activities are left to Tasks and FreeEnergy,
 * and Map also ties Tasks to the player's deeds and to a recurring update.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The things that are new every day: activities and the free pack.</summary>
internal static class DailyArea
{
    /// <summary>
    /// The Z is a mere letter in this format and converts nothing, so the time must be in UTC
    /// already. SetFreePull sees to that with UtcDateTime.
    /// </summary>
    private const string DateFormat = "yyyy-MM-ddTHH:mm:ss.fffZ";

    public static void Map(Routes routes)
    {
        routes.Get("commerce/daily_free_pull", FreePull);
        routes.Post("commerce/daily_free_pull_claim", ClaimFreePull);
        routes.Post("admin/daily_free_pull_reset", call => SetFreePull(call, null));
        routes.Post("admin/daily_free_pull_time", call => SetFreePull(call, call.Now.AddSeconds(call.Int("seconds"))), "seconds");
        routes.Get("daily_activity/refresh", Refresh);
        routes.Post("daily_activity/complete", Complete, "id");
        routes.Post("daily_activity/progress_one_time", Progress, "id");
        routes.Post("daily_activity/boost_quellons_with_ad", FreeEnergy.ClaimForFilm);
        routes.Get("admin/give_da_progress", call => Tasks.Advance(call, Tasks.Find(call, call.Int("id")), call.Int("amount")), "id", "amount");
        routes.Get("admin/reset_daily_activities", call => Tasks.EndDay(call, TimeSpan.FromSeconds(Math.Max(0, call.Int("delay"))), call.Flag("all")), "delay", "all");
        // A missing delta is passed on as null, so that it differs from a delta of 0. A missing
        // amount counts as 0.
        routes.Get("admin/set_utc_offset", call => FreeEnergy.Move(call, call.Has("delta") ? call.Int("delta") : null, call.Has("amount") ? call.Int("amount") : 0), "amount", "delta");
        routes.OnDeed(Tasks.Count);
        routes.Every(TimeSpan.Zero, "tasks", (call, _) => Tasks.Update(call));
    }

    private static void FreePull(Call call)
    {
        // Without a record the pack counts as available, so a new player can claim at once.
        var pull = call.Character["daily_free_pull"]?.DeepClone().AsObject() ?? new JsonObject { ["available"] = true };
        if (pull["next_claim_datetime"] is { } next && DateTimeOffset.Parse((string)next!, CultureInfo.InvariantCulture) <= call.Now)
            (pull["available"], pull["next_claim_datetime"]) = (true, null);
        call.Set(call.Character, "daily_free_pull", pull);
    }

    private static void ClaimFreePull(Call call)
    {
        // Brings the state up to date first. Otherwise a pack whose wait has just run out would be
        // refused, and a new player would have no record to read.
        FreePull(call);
        if (!call.Character["daily_free_pull"]!.Is("available"))
            throw new GameError(400, "Today's guest has come aboard already");
        SetFreePull(call, DailyReset.Next(call.Now));
        call.Did("purchase_packs");
        Grants.Answer(call, LootTables.Draw(call, "walk_on_loot_pull"));
    }

    /// <summary>
    /// Both fields follow from next: null makes the pack available, a time locks it until then.
    /// </summary>
    private static void SetFreePull(Call call, DateTimeOffset? next) =>
        call.Set(call.Character, "daily_free_pull", new JsonObject { ["available"] = next is null, ["next_claim_datetime"] = next?.UtcDateTime.ToString(DateFormat, CultureInfo.InvariantCulture) });

    private static void Refresh(Call call)
    {
        // A reset that is due comes first, so that the tasks are updated and repeated for the new
        // day.
        DailyReset.RunIfDue(call);
        Tasks.Update(call);
        TaskRecord.Repeat(call);
    }

    private static void Complete(Call call)
    {
        // The free energy shares the ids of the activities but is claimed in its own way, so it is
        // sorted out before Tasks sees the id.
        if (call.Int("id") == FreeEnergy.Task)
            FreeEnergy.Claim(call);
        else
            Tasks.Claim(call, call.Int("id"));
    }

    private static void Progress(Call call)
    {
        var activity = Tasks.Find(call, call.Int("id"));
        // What the server sees itself isn't believed.
        if (activity.Category != "account_registration" || Credentials.EmailOf(call.Player) is null)
            throw new DeveloperError(400, "This activity counts by itself");
        // Advances by the whole goal, so one request is enough.
        Tasks.Advance(call, activity, activity.Goal);
    }
}
