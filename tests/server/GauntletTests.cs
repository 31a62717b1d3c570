/*
 * Plays the gauntlet through requests on a server whose player is a veteran, with a clock that
 * moves only when a test advances it. Gauntlet, Team and State read the player's first gauntlet
 * afresh at each use, Edit changes it in place, and EnterAsync and PlayAsync send what the client
 * would send. After the clock has moved, a test calls StatusAsync before it looks, so that the
 * game catches up. A day leads from NONE over UNSTARTED, STARTED and ENDED_WITH_REWARDS back to
 * NONE; tests that don't enter use the gauntlet that the veteran is already in.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>The gauntlet: five of the crew against everybody else's, a day long.</summary>
public sealed class GauntletTests : IAsyncLifetime
{
    /// <summary>
    /// One minute past midnight UTC, so nearly the whole day is left. The tests count their hours
    /// from here, and the request that destroys a day's gauntlet names this date.
    /// </summary>
    private readonly ManualTime _time = new(new(2031, 3, 3, 0, 1, 0, TimeSpan.Zero));
    /// <summary>
    /// Null only until InitializeAsync has run, which xUnit awaits before each test, on a new
    /// instance of the class.
    /// </summary>
    private TestServer _server = null!;

    /// <summary>
    /// The fixed seed makes the dice and the choice of opponents the same in each run.
    /// </summary>
    public async ValueTask InitializeAsync() => _server = await TestServer.StartAsync(new() { Time = _time, Random = new(1), NewPlayersAreVeterans = true });

    public async ValueTask DisposeAsync() => await _server.DisposeAsync();

    /// <summary>
    /// Each use gives a new copy. A copy kept in a variable therefore still shows the earlier state
    /// after a fight, and writing to it changes nothing in the game.
    /// </summary>
    private JsonObject Gauntlet => Read(player => player.Character["gauntlets"]![0]!).AsObject();
    private List<JsonObject> Team => [.. Gauntlet["contest_data"]!["selected_crew"].Objects()];
    private string State => Gauntlet.Text("state");

    /// <summary>
    /// The node is cloned inside Edit, while the player is at hand, so what leaves is no part of
    /// the living state.
    /// </summary>
    private JsonNode Read(Func<PlayerState, JsonNode> what)
    {
        JsonNode? found = null;
        _server.Game.Edit(player => found = what(player).DeepClone());
        return found!;
    }

    /// <summary>
    /// The way to change the gauntlet itself, as Gauntlet and Team only give copies.
    /// </summary>
    private void Edit(Action<JsonObject> change) => _server.Game.Edit(player => change(player.Character["gauntlets"]![0]!.AsObject()));

    private Task<JsonNode> StatusAsync() => _server.GetAsync("gauntlet/status?gauntlet_id=-1");

    /// <summary>
    /// Leaves a gauntlet that may be running, because entering during one is refused, and then
    /// enters with the five crew members of the highest level.
    /// </summary>
    private async Task EnterAsync()
    {
        await _server.GetAsync("admin/exit_gauntlet");
        // Members in the buy-back state are left out, since they are not at the player's disposal.
        var crew = Read(player => player.Character["crew"]!).Objects().Where(member => !member.Is("in_buy_back_state")).OrderByDescending(member => member.Int("level")).Take(5).ToList();
        await _server.PostAsync("gauntlet/enter_crew_contest_gauntlet", [.. crew.Select((member, i) => ($"crew{i + 1}_id", $"{member.Int("id")}"))]);
    }

    /// <summary>
    /// Fights the first opponent in the list with the given crew member; more adds fields such as
    /// force_win. Loot is null if the reply has none, and more than one piece would throw.
    /// </summary>
    private async Task<(JsonObject Contest, JsonObject? Loot)> PlayAsync(int crew, params (string, string)[] more)
    {
        var opponent = Gauntlet["opponents"]![0]!;
        var reply = await _server.PostAsync("gauntlet/execute_crew_contest", [("gauntlet_id", $"{Gauntlet.Int("gauntlet_id")}"), ("crew_id", $"{crew}"),
            ("opponent_id", $"{opponent.Int("player_id")}"), ("op_crew_id", $"{opponent["crew_contest_data"]!["crew"]![0]!.Int("crew_id")}"), ("boost", "false"), .. more]);
        var said = reply.Objects().Single(part => part.Text("action") == "ephemeral");
        return (said["contest"]!.AsObject(), (said["rewards"]?["loot"]).Objects().SingleOrDefault());
    }

    /// <summary>
    /// Only 400 counts as a refusal, so another error makes the expectation fail.
    /// </summary>
    private async Task<bool> IsRefused(string path, params (string, string)[] form) => (int)(await _server.PostRawAsync(path, form)).StatusCode == 400;

    [Fact]
    public async Task ADayOfIt()
    {
        await EnterAsync();
        Assert.Equal(("UNSTARTED", 0), (State, Gauntlet["opponents"]!.AsArray().Count));
        // The same five are sent again while their gauntlet waits to start, and a second entry
        // must not replace the first.
        Assert.True(await IsRefused("gauntlet/enter_crew_contest_gauntlet", [.. Team.Select((member, i) => ($"crew{i + 1}_id", $"{member.Int("crew_id")}"))]));

        // The client asks in the very second in which its countdown ends.
        _time.Advance(Moment.Read(Gauntlet["seconds_to_next_crew_refresh"]!) - _time.GetUtcNow());
        // The clock stands exactly on the announced moment, so the round has to begin at that
        // moment and not just after it.
        await StatusAsync();
        Assert.Equal(("STARTED", 5), (State, Gauntlet["opponents"]!.AsArray().Count));

        var (first, second) = (Team[0].Int("crew_id"), Team[1].Int("crew_id"));
        // Kept for comparison, because the fight takes the beaten opponent out of the list and
        // weakens the crew member.
        var before = Gauntlet;
        var (contest, loot) = await PlayAsync(first, ("force_win", "true"));
        Assert.Equal((6, 6), (contest["player_rolls"].Ints().Count(), contest["opponent_rolls"].Ints().Count()));
        // The score starts at 0, so after one victory it equals the value of the opponent who was
        // beaten, read from the earlier copy.
        Assert.Equal((true, before["opponents"]![0]!.Int("value"), 1), (contest.Is("win"), Gauntlet.Int("score"), Gauntlet.Int("consecutive_wins")));
        Assert.NotNull(loot);
        // A fight tires even the winner: the debuff rises to 4 and the highest possible roll of
        // the skill falls.
        Assert.Equal(4, Team[0].Int("debuff"));
        Assert.True(Team[0]["skills"]![0]!.Int("max") < before["contest_data"]!["selected_crew"]![0]!["skills"]![0]!.Int("max"));
        Assert.DoesNotContain(Gauntlet["opponents"].Objects(), opponent => opponent.Int("player_id") == before["opponents"]![0]!.Int("player_id"));

        // Somebody who can do nothing loses for certain.
        Edit(gauntlet => gauntlet["contest_data"]!["selected_crew"]![1]!["skills"] = new JsonArray());
        (contest, loot) = await PlayAsync(second);
        // A defeat ends the streak and disables the crew member, who can't be sent out again
        // before the rest or a revival.
        Assert.Equal((false, 0, true), (contest.Is("win"), Gauntlet.Int("consecutive_wins"), Team[1].Is("disabled")));
        Assert.Null(loot);
        Assert.True(await IsRefused("gauntlet/execute_crew_contest", ("gauntlet_id", "0"), ("crew_id", $"{second}"), ("opponent_id", $"{Gauntlet["opponents"]![0]!.Int("player_id")}"), ("op_crew_id", "0"), ("boost", "false")));

        // Everybody rests at the same time, and other skills count.
        _time.Advance(Moment.Read(Gauntlet["seconds_to_next_crew_refresh"]!) - _time.GetUtcNow());
        await StatusAsync();
        Assert.All(Team, member => Assert.Equal((0, false), (member.Int("debuff"), member.Is("disabled"))));
        // The next refresh must lie ahead again. Otherwise each later status would count as
        // another rest.
        Assert.True(Moment.Read(Gauntlet["seconds_to_next_crew_refresh"]!) > _time.GetUtcNow());

        // Two days are past the end in any case, and the status request then closes the gauntlet
        // with its rewards waiting.
        _time.Advance(TimeSpan.FromDays(2));
        await StatusAsync();
        Assert.Equal("ENDED_WITH_REWARDS", State);
        var won = (await _server.GetAsync("gauntlet/claim_rank_rewards")).Objects().Single(part => part.Text("action") == "ephemeral");
        // Each unit of the promised quantity is a piece of loot of its own.
        Assert.Equal(won["description"]!.Int("quantity"), won["rewards"]!["loot"]!.AsArray().Count);
        Assert.Equal("NONE", State);
        // Claiming has brought the state back to NONE, so the rewards can't be had twice.
        Assert.Equal(400, (int)(await _server.GetRawAsync("gauntlet/claim_rank_rewards")).StatusCode);
    }

    /// <summary>Whoever joins late in the evening has no other one.</summary>
    [Fact]
    public async Task TheOnlyRoundCountsWhatTheFiveWereChosenFor()
    {
        // From 00:01 this leads to 21:01. Entering so late starts the round at once, whereas early
        // in the day it is UNSTARTED at first.
        _time.Advance(TimeSpan.FromHours(21));
        // Five days in a row, each at the same hour, so that a single day on which the two skills
        // agree by chance isn't enough.
        for (var day = 0; day < 5; day++)
        {
            await EnterAsync();
            await StatusAsync();
            Assert.Equal("STARTED", State);
            Assert.Equal(Gauntlet["contest_data"]!.Text("featured_skill"), Gauntlet["contest_data"]!.Text("primary_skill"));
            _time.Advance(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public async Task AStreakIsWorthMoreAndCanBeSaved()
    {
        var member = Team.First(each => !each.Is("disabled")).Int("crew_id");
        // Six victories are set by hand, and the forced one makes seven, the streak that is lost
        // and saved below.
        Edit(gauntlet => gauntlet["consecutive_wins"] = 6);
        var (contest, _) = await PlayAsync(member, ("force_win", "true"));
        Assert.Equal(4, contest.Int("loot_box_rarity"));
        // The merits are read before either attempt to revive, so the difference of exactly 60
        // also shows that the refused one cost nothing.
        var (worth, merits) = (Gauntlet["opponents"]![0]!.Int("value"), Merits());

        // Without skills the crew member can't win, which makes the defeat certain whatever the
        // dice say.
        Edit(gauntlet => gauntlet["contest_data"]!["selected_crew"].Objects().First(each => each.Int("crew_id") == member)["skills"] = new JsonArray());
        await PlayAsync(member);
        Assert.True(Gauntlet["opponents"]![1]!.Int("value") < worth * 2);
        Assert.True(await IsRefused("gauntlet/revive_after_crew_contest_loss", ("gauntlet_id", "0"), ("crew_id", "1"), ("save", "True")));
        await _server.PostAsync("gauntlet/revive_after_crew_contest_loss", ("gauntlet_id", "0"), ("crew_id", $"{member}"), ("save", "True"));
        // Saving brings back the seven victories from before the defeat, and the crew member
        // returns rested.
        Assert.Equal((7, merits - 60), (Gauntlet.Int("consecutive_wins"), Merits()));
        var back = Team.Single(each => each.Int("crew_id") == member);
        Assert.Equal((false, 0), (back.Is("disabled"), back.Int("debuff")));
        // Once revived there is no defeat left to undo, so asking again is refused even without
        // saving the streak.
        Assert.True(await IsRefused("gauntlet/revive_after_crew_contest_loss", ("gauntlet_id", "0"), ("crew_id", $"{member}"), ("save", "False")));

        int Merits() => (int)Read(player => player.Account["premium_earnable"]!);
    }

    [Fact]
    public async Task OtherOpponentsCostSomethingExceptTheFirst()
    {
        // Both values are taken before the two requests, so the 50 merits at the end are the price
        // of both together and the unpaid one was free.
        var (before, merits) = (Gauntlet["opponents"]!.ToJsonString(), Read(player => player.Account["premium_earnable"]!).GetValue<int>());
        await _server.PostAsync("gauntlet/refresh_opp_pool_and_revive_crew", ("gauntlet_id", "0"), ("pay", "False"));
        // Without payment the request is answered but leaves the opponents as they are.
        Assert.Equal(before, Gauntlet["opponents"]!.ToJsonString());
        await _server.PostAsync("gauntlet/refresh_opp_pool_and_revive_crew", ("gauntlet_id", "0"), ("pay", "True"));
        Assert.NotEqual(before, Gauntlet["opponents"]!.ToJsonString());
        Assert.Equal(merits - 50, Read(player => player.Account["premium_earnable"]!).GetValue<int>());
    }

    /// <summary>Each of the states that the screens show can be brought about.</summary>
    [Fact]
    public async Task DevelopersLeadFromStateToState()
    {
        await _server.GetAsync("admin/end_players_gauntlet");
        Assert.Equal("ENDED_WITH_REWARDS", State);
        // Expiring takes away rewards that were waiting, without a claim.
        await _server.GetAsync("admin/expire_players_gauntlet");
        Assert.Equal("ENDED", State);
        // The symbol picks a certain gauntlet, which is recognised below by its featured skill.
        await _server.GetAsync("admin/replace_daily_gauntlet?symbol=loud_hands");
        Assert.Equal(("NONE", "engineering_skill"), (State, Gauntlet["contest_data"]!.Text("featured_skill")));
        await _server.GetAsync("admin/destroy_daily_gauntlet?date=2031-03-03");
        Assert.Equal("UNAVAILABLE", State);
        await _server.GetAsync("admin/fill_daily_gauntlet?days=3");
        Assert.Equal("NONE", State);
        // It is 23:01 now, too late in the day to offer a gauntlet that could still be entered.
        _time.Advance(TimeSpan.FromHours(23));
        await StatusAsync();
        Assert.Equal("UNAVAILABLE", State);
        // At 00:01 the next day's gauntlet is there, as the request above filled three days.
        _time.Advance(TimeSpan.FromHours(1));
        await StatusAsync();
        Assert.Equal("NONE", State);
    }
}
