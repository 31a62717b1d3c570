namespace Core.Extensions;

public static class UIExtensions
{
    /// <summary>Shows a group, or hides it and lets the pointer through; its objects stay switched on.</summary>
    public static void SetVisible(this CanvasGroup group, bool visible)
    {
        group.Alpha = visible ? 1 : 0;
        group.Interactable = visible;
        group.BlocksPointer = visible;
    }
}
