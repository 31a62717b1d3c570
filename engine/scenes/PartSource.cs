namespace Engine;

/// <summary>What an element supplies to whoever refers to it: its object, its placement or one of its components.</summary>
internal readonly record struct PartSource(int Object, int Component, bool IsTransform)
{
    /// <summary>The part of an element that fits a type, or null when the element has nothing of the kind.</summary>
    public static PartSource? Of(ElementPlan element, int number, Type wanted)
    {
        if (wanted == typeof(SceneObject)) return new(number, -1, false);
        if (wanted.IsAssignableTo(typeof(Transform))) return new(number, -1, true);
        // The component that the element is written for goes before those that its style and attributes have added.
        var component = element.Main?.Info.Type.IsAssignableTo(wanted) == true ? element.Main : element.Components.Find(c => c.Info.Type.IsAssignableTo(wanted));
        return component is null ? null : new(number, component.Index, false);
    }

    public object In(MadeScene made) => Component >= 0 ? made.Components[Component] : IsTransform ? made.Objects[Object].Transform : made.Objects[Object];
}
