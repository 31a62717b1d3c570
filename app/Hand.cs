/*
 * Stands between the devices and the game: Read takes the real state first and then lets one
 * queued move overwrite its part of it.
 */
using Engine;

namespace App;

/// <summary>The mouse and the keys of the player, or whoever presses in his place.</summary>
internal sealed class Hand(IInputSource devices) : IInputSource
{
    private readonly Queue<Action<InputState>> _moves = [];

    public bool IsBusy => _moves.Count > 0;

    public void Click(SceneObject what)
    {
        var place = what.Rect.WorldRect.Center;
        // Up, down and up again take three reads, so the mouse is at the place before the button
        // goes down.
        foreach (var isDown in new[] { false, true, false })
            _moves.Enqueue(state => (state.Mouse, state.HasMouse, state[MouseButton.Left]) = (place, true, isDown));
    }

    public void Press(Key key)
    {
        _moves.Enqueue(state => state[key] = true);
        _moves.Enqueue(state => state[key] = false);
    }

    public Key KeyOf(char letter) => devices.KeyOf(letter);

    public void Read(InputState state)
    {
        devices.Read(state);
        if (_moves.TryDequeue(out var move)) move(state);
    }
}
