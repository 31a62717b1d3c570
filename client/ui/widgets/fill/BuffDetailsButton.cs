using Kelm.Scripts.CaptainsBridge;

/// <summary>Explains a buff when the button it is on is pressed.</summary>
[Attached]
public sealed class BuffDetailsButton : Component
{
    public string buffName { get; set; } = "";
    public string buffDetails { get; set; } = "";
    public ImageRef? buffIcon { get; set; }

    /// <summary>What makes the large icon gleam.</summary>
    public Material? iconBling { get; set; }

    public void Set(Buff buff) => (buffName, buffDetails, buffIcon) = (buff.name ?? "", buff.flavor ?? buff.FormattedDescription(), buff.icon);

    protected override void OnCreated() => Get<Button>()!.OnClick.Add(() => ItemInfoPopup.ShowMessage(buffName, buffDetails, buffIcon, iconBling));
}
