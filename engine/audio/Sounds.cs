namespace Engine;

/// <summary>The sounds by their names. They come with the program or with the bundles that are open.</summary>
public static class Sounds
{
    private static readonly HashSet<string> _types = [".qoa", ".wav", ".ogg", ".mp3", ".flac"];
    private static readonly Dictionary<string, (Sound Sound, object? Owner)> _byName = [];

    /// <summary>The sound of this name, or silence and one line in the log.</summary>
    public static Sound Get(string name)
    {
        if (Find(name) is { } sound) return sound;
        Log.WarnOnce($"There is no sound called '{name}'");
        return new(name, [], 1, 1);
    }

    public static Sound? Find(string name)
    {
        if (_byName.TryGetValue(name, out var found)) return found.Sound;
        return Resources.FilePath($"sounds/{name}") is { } path ? Add(new Sound(name, File.ReadAllBytes(path), Path.GetExtension(path))) : null;
    }

    /// <summary>Makes a sound known by its name until its owner is removed.</summary>
    public static Sound Add(Sound sound, object? owner = null)
    {
        _byName[sound.Name] = (sound, owner);
        return sound;
    }

    /// <summary>Whether files with this extension are sounds.</summary>
    internal static bool IsSound(string type) => _types.Contains(type);

    /// <summary>Forgets what an owner has brought. What is playing plays on.</summary>
    public static void Remove(object owner)
    {
        foreach (var (name, entry) in _byName)
            if (entry.Owner == owner) _byName.Remove(name);
    }

    internal static void Reset() => _byName.Clear();
}
