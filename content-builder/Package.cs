using System.IO.Compression;
using System.Security.Cryptography;

namespace ContentBuilder;

/// <summary>
/// What the build writes as one: a bundle, or the files of one recipe in a folder of shipped resources.
/// </summary>
internal abstract class Package(string key, params IReadOnlyList<Recipe> recipes)
{
    /// <summary>The package's place in the output folder.</summary>
    public string Key { get; } = key;

    protected IReadOnlyList<Recipe> Recipes { get; } = recipes;

    public string Fingerprint => string.Join('+', Recipes.Select(recipe => recipe.Fingerprint[..32]));

    /// <summary>Makes the package's files, named from the output folder.</summary>
    public abstract IEnumerable<AssetFile> Make();
}

internal sealed class ResourcePackage(string folder, string name, Recipe recipe) : Package($"resources/{folder}{name}", recipe)
{
    public override IEnumerable<AssetFile> Make() =>
        Recipes.SelectMany(recipe => recipe.Files).Select(file => file with { Name = $"resources/{folder}{file.Name}" });
}

internal sealed class BundlePackage(string name, IReadOnlyList<Recipe> recipes, IReadOnlyList<string> dependencies)
    : Package(KeyOf(name), recipes)
{
    // Zip archives cannot say "no date"; a fixed one keeps equal content equal.
    private static readonly DateTimeOffset Date = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private static readonly HashSet<string> Compressed = [".png", ".jpg", ".qoa", ".ogg", ".mp3"];

    public string Name { get; } = name;

    public IReadOnlyList<string> Dependencies { get; } = dependencies;

    public static string KeyOf(string name) => $"bundles/{name}";

    public override IEnumerable<AssetFile> Make() => [new AssetFile(Key, Zip(Recipes.SelectMany(recipe => recipe.Files)))];

    public static byte[] Zip(IEnumerable<AssetFile> files)
    {
        var output = new MemoryStream();
        using (var archive = new ZipArchive(output, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var file in files.OrderBy(file => file.Name, StringComparer.Ordinal))
            {
                var level = Compressed.Contains(Path.GetExtension(file.Name)) ? CompressionLevel.NoCompression : CompressionLevel.Optimal;
                var entry = archive.CreateEntry(file.Name, level);
                entry.LastWriteTime = Date;
                using var stream = entry.Open();
                stream.Write(file.Bytes);
            }
        }
        return output.ToArray();
    }

    /// <summary>The 128-bit hash by which the client keeps a bundle.</summary>
    public static string Hash(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, 16));
}
