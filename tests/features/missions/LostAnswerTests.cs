/*
 * Plays a talk through a proxy that damages chosen replies, so that the server has taken an answer
 * while the game has not learned of it. Begin starts the talk on the real server and only then
 * puts the proxy in between, which leaves the start undamaged. The tests then answer as a player
 * would and check that the talk reaches the next quest. One test needs no proxy and has the server
 * refuse the start instead.
 */
using static Tests.SpoilingProxy;

namespace Tests.Features.Missions;

/// <summary>Answers in a talk that the server hears, while the game never hears of it.</summary>
public sealed class LostAnswerTests : GameTest
{
    private SpoilingProxy? _proxy;

    public LostAnswerTests()
    {
        LoadConfig();
        LoadPlayer();
        LoadPanels();
    }

    private static Mission Mission => Character.Get.GetMissionById(6001)!;
    private static MissionResponsePanel Panel => UIMgr.Instance.FindPanel<MissionResponsePanel>()!;

    /// <summary>
    /// The game is shut down before the proxy it talks through.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        _proxy?.Dispose();
    }

    private Quest.NarrativeQuest Begin(string spoilt, params Damage[] damages)
    {
        var quest = (Quest.NarrativeQuest)Mission.current_quest!;
        quest.ResumeAsync().Forget();
        // The panel and the quest become ready independently of each other, so both are awaited.
        RunUntil(() => UIMgr.Instance.FindPanel<MissionResponsePanel>() is { isEntered: true } && quest.status == Quest.Status.Started);
        Frames(40);
        _proxy = new(Server.Address, spoilt, damages);
        Config.UseServer(_proxy.Address);
        return quest;
    }

    /// <summary>The player reads on as if nothing had happened, also after the last answer.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void ATalkGoesOnThoughTheReplyToAnAnswerIsLost(int repliesBefore)
    {
        // The damages are used up in order. With two replies before, they are Late, Late, Cut,
        // WebPage, which moves the loss to a later answer.
        Begin("quest/choose", [.. Enumerable.Repeat(Damage.Late, repliesBefore), Damage.Cut, Damage.WebPage]);
        foreach (var said in (string[])["What happened to the rest?", "Continue", "Continue", "The short one.", "Continue"]) Answer(said);
        RunUntil(() => !Panel.isEntered);
        // Had a damage been left over, the talk would have passed without the loss it is meant to
        // survive.
        Assert.True(_proxy!.IsUsedUp);
        Assert.Equal("dark_beacon", Mission.current_quest!.symbol);
        Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Assert.Empty(ServerLog);
    }

    /// <summary>Its first words may come after the server's no.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATalkThatTheServerRefusesDoesNotStayOpen(bool isLoaded)
    {
        // In one case the panel has been open before, in the other the talk has to load it first.
        if (isLoaded)
        {
            Open<MissionResponsePanel>().CloseForGood();
            Rest();
        }
        Server.Switches.Faults["quest/start"] = LocalServer.Fault.Error(400);
        ((Quest.NarrativeQuest)Mission.current_quest!).ResumeAsync().Forget();
        Shown<ErrorPanel>();
        Answer("OK");
        // The pattern doesn't match a missing panel, so the wait can't end before the panel has
        // been there and gone.
        RunUntil(() => UIMgr.Instance.FindPanel<MissionResponsePanel>() is { isEntered: false });
    }

    /// <summary>As when the network fails for a while: nobody can say where the talk stands, so the question comes once more.</summary>
    [Theory]
    [InlineData("What happened to the rest?")]
    [InlineData("Ready.")]
    public void WhoeverAnswersOnceMoreGoesOnFromWhatWasHeardFirst(string second)
    {
        var quest = Begin("", Damage.Cut, Damage.Cut, Damage.Cut);
        Answer("What happened to the rest?");
        Shown<ErrorPanel>();
        Answer("OK");
        Assert.True(_proxy!.IsUsedUp && Sees(quest.screens[0].text!));
        Answer(second);
        // The server holds to the first answer. Giving the same one again leads on with Continue,
        // while a different one brings another error first. Both arrive at the third screen.
        if (second == "Ready.")
        {
            Shown<ErrorPanel>();
            Answer("OK");
        }
        else Answer("Continue");
        RunUntil(() => Sees(quest.screens[2].text!));
        foreach (var said in (string[])["Continue", "The short one.", "Continue"]) Answer(said);
        RunUntil(() => Mission.current_quest!.symbol == "dark_beacon");
    }
}
