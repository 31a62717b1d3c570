using Engine;

namespace App;

/// <summary>What a player could press now: buttons, toggles and rows that can be used and that nothing covers.</summary>
internal static class Pressable
{
    /// <summary>By its caption, the key of that, its icon or the object's name; null when nothing of that name can be pressed.</summary>
    public static SceneObject? Find(string name) => All().FirstOrDefault(o => Names(o).Contains(name, StringComparer.OrdinalIgnoreCase));

    /// <summary>All of them as a message names them, such as: "Sell" (btnSell).</summary>
    public static string List() => string.Join(", ", All().Select(Describe).Distinct().DefaultIfEmpty("nothing"));

    private static IEnumerable<SceneObject> All() => SceneTree.FindAll<IPointerClick>()
        .Where(c => c is not Widget { IsInteractable: false })
        .Select(c => ((Component)c).Object).Distinct().Where(Pointer.CanReach);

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
            if (text.Object.GetInParents<IPointerClick>() is not Component owner || owner.Object != what) continue;
            yield return text.Value;
            if (text.Key is { } key) yield return key;
        }
        if (what.Get<Button>()?.Sprite is { } icon) yield return icon.Name;
        yield return what.Name;
    }
}
