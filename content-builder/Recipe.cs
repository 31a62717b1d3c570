using System.Security.Cryptography;
using System.Text;

namespace ContentBuilder;

internal sealed record AssetFile(string Name, byte[] Bytes);

/// <summary>
/// One step of the build: the files that it makes, and a fingerprint of all that they are made from.
/// The files are made once, when first asked for, however many packages hold them.
/// </summary>
internal sealed class Recipe
{
    private readonly Lazy<AssetFile[]> _files;

    public Recipe(string name, IReadOnlyList<SourceFile> sources, Func<IEnumerable<AssetFile>> make)
    {
        Name = name;
        _files = new Lazy<AssetFile[]>(() => [.. make()]);
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(name));
        foreach (var source in sources)
        {
            hash.AppendData(Encoding.UTF8.GetBytes($"\n{source.Path}\n{source.Bytes.Length}\n"));
            hash.AppendData(source.Bytes);
        }
        Fingerprint = Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// <summary>The name by which files made from the same sources are told apart.</summary>
    public string Name { get; }

    public string Fingerprint { get; }

    public AssetFile[] Files => _files.Value;

    public static Recipe Copy(SourceFile source) =>
        new("copy", [source], () => [new AssetFile(source.FileName, source.Bytes)]);
}
