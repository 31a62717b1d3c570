/// <summary>Stands below every screen for as long as nothing is saved, and says why.</summary>
public sealed class NotKeptPanel : UIPanel
{
    private Text reason = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Error;

    public override void OpenSample() => Open("disk");

    protected override void OnEnabled()
    {
        Account.Instance.NotKeptChanged.Add(Show);
        // The cause may have been set before the subscription, so the present state is read once
        // here.
        Show();
    }

    protected override void OnDisabled() => Account.Instance.NotKeptChanged.Remove(Show);

    private void Show()
    {
        // Null and an empty cause both mean that there is nothing to tell.
        if (Account.Instance.NotKept is { Length: > 0 } cause) Open(cause);
        else Close();
    }

    private void Open(string cause)
    {
        // A cause other than "disk" gets the folder text.
        reason.Key = cause == "disk" ? "NotKeptDisk" : "NotKeptFolder";
        Open();
    }
}
