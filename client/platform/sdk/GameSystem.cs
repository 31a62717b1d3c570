namespace Core.Platform.SDK;

/// <summary>Who raised an error.</summary>
public enum GameSystem { GAME_CLIENT = 1, GAME_SERVER, PLATFORM, BRAKMARZ }
