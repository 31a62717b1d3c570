using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>What the game teaches, and how far each player is in it.</summary>
internal static class TutorialArea
{
    public static void Map(Routes routes)
    {
        routes.Get("tutorial/list/", call => call.Ephemeral("tutorials", call.World["tutorials"].DeepClone()));
        routes.Post("tutorial/set_state/", SetState, "symbol", "state");
        routes.Get("admin/fetch_tutorial", call => call.Ephemeral("tutorial", Find(call).DeepClone()), "symbol");
    }

    private static JsonObject Find(Call call) => call.World.Find("tutorials", call.Text("symbol")) ?? throw new DeveloperError(404, "There is no such tutorial");

    private static void SetState(Call call)
    {
        var tutorial = Find(call);
        var states = tutorial["states"].Objects().Select(state => state.Text("state_id")).ToList();
        var state = call.Text("state");
        var isOver = FirstVisits.IsOver(call.Player, tutorial);
        if (!states.Contains(state)) throw new DeveloperError(400, "The tutorial has no such state");
        var before = call.Character["tutorials"].Objects().FirstOrDefault(progress => progress.Text("symbol") == tutorial.Text("symbol")) is { } known ? states.IndexOf(known.Text("state")) : -1;
        if (states.IndexOf(state) > before) FirstVisits.BringWhatIsMissing(call, tutorial["states"].Objects().First(step => step.Text("state_id") == state));
        call.Set(call.Character, "tutorials", new JsonArray([
            .. call.Character["tutorials"].Objects().Where(progress => progress.Text("symbol") != tutorial.Text("symbol")).Select(progress => progress.DeepClone()),
            new JsonObject { ["symbol"] = tutorial.Text("symbol"), ["state"] = state },
        ]));
        if (state != states[^1] || isOver) return;
        if (tutorial.Is("is_npe")) call.Set(call.Account, "npe_complete", true);
        if (tutorial["rewards"] is { } gift) Grants.Answer(call, Offers.All(call.World, gift));
    }
}
