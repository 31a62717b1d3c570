namespace Core.Extensions;

/// <summary>The values that <see cref="TransformExtensions.Copy"/> copies.</summary>
[Flags]
public enum Properties { Position = 1, Rotation = 2, Scale = 4, All = Position | Rotation | Scale }

public static class TransformExtensions
{
    public static T FindOrCreate<T>(this SceneObject item) where T : Component, new() => item.GetOrAdd<T>();

    public static T FindOrCreate<T>(this Component component) where T : Component, new() => component.Object.GetOrAdd<T>();

    public static void Reset(this Transform transform) => transform.ResetPlacement();

    public static void SetLayerRecursive(this Transform transform, int layer) => transform.Object.SetLayerBelow(layer);

    public static void ClearChildren(this Transform transform) => transform.Object.ClearChildren();

    /// <summary>The first object of this name below, however deep; each child's own come before the next child.</summary>
    public static Transform? FindChildRecursive(this Transform transform, string name)
    {
        foreach (var child in transform.Object.Children)
        {
            if (child.Name == name) return child.Transform;
            if (child.Transform.FindChildRecursive(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>All objects below, each child's own before the next child.</summary>
    public static List<SceneObject> GetChildrenRecursive(this SceneObject? item)
    {
        var found = new List<SceneObject>();
        Collect(item);
        return found;

        void Collect(SceneObject? parent)
        {
            foreach (var child in parent?.Children ?? [])
            {
                found.Add(child);
                Collect(child);
            }
        }
    }

    /// <summary>Destroys the children at the end of the frame. <see cref="ClearChildren"/> does it at once.</summary>
    public static void DestroyAllChildren(this Transform transform)
    {
        foreach (var child in transform.Object.Children) child.Destroy();
    }

    public static void SetActiveAllChildren(this Transform transform, bool active) => transform.Object.Children.ToArray().SetActive(active);

    public static void AnchorX(this RectTransform rect, float at) =>
        (rect.AnchorMin, rect.AnchorMax) = (new(at, rect.AnchorMin.Y), new(at, rect.AnchorMax.Y));

    public static void AnchorY(this RectTransform rect, float at) =>
        (rect.AnchorMin, rect.AnchorMax) = (new(rect.AnchorMin.X, at), new(rect.AnchorMax.X, at));

    /// <summary>Copies the place and rotation in the world, and the object's own scale.</summary>
    public static void Copy(this Transform target, Transform? source, Properties properties = Properties.All)
    {
        if (source is null) return;
        if (properties.HasFlag(Properties.Position)) target.Position = source.Position;
        if (properties.HasFlag(Properties.Rotation)) target.Rotation = source.Rotation;
        if (properties.HasFlag(Properties.Scale)) target.LocalScale = source.LocalScale;
    }
}
