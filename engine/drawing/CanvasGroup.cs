namespace Engine;

/// <summary>Three values for everything below an object. Each is inherited on its own: an invisible group can still catch touches.</summary>
[Attached]
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (IsRunning) ShowBelow();
        }
    } = true;

    /// <summary>Whether widgets look as ever while the group cannot be used: for a group that is locked only for a moment.</summary>
    public bool KeepsLook { get; set; }

    public bool BlocksPointer { get; set; } = true;

    /// <summary>Whether the group takes nothing over from the groups above it.</summary>
    public bool IgnoresParents { get; set; }

    internal override void RunningChanged()
    {
        SceneTree.InterfaceChanged();
        if (!Interactable) ShowBelow();
    }

    /// <summary>Has the widgets in the group show whether they can be used.</summary>
    private void ShowBelow()
    {
        foreach (var widget in Object.GetAllInChildren<Widget>()) widget.ShowState();
    }
}
