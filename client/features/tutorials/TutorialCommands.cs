using System.Reflection;

/// <summary>Makes the commands of tutorials. Each class says itself by which name the data knows it.</summary>
public static class TutorialCommands
{
    private static readonly Lazy<Dictionary<string, Type>> _types = new(() =>
        (from type in typeof(TutorialCommand).Assembly.GetTypes()
         let name = type.GetCustomAttribute<TutorialCommandTypeAttribute>()
         where name is not null
         select (name.Type, type)).ToDictionary());

    /// <summary>Looks for them ahead of their use, which takes a moment; any thread may do that.</summary>
    public static void Prepare() => _ = _types.Value;

    /// <summary>For the lists of a record: <c>s.SerializePolymorphicList("skip_commands", ref commands, TutorialCommands.Process)</c>.</summary>
    public static TutorialCommand? Process(IDictionary<string, object?> data) => CommandForType((string)data["command"]!);

    /// <summary>Clears the way for the commands that end a tutorial early: nothing that it has said or covered stays on the screen.</summary>
    public static void PrepareSkip()
    {
        TutorialManager.instance.PrepareSkip();
        UIMgr.Instance.ClosePanel<TutorialMaskPanel>();
        UIMgr.Instance.ClosePanel<TutorialTooltipPanel>();
    }

    public static TutorialCommand? CommandForType(string type)
    {
        if (_types.Value.TryGetValue(type, out var found)) return (TutorialCommand)Activator.CreateInstance(found)!;
        Log.Error($"Unknown tutorial command: {type}");
        return null;
    }
}
