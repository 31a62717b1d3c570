namespace Engine;

/// <summary>Takes what the mouse and the fingers do to the interface.</summary>
public static class Pointer
{
    /// <summary>The number of the mouse; fingers count from 0.</summary>
    public const int Mouse = -1;

    private static readonly List<PointerTrack> _tracks = [];

    /// <summary>Whether something of the interface lies below the pointer.</summary>
    public static bool IsOverUi(int pointer = Mouse) => Over(pointer) is not null;

    /// <summary>What lies below the pointer; null for nothing of the interface.</summary>
    public static SceneObject? Over(int pointer = Mouse) => Find(pointer)?.Event.Over.Live();

    /// <summary>Whether the present press, or the one that ended in this frame, began on the interface: then it is none of the world's business.</summary>
    public static bool IsHeldByUi(int pointer = Mouse) => Find(pointer) is { BeganOnUi: true } && (pointer != Mouse || IsMouseBusy);

    /// <summary>Whether a pointer could get at an element's middle: not covered by a dialog, nor scrolled away.</summary>
    public static bool CanReach(SceneObject element) => element.Holds(Canvas.Pick(element.Rect.WorldRect.Center)?.Object);

    /// <summary>Presses an element for the player, who has pressed what stands for it. It hears all that a hand would tell it.</summary>
    public static void Press(SceneObject element)
    {
        var e = new PointerEvent(Mouse) { Position = element.Rect.WorldRect.Center, Over = element };
        PointerTrack.Send<IPointerPress>(element, e, static (h, e) => h.OnPointerPress(e));
        PointerTrack.Send<IPointerPress>(element, e, static (h, e) => h.OnPointerRelease(e));
        PointerTrack.Send<IPointerClick>(element, e, static (h, e) => h.OnPointerClick(e));
    }

    internal static void Deliver()
    {
        Novelty.Step();
        if (Input.Source is null) return;
        _tracks.RemoveAll(static t => t.IsOver);
        var mouse = Track(Mouse);
        var isPressed = Input.IsPressed(MouseButton.Left);
        // Any button that goes down on the interface belongs to it, though only the left one presses.
        if (!isPressed && (Input.IsPressed(MouseButton.Right) || Input.IsPressed(MouseButton.Middle))) mouse.MarkBegin(Input.MousePosition);
        mouse.Step(Input.MousePosition, Input.HasMouse, isPressed, Input.IsReleased(MouseButton.Left), Input.Wheel);

        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            Track(touch.Id).Step(touch.Position, touch.Phase != TouchPhase.Ended, touch.Phase == TouchPhase.Began, touch.Phase == TouchPhase.Ended, default);
        }
    }

    internal static void Reset()
    {
        _tracks.Clear();
        Novelty.Reset();
    }

    private static bool IsMouseBusy => IsBusy(MouseButton.Left) || IsBusy(MouseButton.Right) || IsBusy(MouseButton.Middle);

    private static bool IsBusy(MouseButton button) => Input.IsDown(button) || Input.IsReleased(button);

    private static PointerTrack? Find(int pointer)
    {
        foreach (var track in _tracks)
            if (track.Event.Pointer == pointer) return track;
        return null;
    }

    private static PointerTrack Track(int pointer)
    {
        if (Find(pointer) is { } known) return known;
        var track = new PointerTrack(pointer);
        _tracks.Add(track);
        return track;
    }
}
