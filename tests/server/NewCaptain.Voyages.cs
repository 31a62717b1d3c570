/*
 * Looks after one voyage, a single step per call. SailAsync sends a ship out through SetOutAsync
 * when none is away; otherwise it refreshes the voyage and answers its state with a decision, a
 * recall, the way home or the end of a lost one. A null means that there is nothing to do yet.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <remarks>A ship of his is always away, with a crew that he would miss least.</remarks>
internal sealed partial class NewCaptain
{
    private const int VoyageLevel = 8;

    private async Task<string?> SailAsync()
    {
        if (Level < VoyageLevel) return null;
        if (Character["voyage"].Objects().FirstOrDefault() is not { } voyage) return await SetOutAsync();
        var (id, name) = (("voyage_status_id", $"{voyage.Int("id")}"), voyage.Text("name"));
        // The switch below reads the same object that was found before this request, so it counts
        // on the server changing it in place. Without the refresh he would decide by an old state.
        await _server.PostAsync("voyage/refresh", id, ("new_only", "true"));
        switch (voyage.Text("state"))
        {
            case "failed":
                await _server.PostAsync("voyage/complete_as_failed", id);
                return Spend(20, $"{name}: they have lost everything");
            case "started" when voyage["dilemma"].Text("state", "") == "unresolved":
                var dilemma = voyage["dilemma"]!.AsObject();
                var answer = dilemma["resolutions"].Objects().ToList().FindIndex(one => !one.Is("locked"));
                await _server.PostAsync("voyage/resolve_dilemma", id, ("dilemma_id", $"{dilemma.Int("id")}"), ("resolution_index", $"{answer}"));
                return Spend(30, $"{name}: a decision");
            // They are home when he comes again.
            case "started" when voyage.Int("hp") < voyage.Int("max_hp") / 2:
                // They are called back below half of their strength, in whole numbers: of 2501 the
                // half is 1250, so 1249 turns them round. An open dilemma comes first, as its case
                // stands above this one.
                await _server.PostAsync("voyage/recall", id, ("last_index", $"{voyage.Int("log_index")}"), ("last_hp", $"{voyage.Int("hp")}"));
                return Spend(10, $"{name}: called home");
            case "recalled" when Moment.Read(voyage["recall_time_left"]!) <= Now:
                await _server.PostAsync("voyage/complete", id);
                await _server.PostAsync("voyage/claim", id);
                return Spend(30, $"{name}: home again");
            default:
                return null;
        }
    }

    private async Task<string?> SetOutAsync()
    {
        var offer = Character["voyage_descriptions"]![0]!.AsObject();
        var crew = new List<JsonObject>();
        foreach (var seat in offer["crew_slots"].Objects())
        {
            // Each seat takes the lowest level among the idle who have its skill and no seat yet.
            // One seat without anybody ends the attempt before a request is sent.
            if (Idle.Where(member => !crew.Contains(member) && member["skills"]!.AsObject().ContainsKey(seat.Text("skill"))).MinBy(member => member.Int("level")) is not { } least) return null;
            crew.Add(least);
        }
        await _server.PostAsync("voyage/start", ("voyage_symbol", offer.Text("symbol")), ("ship_id", $"{Ship.Int("id")}"), ("crew_ids_string", Ids(crew)));
        return Spend(60, $"{offer.Text("name")}: {crew.Count} leave, {Idle.Count()} stay");
    }
}
