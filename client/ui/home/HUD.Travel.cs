/// <remarks>What the player wanted when the ship set out, and what is done when it arrives.</remarks>
public sealed partial class HUD
{
    private TaskCompletionSource? questPendingTravel;
    private Action? actionPendingTravelCallback;
    private Action? _resumeWay;

    /// <summary>Whether something waits for the end of a journey.</summary>
    public bool HasPendingQuest => questPendingTravel is not null || actionPendingTravelCallback is not null;

    /// <summary>Whether the ship is on its way.</summary>
    public bool inTransit { get; private set; }

    /// <summary>For a quest, which goes on at the end of the journey that is asked for now. Without that journey, or when another quest waits for it, the task is cancelled.</summary>
    public static Task ArrivalAsync()
    {
        var arrival = new TaskCompletionSource();
        if (UIMgr.Instance.FindPanel<HUD>() is not { } home) arrival.SetCanceled();
        else
        {
            home.questPendingTravel?.SetCanceled();
            home.questPendingTravel = arrival;
        }
        return arrival.Task;
    }

    /// <summary>Has something happen at the end of the journey that is asked for now.</summary>
    public static void SetActionPendingTravel(Action callback) => UIMgr.Instance.FindPanel<HUD>()?.actionPendingTravelCallback = callback;

    /// <summary>Sets out for a place. Only what waits for the arrival leads back to what the player was about. A refusal is told.</summary>
    public static async void SetOut(string place)
    {
        var resumeWay = UIMgr.Instance.BeginTrail();
        UIMgr.Instance.FindPanel<HUD>()?._resumeWay = resumeWay;
        var reply = await MissionMessages.NavigateToPlace(place).SendAsync(lockUI: false);
        if (!reply.IsError) return;
        ForgetPendingTravel();
        ErrorPanel.DoStandardError(reply);
    }

    /// <summary>Without the journey, what was to follow it would come after another one.</summary>
    public static void ForgetPendingTravel() => UIMgr.Instance.FindPanel<HUD>()?.TakePending().Quest?.SetCanceled();

    /// <summary>The ship is there, and may be seen to be.</summary>
    public void OnDestinationReached()
    {
        SetTransit(false);
        var (quest, action) = TakePending();
        if (quest is not null || action is not null) _resumeWay?.Invoke();
        _resumeWay = null;
        quest?.SetResult();
        action?.Invoke();
    }

    private (TaskCompletionSource? Quest, Action? Action) TakePending()
    {
        var pending = (questPendingTravel, actionPendingTravelCallback);
        (questPendingTravel, actionPendingTravelCallback) = (null, null);
        return pending;
    }

    private void OnTravelBegin() => SetTransit(true);

    private void SetTransit(bool isOnTheWay)
    {
        inTransit = isOnTheWay;
        ShowCalls();
        ModeChanged.Raise();
    }
}
