/*
 * Checks that the pictures and voices which the world's data calls for exist among the built
 * bundles. Picture names come from two sources, image records found anywhere in the data and
 * symbols of records in certain tables, and go into one set before they are looked up.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Content;

public class WorldPictureTests
{
    private static readonly string[] Pictured = ["crew", "crew_full_body", "items", "ships", "factions"];

    private readonly World _world = new();

    /// <summary>Pictures that are missing here belong into content/images, most of them into its list pictures.txt.</summary>
    [Fact]
    public void EveryPictureThatTheWorldNamesIsThere()
    {
        var named = new HashSet<(string File, string? Atlas)>();
        foreach (var name in World.Names)
        {
            var data = _world[name];
            CollectImages(data, named);
            // The prefix lets one table stand for several folders: a crew record with symbol "x"
            // needs both "crew/x" and "crew_full_body/x".
            foreach (var folder in Pictured.Where(folder => folder.StartsWith(name)))
                named.UnionWith(data.AsArray().Select(record => ($"{folder}/{record!["symbol"]}", (string?)null)));
        }
        Assert.NotEmpty(named);
        var missing = named.Where(image => !Exists(image.File, image.Atlas)).ToList();
        Assert.Empty(missing);
    }

    /// <summary>Every crew member says something when the captain turns to them, and in battles: see content/voices.</summary>
    [Fact]
    public void EveryCrewMemberHasAVoice()
    {
        var lines = _world["crew"].AsArray().SelectMany(member => new[] { $"{member!["symbol"]}_hero", $"{member["symbol"]}_action" });
        Assert.Equal([], lines.Where(line => !File.Exists(Path.Combine(ContentFolder.Bundles, line))));
    }

    /// <summary>
    /// Walks the whole tree, since image records may be nested at any depth. Nulls and plain values
    /// end the walk, and the set drops repeats.
    /// </summary>
    private static void CollectImages(JsonNode? node, HashSet<(string, string?)> images)
    {
        if (node is JsonObject record)
        {
            if (record["file"] is JsonValue file)
                images.Add((file.ToString(), record["atlas_info"]?.ToString()));
            foreach (var (_, value) in record)
                CollectImages(value, images);
        }
        else if (node is JsonArray list)
        {
            foreach (var value in list)
                CollectImages(value, images);
        }
    }

    private static bool Exists(string file, string? atlas)
    {
        // A picture in an atlas is sought in the atlas's bundle. Any other has its own:
        // "/items/potion.png" loses its ending and first slash and becomes "images_items_potion".
        var bundle = Path.Combine(ContentFolder.Bundles, atlas ?? $"images_{file.Split('.')[0].TrimStart('/').Replace('/', '_')}");
        if (!File.Exists(bundle))
            return false;
        using var opened = Bundle.Open(bundle);
        return atlas == null || SpriteAtlasIndex.Parse(opened.Bytes(atlas)).Find(file) != null;
    }
}
