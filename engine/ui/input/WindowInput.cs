using Raylib_cs;

namespace Engine;

/// <summary>The devices of the open window.</summary>
internal sealed class WindowInput : IInputSource
{
    private static readonly Key[] _keys = [.. Enum.GetValues<Key>().Where(k => k != Key.None)];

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
        state[MouseButton.Left] = Raylib.IsMouseButtonDown(Raylib_cs.MouseButton.Left);
        state[MouseButton.Right] = Raylib.IsMouseButtonDown(Raylib_cs.MouseButton.Right);
        state[MouseButton.Middle] = Raylib.IsMouseButtonDown(Raylib_cs.MouseButton.Middle);
        state.Mouse = ToCanvas(Raylib.GetMousePosition());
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

    // Raylib counts from the upper left, in units that may hold several pixels.
    private static Vector2 ToCanvas(Vector2 point) =>
        Canvas.FromScreen(new Vector2(point.X, Raylib.GetScreenHeight() - point.Y) * (Window.Size.X / Raylib.GetScreenWidth()));
}
