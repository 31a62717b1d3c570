using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>One picture on a page of an atlas, in pixels from the page's top left.</summary>
public sealed record AtlasSprite(string Name, int Page, int X, int Y, int Width, int Height);

/// <summary>Tells where the pictures of an atlas lie. The pages are assets beside the index, named in <see cref="Pages"/>.</summary>
public sealed partial class SpriteAtlasIndex
{
    public const string FileType = ".atlas";

    private readonly Dictionary<string, AtlasSprite> _byName;

    public SpriteAtlasIndex(IReadOnlyList<string> pages, IReadOnlyList<AtlasSprite> sprites)
    {
        Pages = pages;
        Sprites = sprites;
        _byName = sprites.ToDictionary(sprite => sprite.Name);
    }

    public IReadOnlyList<string> Pages { get; }

    public IReadOnlyList<AtlasSprite> Sprites { get; }

    public static SpriteAtlasIndex Parse(ReadOnlySpan<byte> json) =>
        JsonSerializer.Deserialize(json, Format.Default.SpriteAtlasIndex) ?? throw new JsonException("The atlas index is empty.");

    public byte[] ToJson() => JsonSerializer.SerializeToUtf8Bytes(this, Format.Default.SpriteAtlasIndex);

    public AtlasSprite? Find(string name) => _byName.GetValueOrDefault(name);

    // Written by the compiler: the first pictures wait for this index, and finding out its parts at run time takes longer than reading it.
    [JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
    [JsonSerializable(typeof(SpriteAtlasIndex))]
    private sealed partial class Format : JsonSerializerContext;
}
