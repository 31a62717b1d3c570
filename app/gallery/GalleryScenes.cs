/*
 * Lists the scene files among the resources, filters them by name and shows the markup of the
 * chosen one in colour. The title text is also the record of the choice: rows compare their name
 * with it, and OpenScene opens the scene it names. Choose therefore sets it before refreshing the
 * list.
 */
using System.Text.RegularExpressions;
using Engine;

namespace App;

/// <summary>All scene files by name, with what is written in them. Any of them can be opened.</summary>
public sealed partial class GalleryScenes : GalleryPage
{
    private const string Folder = "scenes/";

    private readonly List list = null!;
    private readonly Text title = null!;
    private readonly Text source = null!;
    private readonly ScrollView sourceView = null!;

    /// <summary>
    /// The folder is cut off by its length, so scenes/Home becomes Home; Choose puts it back in
    /// front to read the file.
    /// </summary>
    private readonly List<string> _scenes =
        [.. Resources.Names.Where(n => n.StartsWith(Folder, StringComparison.OrdinalIgnoreCase)).Select(n => n[Folder.Length..]).Order(StringComparer.Ordinal)];

    private string _search = "";

    internal void Choose(string scene)
    {
        title.Value = scene;
        source.Value = Colored(Resources.Text(Folder + scene) ?? "");
        sourceView.VerticalPosition = 1;
        list.Refresh();
    }

    protected override void OnCreated()
    {
        Fill();
        if (_scenes.Count > 0) Choose(_scenes[0]);
    }

    private void Search(string text)
    {
        _search = text;
        Fill();
    }

    private void Fill() =>
        list.Show(_scenes.FindAll(s => s.Contains(_search, StringComparison.OrdinalIgnoreCase)), (row, name) => row.Get<SceneRow>()!.Show(name, name == title.Value));

    /// <summary>
    /// Each pass must leave the colour tags of the passes before it alone. Those have no quotes
    /// after their equals sign, so Values passes over them, and they begin with a small letter
    /// where Tags wants a capital.
    /// </summary>
    private static string Colored(string markup)
    {
        markup = Comments().Replace(markup.Trim(), "<color=#5F7A99>$0</color>");
        markup = Values().Replace(markup, "<color=#FFD166>$0</color>");
        return Tags().Replace(markup, "$1<color=#57D3FF>$2</color>");
    }

    /// <summary>
    /// Singleline lets the dot match line breaks, so a comment may run over several lines; the lazy
    /// match ends at the first closing mark.
    /// </summary>
    [GeneratedRegex("<!--.*?-->", RegexOptions.Singleline)]
    private static partial Regex Comments();

    /// <summary>
    /// The lookbehind leaves the equals sign out of the match, and so uncoloured.
    /// </summary>
    [GeneratedRegex("(?<==)\"[^\"]*\"")]
    private static partial Regex Values();

    [GeneratedRegex("(</?)([A-Z]\\w*)")]
    private static partial Regex Tags();

    private void OpenScene() => UIMgr.Instance.EnsurePanel<ScenePreview>(preview => preview.Show(title.Value));
}
