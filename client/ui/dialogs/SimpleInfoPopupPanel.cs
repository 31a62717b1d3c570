/// <summary>Explains a screen, which opens it from its info button.</summary>
public sealed class SimpleInfoPopupPanel : UIPanel
{
    private Text title = null!;
    private Text text = null!;
    private ScrollView scroll = null!;

    /// <summary>A text that is higher than this scrolls.</summary>
    public float MaxHeight { get; set; } = 460;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    /// <param name="titleText">In the player's language already, as is the other.</param>
    public static void OpenFor(string titleText, string bodyText) => UIMgr.Instance.EnsurePanel<SimpleInfoPopupPanel>(panel =>
    {
        (panel.title.Value, panel.text.Value) = (titleText, bodyText);
        panel.Open();
        panel.FitText();
    });

    public override void OpenSample() => OpenFor(LanguageManager.Get("Energy"), LanguageManager.Get("EnergyFlavor"));

    private void FitText()
    {
        Layout.Force(Rect);
        scroll.Object.GetOrAdd<LayoutElement>().Height = Math.Min(MaxHeight, text.PreferredHeight);
        scroll.VerticalPosition = 1;
    }
}
