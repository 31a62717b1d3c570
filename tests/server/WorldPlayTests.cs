/*
 * Plays stories, shuttle missions and cadet challenges from the world's data to their ends, with
 * the client's own requests against the test's server. Each test puts the player into a fitting
 * state with Server.Edit, sends its requests through Ask, and looks at the reply or the stored
 * player. Train gives the crew skills and traits in plenty before each shuttle mission and each
 * cadet day, so that what is tested is whether the content can be finished. Time passes only
 * through Time.Leap where a shuttle or a new day needs it.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>Whatever the world offers can be played to its end.</summary>
public sealed class WorldPlayTests : GameTest
{
    private static readonly World _world = new();

    /// <summary>
    /// xUnit makes a new instance for each test, so each begins with a fresh sign-in.
    /// </summary>
    public WorldPlayTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    /// <summary>
    /// Sends a request and runs the game until an answer is there. Both callbacks store it, so an
    /// error ends the waiting too, and then fails the test with the server's text.
    /// </summary>
    private static JsonNode Ask(NetMsg.Builder request)
    {
        NetMsg.Response? reply = null;
        request.OnSuccess(answer => reply = answer).OnError(answer => reply = answer).Send();
        RunUntil(() => reply is not null);
        Assert.False(reply!.IsError, reply.RequestText);
        return JsonNode.Parse(reply.RequestText)!;
    }

    /// <summary>Has everybody at home, and able to do anything.</summary>
    private void Train() => Server.Edit(player =>
    {
        var everyTrait = _world["config"]["trait_names"]!.AsObject().Select(trait => JsonValue.Create(trait.Key)).ToArray();
        foreach (var member in player.Character["crew"].Objects())
        {
            (member["active_status"], member["level"], member["archetype_id"]) = ("Idle", 100, _world["crew"].Objects().First(archetype => archetype.Int("max_rarity") == 1).Int("id"));
            // A JSON node can have only one parent, so each member needs clones of the traits.
            member["traits"] = new JsonArray([.. everyTrait.Select(trait => trait.DeepClone())]);
            member["skills"] = new JsonObject(new[] { "command", "diplomacy", "engineering", "security", "medicine", "science" }
                .Select(skill => KeyValuePair.Create<string, JsonNode?>($"{skill}_skill", new JsonObject { ["core"] = 9000, ["range_min"] = 900, ["range_max"] = 1000 })));
        }
        // What an earlier round has used up or left open is reset, so the next one can start.
        player.Character["active_conflict"] = null;
        player.Character["cadet_tickets"]!["current"] = 3;
        player.Character["shuttle_bays"] = 99;
    });

    [Fact]
    public void StoriesAreToldToEachOfTheirEnds()
    {
        foreach (var story in _world["quests"].Objects().Where(quest => quest["compiled_paths"] is not null))
        {
            // A path lists screens and buttons in turn. In "start,b0,next,b2" the pairs are
            // (start, b0) and (next, b2), and the first character of the button is cut off to get
            // 0 and 2.
            foreach (var path in story["compiled_paths"]!.AsArray())
            {
                Server.Edit(player =>
                {
                    // Each path gets a fresh copy, so the world's own record stays untouched and
                    // the story can start from the beginning again.
                    var told = story.DeepClone().AsObject();
                    told["status"] = "Unstarted";
                    player.Character["freestanding_quests"] = new JsonArray(told);
                });
                Ask(NetMsg.Get("quest/start").Param("id", story.Int("id")).Param("continuum", false));
                foreach (var step in ((string)path!).Split(',').Chunk(2))
                    Ask(NetMsg.Get("quest/choose").Param("id", story.Int("id")).Param("event_instance_id", -1).Param("screen", step[0]).Param("button", int.Parse(step[1][1..])));
                // A story that has reached its end is gone from the list. If it is still there,
                // the path stopped too early.
                Server.Edit(player => Assert.Null(player.Character["freestanding_quests"].WithId(story.Int("id"))));
            }
        }
    }

    [Fact]
    public void ShuttlesComeBackFromEveryMission()
    {
        foreach (var mission in _world["shuttles"].Objects())
        {
            // Whoever learns on the way has the skills of the new level.
            Train();
            var shuttle = 0;
            var crew = "";
            Server.Edit(player =>
            {
                // Makes the offer directly, so a mission doesn't have to turn up by itself. The
                // ids are carried out of the edit for the requests below.
                var offer = Shuttles.Offer(player, new(mission), token: 0, Time.GetUtcNow()).Json;
                player.Character["shuttle_adventures"] = new JsonArray(offer);
                shuttle = offer["shuttles"]![0]!.AsObject().Int("id");
                // Takes just as many members as the shuttle has slots. After Train, anybody will
                // do.
                crew = string.Join(',', player.Character["crew"].Objects().Take(offer["shuttles"]![0]!["slots"]!.AsArray().Count).Select(member => member.Int("id")));
            });
            Ask(NetMsg.Post("shuttle/start").Param("id", shuttle).Param("crew", crew).Param("consumable", 0).Param("displayed_percent_success", "99%").Param("is_rental", false));
            // One second more than the mission lasts, so the shuttle is surely back.
            Time.Leap(TimeSpan.FromSeconds(mission.Int("completes_in_seconds") + 1));
            var reply = Ask(NetMsg.Post("shuttle/complete").Param("id", shuttle));
            Assert.Contains("\"success\":true", reply.ToJsonString());
            Assert.Contains("\"loot\"", reply.ToJsonString());
        }
    }

    [Fact]
    public void CadetsWinTheChallengeOfEachDay()
    {
        var played = new HashSet<int>();
        for (var day = 0; day < 7; day++)
        {
            Train();
            var today = Cadets.ScheduleFor(_world, Time.GetUtcNow()).Int("current");
            played.Add(today);
            Ask(NetMsg.Post("mission/enter_cadet").Param("id", today));
            var quest = _world["missions"].WithId(today)!["quests"]![0]!.AsObject().Int("id");
            Ask(NetMsg.Get("quest/start_conflict").Param("id", quest).Param("crew", "31,33,34").Param("mastery_level", 0).Param("continuum", false));
            var board = _world["quests"].WithId(quest)!;
            // Follows one line through the board, always to the last child: children 4 and 5 lead
            // to 5. A challenge without children gives null, which ends the loop.
            for (int? next = board.Int("starting_challenge_id"); next is { } challenge;)
            {
                Ask(NetMsg.Get("quest/choose_challenge").Param("id", quest).Param("challenge", challenge).Param("crew", 31).Param("continuum", false));
                next = (int?)board["challenges"].WithId(challenge)!["children"]!.AsArray().LastOrDefault();
            }
            // The conflict must have been won before its rewards are asked for.
            Server.Edit(player => Assert.Equal("Succeeded", player.Character["active_conflict"]!.AsObject().Text("status")));
            Assert.Contains("\"rewards\"", Ask(NetMsg.Get("quest/complete_conflict").Param("id", quest).Param("continuum", false)).ToJsonString());
            Time.Leap(TimeSpan.FromDays(1));
        }
        // A set keeps a repeated id once, so seven means that no two days had the same challenge.
        Assert.Equal(7, played.Count);
    }
}
