namespace Core.Extensions;

public static partial class UIExtensions
{
    /// <summary>Shows a group, or hides it and lets the pointer through; its objects stay switched on.</summary>
    public static void SetVisible(this CanvasGroup group, bool visible)
    {
        group.Alpha = visible ? 1 : 0;
        group.Interactable = visible;
        group.BlocksPointer = visible;
    }

    /// <summary>Whether no group from the object upwards is faded out completely.</summary>
    public static bool IsVisibleInHierarchy(this SceneObject item)
    {
        for (var at = item; at is not null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Alpha: 0 }) return false;
        return true;
    }
}
