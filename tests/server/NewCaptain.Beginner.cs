using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <remarks>As a beginner he does what the game shows him. He trains nobody and makes no equipment.</remarks>
internal sealed partial class NewCaptain
{
    // Whom the guide's words and the first of each list lead him to take.
    private static readonly string[] _firstTeam = ["fenwick_sable", "senna_holloway", "bettany_croft"];

    /// <summary>The conflicts that he could set out for. The cadets have another one each day, and by then all are at home.</summary>
    public IEnumerable<int> Offered => NextQuests.Select(static quest => quest.Int("id")).Where(id => _world["quests"].WithId(id)!["challenges"] is not null)
        .Concat(Level < CadetLevel || Idle.Count() < Crew.Count() ? [] : _world["cadets"].Objects().SelectMany(day => _world["missions"].WithId(day.Int("id"))!["quests"].Objects()).Select(static quest => quest.Int("id")));

    private IEnumerable<JsonObject> NextQuests => Missions.Where(static mission => mission.Text("type") == "Standard")
        .Select(static mission => mission["quests"].WithId(mission["current_quest"].Int("id", 0))).OfType<JsonObject>();

    /// <summary>The guide's way: a story, a conflict and a battle, one piece of equipment, and a shuttle that leaves with two of the crew.</summary>
    public async Task FollowGuideAsync()
    {
        await SignInAsync(until: Now.AddHours(1));
        await TellAsync();
        await PlayConflictAsync(NextQuests.First(), Courage, who: static member => _firstTeam.Contains(member.Text("symbol")));
        await FightAsync(NextQuests.First(), mastery: 0);
        await EquipAsync();
        await SendShuttleAsync();
        Assert.Equal(2, Crew.Count() - Idle.Count());
    }

    /// <summary>Goes on with what is next, or plays again what he knows.</summary>
    public async Task PlayNextAsync()
    {
        if ((await FetchShuttleAsync() ?? await TellAsync() ?? await DecideAsync()) is not null) return;
        foreach (var next in NextQuests.ToList())
            if (await (next.Text("quest_type") == "ConflictQuest" ? PlayConflictAsync(next, Courage) : FightAsync(next, mastery: 0)) is not null) return;
        // Without energy he comes back later.
        if (await PlayQuestAsync(Courage) is null) _time.Advance(TimeSpan.FromHours(1));
    }
}
