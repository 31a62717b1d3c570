namespace Core.Platform.SDK;

/// <summary>What all promises have, whatever they promise.</summary>
public abstract class PromiseBase
{
    public static readonly Unit Unit;

    protected List<Action<ErrorCode>>? _errbacks;
    protected ErrorCode? _err;
    protected bool _done;

    /// <summary>Why it failed; null before that and after a success.</summary>
    public ErrorCode? ErrorCode => _err;

    public bool IsCompleted => _done;
}
