using Raylib_cs;

namespace Engine;

/// <summary>The devices of the open window.</summary>
internal sealed class WindowInput : IInputSource
{
    private static readonly Key[] _keys = [.. Enum.GetValues<Key>().Where(k => k != Key.None)];
    private static readonly MouseButton[] _buttons = Enum.GetValues<MouseButton>();

    public void Read(InputState state)
    {
        foreach (var key in _keys)
        {
            state[key] = Raylib.IsKeyDown((KeyboardKey)key);
            state.SetRepeat(key, state[key] && Raylib.IsKeyPressedRepeat((KeyboardKey)key));
        }
        // A key that went down and up again since the last frame counts for this one.
        while (Raylib.GetKeyPressed() is > 0 and var pressed)
            if (pressed < InputState.KeyCount) state[(Key)pressed] = true;
        // So does a click, which lasts no time at all on some touchpads, and less than a frame on slow machines.
        var mouse = Raylib.GetMousePosition();
        foreach (var button in _buttons)
        {
            state[button] = Display.ChangesOf(button).Next(Raylib.IsMouseButtonDown((Raylib_cs.MouseButton)button), out var place);
            mouse = place ?? mouse;
        }
        state.Mouse = ToCanvas(mouse);
        state.HasMouse = Raylib.IsCursorOnScreen();
        state.Wheel = Raylib.GetMouseWheelMoveV();

        state.Fingers.Clear();
        for (var i = 0; i < Raylib.GetTouchPointCount(); i++)
            state.Fingers.Add((Raylib.GetTouchPointId(i), ToCanvas(Raylib.GetTouchPosition(i))));

        state.Typed.Clear();
        Span<char> pair = stackalloc char[2];
        while (Raylib.GetCharPressed() is > 0 and var code)
        {
            if (!System.Text.Rune.TryCreate(code, out var rune)) continue;
            foreach (var character in pair[..rune.EncodeToUtf16(pair)]) state.Typed.Add(character);
        }
    }

    public Key KeyOf(char letter) => KeyPlaces.At(Display.PlaceOf(letter)) ?? (Key)letter;

    // The window system counts from the upper left.
    private static Vector2 ToCanvas(Vector2 point)
    {
        point *= Screen.UnitPixels;
        return Canvas.FromScreen(new(point.X, Window.Size.Y - point.Y));
    }
}
