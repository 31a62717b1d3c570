namespace Engine;

/// <summary>Three values for everything below an object. Each is inherited on its own: an invisible group can still catch touches.</summary>
[Attached]
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;
    public bool Interactable { get; set; } = true;
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Whether the groups above it count no more.</summary>
    public bool IgnoresParents { get; set; }

    internal override void RunningChanged() => SceneTree.InterfaceChanged();
}
