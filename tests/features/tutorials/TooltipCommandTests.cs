/*
 * Puts the tutorial's tooltip through its paces: the box with its words, the mask around its
 * target, and the instruction that can be pressed in the target's place. A test queues commands
 * written as JSON, lets frames pass, plays the player's part, and then asks whether the manager
 * still has commands, which tells whether the step has ended. The stage built by the constructor
 * stays closed until a test opens it, and a guide whose target lies on it keeps quiet until then.
 * Frame counts matter, because the same press can be ignored or obeyed depending on how long the
 * words have stood there.
 */
using App;

namespace Tests;

public sealed class TooltipCommandTests : TutorialCommandTest
{
    /// <summary>
    /// A piece of JSON without its braces, so that a test can append further keys after a comma.
    /// Make adds the braces and turns each ' into a double quote, so no text in here may contain an
    /// apostrophe.
    /// </summary>
    private const string Tip = "'command': 'tooltip', 'text': 'Nine beacons', 'instruction': 'Open the map'";

    private readonly TutorialStage _stage;
    private readonly Button _go;

    public TooltipCommandTests()
    {
        // Both panels are opened and closed once, so a test starts with neither of them showing.
        Open<TutorialTooltipPanel>().Close();
        Open<TutorialMaskPanel>().Close();
        _stage = TutorialStage.Make();
        _go = _stage.Add<Button>("go", 300, -200);
        Frames(3);
    }

    private static bool IsMasked => UIMgr.Instance.IsPanelOpen<TutorialMaskPanel>();
    /// <summary>
    /// An open panel isn't enough. The words must be in sight as well, so a guide that hides while
    /// its target is covered counts as not told.
    /// </summary>
    private static bool IsTold => UIMgr.Instance.IsPanelOpen<TutorialTooltipPanel>() && Sees("Nine beacons");

    [Fact]
    public void ItWaitsForItsTargetAndThenForThePress()
    {
        // The command is queued while the stage is still closed, so neither box nor mask may show.
        // It stays queued and starts pointing once the stage opens.
        Queue(Tip + ", 'target': 'TutorialStage:go'");
        Frames(30);
        Assert.Equal((false, false), (IsTold, IsMasked));
        _stage.Open();
        Frames(30);
        Assert.Equal((true, true), (IsTold, IsMasked));

        // A list makes the row anew, and the tooltip follows.
        _go.Object.Destroy();
        Frames(2);
        // The command knows its target by name, not by object. A new button called "go" therefore
        // takes over from the destroyed one, even at another place, and a click on it ends the
        // step.
        var again = _stage.Add<Button>("go", -300, 200);
        Frames(30);
        Player.Click(again);
        Assert.False(Manager.HasCommands);
        Frames(30);
        Assert.Equal((false, false), (IsTold, IsMasked));
    }

    /// <summary>They faded away over the screen that the press had led to.</summary>
    [Fact]
    public void TheWordsStayBehindWithTheirScreen()
    {
        var next = Open<VipPanel>();
        next.Close();
        _stage.Open();
        // One click both opens the next screen and ends the step. Only two frames are allowed
        // afterwards, so the words must vanish at once instead of fading over the new screen.
        _go.OnClick.Add(next.Open);
        Queue(Tip + ", 'target': 'TutorialStage:go'");
        Frames(60);
        Assert.True(IsTold);
        Player.Click(_go);
        Frames(2);
        Assert.Equal((true, false), (next.isShown, Sees("Nine beacons")));
    }

    /// <summary>The season's screen leaves home where it is, and an explanation lies over both.</summary>
    [Fact]
    public void AGuideOfTheHomeScreenIsSilentInOthers()
    {
        Open<HUD>();
        Queue(Tip + ", 'target': 'HUD:HomeCollections'");
        RunUntil(() => IsTold);
        Open<Game.Activities.SeasonsPanel>();
        Assert.False(Sees("Nine beacons"));
        ItemInfoPopup.ShowItem(Character.Get.items[0]);
        Shown<ItemInfoPopup>();
        Frames(90);
        Assert.False(Sees("Nine beacons"));
        // Nothing that counts was pressed, so the command is still queued and its words return
        // together with the home screen.
        UIMgr.Instance.ReturnToHUD();
        RunUntil(() => Sees("Nine beacons"));
    }

    /// <summary>It looks like a button, whatever it stands for: something that hears only taps, or a choice from a whole area.</summary>
    [Theory]
    [InlineData("go", false)]
    [InlineData("go", true)]
    [InlineData("go", false, "other", "go")]
    [InlineData("area", false, "go", "other")]
    public void TheInstructionCanBePressedInPlaceOfWhatItSpeaksOf(string target, bool byKey, params string[] triggers)
    {
        _stage.Open();
        _stage.Add<CanvasGroup>("area", 300, -200);
        _stage.Add<Button>("other", 300, 0);
        var (taps, clicks) = (0, 0);
        // Taps and clicks are counted apart, since an element may listen for either. One press of
        // the instruction must reach both exactly once. With the target "go" and the triggers
        // "other" and "go", the target itself is pressed although it is listed second. "area"
        // cannot be clicked, so there the first trigger, "go", is pressed for it.
        _go.Object.Add<LongPressEventTrigger>().onShortPress.Add(() => taps++);
        _go.OnClick.Add(() => clicks++);
        Queue($"{Tip}, 'target': 'TutorialStage:{target}', 'ui_triggers': [{string.Join(", ", triggers.Select(trigger => $"'TutorialStage:{trigger}'"))}]");
        Frames(60);
        if (byKey) Player.Press(Key.Enter);
        else Press("footBtn");
        Assert.Equal((1, 1, false), (taps, clicks, Manager.HasCommands));
    }

    /// <summary>
    /// For a button that spends something the instruction is not offered as a shortcut, so the
    /// player has to press the button that shows the price.
    /// </summary>
    [Fact]
    public void WhatSpendsIsPressedWhereItsPriceStands()
    {
        _stage.Open();
        _go.Spends = true;
        Queue(Tip + ", 'target': 'TutorialStage:go'");
        Frames(60);
        Assert.Null(Pressable.Find("footBtn"));
    }

    /// <summary>
    /// Twelve quick presses on one spot run through the first guide and into the second. If the
    /// second guide's target is also its trigger, they may finish that one too. If it points at an
    /// area and "next" is merely one choice in it, they must not choose. Only the press after 90
    /// quiet frames does.
    /// </summary>
    [Theory]
    [InlineData("next", true)]
    [InlineData("area", false)]
    public void WhoPressesOnThroughInstructionsChoosesNothing(string target, bool getsThrough)
    {
        _stage.Open();
        _stage.Add<CanvasGroup>("area", 300, -200);
        _stage.Add<Button>("next", 300, -200);
        Queue($"{Tip}, 'target': 'TutorialStage:go'", $"{Tip}, 'target': 'TutorialStage:{target}', 'ui_triggers': ['TutorialStage:next']");
        Frames(60);
        Novelty.Time = 0.3;
        // The spot is measured once, on the first guide. "next" and "area" stand exactly where
        // "go" does, so the second guide's instruction comes to lie under the same spot.
        var words = Pressable.Find("footBtn")!.Rect.WorldRect.Center;
        for (var i = 0; i < 12; i++)
        {
            Player.Click(words);
            Frames(15);
        }
        Assert.Equal(getsThrough, !Manager.HasCommands);
        Frames(90);
        Player.Click(words);
        Assert.False(Manager.HasCommands);
    }

    [Fact]
    public void WhoeverPressesOnDoesNotMissWhatTheGuideSays()
    {
        _stage.Open();
        MissionResponsePanel.ShowConfirm(new() { text = "Cast off." });
        RunUntil(() => Sees("Cast off."));
        Rest();
        Novelty.Time = 0.3;
        Player.Press(Key.Enter);
        // The guide arrives right after an Enter that was meant for the dialogue. Eight more
        // presses, 20 frames apart, must not send it away unread; one after a rest of 60 frames
        // does.
        Queue(Tip + ", 'target': 'TutorialStage:go'");
        for (var i = 0; i < 8; i++)
        {
            Frames(20);
            Player.Press(Key.Enter);
        }
        Assert.True(IsTold);
        Frames(60);
        Player.Press(Key.Enter);
        Assert.False(Manager.HasCommands);
    }

    /// <summary>The next step may wait for its target before the last word of a story has been read.</summary>
    [Fact]
    public void AGuideWhoseTargetIsCoveredLeavesEnterToTheScreenAboveIt()
    {
        _stage.Open();
        var isHeard = false;
        MissionResponsePanel.ShowConfirm(new() { text = "Cast off.", onConfirm = () => isHeard = true });
        RunUntil(() => Sees("Cast off."));
        // Mask and tooltip are opened directly, without a command, so the guide is there while the
        // dialogue covers its target. Enter must then reach the dialogue's confirmation instead of
        // the silent guide.
        Open<TutorialMaskPanel>().SetTarget("TutorialStage:go");
        TutorialTooltipPanel.Build().Message("Nine beacons").Instruction("Open the map").Target("TutorialStage:go").Show();
        Frames(30);
        Assert.False(IsTold);
        Player.Press(Key.Enter);
        Assert.True(isHeard);
    }

    /// <summary>
    /// Once triggers are listed, a click on the target no longer ends the step unless it is among
    /// them. The mask is turned off here, so "go" can be clicked and shown to have no effect.
    /// </summary>
    [Fact]
    public void WithTriggersOnlyTheyCount()
    {
        _stage.Open();
        var trigger = _stage.Add<Toggle>("choice", -300, 0);
        Queue(Tip + ", 'target': 'TutorialStage:go', 'mask': false, 'ui_triggers': ['TutorialStage:choice']");
        Frames(30);
        Assert.Equal((true, false), (IsTold, IsMasked));
        Player.Click(_go);
        Assert.True(Manager.HasCommands);
        Player.Click(trigger);
        Assert.False(Manager.HasCommands);
        // What has been let go is not heard any more.
        var later = Queue("'command': 'modal', 'text': 'Well done'");
        Player.Click(_go.Rect.WorldRect.Center);
        Assert.True(Manager.HasCommand(later) || !Manager.HasCommands);
    }

    /// <summary>Words without anything to press, and the dark between two steps, end when the tutorial goes on.</summary>
    [Theory]
    [InlineData(Tip)]
    [InlineData("'command': 'mask_until_next'")]
    public void WhatFillsTheTimeEndsWithTheNextCommand(string filling)
    {
        // Neither filling names a target, so there is nothing to press, and only a following
        // command can end it.
        Queue(filling);
        Frames(20);
        Assert.True(IsTold || IsMasked);
        Queue("'command': 'noop'");
        Frames(30);
        Assert.Equal((false, false, false), (IsTold, IsMasked, Manager.HasCommands));
        // The next may have come with it.
        RunToEnd(filling, "'command': 'noop'");
    }

    /// <summary>
    /// With the containers' screen closed the command ends at once instead of waiting. With it
    /// open, the tooltip points without a mask at a container in progress, and a click there both
    /// ends the step and opens the popup for adding.
    /// </summary>
    [Fact]
    public void AContainerThatFillsIsPointedAt()
    {
        Queue("'command': 'containers', 'type': 'add', 'text': 'Nine beacons'");
        Assert.False(Manager.HasCommands);
        var hall = Open<ContinuumContainersPanel>();
        Queue("'command': 'containers', 'type': 'add', 'text': 'Nine beacons'");
        RunUntil(() => IsTold);
        Assert.False(IsMasked);
        Player.Click(hall.Container(Character.Get.continuumContainers!.InProgressContainerIndices[0]).Object.GetInChildren<Button>()!);
        Assert.False(Manager.HasCommands);
        Shown<AddMultiplePopupPanel>();
    }

    /// <summary>
    /// Clearing the queue drops the command without the player having pressed anything. Box and
    /// mask must close even so, or the mask would stay over the screen with no step left to lift
    /// it.
    /// </summary>
    [Fact]
    public void AForgottenTooltipTakesItsMaskWithIt()
    {
        _stage.Open();
        Queue(Tip + ", 'target': 'TutorialStage:go'");
        Frames(20);
        Manager.ClearQueuedCommands();
        Frames(30);
        Assert.Equal((false, false), (IsTold, IsMasked));
    }

    [Fact]
    public void SomebodySpeaksUntilThePlayerGoesOn()
    {
        Queue("'command': 'modal', 'text': 'You are awake.', 'character_name': 'Ilka Voss', 'image': {'file': 'crew_full_body/ilka_voss'}");
        Frames(30);
        Assert.True(Sees("You are awake.") && Sees("Ilka Voss"));
        Press("Continue");
        Assert.False(Manager.HasCommands);
        // This has to exist before Escape is pressed, as it is what hears the key. Escape then
        // ends the words just as "Continue" does.
        AndroidBackButton.EnsureExists();
        Queue("'command': 'modal', 'text': 'Again.'");
        Frames(30);
        Player.Press(Key.Escape);
        Assert.False(Manager.HasCommands);
    }

    /// <summary>The box keeps clear of what it speaks of, wherever the data wants it.</summary>
    [Theory]
    [InlineData(-700, 400)]
    [InlineData(0, 0)]
    [InlineData(700, -400)]
    public void TheBoxNeverLiesOnItsTarget(float x, float y)
    {
        _stage.Open();
        _go.Rect.AnchoredPosition = new(x, y);
        var place = UIMgr.Root.Rect.WorldRect;
        // The position is a share of the screen, 0 at the left and bottom edges and 1 at the right
        // and top. Here it asks for the very spot of the target, so the box has to move aside and
        // still stay on the screen. Invariant formatting keeps a decimal comma from splitting one
        // number into two in the JSON.
        Queue(FormattableString.Invariant($"{Tip}, 'target': 'TutorialStage:go', 'position': [{(x - place.Left) / place.Width}, {(y - place.Bottom) / place.Height}]"));
        Frames(60);
        Assert.True(IsTold);
        var box = SceneTree.FindByName("tooltipRect")!.Rect.WorldRect;
        Assert.False(box.Overlaps(_go.Rect.WorldRect));
        Assert.True(place.Contains(box.Min) && place.Contains(box.Max));
        Player.Click(_go);
        Assert.False(Manager.HasCommands);
    }
}
