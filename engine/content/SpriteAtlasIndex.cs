using System.Text.Json;

namespace Engine;

/// <summary>One picture on a page of an atlas, in pixels from the page's top left.</summary>
public sealed record AtlasSprite(string Name, int Page, int X, int Y, int Width, int Height);

/// <summary>
/// Tells where the pictures of an atlas lie. The pages are assets beside the index, named in <see cref="Pages"/>.
/// A picture may be there in several sizes.
/// </summary>
public sealed class SpriteAtlasIndex
{
    public const string FileType = ".atlas";

    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web);

    private readonly ILookup<string, AtlasSprite> _byName;

    public SpriteAtlasIndex(IReadOnlyList<string> pages, IReadOnlyList<AtlasSprite> sprites)
    {
        Pages = pages;
        Sprites = sprites;
        _byName = sprites.OrderBy(sprite => sprite.Height).ToLookup(sprite => sprite.Name);
    }

    public IReadOnlyList<string> Pages { get; }

    public IReadOnlyList<AtlasSprite> Sprites { get; }

    public static SpriteAtlasIndex Parse(ReadOnlySpan<byte> json) =>
        JsonSerializer.Deserialize<SpriteAtlasIndex>(json, Format) ?? throw new JsonException("The atlas index is empty.");

    public byte[] ToJson() => JsonSerializer.SerializeToUtf8Bytes(this, Format);

    /// <summary>The smallest copy that need not be enlarged to the given height, else the largest; null when there is none.</summary>
    public AtlasSprite? Find(string name, float height = float.MaxValue) =>
        _byName[name].FirstOrDefault(sprite => sprite.Height >= height) ?? _byName[name].LastOrDefault();
}
