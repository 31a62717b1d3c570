/// <summary>What a dispute is about, told by the one who has brought it to the captain.</summary>
public sealed class DisputeOverviewPopUp : UIPanel
{
    private readonly Text descriptionTxt = null!;
    private readonly WebSprite portrait = null!;

    private Dispute? _dispute;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    public static IPanelFuture Open(Dispute dispute) => UIMgr.Instance.EnsurePanel<DisputeOverviewPopUp>(panel =>
    {
        // Must be set before opening, since OnEnter reads it to fill the portrait and text.
        panel._dispute = dispute;
        panel.Open();
    });

    public override void OpenSample()
    {
        _dispute = Character.Get.disputes.FirstOrDefault();
        Open();
    }

    public override Action Resumer()
    {
        // Kept in a local because OnExit clears the field. A closure that read the field later
        // would find null and have nothing to reopen.
        var shown = _dispute!;
        return () => Open(shown);
    }

    protected override void OnEnter()
    {
        // The sample may have no dispute, so null leads to no portrait and an empty text.
        portrait.ImageRef = _dispute?.intro?.portrait;
        descriptionTxt.Value = _dispute?.description ?? "";
    }

    protected override void OnExit()
    {
        portrait.ImageRef = null;
        descriptionTxt.Value = "";
        _dispute = null;
    }
}
