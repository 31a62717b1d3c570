/// <summary>
/// Joins the two halves of a start: the player closes the intro, and the server answers. The later of the two takes the
/// next step.
/// </summary>
public sealed class PendingQuestStart(Action next)
{
    private bool _clientReady;
    private bool _serverReady;
    private bool _failed;

    public void OnClientReady()
    {
        _clientReady = true;
        if (_serverReady) next();
        else if (!_failed) UIMgr.Instance.IsUILocked = true;
    }

    public void OnStartSuccess(NetMsg.Response reply)
    {
        _serverReady = true;
        if (!_clientReady) return;
        UIMgr.Instance.IsUILocked = false;
        next();
    }

    public void OnStartError(NetMsg.Response reply)
    {
        _failed = true;
        ErrorPanel.DoStandardErrorUnlockUI(reply);
    }
}
