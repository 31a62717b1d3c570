/*
 * Checks the lookups that the captain offers over crew, borrowed crew, items, packs, quests and
 * missions. Each test applies a reply with small lists whose entries differ in just the detail a
 * lookup must notice, then compares the ids or the very objects returned. Later replies for the
 * same id change the object already held, so several tests patch or delete an entry and ask again.
 * The waiting test also needs frames to pass, since its coroutine moves on with them.
 */
using Core.Coroutines;
using Core.Service;

namespace Tests.Model;

/// <summary>What screens ask the captain's lists.</summary>
public class CharacterLookupTests : GameTest
{
    private static Character Character => Character.Get;

    /// <summary>
    /// Keeps the captain's id at 5, so a second call in a test updates the same captain.
    /// </summary>
    private static void ApplyCharacter(string fields) => Apply($"'player': {{'id': 1, 'character': {{'id': 5, {fields}}}}}");

    [Fact]
    public void CrewAreFoundByWhatTheyCanDo()
    {
        LoadConfig();
        // Members 7 and 8 share symbol and core skill but differ in range and level. Borrowed
        // member 8 has the id of an owned one, and borrowed member 20 has the same active id 4 as
        // the shuttle crew but is on a voyage.
        ApplyCharacter("""
            'crew': [
                {'id': 0, 'symbol': 'ghost'},
                {'id': 7, 'symbol': 'voss', 'skills': {'command_skill': {'core': 50, 'range_max': 10}}, 'equipment_slots': [{'level': 1, 'archetype': 30}, {'level': 20, 'archetype': 31}]},
                {'id': 8, 'symbol': 'voss', 'skills': {'command_skill': {'core': 50, 'range_max': 90}}, 'level': 5, 'equipment_slots': [{'level': 20, 'archetype': 31}]},
                {'id': 9, 'symbol': 'isk', 'in_buy_back_state': true, 'active_status': 'OnShuttle', 'active_id': 4}],
            'crew_borrows': [{'id': 0}, {'id': 8, 'active_status': 'OnShuttle', 'active_id': 4}, {'id': 20, 'active_status': 'OnVoyage', 'active_id': 4}],
            'crew_shares': [{'id': 9}]
            """);
        var (voss, other, isk) = (Character.FindCrew(7)!, Character.FindCrew(8)!, Character.FindCrew(9)!);
        // Id 0 finds nobody among the owned crew even though the list has such an entry, while the
        // borrowed list does answer to it.
        Assert.Null(Character.FindCrew(0));
        Assert.NotNull(Character.FindBorrowedCrew(0));
        Assert.Same(voss, Character.TryToFindFirstCrewWithSymbol("voss"));
        // A crew member can also come alone.
        Apply("'crew': {'id': 7, 'symbol': 'voss_elder'}");
        // The lookup has to follow a symbol that changes on an object already in the list.
        Assert.Same(voss, Character.TryToFindFirstCrewWithSymbol("voss_elder"));
        Apply("'crew': {'id': 7, 'symbol': 'voss'}");
        Assert.Equal((true, false), (Character.IsCrewShared(isk), Character.IsCrewShared(voss)));
        // The crew list has four entries, yet the count is 3.
        Assert.Equal((3, true), (Character.CrewCountWithOverFlow, Character.HasCrewInBuyBack));
        // Owned crew come before borrowed ones. Borrowed member 20 stays out because the status
        // must match as well as the id.
        Assert.Equal([isk, Character.crewBorrows[1]], Character.FindCrewOnShuttle(4)!);
        // Shuttle id 0 gives null, not an empty list, so callers must allow for it.
        Assert.Null(Character.FindCrewOnShuttle(0));

        // Both have a core of 50, so the earlier entry wins; the larger range of the other doesn't
        // decide.
        Assert.Same(voss, Character.FindCrewWithHighestSkill(Skill.command_skill));
        // The limit is core plus maximum range of the member picked above, 50 + 10 = 60. The
        // other's 50 + 90 doesn't raise it.
        Assert.Equal((true, false), (Character.HasCrewCapableOf(Skill.command_skill, 60), Character.HasCrewCapableOf(Skill.command_skill, 61)));
        // Being tired lowers the value used for the comparison, which breaks the tie in favour of
        // the other.
        voss.Tired = true;
        Assert.Same(other, Character.FindCrewWithHighestSkill(Skill.command_skill));
        Character.ClearAllTiredCrew();
        Assert.False(voss.Tired);

        // The number is the level that the slot asks for. It is reported and not used as a filter:
        // the other is listed at level 5 for a slot of level 20.
        Assert.Equal([new(voss, 20), new(other, 20)], Character.FindCrewWhichCanEquip(31));
        // Slots of the first member take 30 and 31, so 32 is all that remains.
        Assert.Equal([32], Character.EquipmentNotUsefulToCrew([30, 31, 32]));

        // The captain can also come at the top level of a reply, without the player around it.
        Apply("'character': {'id': 5, 'crew': [{'id': 11, 'symbol': 'new'}]}");
        Assert.Equal("new", Character.FindCrew(11)?.symbol);
    }

    [Fact]
    public void BorrowedCrewComeFirstInASelection()
    {
        ApplyCharacter("'crew': [{'id': 7}, {'id': 8}, {'id': 9}], 'crew_borrows': [{'id': 8}, {'id': 20}]");
        // The result keeps the length of the selection: three chosen give both borrowed members
        // and then one owned, and one chosen gives the first borrowed alone. The spread passes a
        // new list, so Character.crew can't be altered through the argument.
        Assert.Equal([.. Character.crewBorrows, Character.FindCrew(7)!], Character.FillInCrewBorrows([.. Character.crew])!);
        Assert.Equal([Character.crewBorrows[0]], Character.FillInCrewBorrows([Character.crew[0]])!);
        Assert.Null(Character.FillInCrewBorrows(null));
    }

    [Fact]
    public void DismissingCrewBringsHonorByTheirRarity()
    {
        // The amount of 80 is no entry of the table, so the reward is scaled by the member's
        // values. Buying back costs exactly what dismissal pays.
        ApplyCharacter("'honor_reward_by_rarity': [10, 20, 30, 40], 'crew': [{'id': 7, 'rarity': 2, 'max_rarity': 4}]");
        var cost = Character.CreateCostForCrewBuyBack(Character.crew[0]);
        Assert.Equal((80, Currency.Honor), (cost.amount, cost.currency));
        var reward = Assert.Single(Character.CreateRewardsForSellingCrew(Character.crew[0], Character.crew[0]));
        Assert.Equal((Reward.Type.currency, 80, "Honour"), (reward.type, reward.quantity, reward.name));
    }

    [Fact]
    public void ItemsAreFoundByIdAndKind()
    {
        // Both archetypes with several stacks test sums and ties, and the item with id 0 shares
        // its symbol with a crew member.
        ApplyCharacter("""
            'items': [
                {'id': 1, 'symbol': 'coil', 'archetype_id': 30, 'type': 'Component', 'quantity': 5},
                {'id': 2, 'symbol': 'coil', 'archetype_id': 30, 'type': 'Component', 'quantity': 5},
                {'id': 3, 'symbol': 'pass', 'archetype_id': 40, 'type': 'ShuttleToken', 'quantity': 2},
                {'id': 4, 'symbol': 'pass', 'archetype_id': 40, 'type': 'ShuttleToken', 'quantity': 3},
                {'id': 0, 'symbol': 'voss', 'archetype_id': 41}],
            'crew': [{'id': 7, 'symbol': 'voss'}],
            'open_packs': [{'id': 6}]
            """);
        Assert.Equal("coil", Character.FindItem(2)?.symbol);
        Assert.Null(Character.FindItem(0));
        // Both stacks hold 5, and the tie goes to the first.
        Assert.Equal(1, Character.FindSmallestStack(30)?.id);
        Assert.Null(Character.FindSmallestStack(99));
        Assert.Equal([40], Character.GetAllShuttleTokenArchetypeIds());
        // Counts add up all stacks of an archetype: 2 + 3 and 5 + 5. An unknown archetype counts
        // 0.
        Assert.Equal((5, 10, 0), (Character.GetShuttleTokenCount(40), Character.GetItemCount(30), Character.GetItemCount(99)));
        // Type and symbol must both match: coil exists, but as a Component.
        Assert.Equal((3, null), (Character.GetFirstItemOfType(ItemType.ShuttleToken)?.id, Character.GetFirstItemOfType(ItemType.ShuttleToken, "coil")?.id));
        Assert.Equal((true, false), (Character.HasItemOfType(ItemType.Component), Character.HasItemOfType(ItemType.Gizmo)));
        // The symbol voss gives the crew member's 7 and not the item's 0. Two stacks of pass give
        // the first one's id, and 0 means not found.
        Assert.Equal((7, 3, 0), (Character.GetIdForSymbol("voss"), Character.GetIdForSymbol("pass"), Character.GetIdForSymbol("nobody")));
        Assert.Equal((6, null), (Character.FindOpenPack(6)?.id, Character.FindOpenPack(0)?.id));

        // Building the response already applies it. The delete names one stack by id, so the other
        // stack of the archetype stays and the count falls from 10 to 5.
        Assert.False(new NetMsg.Response("""[{"action": "delete", "character": {"id": 5, "items": [{"id": 1}]}}]""").IsError);
        Assert.Equal((null, 5), (Character.FindItem(1), Character.GetItemCount(30)));
    }

    [Fact]
    public void QuestsAreFoundWhereTheyCanBePlayed()
    {
        ApplyCharacter("""
            'freestanding_quests': [
                {'id': 1, 'quest_type': 'NarrativeQuest', 'symbol': 'tea', 'place': 'station', 'status': 'Completed'},
                {'id': 2, 'quest_type': 'NarrativeQuest', 'symbol': 'letter', 'place': 'station', 'status': 'Unstarted'}],
            'accepted_missions': [
                {'id': 10, 'state': 'Started', 'current_quest': {'id': 3, 'quest_type': 'NarrativeQuest', 'place': 'station', 'status': 'Completed'}},
                {'id': 11, 'state': 'Started', 'type': 'Cadet', 'current_quest': {'id': 4, 'quest_type': 'NarrativeQuest', 'place': 'station', 'status': 'Started'}},
                {'id': 12, 'state': 'Unstarted', 'current_quest': {'id': 5, 'quest_type': 'NarrativeQuest', 'symbol': 'later', 'place': 'station', 'status': 'Unstarted'}}]
            """);
        // A finished quest outside a mission (1) is gone, but one in a started mission (3) stays
        // listed. Quest 4 is left out with its Cadet mission, and 5 because its mission hasn't
        // started.
        Assert.Equal([2, 3], Character.GetQuestsForPOI("station", false).Select(quest => quest.id));
        Assert.Equal([2], Character.GetQuestsForPOI("station", true).Select(quest => quest.id));
        Assert.Equal((2, 1), (Character.GetTotalActiveQuestCount(), Character.CountRedeemableQuestsForPOI("station")));
        Assert.Equal([10, 11], Character.GetActiveMissions().Select(mission => mission.id));
        // Lookup by id skips the quest of an unstarted mission, whereas lookup by symbol on the
        // next line does find it.
        Assert.Equal((1, 4, null), (Character.GetQuestForId(1)?.id, Character.GetQuestForId(4)?.id, Character.GetQuestForId(5)?.id));
        Assert.Equal((5, 2), (Character.FindQuestBySymbol("later")?.id, Character.FindQuestById(2)?.id));
    }

    [Fact]
    public void OneCanWaitForAQuestToStart()
    {
        Quest? found = null;
        // The wait begins before the quest exists, so it must look again as frames pass and not
        // give up on the first miss.
        ServiceManager.Resolve<CoroutineService>().StartNew("wait", Character.WaitForQuest("letter", true, quest => found = quest));
        ApplyCharacter("'freestanding_quests': [{'id': 2, 'quest_type': 'NarrativeQuest', 'symbol': 'letter', 'status': 'Unstarted'}]");
        // By now the quest is there but unstarted, which must not end the wait.
        Frames(2, seconds: 1);
        Assert.Null(found);
        // This reply leaves the symbol out. The quest keeps it from the earlier reply, or the wait
        // for "letter" could not match.
        ApplyCharacter("'freestanding_quests': [{'id': 2, 'quest_type': 'NarrativeQuest', 'status': 'Started'}]");
        Frames(2, seconds: 1);
        Assert.Equal(2, found?.id);
    }
}
