using System.Collections.Concurrent;
using System.Xml;
using System.Xml.Linq;
using Engine;
using KelmSpace;

namespace App;

/// <summary>
/// Shows a change in the folder <c>content</c> at once, while the program runs from its source folder: scenes, templates, theme and texts.
/// </summary>
/// <param name="scene">The scene that is shown by itself, if any.</param>
internal sealed class LiveContent(string? scene) : IDisposable
{
    private const int FirstFrame = 60;
    // Editors write a file in several steps.
    private const double Settling = 0.1;

    private readonly string? _folder = Find();
    private FileSystemWatcher? _watcher;
    private readonly ConcurrentQueue<string> _changed = [];
    private readonly HashSet<string> _files = [];
    private double _changedAt = double.PositiveInfinity;

    public void Dispose() => _watcher?.Dispose();

    public void Frame()
    {
        // The start has better things to do.
        if (Clock.Frame == FirstFrame && _folder is not null) Watch(_folder);
        while (_changed.TryDequeue(out var file))
        {
            _files.Add(file);
            _changedAt = Clock.UnscaledTime;
        }
        if (Clock.UnscaledTime < _changedAt + Settling) return;
        _changedAt = double.PositiveInfinity;
        // A slip of the pen must not make the screen go away.
        _files.RemoveWhere(IsReadable);
        if (_files.Count > 0) return;
        Show(_folder!);
        Log.Info("The content has changed and is shown anew");
    }

    /// <summary>Makes everything that is open anew, from the source files.</summary>
    internal void Show(string folder)
    {
        Scenes.Watch(folder);
        LanguageManager.instance.Use(ReadTexts(Path.Combine(folder, "texts"), $"{LanguageManager.instance.CurrentLanguage}".ToLowerInvariant()));
        if (scene is not null) SceneViewer.Open(scene);
        else Reopen();
    }

    private static string? Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "content", "theme.xml"))) return Path.Combine(folder.FullName, "content");
        return null;
    }

    private static bool IsReadable(string file)
    {
        if (Path.GetExtension(file) != ".xml" || !File.Exists(file)) return true;
        try
        {
            XDocument.Load(file);
            return true;
        }
        catch (XmlException e)
        {
            Log.Error($"{file}: {e.Message}");
            return false;
        }
    }

    private static void Reopen()
    {
        var panels = UIMgr.Instance.AllPanels.Where(panel => panel is not AutoSignInPanel && NavigationIndex.HasPanelDef(panel.GetType()))
            .OrderBy(panel => panel.Layer).Select(panel => (Panel: panel, Type: panel.GetType(), IsOpen: panel.isEntered, Root: panel.Object)).ToList();
        // What they have begun must not go on without them, such as a battle in space.
        foreach (var (panel, _, _, _) in Enumerable.Reverse(panels)) panel.Entered = false;
        foreach (var old in Scenes.Loaded.Where(loaded => loaded.Roots.Any(root => panels.Exists(panel => panel.Root == root))).ToList()) Scenes.Unload(old);
        foreach (var (_, type, isOpen, _) in panels)
        {
            if (isOpen) UIMgr.Instance.EnsurePanel(type, panel => panel.OpenSample());
            else AsyncPanelLoader.instance.LoadSceneForPanel(type);
        }
    }

    /// <summary>The texts of a language, and English ones where it has none.</summary>
    private static LanguageTable ReadTexts(string folder, string language)
    {
        var texts = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var file in Directory.GetFiles(folder, "*.en.txt").Concat(Directory.GetFiles(folder, $"*.{language}.txt")))
            foreach (var line in File.ReadLines(file))
                if (line.Split('=', 2, StringSplitOptions.TrimEntries) is [not ("" or ['#', ..]) and var key, var text]) texts[key] = text;
        var table = new LanguageTable();
        table.Set([.. texts.Keys], [.. texts.Values]);
        return table;
    }

    private void Watch(string folder)
    {
        try
        {
            _watcher = new(folder) { IncludeSubdirectories = true, Filters = { "*.xml", "*.txt" } };
            _watcher.Changed += (_, e) => _changed.Enqueue(e.FullPath);
            _watcher.Created += (_, e) => _changed.Enqueue(e.FullPath);
            // Many editors write another file and put it in the old one's place.
            _watcher.Renamed += (_, e) => _changed.Enqueue(e.FullPath);
            _watcher.EnableRaisingEvents = true;
        }
        // A system watches only so many folders at a time.
        catch (IOException e) { Log.Info($"Changes in {folder} will not be seen: {e.Message}"); }
    }
}
