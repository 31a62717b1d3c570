namespace Core.Spew;

/// <summary>What every log channel can do. A channel only says which area of the game speaks.</summary>
public abstract class SpewChannel
{
    public static void Log(object? message) => Logger.DoSpew(message);

    public static void LogFormat(string format, params object?[] arguments) => Logger.DoSpew(format, arguments);
}
