namespace Core.Platform.SDK;

/// <summary>What an operation gives that only succeeds or fails.</summary>
public readonly struct Unit;
