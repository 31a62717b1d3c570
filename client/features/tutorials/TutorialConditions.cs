/*
 * Answers whether the thing a tutorial state waits for is already so, by looking at the player's
 * present records instead of waiting for the event. TutorialCondition picks its poll here by event
 * name when it is built, and runs it later with itself and a callback. Simple checks go through
 * Now and answer before they return; purchases and quests may first wait for a store or a mission,
 * so callers can't count on having the answer at once. An event name with no poll gives null,
 * which TutorialCondition takes as "not yet".
 */
using System.Globalization;
using Core.Platform.SDK;
using Core.Platform.SDK.Payments;
using Core.Service;
using Game;

/// <summary>Finds out from the player's records what has happened before a tutorial could hear of it.</summary>
public static class TutorialConditions
{
    /// <summary>Null for what leaves no trace in the records.</summary>
    public static Action<TutorialCondition, Action<bool>>? PollForType(string type) => type switch
    {
        "ArrivedAtPlace" => Now(condition => Character.Get.location.place == condition["place"]),
        "BattleStationChanged" => Now(_ => Character.Get.battleStations.HasCrew),
        "BeholdChoice" => Now(_ => Character.Get is { openPacks.Count: 0, BeholdRewardRolls.Count: 0 }),
        "BundlePurchased" => PollPurchase,
        "CommandQueueEmptied" => Now(_ => TutorialManager.instance.QueueSize == 0),
        "ConflictStageCompleted" => PollConflictStage,
        "ConflictStarted" => PollConflict,
        "CrewCraftingCouponSpent" => Now(_ => Game.CrewCrafting.CrewCraftingRoot.Get().energy is not { Coupons: > 0 }),
        "CrewCraftingUnlocked" => Now(_ => !FeatureUnlocks.IsCrewCraftingLocked()),
        // Most of a new captain's crew come aboard with something on.
        "CrewEquipped" => Now(_ => Character.Get.crew.TrueForAll(member => member.equipment.Any(item => item != 0))),
        "CrewObtained" => Now(condition => Character.Get.crew.Exists(member => member.symbol == condition["symbol"])),
        "DisputeCompleted" => Now(condition => Character.Get.disputeHistories.Exists(dispute => dispute.symbol == condition["symbol"])),
        "GameStarted" => Now(_ => UIMgr.Instance.FindPanel<AutoSignInPanel>() is { IsGameStarted: true }),
        "QuestCompleted" => (condition, answer) => PollQuest(condition, Quest.Status.Completed, answer),
        "QuestStarted" => (condition, answer) => PollQuest(condition, Quest.Status.Started, answer),
        "ShuttleSent" => Now(_ => Character.Get.shuttle_adventures.Exists(adventure => adventure.shuttles.Exists(shuttle => shuttle.state is Shuttle.State.InProcess or Shuttle.State.Completed))),
        "TutorialSkipped" => Now(condition => Character.Get.GetTutorialState(condition["symbol"]!) == TutorialStateMachine.Completed),
        _ => null,
    };

    /// <summary>
    /// The check runs at each poll and not when the poll is chosen, so it sees the records of that
    /// moment.
    /// </summary>
    private static Action<TutorialCondition, Action<bool>> Now(Func<TutorialCondition, bool> isSo) => (condition, answer) => answer(isSo(condition));

    /// <summary>What a store has for each captain once is gone from there afterwards.</summary>
    private static async void PollPurchase(TutorialCondition condition, Action<bool> answer)
    {
        // Stays null if the condition names no store, there is no commerce service or no view
        // arrives; the answer is then false.
        PlayerStoreView? store = null;
        if (condition["store"] is { } symbol && ServiceManager.ResolveIfExists<PlatformService>()?.Commerce is { } stores)
        {
            // The callback may fill the variable during this very call, and then there is no need
            // to wait for a refresh.
            var subscription = stores.Subscribe(symbol, found => store = found);
            // A platform that fails is no reason to let the tutorial wait.
            if (store is null) await stores.NextRefreshAsync();
            subscription.Unsubscribe();
        }
        // A purchase is inferred from absence: a listing that is missing or inactive counts as
        // bought, but only in a store that was really seen.
        answer(store is not null && !store.listings.Exists(listing => listing.active && listing.symbol == condition["symbol"]));
    }

    /// <summary>
    /// A conflict that is no longer the active one still counts as started if its quest has been
    /// completed.
    /// </summary>
    private static void PollConflict(TutorialCondition condition, Action<bool> answer)
    {
        if (Character.Get.activeConflict?.symbol == condition["symbol"]) answer(true);
        else PollQuest(condition, Quest.Status.Completed, answer);
    }

    private static void PollConflictStage(TutorialCondition condition, Action<bool> answer)
    {
        // The column of the last completed challenge is the measure: for stage "3", grid_x 3 or 4
        // answers true and 2 false. A challenge that can't be found compares as null, which is
        // false. Without a matching run or a completed result, the quest decides.
        if (Character.Get.activeConflict is { } run && run.symbol == condition["symbol"] && run.GetLastCompletedResult() is { } result)
            answer(run.FindChallengeById(result.id)?.grid_x >= int.Parse(condition["stage"]!, CultureInfo.InvariantCulture));
        else PollQuest(condition, Quest.Status.Completed, answer);
    }

    private static async void PollQuest(TutorialCondition condition, Quest.Status status, Action<bool> answer)
    {
        var symbol = condition["mission"];
        // The order matters: a completed or unstarted mission settles the answer for either status
        // without its quests. Only a mission in between is asked about the quest itself.
        switch (Character.Get.GetMissionBySymbol(symbol))
        {
            case { state: Mission.State.Completed }:
                answer(true);
                break;
            case { state: Mission.State.Unstarted }:
                answer(false);
                break;
            case { quests: not null } mission:
                answer(mission.HasReached(condition["symbol"], status));
                break;
            default:
                // Comes here when the captain has no such mission, or has it without its quests;
                // the fetched one is asked then. If nothing is fetched, the comparison with true
                // turns null into false.
                if (symbol is null) answer(false);
                else answer((await Character.Get.missionFetcher.FetchAsync(symbol))?.HasReached(condition["symbol"], status) == true);
                break;
        }
    }
}
