using Core.Service;
using Game.Hud;

/// <remarks>Results that come while others are shown, or while the player is busy elsewhere, wait until he is home.</remarks>
public sealed partial class RewardsPanel
{
    private readonly Queue<Builder> _waiting = [];
    // Between the results and what follows them.
    private bool _isGoingOn;

    /// <summary>Whether results come in a moment, or have just been closed, and a new level or what follows them comes.</summary>
    public static bool IsGoingOn => UIMgr.Instance.FindPanel<RewardsPanel>()?._isGoingOn ?? UIMgr.Instance.IsPanelLoadingOrLoaded(typeof(RewardsPanel));

    private bool IsTaken => isEntered || _isGoingOn || UIMgr.Instance.IsPanelOpen<LevelUpPanel>();

    // A guide may stand beside the home screen or the star map, and whoever is in the shuttle bay waits for results there.
    private static bool IsPlayerHome => !UIMgr.Instance.IsAnyUILocked && ServiceManager.ResolveIfExists<HudPopupQueueService>() is not { IsRunning: true }
        && !UIMgr.Instance.AllPanels.Any(panel => panel is { isShown: true, Layer: > UIMgr.LayerNames.Hud and not (UIMgr.LayerNames.TutorialMask or UIMgr.LayerNames.TutorialTooltip) }
            and not (NotificationPopupPanel or ShuttleBayPanel));

    protected override void OnFrame()
    {
        if (_waiting.Count > 0 && !IsTaken && IsPlayerHome) Show(_waiting.Dequeue());
    }

    private void ShowInTurn(Builder results)
    {
        if (IsTaken || results._waitsForHome && !IsPlayerHome) _waiting.Enqueue(results);
        else Show(results);
    }
}
