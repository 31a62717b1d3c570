namespace Core.Platform.SDK;

/// <summary>The result of an operation that only succeeds or fails.</summary>
public readonly struct Unit;
