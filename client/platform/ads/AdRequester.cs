namespace Corvane.Ads;

/// <summary>Makes one answer of what a provider tells while it shows a film. The reward may come a little after the end.</summary>
/// <param name="timeoutSeconds">How long it is waited for then.</param>
public sealed class AdRequester(double timeoutSeconds)
{
    private TaskCompletionSource<bool>? _pendingRequest;

    /// <summary>A film is to be shown. Whoever waits for another one has waited in vain.</summary>
    public Task<bool> Begin()
    {
        Answer(false);
        _pendingRequest = new(TaskCreationOptions.RunContinuationsAsynchronously);
        return _pendingRequest.Task;
    }

    public void Opened() => UISoundMgr.instance.Mute();

    public void Rewarded() => Answer(true);

    public void Failed() => Answer(false);

    public void Closed()
    {
        if (UISoundMgr.exists) UISoundMgr.instance.UnMute();
        if (_pendingRequest is { } request) GiveUp(request).Forget();
    }

    private async Task GiveUp(TaskCompletionSource<bool> request)
    {
        await Loop.Delay(timeoutSeconds);
        if (request == _pendingRequest) Answer(false);
    }

    private void Answer(bool isWatched)
    {
        var request = _pendingRequest;
        _pendingRequest = null;
        request?.SetResult(isWatched);
    }
}
