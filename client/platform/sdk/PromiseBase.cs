namespace Core.Platform.SDK;

/// <summary>Base of all promises, whatever they promise.</summary>
public abstract class PromiseBase
{
    public static readonly Unit Unit;

    protected List<Action<ErrorCode>>? _errbacks;
    protected ErrorCode? _err;
    protected bool _done;

    /// <summary>The reason of the failure; null before it and after a success.</summary>
    public ErrorCode? ErrorCode => _err;

    public bool IsCompleted => _done;
}
