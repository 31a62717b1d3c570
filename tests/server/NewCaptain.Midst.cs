using System.Text.Json.Nodes;
using LocalServer;
using Rules = LocalServer;

namespace Tests.Server;

/// <remarks>An evening that he leaves in the midst of all that other evenings bring one after the other, so that each screen has something to show.</remarks>
internal sealed partial class NewCaptain
{
    private const int Team = 3;

    public async Task LeaveInTheMidstAsync()
    {
        _bedtime = Now.AddHours(1);
        _server.Game.Edit(player =>
        {
            // Some screens are shown with what only a developer may bring about.
            player.Account["entitlements"]!["claimed"]!.AsArray().Add(new JsonObject { ["symbol"] = "game_admin_permission", ["state"] = "claimed", ["history"] = new JsonArray() });
            var events = player.Character["events"]!.AsArray();
            var captains = new Rules.Captains(_world, player, Now);
            foreach (var kind in _world["events"].Objects().GroupBy(archetype => archetype["phases"]![0]!.Text("kind")))
            {
                if (events.Objects().Any(running => running["content"].Text("content_type", "") == kind.Key)) continue;
                var next = kind.First(archetype => events.WithId(archetype.Int("id")) is null);
                events.Add(GameEvents.InProgress(_world, captains, new() { ["symbol"] = next.Text("symbol"), ["instance_id"] = player.NextId(), ["began_hours_ago"] = 1, ["status"] = "Opened", ["points"] = 100, ["claimed"] = 0 }, Now));
            }
        });
        await SignInAsync(_bedtime);
        await _server.GetAsync("admin/give_behold_reward?symbol=copper_coil,3;copper_coil,2&quantity=1");
        while (await PlayGauntletAsync() is not null) { }
        var skirmish = RunningEvent("skirmish")!;
        await EnterSkirmishAsync(skirmish, [("instance_id", $"{skirmish.Int("instance_id")}"), ("phase", "0")]);
        await HuntAsync();
        var team = Ids(Idle.OrderByDescending(Ability).Take(Team));
        foreach (var quest in Missions.Where(mission => mission.Text("type") == "Standard").SelectMany(mission => mission["quests"].Objects()).Where(quest => quest.Text("quest_type") == "ConflictQuest").ToList())
        {
            await TravelAsync(_world["quests"].WithId(quest.Int("id"))!);
            if ((await _server.GetRawAsync($"quest/start_conflict?id={quest.Int("id")}&crew={team}&mastery_level=0&continuum=false")).IsSuccessStatusCode) break;
        }
    }
}
