namespace Engine;

/// <summary>
/// What a mouse button did while a frame was drawn. On a slow machine that may be a whole click or two; each frame hears of one change,
/// where it happened, so that none is lost.
/// </summary>
internal sealed class ButtonChanges
{
    // Whoever hammers at a game that stands still doesn't mean every press.
    private const int Most = 4;

    private readonly Queue<(bool IsDown, Vector2 Place)> _changes = new(Most + 1);
    private bool _isDown;

    public void Note(bool isDown, Vector2 place)
    {
        _changes.Enqueue((isDown, place));
        if (_changes.Count > Most) _changes.Dequeue();
    }

    /// <summary>Whether the button is down in the next frame.</summary>
    /// <param name="isDownNow">How it is by now.</param>
    /// <param name="place">Where it changed; null when it is as before, or nobody noted that.</param>
    public bool Next(bool isDownNow, out Vector2? place)
    {
        place = null;
        while (_changes.TryDequeue(out var change))
        {
            if (change.IsDown == _isDown) continue;
            place = change.Place;
            return _isDown = change.IsDown;
        }
        return _isDown = isDownNow;
    }
}
