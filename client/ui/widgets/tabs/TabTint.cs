/// <summary>Colours the icon and the label of a tab while it is chosen.</summary>
[Attached]
public sealed class TabTint : Component
{
    protected override void OnStarted()
    {
        var tab = Get<Toggle>()!;
        tab.OnChanged.Add(Show);
        Show(tab.IsOn);
    }

    private void Show(bool isOn)
    {
        Object.GetInChildren<Image>()!.Color = Theme.Color(isOn ? "main" : "muted");
        Get<Toggle>()!.Label!.Color = isOn ? Theme.Color("main") : Color.Parse("#C4D3E6");
    }
}
