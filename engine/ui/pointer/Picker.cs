/*
 * Walks the scene trees depth first and lets each hit overwrite the one before, so the last match
 * in visiting order wins.
 */
namespace Engine;

/// <summary>Finds what lies topmost below a point of the interface.</summary>
internal static class Picker
{
    public static Graphic? Pick(Vector2 point)
    {
        Graphic? found = null;
        foreach (var root in SceneTree.AllRoots) Search(root, point, true, ref found);
        return found;
    }

    private static void Search(SceneObject o, Vector2 point, bool catches, ref Graphic? found)
    {
        if (!o.IsActive) return;
        // Once a group has turned catching off, only a deeper one with both BlocksPointer and
        // IgnoresParents turns it on again.
        if (o.Get<CanvasGroup>() is { IsRunning: true } group) catches = group.BlocksPointer && (catches || group.IgnoresParents);
        if (catches && o.Transform is RectTransform rect)
            foreach (var component in o.Components)
                if (component is Graphic { IsRunning: true, CatchesPointer: true } graphic && graphic.Contains(rect.ToLocal(point).XY)) found = graphic;
        // Children come after their parent's own graphics, so they win over it.
        foreach (var child in o.Children) Search(child, point, catches, ref found);
    }
}
