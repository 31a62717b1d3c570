namespace Core.Platform.SDK;

/// <summary>A reply whose content nobody reads.</summary>
public sealed class EmptyResponse;
