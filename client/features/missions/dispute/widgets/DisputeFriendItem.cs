using Core.Extensions;

/// <summary>Whether a friend has settled a dispute, or how many compete in it.</summary>
public sealed class DisputeFriendItem : Component
{
    private const int FactionCount = 3;

    private readonly CanvasGroup completedGroup = null!;
    private readonly Text completedText = null!;
    private readonly SceneObject factionRoot = null!;

    /// <summary>The template of a faction.</summary>
    public string factionItemPrefab { get; set; } = "DisputeFaction";

    public void Set(bool completed)
    {
        factionRoot.ClearChildren();
        completedGroup.SetVisible(completed);
        completedText.Value = "Resolved with FACTION_NAME";
        for (var i = 0; !completed && i < FactionCount; i++) Templates.Create(factionItemPrefab, factionRoot);
    }
}
