/// <summary>
/// Shows the content whose tab is chosen: the first of its toggles is for the first of its contents, and so on. The toggles
/// need a group, so that one is on at a time.
/// </summary>
public sealed class UITabController : Component
{
    private readonly List<Toggle> toggles = [];
    private readonly List<UITabContent> contents = [];

    protected override void OnStarted()
    {
        foreach (var (toggle, content) in toggles.Zip(contents))
        {
            toggle.OnChanged.Add(isOn => OnToggleChanged(content, isOn));
            OnToggleChanged(content, toggle.IsOn);
        }
    }

    private static void OnToggleChanged(UITabContent content, bool isOn)
    {
        if (isOn) content.Enter();
        else content.Exit();
    }
}
