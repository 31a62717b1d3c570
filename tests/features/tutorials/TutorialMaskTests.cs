/*
 * Checks the mask that lets the player press one target and covers the rest of the screen. The
 * constructor sets up a stage with two buttons, and Show names one of them as the target and waits
 * until the mask has taken it up. The tests then look at the screen as a player would: Canvas.Pick
 * tells what lies on top at a point, and Player clicks, scrolls and types. IsHolding tells whether
 * the mask currently blocks anything, and it must let go whenever the target can't be pressed.
 */
namespace Tests;

public sealed class TutorialMaskTests : GameTest
{
    private readonly TutorialStage _stage;
    private readonly Button _go;
    private readonly Button _other;
    private readonly TutorialMaskPanel _mask;

    public TutorialMaskTests()
    {
        _mask = Open<TutorialMaskPanel>();
        _mask.Close();
        _stage = TutorialStage.Make();
        (_go, _other) = (_stage.Add<Button>("go", 300, -200), _stage.Add<Button>("other", -300, 0));
        Frames(3);
        _stage.Open();
    }

    public override void Dispose()
    {
        // The window outlives the test, so its usual size has to be put back for the next one.
        Window.Resize(1920, 1080);
        base.Dispose();
    }

    /// <summary>In a window of any shape, also while the target moves or lies partly outside.</summary>
    [Theory]
    [InlineData(1280, 720, 300, -200)]
    [InlineData(1024, 768, -840, 500)]
    [InlineData(2560, 1080, 1200, -500)]
    public void AllButTheTargetIsCovered(int width, int height, float x, float y)
    {
        Window.Resize(width, height);
        Show("go");
        // The button moves after the mask was shown, so the mask has to follow it. The second and
        // third cases push it partly over the edge of the window.
        _go.Rect.AnchoredPosition = new(x, y);
        Frames(2);
        var (target, room) = (_go.Rect.WorldRect, UIMgr.Root.Rect.WorldRect);
        // A grid of points, 31 apart across and 23 upwards, beginning 3 inside the corner. It is
        // fine enough to find a gap and coarse enough to stay quick.
        for (var across = room.Left + 3; across < room.Right; across += 31)
            for (var up = room.Bottom + 3; up < room.Top; up += 23)
            {
                var point = new Vector2(across, up);
                // The mask ends at whole pixels.
                if (target.Grow(2).Contains(point) != target.Grow(-2).Contains(point)) continue;
                var over = Canvas.Pick(point)!.Object;
                // Both halves must hold: inside the target the button is on top and no mask,
                // outside it is the mask and not the button.
                Assert.True(target.Contains(point) == (over.GetInParents<Button>() == _go) && target.Contains(point) != (over.GetInParents<TutorialMaskPanel>() is not null), $"{point}: {over.Path}");
            }
    }

    [Fact]
    public void TheBadgeAtTheCornerIsLitAsWell()
    {
        var badge = Templates.Create<NotificationIcon>("NotificationIcon", _go.Object);
        // A point just inside the upper right corner of the badge, which sticks out beyond the
        // button. It can be lit only if the opening takes in the badge too.
        var corner = badge.Rect.WorldRect.Max - new Vector2(3, 3);
        Assert.False(_go.Rect.WorldRect.Contains(corner));
        Show("go");
        // A badge without a count doesn't widen the opening. After SetCount(3) it does, once the
        // mask has had time to adjust.
        Assert.True(IsDark());
        badge.SetCount(3);
        Frames(3, seconds: 0.5);
        Assert.False(IsDark());
        // The frame stands evenly around the button, not around both together.
        Assert.True((_mask.Object.GetInChildren<TutorialLight>()!.Rect.WorldRect.Center - _go.Rect.WorldRect.Center).Length < 0.1f);

        bool IsDark() => Canvas.Pick(corner)?.Object.GetInParents<TutorialMaskPanel>() is not null;
    }

    /// <summary>A captain pressed the upper edge of "Crew" and was among his ships.</summary>
    [Fact]
    public void WhatTheLightTouchesBesideItCannotBePressed()
    {
        Templates.Create<NotificationIcon>("NotificationIcon", _go.Object).SetCount(3);
        // The other button now stands directly above the target. The badge stretches the opening
        // upwards, so the opening also reaches over this button's lower edge.
        _other.Rect.AnchoredPosition = _go.Rect.AnchoredPosition + new Vector2(0, _go.Rect.Height);
        Show("go");
        Frames(3, seconds: 0.5);
        var edge = new Vector2(_go.Rect.WorldRect.Center.X, _other.Rect.WorldRect.Bottom + 3);
        // The point is inside the opening and yet the mask is picked there: being lit doesn't make
        // a neighbour pressable.
        Assert.True(new TutorialTarget("TutorialStage:go").FindOpening()!.Value.Contains(edge));
        Assert.NotNull(Canvas.Pick(edge)!.Object.GetInParents<TutorialMaskPanel>());
    }

    [Fact]
    public void WhatWasSaidOfAScreenEndsWithItAlsoWhileTheNextOneAsksTheServer()
    {
        var target = new TutorialTarget("TutorialStage:go");
        Assert.NotNull(target.FindOpening());
        // The lock is held to the end of the test, as during a request. The target is still found
        // under it, but not after another panel has replaced the screen, although the lock is
        // still there.
        using var request = UIMgr.Instance.MakeLockScope(this, true);
        Assert.NotNull(target.FindOpening());
        UIMgr.Instance.GotoPanel<CrewDetailsPanel>();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<CrewDetailsPanel>());
        Assert.Null(target.FindOpening());
    }

    [Fact]
    public void KeysAndTheWheelGoNowhereElse()
    {
        var list = _stage.Add<ScrollView>("list", 0, 300);
        // The content is 800 high so that the list has something to scroll. Otherwise its position
        // would stay the same even without the mask.
        var page = new SceneObject("page", list.Object, isRect: true);
        (page.Rect.Size, list.Content) = (new(240, 800), page.Rect);
        var row = _stage.Add<Button>("row", 0, 0, page);
        var field = _stage.Add<TextEntry>("field", 0, -300);
        Frames(2);
        var before = list.Position;
        Show("row");
        // The wheel is stopped over the target itself as well as beside it.
        Player.Scroll(row, -3);
        Player.MoveTo(_other.Rect.WorldRect.Center);
        Player.Scroll(-3);
        Assert.Equal(before, list.Position);
        // The focus is set directly, past the mask, so only the mask's hold on the keys keeps the
        // text out.
        Selection.Current = field;
        Frames();
        Player.Type("hello");
        Assert.Equal("", field.Value);

        // The back key is a press beside the target, unless it stands for one on it.
        var escaped = 0;
        _stage.OnEscape.Add(() => escaped++);
        AndroidBackButton.EnsureExists();
        // Opened and closed once to get hold of the panel, which is the same one that the mask
        // opens below.
        var question = Open<ConfirmationPopupPanel>();
        question.Close();
        Player.Press(Key.Escape);
        Assert.Equal((0, true), (escaped, question.isEntered));
        question.Close();
        // Now the back key stands for the target, so it clicks the row and the count goes from 0
        // to 1.
        _stage.EscapeButton = row;
        row.OnClick.Add(() => escaped++);
        _mask.OnEscapePressed();
        Assert.Equal(1, escaped);

        // Whoever will be led back may go.
        _stage.EscapeButton = null;
        // A tutorial with "leads_back" lets the key through to the stage. The count becomes 2 by
        // OnEscape, and no question is asked.
        TutorialStateMachineManager.Instance.ActiveStateMachine = Read<TutorialStateMachine>("{'symbol': 'first', 'leads_back': true}");
        _mask.OnEscapePressed();
        Assert.Equal((2, false), (escaped, question.isEntered));
    }

    [Fact]
    public void ThePlayerIsNeverTrapped()
    {
        Show("go");
        // The click fails because the mask lies on top of the button.
        Assert.Throws<InvalidOperationException>(() => Player.Click(_other));
        // Four ways to lose the target, each with its way back: hidden, not interactable, out of
        // the window, and no longer registered under its name. The mask must let go in each case
        // and hold again afterwards.
        foreach (var (lose, find) in new (Action, Action)[]
        {
            (() => _go.Object.SetActive(false), () => _go.Object.SetActive(true)),
            (() => _go.Interactable = false, () => _go.Interactable = true),
            (() => _go.Rect.AnchoredPosition += new Vector2(4000, 0), () => _go.Rect.AnchoredPosition -= new Vector2(4000, 0)),
            (_go.Get<TutorialID>()!.DeregisterById, () => _go.Get<TutorialID>()!.SetFullyQualifiedId("TutorialStage:go")),
        })
        {
            lose();
            Frames(2);
            Assert.False(_mask.IsHolding);
            Player.Click(_other);
            find();
            Frames(3, seconds: 0.5);
            Assert.True(_mask.IsHolding);
        }
        // The target was lost four times, but the log tells it once.
        Assert.Single(Logged, entry => entry.Message == "Tutorial mask lost target: TutorialStage:go");

        // Something has come that must be answered first.
        var popup = Open<MissionResponsePanel>();
        Frames(2);
        Assert.False(_mask.IsHolding);
        popup.Close();
        // Another may follow.
        Frames(2);
        Assert.False(_mask.IsHolding);
        Frames(3, seconds: 0.5);
        Assert.True(_mask.IsHolding);

        // The next step of the tutorial doesn't come.
        TutorialMaskPanel.Show(null);
        Frames(2);
        Assert.Throws<InvalidOperationException>(() => Player.Click(_go));
        Frames(11, seconds: 1);
        Player.Click(_go);
    }

    private static void Show(string target)
    {
        // The mask places itself in the frames after the call, so looking at once would find the
        // old state.
        TutorialMaskPanel.Show($"TutorialStage:{target}");
        Frames(2);
    }
}
