namespace LocalServer;

/// <summary>A time in which captains gather points.</summary>
/// <param name="Name">Makes this contest end differently from others of the same time.</param>
/// <param name="Best">More than any of the other captains gets: whoever earns as much comes first.</param>
/// <param name="Skill">What it asks for. Captains who are strong in it do better.</param>
internal sealed record Contest(string Name, DateTimeOffset From, DateTimeOffset To, int Best, string? Skill = null);
