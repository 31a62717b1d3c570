/*
 * Puts questions to the confirmation popup and checks its texts, its buttons and the answer that
 * comes back. A test describes a question with the builder, and Ask shows it and runs frames until
 * it can be answered. Callbacks made by Heard write to _heard, so an assertion on that list tells
 * which answers ran and in what order. Tests of ShowAsync read the answer from its task instead,
 * where true is agreement and false covers a question that was replaced, pushed away or over.
 */
namespace Tests;

public sealed class ConfirmationTests : GameTest
{
    private readonly List<string> _heard = [];

    public ConfirmationTests()
    {
        LoadPanels();
    }

    /// <summary>
    /// Looked up again at each use. It can be null before the first question, which is why the
    /// waits test it with a property pattern that a null simply fails.
    /// </summary>
    private static ConfirmationPopupPanel Panel => UIMgr.Instance.FindPanel<ConfirmationPopupPanel>()!;

    /// <summary>
    /// Texts in the order of the hierarchy: title, message, then buttons. A question without a
    /// title still yields an empty first entry.
    /// </summary>
    private static string[] Shown => [.. Panel.Object.GetAllInChildren<Text>().Select(text => text.Value)];

    [Fact]
    public void AQuestionIsAskedAndItsAnswerHeard()
    {
        Ask(ConfirmationPopupPanel.Build().TMessage("ErrorBannedReason", "spam").OnConfirm(Heard("yes")).OnCancel(Heard("no")));
        Assert.Equal(["", "Reason: spam", "Cancel", "Confirm"], Shown);
        // The question stays open while the language changes, so its message has to be made anew
        // from key and argument, and the buttons have to follow too.
        LanguageManager.SetLanguage("de");
        Assert.Equal(["", "Grund: spam", "Abbrechen", "Bestätigen"], Shown);
        LanguageManager.SetLanguage("en");

        Press("Confirm");
        Assert.Equal(["yes"], _heard);

        // With the big button there is no text for cancelling, so three texts are left instead of
        // four.
        Ask(ConfirmationPopupPanel.Build().Title("Sell").Message("All?").ConfirmText("Sell").UseBigConfirm(true).OnCancel(Heard("no")));
        Assert.Equal(["Sell", "All?", "Sell"], Shown);
        // Takes the place of a question that also has a cancel callback. The list ends with a
        // single "no", so being replaced doesn't run that callback; only the Back key on the later
        // question does.
        Ask(ConfirmationPopupPanel.Build().Message("Sold out").UseBigConfirm(true).OnCancel(Heard("no")));
        Assert.Equal(["", "Sold out", "OK"], Shown);
        Frames(2);
        Panel.OnEscapePressed();
        Assert.Equal(["yes", "no"], _heard);
    }

    [Fact]
    public void WhatAnAnswerBringsIsSeenWithItsQuestionOnly()
    {
        Ask(ConfirmationPopupPanel.Build().Rewards([new() { type = Reward.Type.currency, symbol = "honor", quantity = 40 }]));
        Assert.Contains("40", Shown);
        // The reward of the question before must not be left standing in the panel.
        Ask(ConfirmationPopupPanel.Build().Message("other"));
        Assert.DoesNotContain("40", Shown);
    }

    [Fact]
    public void EnterAgreesUnlessSomebodyWrites()
    {
        Ask(ConfirmationPopupPanel.Build().OnConfirm(Heard("yes")));
        // The field lies outside the popup, directly under the root. Being selected is enough to
        // keep Enter from agreeing.
        var field = new SceneObject("field", UIMgr.Root, isRect: true).Add<TextEntry>();
        Frames(2);
        Selection.Current = field;
        Frames();
        Player.Press(Key.Enter);
        Assert.Empty(_heard);
        Selection.Current = null;
        Frames();
        Player.Press(Key.Enter);
        Assert.Equal(["yes"], _heard);
        // The question is already answered, so another Enter must not run its callback a second
        // time.
        Player.Press(Key.Enter);
        Assert.Single(_heard);
    }

    [Fact]
    public void NobodyGoesOnWritingBelowAQuestion()
    {
        var draft = new SceneObject("draft", Open<ChatPanel>().Object, isRect: true).Add<TextEntry>();
        Frames(2);
        draft.Focus();
        Player.Type("soup");
        // Opening the question has to take the keyboard away from the draft, or the next words
        // would be added to "soup".
        Ask(ConfirmationPopupPanel.Build());
        Player.Type("and bread");
        Assert.Equal("soup", draft.Value);
    }

    /// <summary>The next question has the same buttons, in the same places.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverPressesOnAgreesToNothingNew(bool byKey)
    {
        // The second question is opened from within the answer to the first, the moment at which a
        // hasty second press would hit it.
        Ask(ConfirmationPopupPanel.Build().OnConfirm(() => Ask(ConfirmationPopupPanel.Build().ConfirmText("Buy").OnConfirm(Heard("yes")))));
        // Clicks go to a remembered point and not to a control, because the button of the next
        // question appears at the same point.
        var place = App.Pressable.Find("confirmBtn")!.Rect.WorldRect.Center;
        Novelty.Time = 0.3;
        Frames(60);
        // The first of eight presses answers the first question and the other seven must be
        // ignored. At 28 frames apart they come too fast to count, while the one after the loop
        // follows a pause of 28 + 30 = 58 frames and does.
        for (var i = 0; i < 8; i++)
        {
            Agree();
            Frames(28);
        }
        Assert.Empty(_heard);
        Assert.True(Sees("Buy"));
        Frames(30);
        Agree();
        Assert.Equal(["yes"], _heard);

        void Agree()
        {
            if (byKey) Player.Press(Key.Enter);
            else Player.Click(place);
        }
    }

    /// <summary>What Enter does is what stands out, and what can't be undone is never that.</summary>
    [Fact]
    public void EnterGivesTheAnswerThatIsAdvised()
    {
        // Doubt makes cancelling the advised answer, so Enter says "no".
        Ask(ConfirmationPopupPanel.Build().Doubt().OnConfirm(Heard("yes")).OnCancel(Heard("no")));
        Player.Press(Key.Enter);
        Assert.Equal(["no"], _heard);
        // After Warn, Enter does nothing at all: the list still holds just the "no" from before.
        Ask(ConfirmationPopupPanel.Build().Warn().OnConfirm(Heard("yes")).OnCancel(Heard("no")));
        Player.Press(Key.Enter);
        Assert.Equal(["no"], _heard);
        Ask(ConfirmationPopupPanel.Build().OnConfirm(Heard("yes")).OnCancel(Heard("no")));
        Player.Press(Key.Enter);
        Assert.Equal(["no", "yes"], _heard);
    }

    [Fact]
    public void EachQuestionGetsItsOwnAnswer()
    {
        var first = ConfirmationPopupPanel.Build().Message("1");
        var answer = first.ShowAsync();
        RunUntil(() => Panel is { isEntered: true });
        // A question shown again by the same caller still waits; one replaced by another is answered.
        first.Show();
        Assert.False(answer.IsCompleted);
        // Another builder means another question, which ends the wait of the first with false.
        ConfirmationPopupPanel.Build().Message("2").Show();
        Assert.False(Run(answer));

        var second = ConfirmationPopupPanel.Build().Message("3").ShowAsync();
        // Waits for the text, because the panel is still entered from question 2 and isEntered
        // would be true too early.
        RunUntil(() => Shown.Contains("3"));
        Press("Confirm");
        Assert.True(Run(second));
    }

    [Fact]
    public void AQuestionThatIsPushedAwayIsAnswered()
    {
        // Gives ReturnToHUD a home panel to go back to.
        new SceneObject("home", isRect: true).Add<PanelTest.HomePanel>().Open();
        var answer = ConfirmationPopupPanel.Build().OnCancel(Heard("no")).ShowAsync();
        RunUntil(() => Panel is { isEntered: true });
        UIMgr.Instance.ReturnToHUD();
        // The waiting caller gets false, yet the cancel callback stays silent, since nobody
        // pressed anything.
        Assert.False(Run(answer));
        Assert.Empty(_heard);
    }

    [Fact]
    public void AQuestionGoesWhenWhatItAsksAboutIsOver()
    {
        var isOngoing = true;
        var question = ConfirmationPopupPanel.Build().While(() => isOngoing).OnConfirm(Heard("yes")).OnCancel(Heard("no"));
        var answer = question.ShowAsync();
        RunUntil(() => Panel is { isEntered: true });
        // Ten frames with the condition still true show that it doesn't close the question by
        // itself.
        Frames(10);
        Assert.True(Panel.isEntered);
        // The condition reads this captured variable, so the change is noticed while the question
        // is open. It closes with false and runs neither callback.
        isOngoing = false;
        Assert.False(Run(answer));
        Assert.False(Panel.isEntered);
        // It was over before the question could be asked.
        Assert.False(Run(question.ShowAsync()));
        Assert.False(Panel.isEntered);
        Assert.Empty(_heard);
    }

    [Fact]
    public void TheQuestionOfConsentWantsAnAnswer()
    {
        // Consent lifts the panel to sorting order 101 and takes away its escape button. The
        // ordinary question that follows must undo both, as well as the flag in UIMgr.
        Ask(ConfirmationPopupPanel.Build().Message("ads").IsAdConsentPopup());
        Assert.True(UIMgr.Instance.IsAdConsentPopupOpen);
        Assert.Equal(101, Panel.Get<Canvas>()!.SortOrder);
        Assert.Null(Panel.EscapeButton);

        Ask(ConfirmationPopupPanel.Build().Message("other"));
        Assert.False(UIMgr.Instance.IsAdConsentPopupOpen);
        Assert.Equal((int)UIMgr.LayerNames.Confirmations, Panel.Get<Canvas>()!.SortOrder);
        Assert.NotNull(Panel.EscapeButton);
    }

    [Fact]
    public void OnlyALongMessageScrolls()
    {
        Ask(ConfirmationPopupPanel.Build().Message("short"));
        Assert.Null(Panel.Object.GetInChildren<ScrollView>());
        // Forty lines are too tall for the popup, which brings in the scroll view. ForceScroll
        // does the same for a short text.
        Ask(ConfirmationPopupPanel.Build().Message(string.Join('\n', Enumerable.Repeat("line", 40))));
        Assert.NotNull(Panel.Object.GetInChildren<ScrollView>());
        Ask(ConfirmationPopupPanel.Build().Message("short").ForceScroll());
        Assert.NotNull(Panel.Object.GetInChildren<ScrollView>());
    }

    [Fact]
    public void AMessageAboveRewardsStaysInItsPlace()
    {
        Reward[] honor = [new() { type = Reward.Type.currency, symbol = "honor", quantity = 40 }];
        Ask(ConfirmationPopupPanel.Build().Message("short").ForceScroll().Rewards(honor));
        // Compares by name, so that a scroll view belonging to the rewards would not fail the
        // test.
        Assert.DoesNotContain(Panel.Object.GetAllInChildren<ScrollView>(), area => area.Object.Name == "messageScrollRoot");
    }

    [Fact]
    public void WhereNothingIsLeftToCloseTheBackKeyAsksWhetherToQuit()
    {
        new SceneObject("home", isRect: true).Add<PanelTest.HomePanel>().Open();
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => Panel is { isEntered: true });
        Assert.Equal("Leave the game?", Shown[0]);
        Frames(2);
        // The second Back closes the question about quitting and must not count as agreement.
        UIMgr.Instance.OnEscapeKeyPressed();
        Assert.False(Panel.isEntered);
        Assert.False(Loop.IsQuitting);
    }

    /// <summary>
    /// Makes a callback that notes its answer. It also demands that the panel has already been left
    /// when it runs, which lets a callback open the next question.
    /// </summary>
    private Action Heard(string answer) => () =>
    {
        Assert.False(Panel.isEntered);
        _heard.Add(answer);
    };

    /// <summary>
    /// Show alone is not enough: the panel must be entered and initialized and every UI lock gone
    /// before a press can be relied on.
    /// </summary>
    private static void Ask(ConfirmationPopupPanel.Builder question)
    {
        question.Show();
        RunUntil(() => Panel is { isEntered: true, isInitialized: true } && !UIMgr.Instance.IsAnyUILocked);
    }
}
