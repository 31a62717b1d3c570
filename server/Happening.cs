namespace LocalServer;

/// <summary>Something that goes on in a player's world without a request: see <see cref="Routes.Every"/>.</summary>
internal sealed record Happening(TimeSpan Pace, string Name, Action<Call, DateTimeOffset> Run);
