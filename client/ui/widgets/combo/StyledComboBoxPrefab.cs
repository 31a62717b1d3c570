/// <summary>The parts of a <see cref="StyledComboBox"/>: the place of the chosen item, and the list that opens below it.</summary>
public sealed class StyledComboBoxPrefab : Component
{
    private readonly SceneObject menuItem = null!;
    private readonly SceneObject itemRoot = null!;
    private readonly CanvasGroup itemPanel = null!;

    public SceneObject MenuItem => menuItem;
    public SceneObject ItemRoot => itemRoot;

    public void TogglePanelState() => itemPanel.SetVisible(itemPanel.Alpha == 0);

    protected override void OnCreated() => itemPanel.SetVisible(false);

    // A list that was left open is closed when its screen comes back.
    protected override void OnDisabled() => itemPanel.SetVisible(false);
}
