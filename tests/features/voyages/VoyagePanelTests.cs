/*
 * Follows an ordinary voyage through its panels: the log, dilemmas, the recall, the loss of the
 * ship and the claim at the end. Tests bring about a situation by sending requests with Ask or by
 * making the local server refuse one, and then wait for the UI to follow. The voyage and its
 * newest line are looked up afresh at each use, so a wait sees what has changed since. The last
 * tests leave the panels aside and check notices, language and how refresh requests share a reply.
 */
using LocalServer;
using ServerState.Voyage;
using Voyages;

namespace Tests.Features.Voyages;

/// <summary>A voyage from the captain's chair: its story is played, it wants decisions, and it comes home.</summary>
public sealed class VoyagePanelTests : GameTest
{
    /// <summary>
    /// Null once the voyage has been claimed or completed, so tests ask the service itself when
    /// they check that it is gone.
    /// </summary>
    private static Voyage Voyage => VoyageService.Instance.GetActiveVoyage()!;
    /// <summary>
    /// Single also checks that exactly one line bears this name.
    /// </summary>
    private static VoyageItem Newest => SceneTree.FindAll<VoyageItem>().Single(line => line.Object.Name == "newestLine");
    private static string Line => Newest.Object.GetAllInChildren<Text>().First(text => text.Object.Name == "narrativeText").Value;

    /// <summary>
    /// Waits for the reply and fails on an error. Requests that ought to be refused are therefore
    /// sent without it.
    /// </summary>
    private static void Ask(NetMsg.Builder request) => Assert.False(Run(request.SendAsync(lockUI: false)).IsError);

    /// <summary>
    /// Waits for the voyage's record, not for the screen. The text can follow later, so tests that
    /// care about it wait for Line as well.
    /// </summary>
    private void NextLine()
    {
        var known = Voyage.logIndex;
        RunUntil(() => Voyage.logIndex > known);
    }

    [Fact]
    public void NewLinesArePlayedAndADilemmaIsDecided()
    {
        Open<VoyageDetailsPanel>();
        var (first, shown) = (Line, SceneTree.FindAll<VoyageItem>().Count());
        Assert.True(shown > 4);
        NextLine();
        RunUntil(() => Line != first);

        Ask(VoyageMessages.QueueDilemma(Voyage.id, "the_last_orchard"));
        Shown<VoyageDilemmaPanel>();
        RunUntil(() => Sees("It takes more Medicine than there is aboard"));
        // The item may not be there yet, which counts as 0. After the choice there must be more of
        // it.
        var gauze = Character.Get.GetFirstItemOfType(ItemType.ReplicatorRation)?.Quantity ?? 0;
        Answer("Repair the pump with parts of ours.");
        Answer("Back to the log");
        Shown<VoyageDetailsPanel>();
        Assert.True(Character.Get.GetFirstItemOfType(ItemType.ReplicatorRation)!.Quantity > gauze);
        Assert.True(Sees(FormatUtil.FormatAmount(Voyage.hp)));
        // The log has to go on by itself after the decision.
        var index = Voyage.logIndex;
        RunUntil(() => Voyage.logIndex > index);
    }

    /// <summary>A newer server tells of things that this client can't show.</summary>
    [Fact]
    public void ALineOfAnUnknownKindHoldsUpNothing()
    {
        var panel = Open<VoyageDetailsPanel>();
        var known = new NarrativeEvent { encounter_type = "flavor", text = "All is well.", index = Voyage.logIndex };
        // Both entries have the same index, and the unknown one comes last. It is passed over: the
        // known line stays the newest, the antimatter is still shown, and later lines arrive as
        // usual.
        panel.ShowLog(Voyage, [known, new() { encounter_type = "song", text = "La la la.", index = Voyage.logIndex }]);
        Assert.Equal((known.text, true), (Line, Sees(FormatUtil.FormatAmount(Voyage.hp))));
        NextLine();
        RunUntil(() => Line != known.text);
    }

    [Fact]
    public void ADecisionCanWait()
    {
        Open<VoyageDetailsPanel>();
        Ask(VoyageMessages.QueueDilemma(Voyage.id, "the_last_orchard"));
        var choice = Shown<VoyageDilemmaPanel>();
        RunUntil(() => Sees("It takes more Medicine than there is aboard"));
        choice.OnEscapePressed();
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<VoyageDilemmaPanel>());
        // Gives the dilemma 60 frames in which it could come back by itself. It must not, though
        // the voyage still waits for the decision. Only opening the details again brings it up.
        Frames(60);
        Assert.Equal((false, false, true), (UIMgr.Instance.IsPanelOpen<VoyageDilemmaPanel>(), UIMgr.Instance.IsPanelOpen<VoyageDetailsPanel>(), Voyage.WaitsForDecision));
        Open<VoyageDetailsPanel>();
        Shown<VoyageDilemmaPanel>();
    }

    [Fact]
    public void AShipThatIsNotCalledHomeGoesOnTelling()
    {
        Open<VoyageDetailsPanel>();
        // Only the first recall is refused. The log must go on after it, and the second attempt
        // succeeds.
        Server.Switches.Faults["voyage/recall"] = Fault.Once(503);
        Press("Call home");
        Answer("Call home");
        Shown<ErrorPanel>().Close();
        NextLine();

        Answer("Call home");
        Answer("Call home");
        RunUntil(() => Voyage.state == Voyage.State.recalled && Sees("On the way home"));
        RunUntil(() => Line.Contains("called home") || Line.Contains("Word from home"));
        // Skips 6 × 3600 = 21600 seconds, which is six hours and enough for the way home. The
        // state is then fetched anew, so that the client learns of the arrival.
        Ask(VoyageMessages.FastForward(Voyage.id, 6 * 3600));
        Run(VoyageMessages.RefreshState(Voyage.id));
        RunUntil(() => Sees("They are home"));
        Press("Complete");
        Shown<VoyageSummaryPanel>();
        Assert.True(Sees("Home again"));

        // Whoever is refused can try again.
        Server.Switches.Faults["voyage/claim"] = Fault.Once(503);
        Press("Unload");
        Shown<ErrorPanel>().Close();
        // One point short of the next level, so that whatever experience the claim brings raises
        // it. This is set after the refused claim and before the one that succeeds.
        Server.Edit(player => player.Character["xp"] = player.Character["xp_for_next_level"]!.GetValue<int>() - 1);
        Answer("Unload");
        // Out for long, they let the captain choose something.
        Shown<Game.BeholdPanel>();
        Rest();
        Press(SceneTree.FindAll<Game.Behold.BeholdOptionDisplay>().First(option => option.Object.IsActive).SelectionButton);
        Answer("Take it");
        // The voyage has brought the captain a new level.
        Shown<LevelUpPanel>();
        // One claim settles everything: the summary closes, the voyage is gone, and the ship and
        // crew member are free again.
        Assert.False(UIMgr.Instance.IsPanelOpen<VoyageSummaryPanel>());
        Assert.Null(VoyageService.Instance.GetActiveVoyage());
        Assert.False(Character.Get.FindShip(2)!.IsOnVoyage);
        Assert.Equal(CrewActiveStatus.Idle, Character.Get.FindCrew(35)!.ActiveStatus);
        // The next one leads elsewhere, and asks for others.
        var next = VoyageService.Instance.GetVoyageDescriptionCommon()!;
        Assert.Equal(("The Letter Run", "courier", Skill.diplomacy_skill, 6, "trader"), (next.name, next.shipTrait, next.orderSkills!.primary_skill, next.crewSlots.Count, next.crewSlots[1].trait));
    }

    [Fact]
    public void AShipWithoutAntimatterGetsHelpOrIsLost()
    {
        var panel = Open<VoyageDetailsPanel>();
        Ask(VoyageMessages.ChangeHP(Voyage.id, 0));
        RunUntil(() => Sees("Out of antimatter"));
        Rest();
        Press("Send help");
        Answer("Send help");
        // Help puts the voyage back into its started state with some antimatter. The message must
        // go too, or the next wait for it would be met by the old one.
        RunUntil(() => Voyage is { state: Voyage.State.started, hp: > 0 } && !Sees("Out of antimatter"));
        Rest();

        // The same emergency once more, this time to give up.
        Ask(VoyageMessages.ChangeHP(Voyage.id, 0));
        RunUntil(() => Sees("Out of antimatter"));
        Rest();
        Press("Give up");
        Answer("Give up");
        Shown<VoyageSummaryPanel>();
        Assert.True(Sees("Lost out there"));
        // Whoever only looks at it finds it again, and no help is sold for an empty hold.
        Press("arrow_left");
        Rest();
        Character.Get.BeholdRewardRolls.Clear();
        VoyageService.Instance.OpenVoyageUiAsync().Forget();
        Shown<VoyageSummaryPanel>();
        // Once given up, the voyage can be neither revived nor claimed, though it still exists.
        // Only "Complete" removes it.
        Assert.True(Run(VoyageMessages.Revive(Voyage.id).SendAsync(lockUI: false)).IsError);
        Assert.True(Run(VoyageMessages.Claim(Voyage.id).SendAsync(lockUI: false)).IsError);
        Press("Complete");
        RunUntil(() => VoyageService.Instance.GetActiveVoyage() is null);
        Assert.False(panel.isEntered);
    }

    /// <summary>What the server takes back is gone here, too.</summary>
    [Fact]
    public void NothingIsLeftOfWhatAVoyageWasAbout()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPlatform();
        var heard = new List<string>();
        CorvaneEngine.Notification.instance.OnToast.Add(heard.Add);
        Ask(VoyageMessages.Recall(Voyage.id, Voyage.logIndex, Voyage.hp));
        Ask(VoyageMessages.Speedup(Voyage.id));
        // Leaps past the time at which the ship might have been announced. The speed-up has
        // already brought it home, so no such notice may be heard.
        Time.Leap(TimeSpan.FromHours(6));
        Frames(2);
        Assert.DoesNotContain(heard, text => text.EndsWith("is home."));

        // Signing in again gives a voyage that hasn't been recalled. Its rewards are checked
        // first, so that finding none after the abandonment proves something.
        SignInAsVeteran();
        Assert.NotEmpty(Voyage.Rewards());
        Ask(VoyageMessages.ChangeHP(Voyage.id, 0));
        Ask(VoyageMessages.Abandon(Voyage.id));
        Assert.Empty(Voyage.Rewards());
    }

    [Fact]
    public void AStoryIsToldInEnglishToWhoeverSpeaksAnUnknownLanguage()
    {
        LoadConfig();
        // The language is set on the server's account before sign-in. The refresh has to succeed
        // although no texts go by that name.
        SignInAsVeteran(player => player.Account["lang"] = "not a language");
        Assert.False(Run(VoyageMessages.Refresh(Voyage.id, newOnly: false)).IsError);
    }

    [Fact]
    public void OneRequestAtATimeBringsNewsOfAVoyage()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
        // Gets an earlier refresh out of the way, so that just the requests below are in flight.
        // The 41 seconds then bring lines with two different indexes.
        Run(VoyageMessages.Refresh(Voyage.id, newOnly: true));
        Rest();
        Time.Leap(TimeSpan.FromSeconds(41));
        // Three requests are made but one is sent. The second asks for the same and joins the
        // first, while the one for the whole log waits its turn.
        var (first, second, whole) = (VoyageMessages.Refresh(Voyage.id, newOnly: true), VoyageMessages.Refresh(Voyage.id, newOnly: true), VoyageMessages.Refresh(Voyage.id, newOnly: false));
        Assert.Single(Http.InFlight);
        // The second one shares the reply, and reads it for itself.
        var lines = Ephemeral.DeserializeResponse<NarrativeLog>(Run(first)).narrativeEvents;
        Assert.True(second.IsCompleted && !whole.IsCompleted);
        // The text is equal but the objects are not, so one reader can't disturb the other's
        // reply.
        Assert.NotSame(first.Result, second.Result);
        Assert.Equal(lines.Select(line => line.text), Ephemeral.DeserializeResponse<NarrativeLog>(second.Result).narrativeEvents.Select(line => line.text));
        Assert.Equal(2, lines.Select(line => line.index).Distinct().Count());
        Assert.True(Ephemeral.DeserializeResponse<NarrativeLog>(Run(whole)).narrativeEvents.Count > 300);

        // Whoever belongs to the last player hears nothing any more.
        var late = VoyageMessages.Refresh(Voyage.id, newOnly: true);
        // A reset cancels whoever is still waiting, so a reply for one player can't reach code
        // that runs for the next.
        VoyageRefreshDispatcher.Reset();
        Assert.True(late.IsCanceled);
    }
}
