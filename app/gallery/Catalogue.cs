using System.Text.Json;
using LocalServer;

namespace App;

/// <summary>People and things of the game's world, from the data that the local server ships with.</summary>
internal static class Catalogue
{
    private static readonly JsonSerializerOptions _format = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    public static IReadOnlyList<CrewMember> Crew { get; } = Read<CrewMember>("crew");
    public static IReadOnlyList<Item> Items { get; } = Read<Item>("items");

    private static List<T> Read<T>(string name) => new World()[name].Deserialize<List<T>>(_format) ?? [];
}

internal sealed record Item(string Symbol, string Name, string Type, int Rarity, string Flavor);
