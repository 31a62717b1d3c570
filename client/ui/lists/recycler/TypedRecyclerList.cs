/*
 * Pools views by item type, so a repeated call reuses those it made before and creates one only
 * when a type runs out.
 */
namespace Kelm.Scripts.Utility.UISystem.Recyclable;

/// <summary>As <see cref="RecyclerList"/>, for items of several looks.</summary>
[Attached]
public sealed class TypedRecyclerList : Component
{
    private readonly Dictionary<int, List<SceneObject>> _spawnedItems = [];
    private ItemsActivator? _activator;

    /// <summary>The templates by the type of the item.</summary>
    public List<string> itemTemplatesByType { get; set; } = [];

    public void SetSource(ITypedListSource source)
    {
        var used = new int[itemTemplatesByType.Count];
        var shown = new List<SceneObject>();
        for (var i = 0; i < source.Count; i++)
        {
            var type = source.GetItemType(i);
            if (!_spawnedItems.TryGetValue(type, out var views)) _spawnedItems[type] = views = [];
            // Types 0, 1, 0 take the first view of 0, the first of 1, then the second of 0.
            if (used[type] == views.Count) views.Add(Templates.Create(itemTemplatesByType[type], Object));
            var view = views[used[type]++];
            source.SetItem(view, i);
            // Pooled views stand in order of creation, so each must move to its item's place.
            view.SiblingIndex = i;
            shown.Add(view);
        }
        (_activator ??= new(Rect)).Activate(shown);
    }
}
