using Engine;

namespace App;

/// <summary>The mouse of the player, or whoever clicks in his place.</summary>
internal sealed class Hand(IInputSource devices) : IInputSource
{
    private readonly Queue<(Vector2 Place, bool IsDown)> _moves = [];

    public bool IsBusy => _moves.Count > 0;

    public void Click(SceneObject what)
    {
        var place = what.Rect.WorldRect.Center;
        foreach (var isDown in new[] { false, true, false }) _moves.Enqueue((place, isDown));
    }

    public void Read(InputState state)
    {
        devices.Read(state);
        if (_moves.TryDequeue(out var move)) (state.Mouse, state.HasMouse, state[MouseButton.Left]) = (move.Place, true, move.IsDown);
    }
}
