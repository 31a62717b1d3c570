using System.Text.Json;

namespace App;

/// <summary>People and things of the game's world, from the data that the local server ships with.</summary>
internal static class Catalogue
{
    private static readonly JsonSerializerOptions _format = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    public static IReadOnlyList<CrewMember> Crew { get; } = Read<CrewMember>("crew");
    public static IReadOnlyList<Item> Items { get; } = Read<Item>("items");

    private static List<T> Read<T>(string file)
    {
        using var stream = File.OpenRead(Path.Combine(AppContext.BaseDirectory, "world", file + ".json"));
        return JsonSerializer.Deserialize<List<T>>(stream, _format) ?? [];
    }
}

internal sealed record Item(string Symbol, string Name, string Type, int Rarity, string Flavor);
