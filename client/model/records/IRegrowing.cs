/// <summary>Something to pay with that comes back by itself up to a limit.</summary>
public interface IRegrowing
{
    int Balance { get; }

    /// <summary>Whether more of it comes.</summary>
    bool Regenerating { get; }

    /// <summary>When more comes.</summary>
    string? BuildTimerText();
}
