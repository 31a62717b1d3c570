/*
 * Checks that changes in the player's records are reported as tutorial events. The test class
 * registers itself as a state machine that takes whatever is fired, and FireEvent writes down the
 * values of each event as one line. The test then sends server messages that add a crew member and
 * delete a quest and a dispute, and compares the lines in order.
 */
namespace Tests;

public sealed class TutorialEventTests : GameTest, ITutorialStateMachine
{
    private readonly List<string> _heard = [];

    public string Symbol => "all";
    public bool IsNPE => false;
    public bool IsCompleted => false;
    public bool ShouldPreventNoncompulsoryStartupActions => false;
    public ITutorialState? CurrentState => null;

    public bool FireEvent(Dictionary<string, string> what)
    {
        // The event's name is the first value, so a line reads like "CrewObtained newcomer".
        _heard.Add(string.Join(" ", what.Values));
        return true;
    }

    [Fact]
    public void RecordsTellWhatHasHappenedToThem()
    {
        TutorialStateMachineManager.Instance.Register(this);
        LoadConfig();
        SignInAsVeteran();
        // What was there at the sign-in is no news.
        Assert.DoesNotContain(_heard, what => what.StartsWith("CrewObtained", StringComparison.Ordinal));
        _heard.Clear();
        var captain = Character.Get;
        // The first member is already known by its id and causes no event. Only 99001 is new.
        Apply($"'character': {{'id': {captain.id}, 'crew': [{{'id': {captain.crew[0].id}, 'symbol': '{captain.crew[0].symbol}'}}, {{'id': 99001, 'symbol': 'newcomer'}}]}}");
        // The quest is held here because its symbol and mission are still needed after it has been
        // deleted.
        var quest = captain.GetActiveMissions().First(mission => mission.current_quest is not null).current_quest!;
        Delete("quest", quest.id);
        Delete("dispute", captain.disputes[0].id);
        Assert.Equal(["CrewObtained newcomer", $"QuestCompleted {quest.symbol} {quest.mission!.symbol}", $"DisputeCompleted {captain.disputes[0].symbol}"], _heard);
    }

    private static void Delete(string type, int id) => Assert.False(new NetMsg.Response($"[{{\"action\": \"delete\", \"{type}\": {{\"id\": {id}}}}}]").IsError);
}
