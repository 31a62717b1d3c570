namespace Voyages;

/// <summary>Sends the requests for news of one voyage, one after the other.</summary>
/// <param name="judge">Says what becomes of a request that comes while the other one is under way.</param>
/// <param name="onFinishQueue">Called when nothing is left to be sent.</param>
public sealed class VoyageRefreshWorker(Func<RefreshType, RefreshType, ConcurrentBehavior> judge, Action<VoyageRefreshWorker> onFinishQueue)
{
    private readonly Queue<VoyageRefreshRequest> _requests = [];
    private VoyageRefreshRequest? _currentRequest;

    public void ProcessRequest(VoyageRefreshRequest incoming)
    {
        if (_currentRequest is null)
        {
            SendAllAsync(incoming).Forget();
            return;
        }
        if (incoming.Type == _currentRequest.Type && incoming.Type != RefreshType.RefreshState)
            VoyagesLogger.Log($"VoyageRefreshWorker met a state : incoming request: {incoming.Type}, ongoing: {_currentRequest.Type}");
        // One that hears the reply and asks again must not share it.
        switch (_currentRequest.Answer.IsCompleted ? ConcurrentBehavior.Queue : judge(incoming.Type, _currentRequest.Type))
        {
            case ConcurrentBehavior.Skip:
                incoming.Skip();
                break;
            case ConcurrentBehavior.Attach:
                _currentRequest.Attach(incoming);
                break;
            default:
                _requests.Enqueue(incoming);
                break;
        }
    }

    /// <summary>Nobody hears any more of what was asked for.</summary>
    public void Cancel()
    {
        var gone = new OperationCanceledException("The game was reset");
        _currentRequest?.Fail(gone);
        while (_requests.TryDequeue(out var waiting)) waiting.Fail(gone);
    }

    private async Task SendAllAsync(VoyageRefreshRequest first)
    {
        for (var next = first; next is not null; _requests.TryDequeue(out next))
        {
            _currentRequest = next;
            try
            {
                next.Execute(await next.Builder.SendAsync(lockUI: false));
            }
            catch (Exception e)
            {
                next.Fail(e);
            }
        }
        _currentRequest = null;
        onFinishQueue(this);
    }
}
