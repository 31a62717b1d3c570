namespace Core.Utility;

/// <summary>What the player is told when a goal has to be tried again.</summary>
public sealed record GoalError(string title, string body);
