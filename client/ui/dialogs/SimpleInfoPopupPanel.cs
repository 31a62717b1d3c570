/// <summary>Explains a screen, which opens it from its info button.</summary>
public sealed class SimpleInfoPopupPanel : UIPanel
{
    private Text title = null!;
    private Text text = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    /// <param name="titleText">In the player's language already, as is the other.</param>
    public static void OpenFor(string titleText, string bodyText) => UIMgr.Instance.EnsurePanel<SimpleInfoPopupPanel>(panel =>
    {
        (panel.title.Value, panel.text.Value) = (titleText, bodyText);
        panel.Open();
    });

    public override void OpenSample() => OpenFor(LanguageManager.Get("Energy"), LanguageManager.Get("EnergyFlavor"));
}
