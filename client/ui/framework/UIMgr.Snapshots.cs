using System.Diagnostics.CodeAnalysis;
using Kelm.Scripts.UI.Panels;

/// <remarks>What panels showed when the player left them for another one, and wants to find again.</remarks>
public sealed partial class UIMgr
{
    private readonly Dictionary<ISnapshotable, ISnapshot> snapshots = [];

    public void RegisterSnapshot(ISnapshotable panel, ISnapshot snapshot) => snapshots[panel] = snapshot;

    public bool TryGetSnapshot(ISnapshotable panel, [MaybeNullWhen(false)] out ISnapshot snapshot) => snapshots.TryGetValue(panel, out snapshot);

    /// <summary>Restores what the panel showed when the player left it, once. False when nothing was kept.</summary>
    public bool TryLoadPanelSnapshot(ISnapshotable panel, Action? onRestored = null)
    {
        if (!snapshots.TryGetValue(panel, out var snapshot)) return false;
        panel.RestoreSnapshot(snapshot);
        onRestored?.Invoke();
        snapshots.Remove(panel);
        return true;
    }

    public void ClearSnapshot(ISnapshotable? panel)
    {
        if (panel is not null) snapshots.Remove(panel);
    }
}
