/*
 * Starts ship battles, checks the reports on them and rewards those of quests. A start makes a
 * battle with Battles.Make and hands it to CurrentBattle.Begin; Complete or Resign later hands the
 * outcome to CurrentBattle.End. EndQuest is registered for the end of battles of kind Quest, and
 * leads to Win or notes the loss. The quest and mastery have to travel inside the battle, because
 * the request that ends it names neither.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Battles between ships, and those of quests. The client fights them and reports how they went.</summary>
internal static class ShipBattleArea
{
    private const int LogVersion = 14, CaptainXp = 10, CrewXp = 40;

    public static void Map(Routes routes)
    {
        routes.Get("ship_battles/replay_description", Describe, "id");
        routes.Post("ship_battles/start_for_quest", StartForQuest, "id", "mastery_level", "roster_ids");
        routes.Post("ship_battles/start_for_test", StartForTest, "ship", "opponent");
        routes.Post("ship_battles/complete", Complete, "result", "seconds", "version", "log");
        routes.Post("ship_battles/resign", Resign);
        routes.OnBattleEnd(BattleKind.Quest, EndQuest);
    }

    private static void Describe(Call call)
    {
        var entry = Find(call, call.Int("id")).Entry;
        // The levels are filled in on a copy, since the quest found in the world isn't this
        // player's own.
        var quest = QuestRecord.Find(call.World, entry.Id).Copy();
        quest.Levels = Opponents.Levels(call, entry);
        // A reply has a key of that name itself.
        foreach (var (key, value) in quest.Json.Where(field => field.Key != "action"))
            call.Ephemeral(key, value);
    }

    private static void StartForQuest(Call call)
    {
        var quest = Find(call, call.Int("id"));
        var (entry, mastery) = (quest.Entry, call.Int("mastery_level"));
        var cost = quest.Level(mastery).EnergyCost;
        // A new crew takes its seats before the battle is made, as Battles.Make is given no crew
        // and would otherwise go by the old seats.
        if (call.Has("roster_ids"))
            Stations.SeatAll(call, call.Text("roster_ids"));

        // The mastery is an index into the levels, so 0 is the first of them.
        var opponent = Opponents.Levels(call, entry).ElementAt(mastery).Opponent;
        var battle = Battles.Make(call, BattleKind.Quest, opponent);
        (battle.QuestId, battle.Mastery, battle.Behavior) = (entry.Id, mastery, Opponents.BehaviorOf(Opponents.Known(call.World, entry, mastery), mastery));
        CurrentBattle.Begin(call, battle, Wallet.Price("energy", Energy.Discounted(call, cost)));
    }

    /// <summary>
    /// A test battle has no price. A named opponent comes before a ship, and without either the
    /// enemy is a kestrel_lark at level 0.
    /// </summary>
    private static void StartForTest(Call call)
    {
        if (call.Has("opponent"))
        {
            CurrentBattle.Begin(call, Battles.Make(call, BattleKind.Test, FleetBosses.TestOpponent(call.World, call.Text("opponent"))));
            return;
        }
        var symbol = call.Has("ship") ? call.Text("ship") : "kestrel_lark";
        var archetype = call.World.Find("ships", symbol) ?? throw new GameError(400, "There is no such ship");
        CurrentBattle.Begin(call, Battles.Make(call, BattleKind.Test, ShipRecord.New(call.World, archetype, id: 0, level: 0)));
    }

    private static void Complete(Call call)
    {
        var battle = CurrentBattle.Of(call.Player) ?? throw new GameError(403, "This battle is over");
        var result = call.Text("result");
        // The version is compared first, so a log of another version is never replayed. The replay
        // must bear out the claimed result, and it also yields what is left of both sides, which
        // is therefore not taken from the client's word.
        if (call.Int("version") != LogVersion || !BattleReplay.Proves(battle, call.Text("log"), result, out var left))
            throw new GameError(403, "The report doesn't match the battle");
        CurrentBattle.End(call, new(battle, result, left.Own, left.Enemy));
    }

    private static void Resign(Call call)
    {
        // Resigning without a battle does nothing, while a report without one is refused.
        if (CurrentBattle.Of(call.Player) is { } battle)
            CurrentBattle.End(call, new(battle, BattleEnd.GivenUp));
    }

    private static void EndQuest(Call call, BattleEnd end)
    {
        // Any end but a victory counts as lost here, giving up included.
        if (end.HasWon)
            Win(call, end.Battle.QuestId, end.Battle.Mastery);
        else
            call.Did(PersonalOffers.Lost, with: end.Battle);
    }

    private static void Win(Call call, int id, int mastery)
    {
        var quest = Find(call, id);
        var mission = quest.Mission!;
        var level = quest.Entry.Level(mastery);
        // The experience is asked for before Missions.Win moves the mastery; the other way round
        // it would see the mission as it is after the victory.
        var captainXp = Missions.Experience(call, mission, level, CaptainXp, mastery);
        var (before, after, opened) = Missions.Win(call, mission, quest.Entry, mastery);
        call.Ephemeral("progress", MasteryRecord.Change(mastery, before, after));
        if (opened is { } next)
            call.Ephemeral("mastery_unlocked", next);

        // What the mission itself gives for this quest is added to the rewards of the level.
        var (missionXp, missionLoot) = Missions.RewardFor(mission, id);
        Grants.Answer(call, captainXp + missionXp, [.. Stations.Seated(call)], Missions.Lesson(CrewXp, mastery), level.Rewards.Objects().Concat(missionLoot));
        // Just the level's rewards are kept for doubling, without the mission's own loot.
        Grants.KeepToDouble(call, id, level.Rewards.Objects());
        Missions.Tell(call, quest);
        // A quest won again still pays its rewards, but if it isn't next in the mission there is
        // nothing to complete.
        if (quest.Next is { } fought)
            Missions.Complete(call, fought, mission);
    }

    /// <summary>
    /// Asking for the type ShipBattle keeps dialogues and scenes out of these handlers.
    /// </summary>
    private static OpenQuest Find(Call call, int id) => OpenQuest.Find(call, id, QuestType.ShipBattle);
}
