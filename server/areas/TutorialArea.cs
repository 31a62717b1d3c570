/*
 * Lists the tutorials and records how far the player has come in them. SetState finds the
 * tutorial, compares the new state with the known one, and stores it. Reaching the last state for
 * the first time also brings the rewards.
 */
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
        var (tutorial, state) = (new TutorialArchetype(Find(call)), call.Text("state"));
        var states = tutorial.States.ToList();
        // Read before the new state is stored, or the last step would look finished already and
        // bring no reward.
        var isOver = FirstVisits.IsOver(call.Player, tutorial);
        if (!states.Contains(state)) throw new DeveloperError(400, "The tutorial has no such state");
        // Without a record this is -1, so even the first state, index 0, counts as progress. Going
        // back or repeating a state brings nothing.
        var before = TutorialRecord.Of(call.Player).FirstOrDefault(progress => progress.Symbol == tutorial.Symbol) is { } known ? states.IndexOf(known.State) : -1;
        if (states.IndexOf(state) > before) FirstVisits.BringWhatIsMissing(call, tutorial, state);
        TutorialRecord.Set(call, new(tutorial.Symbol, state));
        if (state != states[^1] || isOver) return;
        if (tutorial.IsFirst) call.Player.EndTeaching(call);
        if (tutorial.Rewards is { } gift) Grants.Answer(call, Offers.All(call.World, gift));
    }
}
