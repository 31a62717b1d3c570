namespace Engine;

/// <summary>
/// The keyboard, the mouse and the fingers as they are in this frame. What the interface makes of them is in <see cref="Pointer"/>.
/// </summary>
public static class Input
{
    private static readonly List<Touch> _touches = [];
    private static readonly HashSet<Key> _consumed = [];
    private static InputState _now = new();
    private static InputState _before = new();

    /// <summary>The source of input; without one, nobody touches anything.</summary>
    public static IInputSource? Source { get; set; }

    /// <summary>The place of the mouse in canvas units, 0 being the middle of the window.</summary>
    public static Vector2 MousePosition => _now.Mouse;
    public static Vector2 MouseDelta => _now.Mouse - _before.Mouse;
    public static Vector2 Wheel => _now.Wheel;
    public static bool HasMouse => _now.HasMouse;

    /// <summary>The fingers on the screen, without the mouse; also those that left the screen in this frame.</summary>
    public static IReadOnlyList<Touch> Touches => _touches;

    /// <summary>Whether a finger or the left button is down, wherever that is.</summary>
    public static bool IsHeld => IsDown(MouseButton.Left) || _now.Fingers.Count > 0;

    /// <summary>Where the player's hand is: between the fingers, or with the mouse while there are none.</summary>
    public static Vector2 HandPosition
    {
        get
        {
            if (_touches.Count == 0) return MousePosition;
            var sum = Vector2.Zero;
            foreach (var touch in _touches) sum += touch.Position;
            return sum / _touches.Count;
        }
    }

    /// <summary>The characters typed in this frame.</summary>
    public static IReadOnlyList<char> Typed => _now.Typed;

    /// <summary>Whether the player asks to go back.</summary>
    public static bool IsBackPressed => IsPressed(Key.Escape);

    public static bool IsControlDown => IsDown(Key.LeftControl) || IsDown(Key.RightControl) || IsDown(Key.LeftSuper) || IsDown(Key.RightSuper);
    public static bool IsShiftDown => IsDown(Key.LeftShift) || IsDown(Key.RightShift);

    public static bool IsDown(Key key) => _now[key];
    public static bool IsPressed(Key key) => _now[key] && !_before[key];
    public static bool IsReleased(Key key) => !_now[key] && _before[key];

    /// <summary>Whether a key was pressed, or is held so long that it counts again.</summary>
    public static bool IsTyped(Key key) => IsPressed(key) || _now.Repeats(key);

    public static bool IsDown(MouseButton button) => _now[button];
    public static bool IsPressed(MouseButton button) => _now[button] && !_before[button];
    public static bool IsReleased(MouseButton button) => !_now[button] && _before[button];

    /// <summary>Whether the key that writes a capital letter here was pressed, as in Ctrl+A.</summary>
    public static bool IsPressed(char letter) => IsPressed(Source!.KeyOf(letter));

    /// <inheritdoc cref="IsTyped(Key)"/>
    public static bool IsTyped(char letter) => IsTyped(Source!.KeyOf(letter));

    internal static void Poll()
    {
        if (Source is null) return;
        _now.CopyTo(_before);
        Source.Read(_now);
        foreach (var key in _consumed)
            if (!_now[key]) _before[key] = false;
        _consumed.RemoveWhere(key => !_now[key]);
        UpdateTouches();
    }

    /// <summary>Keeps everybody else from seeing that a key went down in this frame, and that it comes up again.</summary>
    internal static void Consume(Key key)
    {
        _consumed.Add(key);
        _before[key] = true;
        _now.SetRepeat(key, false);
    }

    internal static void Reset()
    {
        Source = Window.IsOpen ? new WindowInput() : null;
        (_now, _before) = (new(), new());
        _consumed.Clear();
        _touches.Clear();
    }

    private static void UpdateTouches()
    {
        _touches.Clear();
        foreach (var (id, position) in _now.Fingers)
        {
            if (Find(_before.Fingers, id) is not { } last) _touches.Add(new(id, position, Vector2.Zero, TouchPhase.Began));
            else _touches.Add(new(id, position, position - last, position.Equals(last) ? TouchPhase.Resting : TouchPhase.Moved));
        }
        foreach (var (id, position) in _before.Fingers)
            if (Find(_now.Fingers, id) is null) _touches.Add(new(id, position, Vector2.Zero, TouchPhase.Ended));
    }

    private static Vector2? Find(List<(int Id, Vector2 Position)> fingers, int id)
    {
        foreach (var finger in fingers)
            if (finger.Id == id) return finger.Position;
        return null;
    }
}
