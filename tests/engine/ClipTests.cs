/*
 * Checks that clips pose objects and call handlers at the right times, and that an animator moves
 * between states that play such clips. The constructor builds a root with a header, a witness and
 * a player that holds the clips "open" and "close". Tests then run frames of a chosen length, so
 * the clip time at each check can be worked out. Keys find their target by path and property name,
 * and events call the witness's private methods by name. The witness records what it hears, in
 * order.
 */
namespace Tests;

public class ClipTests : EngineTest
{
    private readonly SceneObject _root;
    private readonly SceneObject _header;
    private readonly Witness _witness;
    private readonly ClipPlayer _player;

    public ClipTests()
    {
        _root = new("root", isRect: true);
        _header = new("Header", _root);
        _header.Add<CanvasGroup>();
        _witness = _root.Add<Witness>();
        _player = _root.Add<ClipPlayer>();
        // Keys without a Path act on the player's own object, and those without a Time stand at 0.
        // The flag keys and the events are listed out of time order, yet take effect by their
        // times.
        _player.Clips.Add(new()
        {
            Name = "open",
            Length = 1,
            Keys =
            {
                new() { Path = "Header", Property = "alpha", Value = "0" },
                new() { Path = "Header", Property = "alpha", Time = 0.5f, Value = "1" },
                new() { Path = "Header", Property = "position", Value = "0 100 0" },
                new() { Path = "Header", Property = "position", Time = 1, Value = "0 0 0" },
                new() { Path = "Header", Property = "active", Time = 0.8f, Value = "false" },
                new() { Property = "flag", Time = 0.3f, Value = "true" },
                new() { Property = "flag", Value = "false" },
            },
            Events =
            {
                new() { Time = 1, Method = "Hear", Text = "end" },
                new() { Method = "Hear", Text = "start" },
                new() { Time = 0.5f, Method = "Count", Whole = 3 },
            },
        });
        _player.Clips.Add(new() { Name = "close", Length = 0.5f, Events = { new() { Time = 0.5f, Method = "Hear", Text = "closed" } } });
    }

    private float Alpha => _header.Get<CanvasGroup>()!.Alpha;

    [Fact]
    public void AClipPosesObjectsAndCallsHandlers()
    {
        Assert.Equal(1, _player.Play("open", speed: 2));
        // Play poses the objects at once, before a frame has run.
        Assert.Equal((0, 100), (Alpha, _header.Rect.AnchoredPosition.Y));
        Frames(1, 0.125);
        // At speed 2, 0.125 seconds bring the clip to 0.25: halfway to the alpha key at 0.5, and a
        // quarter of the way from 100 down to 0.
        Assert.Equal((0.5f, 75), (Alpha, _header.Rect.AnchoredPosition.Y));
        Assert.Equal(["start"], _witness.Heard);
        Assert.True(_player.IsPlaying && !_witness.Flag);
        Frames(1, 0.125);
        // The clip is at 0.5 now: alpha has reached its key, the flag key at 0.3 has passed and
        // Count has added its 3.
        Assert.Equal((1, 3, true), (Alpha, _witness.Sum, _witness.Flag));
        Frames(2, 0.125);
        Assert.Equal(["start", "end"], _witness.Heard);
        Assert.True(!_player.IsPlaying && !_header.ActiveSelf);
        Assert.Empty(Logged);
    }

    [Fact]
    public void ClipsLoopQueueHoldAndShowTheirFirstFrame()
    {
        _player.Play("open", wrap: WrapMode.Loop);
        Frames(3, 0.5);
        Assert.Equal(["start", "end", "start"], _witness.Heard);
        // The loop is halfway through its second round. It finishes that round, end event
        // included, and then gives way to "close" instead of starting again.
        _player.Queue("close");
        Frames(3, 0.5);
        Assert.Equal(["start", "end", "start", "end", "closed"], _witness.Heard);
        Assert.False(_player.IsPlaying);

        _player.Play("open", wrap: WrapMode.Hold);
        Frames(3, 0.5);
        Assert.False(_player.IsPlaying);
        // A held clip no longer counts as playing but still poses its objects, so the next frame
        // undoes this move.
        _header.Rect.AnchoredPosition = new(5, 5);
        Frames();
        Assert.Equal(Vector2.Zero, _header.Rect.AnchoredPosition);

        _player.ShowFirst("open");
        Frames(3);
        Assert.Equal(100, _header.Rect.AnchoredPosition.Y);
        Assert.Equal(0, _player.Play("missing"));
    }

    [Fact]
    public void AnAutomaticClipStartsAfreshWheneverItsObjectIsSwitchedOn()
    {
        // Switched off first, so that switching on is what starts the automatic clip.
        _root.SetActive(false);
        _player.Automatic = "open";
        _root.SetActive(true);
        Frames(4, 0.125);
        Assert.True(Alpha > 0.5f);
        _root.SetActive(false);
        _root.SetActive(true);
        // The pose is back at the first key without a frame in between.
        Assert.Equal(0, Alpha);
        Frames(2, 0.125);
        Assert.Equal(["start", "start"], _witness.Heard);
    }

    [Fact]
    public void TheEndOfAStateIsToldOncePerVisit()
    {
        var animator = _root.Add<Animator>();
        var heard = new List<string>();
        animator.OnStateEntered.Add(s => heard.Add($"{s} entered"));
        animator.OnStateEnded.Add(s => heard.Add($"{s} ended"));
        animator.Clips = _player.Clips;
        animator.States = [new() { Name = "open" }, new() { Name = "close" }, new() { Name = "still" }];
        // The first change waits for a trigger. The second has no condition and is taken when
        // "close" ends. The third names no From, so it can leave whichever state is current once
        // "level" is 2.
        animator.Transitions = [new() { From = "open", To = "close", Trigger = "isLock" }, new() { From = "close", To = "still" }, new() { To = "open", Integer = "level", Value = 2 }];

        // Runs 2.5 seconds over a clip of one second, yet its end is told once.
        Frames(5, 0.5);
        Assert.Equal(["open entered", "open ended"], heard);
        animator.SetTrigger("isLock");
        Frames(2, 0.1);
        Assert.Equal("close", animator.Current);
        // Leaves "close" after 0.2 of its 0.5 seconds, and its end is told all the same. "open"
        // had told its end before it was left and did not repeat it.
        animator.CrossFade("open", 0);
        Assert.Equal(["open entered", "open ended", "close entered", "close ended", "open entered"], heard);

        heard.Clear();
        // Fast enough for a clip to run out within a frame or so. "still" has no clip, but its end
        // is told too.
        animator.Speed = 100;
        Frames(2);
        animator.SetTrigger("isLock");
        Frames(4);
        Assert.Equal(["open ended", "close entered", "close ended", "still entered", "still ended"], heard);

        heard.Clear();
        animator.SetInteger("level", 2);
        animator.Speed = 1;
        Frames(2);
        // Switching the object off counts as leaving the state. "level" remains 2 meanwhile,
        // without "open" being entered a second time.
        _root.SetActive(false);
        Frames(2);
        Assert.Equal(["open entered", "open ended"], heard);
    }

    [Fact]
    public void ACrossFadeMixesBothPoses()
    {
        var animator = _root.Add<Animator>();
        // A single key keeps x at one value for the whole clip, so what changes during the fade
        // comes from the mixing.
        Clip Still(string name, string value) => new() { Name = name, Length = 1, Keys = { new() { Path = "Header", Property = "x", Value = value } } };
        animator.Clips = [Still("left", "0"), Still("right", "100")];
        animator.States = [new() { Name = "left" }, new() { Name = "right" }];
        Frames();
        animator.CrossFade("right", 1);
        // A quarter of the one-second fade has passed: 0 * 0.75 + 100 * 0.25 = 25.
        Frames(2, 0.125);
        Assert.Equal(25, _header.Rect.AnchoredPosition.X);
        Frames(7, 0.125);
        Assert.Equal(100, _header.Rect.AnchoredPosition.X);
    }

    private sealed class Witness : Component
    {
        /// <summary>
        /// The clip's "flag" key sets this private field, since Flag has no setter. The link is
        /// made by name, so renaming the field can break it.
        /// </summary>
        private bool _flag;

        public List<string> Heard { get; } = [];
        public int Sum { get; private set; }
        public bool Flag => _flag;

        /// <summary>
        /// Called by name from a clip event with the event's Text, so neither name nor parameter
        /// can change alone.
        /// </summary>
        private void Hear(string text) => Heard.Add(text);

        /// <summary>
        /// Receives the event's Whole. Adding up instead of storing makes a second call visible: 3
        /// would become 6.
        /// </summary>
        private void Count(int number) => Sum += number;

        protected override void OnCreated() => _flag = false;
    }
}
