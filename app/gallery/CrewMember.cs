namespace App;

/// <summary>Someone who could join the crew.</summary>
internal sealed record CrewMember(string Symbol, string Name, string Flavor);
