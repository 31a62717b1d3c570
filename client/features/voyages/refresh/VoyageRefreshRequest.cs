namespace Voyages;

public enum RefreshType
{
    /// <summary>What is new of the story.</summary>
    NewOnly,
    /// <summary>The whole story.</summary>
    Full,
    RefreshState,
    FastForward,
}

/// <summary>What becomes of a request that comes while another one of the same voyage is under way.</summary>
public enum ConcurrentBehavior
{
    /// <summary>It fails at once.</summary>
    Skip,
    /// <summary>It shares the reply of the other one.</summary>
    Attach,
    /// <summary>It waits its turn.</summary>
    Queue,
}

/// <summary>A request for news of a voyage, and those that wait for its reply.</summary>
public sealed class VoyageRefreshRequest(int voyageId, NetMsg.Builder builder, RefreshType type)
{
    private readonly TaskCompletionSource<NetMsg.Response> _answer = new();
    private readonly List<VoyageRefreshRequest> _attached = [];

    public int VoyageId => voyageId;
    public NetMsg.Builder Builder => builder;
    public RefreshType Type => type;
    public Task<NetMsg.Response> Answer => _answer.Task;

    public void Attach(VoyageRefreshRequest other) => _attached.Add(other);

    /// <summary>Gives the reply to all who wait for it. Each that reads the story out of it gets one of its own.</summary>
    public void Execute(NetMsg.Response response)
    {
        var isTaken = false;
        foreach (var waiting in _attached.Prepend(this))
        {
            var readsStory = waiting.Type == RefreshType.NewOnly;
            waiting._answer.TrySetResult(readsStory && isTaken && response.rawRequest is { } raw ? new(raw) : response);
            isTaken |= readsStory;
        }
    }

    /// <summary>Answers at once, as if the request had failed.</summary>
    public void Skip() => _answer.TrySetResult(NetMsg.Response.Failed);

    /// <summary>Tells all who wait that no reply will come.</summary>
    public void Fail(Exception cause)
    {
        foreach (var waiting in _attached.Prepend(this))
        {
            if (cause is OperationCanceledException) waiting._answer.TrySetCanceled();
            else waiting._answer.TrySetException(cause);
        }
    }
}
