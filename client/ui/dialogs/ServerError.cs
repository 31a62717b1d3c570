namespace Utility.Extensions;

/// <summary>What the player is told of a failure, for callers that show it in their own way.</summary>
public readonly record struct ServerError(string? title, string? text)
{
    public static ServerError NoError => default;

    public bool IsError => title is not null || text is not null;
}
