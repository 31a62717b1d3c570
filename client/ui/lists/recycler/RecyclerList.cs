using VirtualList;

namespace Kelm.Scripts.Utility.UISystem.Recyclable;

/// <summary>A short list without scrolling. It has a view for each item and keeps those that it does not need at present.</summary>
[Attached]
public sealed class RecyclerList : Component
{
    private readonly List<SceneObject> _spawnedItems = [];
    private ItemsActivator? _activator;

    public string itemTemplate { get; set; } = "";

    public void SetSource(IListSource source)
    {
        for (var i = 0; i < source.Count; i++)
        {
            if (i == _spawnedItems.Count) _spawnedItems.Add(Templates.Create(itemTemplate, Object));
            source.SetItem(_spawnedItems[i], i);
        }
        _spawnedItems.Skip(source.Count).SetActive(false);
        (_activator ??= new(Rect)).Activate(_spawnedItems.Take(source.Count));
    }
}
