/*
 * Sends requests to the test server and compares the client's Character and Account with what the
 * server should have given. Each test starts from the veteran whom the constructor signs in. Where
 * another starting point is needed, the test first edits the player's JSON on the server through
 * Server.Edit.
 */
using System.Text.Json.Nodes;
using Conflict;

namespace Tests.Features.Missions;

/// <summary>What the server gives for conflicts: stars, the next level, and critical rewards.</summary>
public class ConflictRewardTests : GameTest
{
    private const int Beacon = 6102, Echo = 6401, Camp = 6903;

    public ConflictRewardTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    private static ConflictProgress Played => Character.Get.activeConflict!;

    /// <summary>
    /// The third star opens the next level: going from 2 to 3 brings the mission to 6 of 18 stars
    /// and reports Elite as unlocked. Below that the answer says Invalid.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(1, 2, true)]
    [InlineData(2, 3, false)]
    public void ALevelIsMasteredWithItsLastStarAndOpensTheNext(int before, int after, bool isNextLocked)
    {
        Server.Edit(player =>
        {
            var levels = Entry(player.Character, Beacon)["mastery_levels"]!;
            levels[0]!["progress"]!["goal_progress"] = before;
            levels[1]!["locked"] = true;
            // Difficulty 0 at each mastery level takes luck out of the two challenges below. The
            // array is made anew each time because a JsonNode can have only one parent.
            foreach (var challenge in player.Character["active_conflict"]!["challenges"]!.AsArray()) challenge!["difficulty_by_mastery"] = new JsonArray(0, 0, 0);
        });
        LoadPlayer();
        Do(MissionMessages.ChooseChallenge(Beacon, 2, 14, false));
        Do(MissionMessages.ChooseChallenge(Beacon, 4, 15, false));
        Assert.Equal(ConflictStatus.Succeeded, Played.status);
        var answer = Ephemeral.DeserializeResponse<ConflictCompleteResponse>(Do(MissionMessages.CompleteConflict(Beacon, false)));
        Assert.Equal(isNextLocked ? Quest.MasteryLevel.Invalid : Quest.MasteryLevel.Elite, answer.masteryProgress.masteryUnlocked);

        var mission = Character.Get.GetMissionById(6001)!;
        var levels = mission.quests!.Find(quest => quest.id == Beacon)!.masteryLevels!;
        Assert.Equal((after, isNextLocked), (levels[0].progress.progress, levels[1].locked));
        // The mission's battle has three.
        Assert.Equal((after + 3, 18), (mission.stars_earned, mission.total_stars));
    }

    [Fact]
    public void CriticalRewardsThatWereTakenCanBeResetForAPrice()
    {
        // The same list is read again after the reset, so the reply has to show through objects
        // fetched before it.
        var jackpots = Character.Get.GetMissionById(6004)!.quests![0].masteryLevels![0].jackpots!;
        var balance = Account.Instance.premiumPurchasable;
        Assert.Equal([false, true], jackpots.Select(jackpot => jackpot.CanClaim));
        Do(MissionMessages.ResetRewards(6004));
        Assert.Equal([true, true], jackpots.Select(jackpot => jackpot.CanClaim));
        // Asked again, as when the answer was lost, it costs nothing.
        Assert.True(Run(MissionMessages.ResetRewards(6004).SendAsync(lockUI: false)).IsError);
        // Read after both requests: 50 was taken once, not 100.
        Assert.Equal(balance - 50, Account.Instance.premiumPurchasable);
    }

    [Fact]
    public void AnExpeditionTakesMoreOutOfTheCrewWithEachChallenge()
    {
        Server.Edit(player => player.Character["active_conflict"] = null);
        Do(MissionMessages.StartConflict(Camp, [30, 33, 34], Quest.MasteryLevel.Standard, false));
        var expedition = Character.Get.GetMissionById(6902)!.FindEventContentStrict<GameEvent.ExpeditionContent>()!;
        var tried = Character.Get.FindCrew(34)!;
        Do(MissionMessages.ChooseChallenge(Camp, 1, 34, false));
        Assert.Equal((1, 0), (expedition.GetCrewDebuffs(tried), expedition.GetCrewDebuffs(Character.Get.FindCrew(30))));
        // The server rolls within what the player is told, worn out as they are.
        var (_, least, most) = Played.challenges[1].CalculationHelper(tried, Quest.MasteryLevel.Standard);
        // The range above has to be taken before this request, which raises the debuffs of crew 34
        // from 1 to 2.
        Do(MissionMessages.ChooseChallenge(Camp, 2, 34, false));
        Assert.InRange(Played.results[1].competency, least - 2, most + 1);
        Assert.Equal(2, expedition.GetCrewDebuffs(tried));
    }

    /// <summary>
    /// Returns the live node, so writing to it changes the player. Missions without quests are
    /// passed over, and an id found nowhere makes First throw.
    /// </summary>
    private static JsonNode Entry(JsonObject character, int quest) =>
        character["accepted_missions"]!.AsArray().SelectMany(mission => mission!["quests"]?.AsArray() ?? []).First(entry => (int)entry!["id"]! == quest)!;
}
