/// <summary>
/// Keeps what the components beside it show up to date, for <see cref="FollowExtensions"/>. While its object is switched off
/// it only notes that something has changed.
/// </summary>
public sealed class Follower : Component
{
    private readonly List<Following> _followings = [];

    /// <summary>Shows everything in the new language, on every screen.</summary>
    internal static void LanguageChanged()
    {
        foreach (var follower in SceneTree.FindAll<Follower>(includeInactive: true))
            foreach (var following in follower._followings.ToArray()) following.Hear();
    }

    internal void Follow(Component owner, Action show, ReadOnlySpan<ISignal?> changes)
    {
        var following = Find(owner, show);
        if (following is null) _followings.Add(following = new(this, owner, show));
        following.ListenTo(changes);
        following.Show();
    }

    internal void Forget(Component owner)
    {
        for (var i = _followings.Count - 1; i >= 0; i--)
        {
            if (_followings[i].Owner != owner) continue;
            _followings[i].Stop();
            _followings.RemoveAt(i);
        }
    }

    protected override void OnEnabled()
    {
        for (var i = 0; i < _followings.Count; i++) _followings[i].CatchUp();
    }

    protected override void OnDestroyed()
    {
        foreach (var following in _followings) following.Stop();
        _followings.Clear();
    }

    // Lists call this for every row that scrolls in: a lambda would make garbage.
    private Following? Find(Component owner, Action show)
    {
        foreach (var following in _followings)
            if (following.Is(owner, show)) return following;
        return null;
    }
}
