/*
 * Drives the engine's input from test code. A gesture such as Click, Drag or Type changes the
 * stored state of mouse, buttons, fingers and keys and then runs Loop.Step, in which the engine
 * fetches that state through IInputSource.Read. A press and its release get separate frames, so
 * they are not seen as one. Buttons and fingers stay down until they are taken back, whereas wheel
 * turns and typed characters are used up by the first Read.
 */
namespace Tests;

/// <summary>Does with mouse, fingers and keys what a player does, frame by frame. Places are in canvas units.</summary>
public sealed class Player : IInputSource
{
    private static readonly Key[] _allKeys = Enum.GetValues<Key>();
    private static readonly MouseButton[] _allButtons = Enum.GetValues<MouseButton>();

    private readonly HashSet<Key> _keys = [];
    private readonly HashSet<MouseButton> _buttons = [];
    private readonly Dictionary<int, Vector2> _fingers = [];
    private readonly Queue<char> _typed = [];
    private Vector2 _mouse;
    private Vector2 _wheel;

    /// <summary>The keys that write other letters than on an American keyboard.</summary>
    public Dictionary<char, Key> Letters { get; } = [];

    /// <summary>Replaces keyboard and mouse by this player.</summary>
    public Player() => Input.Source = this;

    public void Click(Component what) => Click(what.Object);

    public void Click(SceneObject what)
    {
        MoveTo(what);
        Press();
        Release();
    }

    public void Click(Vector2 place)
    {
        MoveTo(place);
        Press();
        Release();
    }

    /// <summary>Holds a widget pressed for a while.</summary>
    public void Hold(Component what, double seconds)
    {
        MoveTo(what.Object);
        Press();
        Step(seconds);
        Release();
    }

    /// <summary>
    /// Goes by the middles alone, without the check in MoveTo(SceneObject) that nothing lies over
    /// them.
    /// </summary>
    public void Drag(Component from, Component to) => Drag(Middle(from.Object), Middle(to.Object));

    public void Drag(Vector2 from, Vector2 to)
    {
        MoveTo(from);
        Press();
        // Moves in quarters, so a way of 100 units stops at 25, 50, 75 and 100. The drag is thus
        // seen in several frames and ends exactly at its goal before the release.
        for (var i = 1; i <= 4; i++) MoveTo(Vector2.Lerp(from, to, i / 4f));
        Release();
    }

    /// <summary>
    /// Climbs from the object picked at the middle up through its parents until it meets the wanted
    /// one, so a hit on a label inside a button counts. If it runs out of parents, or nothing was
    /// picked, it throws, and a covered widget fails the test with the name of what covers it.
    /// </summary>
    public void MoveTo(SceneObject what)
    {
        var place = Middle(what);
        var hit = Canvas.Pick(place)?.Object;
        for (var o = hit; o != what; o = o.Parent)
            if (o is null) throw new InvalidOperationException($"The pointer cannot get at {what.Path}: {hit?.Path ?? "nothing"} lies there");
        MoveTo(place);
    }

    public void MoveTo(Vector2 place)
    {
        _mouse = place;
        Step();
    }

    public void Press(MouseButton button = MouseButton.Left)
    {
        _buttons.Add(button);
        Step();
    }

    public void Release(MouseButton button = MouseButton.Left)
    {
        _buttons.Remove(button);
        Step();
    }

    /// <summary>Turns the wheel over a place, upwards when positive.</summary>
    public void Scroll(Component over, float turns)
    {
        MoveTo(over.Object);
        Scroll(turns);
    }

    public void Scroll(float turns)
    {
        _wheel = new(0, turns);
        Step();
    }

    public void Touch(int finger, Vector2 place)
    {
        // A finger that is already down is moved, not added, so repeated calls make it glide.
        _fingers[finger] = place;
        Step();
    }

    public void Lift(int finger)
    {
        _fingers.Remove(finger);
        Step();
    }

    /// <summary>Types a text, all of it within one frame.</summary>
    public void Type(string text)
    {
        foreach (var character in text) _typed.Enqueue(character);
        Step();
    }

    /// <summary>Presses a key and lets it go, others being held meanwhile.</summary>
    public void Press(Key key, params Key[] held)
    {
        // The keys go down together in one frame and up together in the next, so a shortcut finds
        // its held keys from the start.
        _keys.UnionWith([key, .. held]);
        Step();
        _keys.ExceptWith([key, .. held]);
        Step();
    }

    /// <summary>
    /// A letter without an entry in Letters becomes the key whose number is its character code; 'a'
    /// and 'A' therefore differ.
    /// </summary>
    Key IInputSource.KeyOf(char letter) => Letters.GetValueOrDefault(letter, (Key)letter);

    void IInputSource.Read(InputState state)
    {
        // Writes released keys too, or they would stay down from the frame before.
        foreach (var key in _allKeys) state[key] = _keys.Contains(key);
        foreach (var button in _allButtons) state[button] = _buttons.Contains(button);
        (state.Mouse, state.HasMouse, state.Wheel) = (_mouse, true, _wheel);
        // Without this a single turn would go on scrolling in the frames that follow.
        _wheel = default;
        state.Fingers.Clear();
        foreach (var (id, place) in _fingers) state.Fingers.Add((id, place));
        state.Typed.Clear();
        while (_typed.TryDequeue(out var character)) state.Typed.Add(character);
    }

    private static Vector2 Middle(SceneObject what)
    {
        // A widget that has just been made or changed may not have its final rectangle before the
        // layout has run.
        Layout.Force(what.Rect);
        return what.Rect.WorldRect.Center;
    }

    private static void Step(double seconds = 1 / 60.0) => Loop.Step(seconds);
}
