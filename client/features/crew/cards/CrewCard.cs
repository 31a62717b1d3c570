/// <summary>The card of a crew member in every list and slot.</summary>
public sealed class CrewCard : Component
{
    public Crew? crew { get; set; }
    public bool selected { get; set; }
    public bool Equipped { get; set; }

    /// <summary>A line of its own below the card; null for none.</summary>
    public void SetStatus(string? text) { }
}
