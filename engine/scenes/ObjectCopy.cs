/*
 * Works in two passes over a table that leads from each original to its twin. CopyTree builds the
 * objects and components and fills the table; CopyState then carries over members, lists and bound
 * listeners. The table has to be complete first, since a component may refer to one further down
 * the tree. Members call back into Map and Contains to look up what they copy.
 */
using System.Collections;

namespace Engine;

/// <summary>
/// Copies an object as it is now, with everything below it. What referred to a part of the original refers to the same part of
/// the copy; listeners that scene files bound come along, those added by code do not.
/// </summary>
internal sealed class ObjectCopy
{
    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component From, Component To)> _components = [];

    public static SceneObject Make(SceneObject original, SceneObject? parent, bool keepWorld)
    {
        var copying = new ObjectCopy();
        var copy = copying.CopyTree(original, parent, isRoot: true);
        foreach (var (from, to) in copying._components) copying.CopyState(from, to);
        if (keepWorld) copy.PlaceInWorld(original.Transform.World);
        // The root was made inactive, so that nothing below it is active in the scene until its
        // state is in place.
        copy.SetActive(original.ActiveSelf);
        return copy;
    }

    /// <summary>The value that stands for another in the copy.</summary>
    public object? Map(object? value)
    {
        if (value is null) return null;
        if (_copies.TryGetValue(value, out var copy)) return copy;
        // A list [a, x] with only a inside the tree is rebuilt from a's twin and x itself.
        return value is IList list && Values.ItemType(value.GetType()) is { } item
            ? Values.MakeList(value.GetType(), item, [.. list.Cast<object?>().Select(Map)])
            : value;
    }

    /// <summary>
    /// An empty list counts as not contained, though All alone would accept it, so an engine
    /// class's field keeps what the twin has.
    /// </summary>
    public bool Contains(object? value) => value switch
    {
        null => false,
        IList list => list.Count > 0 && list.Cast<object?>().All(Contains),
        _ => _copies.ContainsKey(value),
    };

    private SceneObject CopyTree(SceneObject original, SceneObject? parent, bool isRoot = false)
    {
        var copy = new SceneObject(original.Name, parent, original.ActiveSelf && !isRoot, original.Transform is RectTransform)
        {
            Tag = original.Tag,
            Layer = original.Layer,
        };
        copy.Transform.CopyFrom(original.Transform);
        _copies[original] = copy;
        _copies[original.Transform] = copy.Transform;
        foreach (var component in original.Components)
        {
            var twin = copy.Add(component.GetType());
            _copies[component] = twin;
            _components.Add((component, twin));
        }
        foreach (var child in original.Children) CopyTree(child, copy);
        return copy;
    }

    private void CopyState(Component from, Component to)
    {
        var info = ComponentInfo.Of(from.GetType());
        foreach (var member in info.State) member.Copy(from, to, this);
        foreach (var property in info.Lists)
        {
            var list = (IList)property.GetValue(to)!;
            // Items the twin already holds would otherwise stay beside the copied ones.
            list.Clear();
            foreach (var item in (IList)property.GetValue(from)!) list.Add(Map(item));
        }
        foreach (var signal in info.Signals)
        {
            if (signal.GetValue(from) is not ISceneSignal source || signal.GetValue(to) is not ISceneSignal target) continue;
            // A target outside the tree maps to itself, so original and copy both call it.
            foreach (var listener in source.Bound) target.Bind((Component)Map(listener.Target)!, listener.Method);
        }
    }
}
