using System.Text.Json;

namespace ContentBuilder;

/// <summary>What an earlier build wrote for a package. The hash is that of its first file.</summary>
internal sealed record BuiltPackage(string Fingerprint, string[] Files, string Hash, long Size);

/// <summary>Remembers between builds which files were made, and of which sources.</summary>
internal sealed record BuildState(string Builder, Dictionary<string, BuiltPackage> Packages)
{
    private const string FileName = "state.json";

    /// <summary>The state of the last build; an empty one when there was none or another builder made it.</summary>
    public static BuildState Load(string folder, string builder)
    {
        var path = Path.Combine(folder, FileName);
        try
        {
            if (File.Exists(path)
                && JsonSerializer.Deserialize<BuildState>(File.ReadAllBytes(path)) is { } state && state.Builder == builder)
                return state;
        }
        catch (JsonException)
        {
            // The file was cut off in mid-write: everything is made again.
        }
        return new BuildState(builder, []);
    }

    public void Save(string folder) => File.WriteAllBytes(Path.Combine(folder, FileName), JsonSerializer.SerializeToUtf8Bytes(this));
}
