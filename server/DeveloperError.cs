namespace LocalServer;

/// <summary>
/// A refusal that no player ever reads, so it stays English: of a command of the developer console, or of a request that only a faulty client sends.
/// </summary>
public sealed class DeveloperError(int status, string message, string? name = null) : GameError(status, message, name);
