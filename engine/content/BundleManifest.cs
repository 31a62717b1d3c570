using System.Text.Json;

namespace Engine;

/// <summary>What the manifest tells of one bundle. The hash is that of the bundle's file.</summary>
public sealed record BundleInfo(string Hash, long Size, string[] Dependencies);

/// <summary>The list of all bundles of one content version. It lies in a bundle of its own.</summary>
public sealed class BundleManifest(IReadOnlyDictionary<string, BundleInfo> bundles)
{
    public const string BundleName = "asset_bundles";
    public const string AssetName = "AssetBundleManifest";

    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web) { WriteIndented = true };

    public IReadOnlyDictionary<string, BundleInfo> Bundles { get; } = bundles;

    public static BundleManifest Parse(ReadOnlySpan<byte> json) =>
        new(JsonSerializer.Deserialize<Dictionary<string, BundleInfo>>(json, Format)
            ?? throw new JsonException("The manifest is empty."));

    public byte[] ToJson() => JsonSerializer.SerializeToUtf8Bytes(Bundles, Format);

    /// <summary>Every bundle that the named one needs, directly or through others, those needed first coming first.</summary>
    public IReadOnlyList<string> AllDependencies(string bundle)
    {
        var visited = new HashSet<string> { bundle };
        var ordered = new List<string>();
        Visit(bundle);
        return ordered;

        void Visit(string name)
        {
            if (!Bundles.TryGetValue(name, out var info))
                return;
            foreach (var dependency in info.Dependencies.Where(visited.Add))
            {
                Visit(dependency);
                ordered.Add(dependency);
            }
        }
    }
}
