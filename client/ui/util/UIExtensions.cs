namespace Core.Extensions;

/// <summary>What nearly every screen does with its parts.</summary>
public static partial class UIExtensions
{
    // Labels on the bright buttons; those on all others are light.
    private static readonly Color _darkLabel = Color.Parse("#1A1206");
    private static readonly Color _lightLabel = Color.Parse("#E8F1FB");

    /// <summary>Shows a group, or hides it and lets the pointer through; its objects stay switched on.</summary>
    public static void SetVisible(this CanvasGroup group, bool visible)
    {
        group.Alpha = visible ? 1 : 0;
        group.SetUsable(visible);
    }

    /// <summary>Fades a group in or out. The player can use it, or no longer use it, when that is over.</summary>
    public static Tween DOVisible(this CanvasGroup group, bool visible, double duration) =>
        group.TweenAlpha(visible ? 1 : 0, duration).OnComplete(() => group.SetUsable(visible));

    /// <summary>Whether no group from the object upwards is faded out completely.</summary>
    public static bool IsVisibleInHierarchy(this SceneObject item)
    {
        for (var at = item; at is not null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Alpha: 0 }) return false;
        return true;
    }

    /// <summary>Shows the text of a key with values in its places, and shows it anew when the language changes.</summary>
    public static void SetTextLocalized(this Text text, string? key, params object?[] arguments) => text.SetKey(key, arguments);

    /// <inheritdoc cref="SetTextLocalized(Text, string?, object?[])"/>
    public static void SetTextLocalized(this Button button, string? key, params object?[] arguments) => button.SetKey(key, arguments);

    /// <summary>Shows the names of players and fleets and all else that players write: tags in it are shown as they stand.</summary>
    public static void SetPlain(this Text text, string? written) => text.Value = Text.Escape(written ?? "");

    /// <summary>A duration in its two largest units, such as "2M 5S".</summary>
    public static void SetFormattedTime2Elem(this Text text, double seconds)
    {
        var time = TimeSpan.FromSeconds((long)seconds);
        text.Value = time switch
        {
            { Days: > 0 } => $"{time.Days}D {time.Hours}H",
            { Hours: > 0 } => $"{time.Hours}H {time.Minutes}M",
            { Minutes: > 0 } => $"{time.Minutes}M {time.Seconds}S",
            _ => $"{time.Seconds}S",
        };
    }

    public static void SetToPrimaryButtonColors(this Button button) => button.Paint(UIConfig.UIColor.SetColorBlockToPrimaryButton, _darkLabel);
    public static void SetToSecondaryButtonColors(this Button button) => button.Paint(UIConfig.UIColor.SetColorBlockToSecondaryButton, _lightLabel);
    public static void SetToDisabledButtonColors(this Button button) => button.Paint(UIConfig.UIColor.SetColorBlockToDisabledButton, _lightLabel);
    public static void SetToEventButtonColors(this Button button) => button.Paint(UIConfig.UIColor.SetColorBlockToEventButton, _lightLabel);
    public static void SetColorContinuumBlueButton(this Button button) => button.Paint(UIConfig.UIColor.SetColorContinuumBlueButton, _darkLabel);

    /// <summary>Gives each object its piece of data, and hides those for which there is none.</summary>
    public static void FillFixedObjects<T>(this IReadOnlyList<SceneObject> objects, IReadOnlyList<T>? data, Action<SceneObject, T> fill)
    {
        for (var i = 0; i < objects.Count; i++)
        {
            var isUsed = i < data?.Count;
            objects[i].SetActive(isUsed);
            if (isUsed) fill(objects[i], data![i]);
        }
    }

    /// <inheritdoc cref="FillFixedObjects"/>
    public static void FillFixedComponents<TComponent, T>(this IReadOnlyList<TComponent> components, IReadOnlyList<T>? data, Action<TComponent, T> fill)
        where TComponent : Component
    {
        for (var i = 0; i < components.Count; i++)
        {
            var isUsed = i < data?.Count;
            components[i].Object.SetActive(isUsed);
            if (isUsed) fill(components[i], data![i]);
        }
    }

    public static void SetUsable(this CanvasGroup group, bool isUsable) => (group.Interactable, group.BlocksPointer) = (isUsable, isUsable);

    private static void Paint(this Button button, Func<WidgetColors, WidgetColors> paint, Color label) =>
        (button.Colors, button.TextColor) = (paint(button.Colors), label);
}
