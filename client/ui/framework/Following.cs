using System.Runtime.InteropServices;

/// <summary>One thing that is shown, and the signals that say when to show it anew.</summary>
internal sealed class Following
{
    private readonly Follower _follower;
    private readonly Action _show;
    private readonly Action _hear;
    private readonly Action _update;
    private readonly List<ISignal> _changes = [];
    private bool _isAwaited;
    private bool _isOutdated;

    public Following(Follower follower, Component owner, Action show)
    {
        (_follower, Owner, _show) = (follower, owner, show);
        (_hear, _update) = (Hear, Update);
    }

    public Component Owner { get; }

    public bool Is(Component owner, Action show) => Owner == owner && _show == show;

    /// <summary>Replaces the signals. Rows that follow the same signals for each record keep them.</summary>
    public void ListenTo(ReadOnlySpan<ISignal?> changes)
    {
        if (changes.SequenceEqual(CollectionsMarshal.AsSpan(_changes))) return;
        Stop();
        foreach (var change in changes)
        {
            if (change is null) continue;
            change.Add(_hear);
            _changes.Add(change);
        }
    }

    public void Stop()
    {
        _isAwaited = _isOutdated = false;
        foreach (var change in _changes) change.Remove(_hear);
        _changes.Clear();
    }

    /// <summary>Something has changed. However much of it a reply changes, it is shown once, after the whole reply.</summary>
    public void Hear()
    {
        // An object that was never switched on does not hear of its end.
        if (_follower.IsDestroyed || Owner.IsDestroyed) Stop();
        else if (!_isAwaited)
        {
            _isAwaited = true;
            NetMsg.Response.ScheduleAfterDeserialize(_update);
        }
    }

    public void CatchUp()
    {
        if (_isOutdated) Show();
    }

    public void Show()
    {
        // The signals that showing raises are no news.
        _isAwaited = true;
        _isOutdated = false;
        try { _show(); }
        catch (Exception e) { Log.Exception(e, $"{Owner.GetType().Name} on {Owner.Object.Path}"); }
        finally { _isAwaited = false; }
    }

    private void Update()
    {
        // The change has been shown, or the following has ended, meanwhile.
        if (!_isAwaited) return;
        if (_follower.Object.IsActive) Show();
        else (_isAwaited, _isOutdated) = (false, true);
    }
}
