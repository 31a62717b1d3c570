/*
 * Plays seven evenings on a running server whose clock is moved by hand, and compares the calls of
 * each evening with a fixed list. AnswerAsync finds a waiting call in the player's record, plays
 * it through by requests and returns its symbol, which the test gathers evening by evening.
 */
using LocalServer;

namespace Tests.Server;

/// <summary>The ship that has been late for thirty-one years: what somebody asks in the evening is answered on the next one.</summary>
public sealed class SupperTests
{
    [Fact]
    public async Task EachEveningLeavesAQuestionAndTheNextOneAnswersIt()
    {
        var time = new ManualTime(NewCaptain.FirstEvening);
        // The expected order is fixed, so the random numbers start from a fixed seed.
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1) });
        await server.GetAsync("player?lang=en");
        server.Game.Edit(player => player.Character["accepted_missions"].Objects().First(mission => mission.Text("symbol") == "first_light")["state"] = "Completed");

        var evenings = new List<string>();
        for (var evening = 1; evening <= 7; evening++)
        {
            var calls = new List<string>();
            // Twelve rounds of five minutes make an hour, and the 23 hours afterwards complete the
            // day, so each evening begins at the same time.
            for (var minutes = 0; minutes < 60; minutes += 5)
            {
                server.SignIn();
                await server.GetAsync("player?lang=en");
                // A round answers one call at most; a second one on the same evening is found in a
                // later round.
                if (await AnswerAsync(server) is { } call) calls.Add(call);
                time.Advance(TimeSpan.FromMinutes(5));
            }
            evenings.Add(string.Join(", ", calls));
            time.Advance(TimeSpan.FromHours(23));
        }
        Assert.Equal(
        [
            "one_too_many", "what_it_said, third_lamp", "never_fetched, word_and_boots", "dark_office, at_the_corner",
            "rest_of_the_question, half_a_cup", "tank_of_soup, am_i_late", "back_by_supper",
        ], evenings);
    }

    /// <summary>Listens to whoever calls the ship, wherever it is.</summary>
    private static async Task<string?> AnswerAsync(TestServer server)
    {
        string? symbol = null;
        var (id, path) = (0, "");
        // The callback only notes what is needed; the requests follow once Edit has returned.
        server.Game.Edit(player =>
        {
            if (player.Character["accepted_missions"].Objects().Select(mission => mission["current_quest"]).FirstOrDefault(quest => quest?["compiled_paths"] is not null && quest["place"] is null) is { } call)
                (symbol, id, path) = (call.Text("symbol"), call.Int("id"), (string)call["compiled_paths"]![0]!);
        });
        if (symbol is null) return null;
        await server.GetAsync($"quest/start?id={id}&continuum=false");
        // From "s0r0r1,r1" come screen=s0r0r1 and button=1, without the r.
        foreach (var step in path.Split(',').Chunk(2)) await server.GetAsync($"quest/choose?id={id}&event_instance_id=-1&screen={step[0]}&button={step[1][1..]}");
        return symbol;
    }
}
