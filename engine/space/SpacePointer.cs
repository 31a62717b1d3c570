namespace Engine;

/// <summary>
/// Takes what the pointers do to the world, where no interface is in the way. Components on objects with colliders hear of it
/// through the same interfaces as widgets do, but a click comes before the release.
/// </summary>
internal static class SpacePointer
{
    private static readonly List<SpacePointerTrack> _tracks = [];

    public static void Step()
    {
        if (Input.Source is null || !Collider.IsAny && _tracks.Count == 0) return;
        _tracks.RemoveAll(static t => t.IsOver);
        Track(Pointer.Mouse).Step(Input.MousePosition, Input.HasMouse, Input.IsPressed(MouseButton.Left), Input.IsReleased(MouseButton.Left));
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            Track(touch.Id).Step(touch.Position, touch.Phase != TouchPhase.Ended, touch.Phase == TouchPhase.Began, touch.Phase == TouchPhase.Ended);
        }
    }

    public static void Reset() => _tracks.Clear();

    private static SpacePointerTrack Track(int pointer)
    {
        foreach (var known in _tracks)
            if (known.Event.Pointer == pointer) return known;
        var track = new SpacePointerTrack(pointer);
        _tracks.Add(track);
        return track;
    }
}
