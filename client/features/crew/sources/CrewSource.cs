namespace Game;

/// <summary>A place of the game that gives a crew member, or a store that sells it.</summary>
/// <param name="word">How the server names it, such as "voyage".</param>
/// <param name="listing">What is sold in the store; of events, the one that is meant.</param>
public sealed class CrewSource(string word, string? listing = null)
{
    public const string EventStore = "event";

    public string Key => word;

    public string? Listing => listing;

    public GamePlace Place { get; } = GamePlaces.OfSource(word) ?? throw new ArgumentException($"No place gives crew by the name of {word}");
}
