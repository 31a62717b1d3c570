namespace Engine;

/// <summary>The state of the devices at one moment. Places are in canvas units, 0 being the middle.</summary>
public sealed class InputState
{
    internal const int KeyCount = 512;

    private readonly bool[] _keys = new bool[KeyCount];
    private readonly bool[] _repeats = new bool[KeyCount];
    private readonly bool[] _buttons = new bool[3];

    public Vector2 Mouse { get; set; }

    /// <summary>Whether the mouse is over the window at all.</summary>
    public bool HasMouse { get; set; }

    /// <summary>Turns of the wheel since the last frame, upwards and to the right.</summary>
    public Vector2 Wheel { get; set; }

    /// <summary>The fingers that lie on the screen; a mouse is none.</summary>
    public List<(int Id, Vector2 Position)> Fingers { get; } = [];

    /// <summary>The characters typed since the last frame.</summary>
    public List<char> Typed { get; } = [];

    public bool this[Key key] { get => _keys[(int)key]; set => _keys[(int)key] = value; }
    public bool this[MouseButton button] { get => _buttons[(int)button]; set => _buttons[(int)button] = value; }

    public bool Repeats(Key key) => _repeats[(int)key];

    /// <summary>Says that a key is held so long that it counts again.</summary>
    public void SetRepeat(Key key, bool repeats) => _repeats[(int)key] = repeats;

    internal void CopyTo(InputState other)
    {
        (other.Mouse, other.HasMouse, other.Wheel) = (Mouse, HasMouse, Wheel);
        Array.Copy(_keys, other._keys, _keys.Length);
        Array.Copy(_buttons, other._buttons, _buttons.Length);
        other.Fingers.Clear();
        other.Fingers.AddRange(Fingers);
    }
}

/// <summary>A source of input: the window, or a test that plays the player.</summary>
public interface IInputSource
{
    /// <summary>Writes the present state over that of the last frame.</summary>
    void Read(InputState state);

    /// <summary>The key that writes a capital letter. All are named by their places on an American keyboard, and others have some elsewhere.</summary>
    Key KeyOf(char letter) => (Key)letter;
}
