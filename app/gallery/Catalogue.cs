using System.Text.Json;
using LocalServer;

namespace App;

/// <summary>People of the game's world, from the data that the local server ships with.</summary>
internal static class Catalogue
{
    private static readonly JsonSerializerOptions _format = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    public static IReadOnlyList<CrewMember> Crew { get; } = Read<CrewMember>("crew");

    private static List<T> Read<T>(string name) => new World()[name].Deserialize<List<T>>(_format) ?? [];
}

