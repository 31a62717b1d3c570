using Engine;
using Core.Extensions;
using KelmSpace;

namespace App;

/// <summary>Finds what is wrong with the texts that are seen.</summary>
internal static class Wording
{
    /// <summary>A line for each text that is missing or cut off, and for a question whose button doesn't say what it does.</summary>
    public static List<string> Faults() => [.. Seen().Where(text => IsMissing(text) || !Fits(text)).Select(Describe).Append(Nameless()).OfType<string>().Distinct()];

    /// <summary>Who has a choice reads the buttons first. "Confirm" beside "Cancel" says nothing.</summary>
    public static string? Nameless()
    {
        if (UIMgr.Instance.FindPanel<ConfirmationPopupPanel>() is not { isEntered: true } question) return null;
        var captions = question.Object.GetAllInChildren<Button>().Where(button => button.Object.IsVisibleInHierarchy() && button.Text.Length > 0).Select(button => button.Text).ToList();
        return captions.Count > 1 && captions.Contains(LanguageManager.Get("Confirm")) ? $"A question's buttons name no deed: {string.Join(", ", captions)}" : null;
    }

    /// <summary>The key of a text that the language doesn't have.</summary>
    public static string? Missing() => Seen().FirstOrDefault(IsMissing)?.Key;

    public static bool Fits(Text text)
    {
        // Text from elsewhere may be cut short, a translation may not.
        if (text is { Key: null, Overflow: not TextOverflow.Visible }) return true;
        if (text.Wrap) return (text.MinSize > 0 ? HeightOfLines(text) : text.PreferredHeight) <= text.Rect.Height + 1;
        return text.PreferredWidth * text.ShownSize / text.Size <= text.Rect.Width + 1;
    }

    /// <summary>With the letters as small as they had to become.</summary>
    private static float HeightOfLines(Text text) => text.LineCount > 0 ? text.GetLine(0).Rect.Top - text.GetLine(text.LineCount - 1).Rect.Bottom : 0;

    private static IEnumerable<Text> Seen() => SceneTree.FindAll<Text>().Where(text => text.Object.IsVisibleInHierarchy());

    private static bool IsMissing(Text text) => text.Key is { Length: > 0 } key && !LanguageManager.instance.KeyExists(key);

    private static string Describe(Text text) => IsMissing(text)
        ? $"A text is missing: {text.Key}"
        : $"\"{text.Value.ReplaceLineEndings(" ")}\" is cut off: it needs {text.PreferredWidth:0} x {text.PreferredHeight:0} and has {text.Rect.Width:0} x {text.Rect.Height:0}, {text.Object.Path}";
}
