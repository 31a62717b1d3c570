/*
 * Follows the interface lock: locking starts a routine that opens the panel after a quarter of a
 * second, and unlocking stops that routine and closes the panel, so a short lock shows nothing.
 */
using System.Collections;

/// <summary>Covers the screen while the interface is locked, unless that is over in a moment.</summary>
public sealed class LoadingServerPanel : UIPanel
{
    private const double Patience = 0.25;

    private LoadingServerPrefab loadingServerItem = null!;
    private Routine? _opening;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Confirmations;

    public override void OnEscapePressed() { }

    protected override void OnEnabled() => UIMgr.Instance.OnUILockedChanged.Add(OnLockedChanged);

    protected override void OnDisabled() => UIMgr.Instance.OnUILockedChanged.Remove(OnLockedChanged);

    protected override void OnEnter() => loadingServerItem.Play(showText: true, showBackground: true);

    protected override void OnExit() => loadingServerItem.Stop();

    private void OnLockedChanged(bool isLocked)
    {
        // Without this, a routine from a lock that has already ended could still open the panel,
        // with no unlock left to close it.
        _opening?.Stop();
        if (isLocked) _opening = StartRoutine(OpenSoon());
        else Close();
    }

    private IEnumerator OpenSoon()
    {
        yield return Wait.RealSeconds(Patience);
        Open();
    }
}
