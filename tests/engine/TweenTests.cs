/*
 * These tests play tweens and sequences over frames of known length and check the values they
 * reach and the order of their callbacks. Most of them animate the field _value through the helper
 * To, which notes "complete" and "kill" in _heard, with a name in front if one is given. Frames
 * moves the time on, while Complete, Kill, Pause and Restart act on a tween directly.
 */
namespace Tests;

public class TweenTests : EngineTest
{
    private readonly List<string> _heard = [];
    private float _value;

    [Fact]
    public void AValueRunsFromWhereItStandsAndTellsItsEndOnce()
    {
        _value = 2;
        // The start is read when the delay is over, not here: the 3 set below is where the run to
        // 4 begins.
        var tween = To(4, 0.5).Ease(Ease.Linear).Delay(0.5);
        _value = 3;
        Frames(5, 0.1);
        Assert.Equal(3, _value, 4);
        // A value written from outside is overwritten by the next step. After 0.3 s of 0.5 s the
        // tween stands near 3 + 0.6 = 3.6, wherever _value was in between.
        _value = 0;
        Frames(3, 0.1);
        Assert.True(_value is > 1 and < 4);
        Frames(5, 0.1);
        Assert.Equal(4, _value);
        Assert.Equal(["complete", "kill"], _heard);
        Assert.True(tween.IsDone);
    }

    [Fact]
    public void CompleteRunsTheEndCallbacksAndKillDoesNot()
    {
        To(4, 1).Id("a").Complete();
        Assert.Equal(4, _value);
        Assert.Equal(["complete", "kill"], _heard);

        _heard.Clear();
        To(8, 1).Id("b");
        Frames(3, 0.1);
        Tweens.Kill("b");
        // The killed tween is no longer found under its id, so this neither moves the value nor
        // adds "complete".
        Tweens.Complete("b");
        Assert.InRange(_value, 4.1f, 7.9f);
        Assert.Equal(["kill"], _heard);

        _heard.Clear();
        // An endless tween has no last round, yet Complete takes it to its goal, 0. The second
        // call finds it done and is not heard.
        var endless = To(0, 1).Loop(-1, LoopType.ThereAndBack);
        Frames(25, 0.1);
        endless.Complete();
        endless.Complete();
        Frames();
        Assert.Equal(0, _value);
        Assert.Equal(["complete", "kill"], _heard);
    }

    [Fact]
    public void ASequenceCompletesItsPartsInOrder()
    {
        var inner = new Sequence().Append(To(1, 1, "first")).AppendCallback(() => _heard.Add("between"));
        var sequence = new Sequence().Append(inner).Append(To(2, 1, "second")).InsertCallback(0.5, () => _heard.Add("half"))
            .OnComplete(() => _heard.Add("all")).OnKill(() => _heard.Add("end"));
        // The inner sequence grows after it was nested, and the outer one has to follow: 1 s of
        // tween, 1 s of pause and 1 s of the second tween make 3.
        inner.AppendInterval(1);
        Assert.Equal(3, sequence.Length);
        Frames();
        sequence.Complete();
        Assert.Equal(2, _value);
        // Completing plays the callbacks in the order of their times, "half" at 0.5 s before the
        // end of "first" at 1 s. The kills come after "all", parts first and the whole last.
        Assert.Equal(["half", "first complete", "between", "second complete", "all", "first kill", "second kill", "end"], _heard);
    }

    [Fact]
    public void NestedSequencesHaveTheirOwnSpeedAndLoops()
    {
        // At double speed a round of 1 s takes 0.5 s, and two rounds take 1 s. With the interval
        // before it the outer sequence is 2 s long, one way.
        var inner = new Sequence { Speed = 2 }.Append(To(10, 1).Ease(Ease.Linear)).AppendCallback(() => _heard.Add("round")).Loop(2);
        var sequence = new Sequence().AppendInterval(1).Append(inner).Loop(2, LoopType.ThereAndBack);
        Assert.Equal(2, sequence.Length);
        // At 1.1 s the inner one has run 0.1 s at double speed, which gives 2. At 1.6 s its second
        // round stands at the same place.
        Frames(11, 0.1);
        Assert.Equal(2, _value, 3);
        Frames(5, 0.1);
        Assert.Equal(2, _value, 3);
        // At 2.1 s the outer sequence is on its way back, 0.1 s from the turn. The inner one is
        // 0.4 s into its second round, and 0.4 * 2 * 10 gives 8.
        Frames(5, 0.1);
        Assert.Equal(8, _value, 3);
        Assert.Equal(["complete", "round", "complete", "round"], _heard.Where(h => h != "kill"));
        Frames(20, 0.1);
        Assert.Equal(0, _value);
        Assert.True(sequence.IsDone);
        // The way back adds no callbacks, and the kill comes just once, after all 4 s.
        Assert.Equal(["complete", "round", "complete", "round", "kill"], _heard);
    }

    [Fact]
    public void ASequenceCanBePausedExtendedAndRestartedByItsOwnCallbacks()
    {
        Sequence sequence = null!;
        // The pause must take hold at once, or the second callback would still run in the same
        // frame. That one extends the sequence on its first run only: when it comes round again
        // the length is above 0 and it returns early.
        sequence = new Sequence().AppendCallback(() => sequence.Pause()).AppendCallback(() =>
        {
            _heard.Add("went on");
            if (sequence.Length > 0) return;
            sequence.Append(To(1, 1)).AppendCallback(() => sequence.Restart());
        });
        Frames(5);
        Assert.Empty(_heard);
        sequence.Resume();
        Frames(30);
        Assert.InRange(_value, 0.5f, 0.9f);
        // The tween ends, the restart takes the value back to 0, and the first callback pauses the
        // sequence once more.
        Frames(40);
        Assert.Equal(0, _value);
        Assert.Equal(["went on", "complete"], _heard);
        Assert.True(sequence.IsPaused && !sequence.IsDone);
        sequence.Resume();
        Frames(2);
        Assert.Equal(["went on", "complete", "went on"], _heard);
    }

    [Fact]
    public void CompletingRunsWhatACallbackAddsOnTheWay()
    {
        Sequence sequence = null!;
        // The callback adds more parts while Complete is under way, and these have to be completed
        // in the same call.
        sequence = new Sequence().Append(To(1, 1, "first")).AppendCallback(() => sequence.Append(To(2, 1, "added")).AppendCallback(() => _heard.Add("last")));
        Frames();
        sequence.Complete();
        Assert.Equal(["first complete", "added complete", "last", "first kill", "added kill"], _heard);
        Assert.Equal(2, _value);
    }

    [Fact]
    public void ATweenEndsWithItsTarget()
    {
        var o = new SceneObject("o");
        o.Transform.TweenLocalPosition(new(1, 0, 0), 1).OnComplete(() => _heard.Add("complete")).OnKill(() => _heard.Add("kill"));
        // The sequence itself isn't bound to the object. It loses its scale tween but runs on to
        // its callback, so "flow" is heard although the object is gone.
        var flow = new Sequence().Append(o.Transform.TweenScale(2, 1)).AppendCallback(() => _heard.Add("flow"));
        Frames();
        Assert.True(Tweens.IsRunning(o.Transform));
        o.DestroyNow();
        Frames(70);
        Assert.Equal(["kill", "flow"], _heard);
        Assert.True(flow.IsDone);
        Assert.Empty(Logged);

        _heard.Clear();
        var shown = new SceneObject("shown");
        To(1, 1).TieTo(shown);
        Frames();
        // Switching the object off ends the tween at once, with no frame in between, and switching
        // it on again doesn't bring it back.
        shown.SetActive(false);
        shown.SetActive(true);
        Assert.Equal(["kill"], _heard);
    }

    [Fact]
    public void AnErrorEndsOnlyTheTweenThatMadeIt()
    {
        // The setter throws at its first step. Just one message in ten frames shows that the tween
        // was ended there and not tried again.
        Tween.To(() => 0f, _ => throw new InvalidOperationException("on purpose"), 1, 1);
        To(1, 0.1).OnStep(() => _heard.Add("step"));
        Frames(10);
        Assert.Contains("complete", _heard);
        Assert.Single(Logged);
    }

    [Theory]
    [InlineData(0, 0f)]
    [InlineData(0, 1f)]
    [InlineData(1, 0f)]
    [InlineData(10, 1f)]
    public void PunchAndShakeReturnToTheStart(int vibrations, float elasticity)
    {
        var o = new SceneObject("o");
        o.Transform.LocalScale = new(2, 2, 2);
        // The starting values lie outside what can be reached, so the first frame replaces the
        // lowest and the highest.
        var (highest, lowest, farthest) = (0f, 9f, 0f);
        o.Transform.PunchScale(new(0.5f, 0, 0), 1, vibrations, elasticity);
        o.Transform.ShakePosition(new(5, 5, 0), 1, vibrations);
        for (var i = 0; i < 100; i++)
        {
            Frames(seconds: 0.01);
            highest = Math.Max(highest, o.Transform.LocalScale.X);
            lowest = Math.Min(lowest, o.Transform.LocalScale.X);
            farthest = Math.Max(farthest, o.Transform.LocalPosition.Length);
        }
        // The steps above add up to the whole second only about, so one more frame makes sure that
        // both have ended.
        Frames();
        Assert.InRange(highest, 2.4f, 2.5f);
        // The scale goes below its start of 2 only if there are vibrations and elasticity; without
        // either the lowest must be exactly 2.
        Assert.InRange(lowest, elasticity > 0 && vibrations > 0 ? 1.5f : 2, elasticity > 0 && vibrations > 0 ? 1.7f : 2);
        Assert.InRange(farthest, 4, 5.01f);
        Assert.Equal((new(2, 2, 2), Vector3.Zero), (o.Transform.LocalScale, o.Transform.LocalPosition));
    }

    [Fact]
    public void AResizeInTheMidstOfAShakeLeavesElementsAtTheirAnchors()
    {
        var parent = new SceneObject("parent", isRect: true);
        var corner = new SceneObject("corner", parent);
        (corner.Rect.AnchorMin, corner.Rect.AnchorMax, corner.Rect.AnchoredPosition) = (Vector2.One, Vector2.One, new(-10, -10));
        corner.Transform.ShakePosition(new(5, 5, 0), 1);
        Frames(5, 0.1);
        // The anchor is the parent's far corner and moves with the new size. The end of the shake
        // has to restore the offset from the anchor, not the place where the element stood before.
        parent.Rect.Size = new(800, 600);
        Frames(6, 0.1);
        Assert.Equal(new(-10, -10), corner.Rect.AnchoredPosition);
    }

    [Fact]
    public void RotationsTakeTheShortWayOrAsManyTurnsAsWanted()
    {
        var o = new SceneObject("o");
        o.Transform.LocalAngles = new(0, 0, 350);
        // From 350 to 10 the short way is 20 degrees forward and passes 0 at half time.
        // Angles.Between is used because 0 and 360 are the same direction.
        o.Transform.TweenLocalRotation(new Vector3(0, 0, 10), 1).Ease(Ease.Linear);
        Frames(5, 0.1);
        Assert.Equal(0, Angles.Between(0, o.Transform.LocalAngles.Z), 2);
        Frames(5, 0.1);
        // Two whole turns end where they began, so the short way would not move at all. After 0.75
        // s, 540 degrees are done, which shows as 10 + 180.
        o.Transform.TurnBy(new(0, 0, 720), 1).Ease(Ease.Linear);
        Frames(6, 0.125);
        Assert.Equal(10 + 180, o.Transform.LocalAngles.Z, 1);
        Frames(3, 0.125);
        Assert.Equal(10, o.Transform.LocalAngles.Z, 2);
    }

    [Fact]
    public void EasingsBeginAt0AndEndAt1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            // Near the ends a curve may overshoot a little, hence limits just below 0 and above 1.
            Assert.InRange(ease.Apply(0.001f), -0.01f, 0.05f);
            Assert.InRange(ease.Apply(0.999f), 0.95f, 1.01f);
            if (ease.ToString().StartsWith("InOut", StringComparison.Ordinal)) Assert.Equal(0.5f, ease.Apply(0.5f), 2);
        }
    }

    [Fact]
    public async Task TasksAndRoutinesWaitForTweens()
    {
        async Task Wait()
        {
            await To(1, 0.1);
            _heard.Add("awaited");
        }

        var waiting = Wait();
        Frames(10);
        // The waiting code has gone on within Frames, after the kill callback. The await below
        // only brings out an error, if there was one.
        Assert.Equal(["complete", "kill", "awaited"], _heard);
        await waiting;
    }

    /// <summary>
    /// The getter lets a tween read its start from _value by itself. Trim drops the leading blank
    /// when no name is given.
    /// </summary>
    private Tween To(float to, double seconds, string name = "") => Tween.To(() => _value, v => _value = v, to, seconds)
        .OnComplete(() => _heard.Add($"{name} complete".Trim())).OnKill(() => _heard.Add($"{name} kill".Trim()));
}
