namespace Core.Platform.SDK;

/// <summary>The system that raised an error.</summary>
public enum GameSystem { GAME_CLIENT = 1, GAME_SERVER, PLATFORM, BRAKMARZ }
