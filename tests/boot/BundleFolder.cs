using System.Text;
using ContentBuilder;

namespace Tests;

/// <summary>Bundles in a folder of their own, as the content builder writes them.</summary>
public sealed class BundleFolder : IDisposable
{
    private readonly SortedDictionary<string, BundleInfo> _infos = [];

    public string Path { get; } = Directory.CreateTempSubdirectory("bundles-").FullName;

    public void Dispose() => Directory.Delete(Path, true);

    /// <summary>Adds a bundle of one text, or writes it anew.</summary>
    public void Add(string name, string text = "text", string file = "asset.txt", params string[] dependencies)
    {
        var bytes = Write(name, file, Encoding.UTF8.GetBytes(text));
        _infos[name] = new(BundlePackage.Hash(bytes), bytes.Length, dependencies);
        Write(BundleManifest.BundleName, BundleManifest.AssetName + ".json", new BundleManifest(_infos).ToJson());
    }

    public string PathOf(string bundle) => System.IO.Path.Combine(Path, bundle);

    private byte[] Write(string name, string file, byte[] content)
    {
        var bytes = BundlePackage.Zip([new(file, content)]);
        File.WriteAllBytes(PathOf(name), bytes);
        return bytes;
    }
}
