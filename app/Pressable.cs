using Engine;

namespace App;

/// <summary>What a player could press now: buttons, toggles and rows that can be used, that nothing covers, and that have been there for a moment.</summary>
internal static class Pressable
{
    /// <summary>By its caption, the key of that, its icon or the object's name; null when nothing of that name can be pressed. "Sell#2" is the second of them.</summary>
    public static SceneObject? Find(string name) => Named(name, All());

    /// <summary>Scrolls to one that a player would have to scroll to. It can be pressed from the next frame on.</summary>
    public static bool ScrollTo(string name)
    {
        if (Named(name, Usable().Where(o => o.GetInParents<ScrollView>() is not null)) is not { } hidden) return false;
        var view = hidden.GetInParents<ScrollView>()!;
        var (window, page, middle) = (view.Rect.WorldRect, view.Content!.WorldRect, hidden.Rect.WorldRect.Center);
        var way = middle - window.Size / 2 - page.Min;
        view.Position = new(Share(way.X, page.Width - window.Width), Share(way.Y, page.Height - window.Height));
        return true;

        static float Share(float way, float length) => length > 0 ? Math.Clamp(way / length, 0, 1) : 1;
    }

    /// <summary>All of them as a message names them, such as: "Sell" (btnSell).</summary>
    public static string List() => string.Join(", ", All().Select(Describe).Distinct().DefaultIfEmpty("nothing"));

    /// <summary>All of them, in the order of the scene.</summary>
    public static IEnumerable<SceneObject> All() => Usable().Where(o => Pointer.CanReach(o) && Novelty.Lets(o.Rect.WorldRect.Center, o));

    private static IEnumerable<SceneObject> Usable() => SceneTree.FindAll<IPointerClick>()
        .Where(c => c is not Widget { IsInteractable: false })
        .Select(c => ((Component)c).Object).Distinct();

    private static SceneObject? Named(string name, IEnumerable<SceneObject> some)
    {
        var parts = name.Split('#');
        var number = parts is [_, var last] && int.TryParse(last, out var given) ? given : 1;
        return some.Where(o => Names(o).Contains(parts[0], StringComparer.OrdinalIgnoreCase)).ElementAtOrDefault(number - 1);
    }

    private static string Describe(SceneObject what)
    {
        var names = Names(what).Where(name => name.Length > 0).ToList();
        // One without a name is called after its class.
        return names is [var caption, .., var own] && own != caption && !what.Components.Any(c => c.GetType().Name == own)
            ? $"\"{caption}\" ({own})"
            : $"\"{names[0]}\"";
    }

    private static IEnumerable<string> Names(SceneObject what)
    {
        foreach (var text in what.GetAllInChildren<Text>())
        {
            // What stands in a button within a row is the button's.
            if (text.Object.GetInParents<IPointerClick>() is not Component owner || owner.Object != what || IsFadedOut(text.Object, what)) continue;
            yield return text.Value;
            if (text.Key is { } key) yield return key;
        }
        if (what.Get<Button>()?.Sprite is { } icon) yield return icon.Name;
        yield return what.Name;
    }

    /// <summary>Whether a part of the element hides the text, such as the invitation in a place that is taken.</summary>
    private static bool IsFadedOut(SceneObject text, SceneObject what)
    {
        for (var at = text; at != what; at = at.Parent!)
            if (at.Get<CanvasGroup>() is { Alpha: 0 }) return true;
        return false;
    }
}
