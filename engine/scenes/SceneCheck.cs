namespace Engine;

/// <summary>
/// Goes through the theme, all templates and all scenes of a content folder as a start of the game would, and says where each
/// fault is. A scene that passes opens.
/// </summary>
public static class SceneCheck
{
    /// <param name="folder">The content folder with its source files.</param>
    /// <param name="exists">Whether there is a thing of a kind ("picture", "sound" or "key") and a name.</param>
    public static IReadOnlyList<string> Run(string folder, Func<string, string, bool> exists)
    {
        var problems = new List<SceneException>();
        Scenes.Watch(folder);
        try
        {
            Theme.Check(problems);
            foreach (var file in Files(folder, "templates")) Check(file, true, exists, problems);
            foreach (var file in Files(folder, "scenes")) Check(file, false, exists, problems);
        }
        finally { Scenes.Watch(null); }
        // A fault in a template shows wherever that is used.
        return [.. problems.OrderBy(p => p.Where.File, StringComparer.Ordinal).ThenBy(p => p.Where.Line).Select(p => p.Message).Distinct()];
    }

    private static IEnumerable<string> Files(string folder, string kind) =>
        Directory.Exists(Path.Combine(folder, kind)) ? Directory.EnumerateFiles(Path.Combine(folder, kind), "*.xml", SearchOption.AllDirectories) : [];

    private static void Check(string path, bool isTemplate, Func<string, string, bool> exists, List<SceneException> problems)
    {
        var name = SceneFiles.NameOf(path);
        try
        {
            var plan = SceneCompiler.Compile(Markup.Read(File.ReadAllText(path), name), isTemplate ? Path.GetFileNameWithoutExtension(path) : null);
            problems.AddRange(plan.Problems);
            foreach (var reference in plan.References)
            {
                if (!(reference.Kind == "template" ? Templates.Exists(reference.Name) : exists(reference.Kind, reference.Name)))
                    problems.Add(new(reference.Where, $"There is no {reference.Kind} '{reference.Name}'"));
            }
            if (plan.Problems.Count == 0) TryOut(plan, new(name, 1), problems);
        }
        catch (SceneException e) { problems.Add(e); }
    }

    /// <summary>Makes the objects without switching them on, since a panel at work expects the game around it.</summary>
    private static void TryOut(ScenePlan plan, Where where, List<SceneException> problems)
    {
        void Hear(LogEntry entry)
        {
            if (entry.Level >= LogLevel.Warning) problems.Add(new(where, entry.Message));
        }

        var parent = new SceneObject("check", active: false, isRect: true);
        Log.Written += Hear;
        try
        {
            plan.Make(parent);
            foreach (var player in parent.GetAllInChildren<ClipPlayer>(includeInactive: true)) Bind(player.Clips, player.Object);
            foreach (var animator in parent.GetAllInChildren<Animator>(includeInactive: true)) Bind(animator.Clips, animator.Object);
            foreach (var control in parent.GetAllInChildren<IPointerHandler>(includeInactive: true).Where(IsControl).Select(handler => ((Component)handler).Object).Distinct())
                if (LetsPointerThrough(control)) problems.Add(new(where, $"{control.Path["/check/".Length..]} can't be pressed: no part of it catches the pointer"));
        }
        catch (Exception e) { problems.Add(new(where, $"It cannot be made: {e.Message}")); }
        Log.Written -= Hear;
        parent.DestroyNow();
    }

    private static bool IsControl(IPointerHandler handler) => handler is IPointerClick or Widget;

    /// <summary>What is pressed in a control within is that one.</summary>
    private static bool LetsPointerThrough(SceneObject element) =>
        !element.Components.Any(component => component is Graphic { CatchesPointer: true })
        && element.Children.All(child => child.Get<IPointerHandler>() is { } handler && IsControl(handler) || LetsPointerThrough(child));

    /// <summary>Has the log tell which keys of the clips lead nowhere.</summary>
    private static void Bind(List<Clip> clips, SceneObject o)
    {
        foreach (var clip in clips) ClipBinding.Bind(clip, o);
    }
}
