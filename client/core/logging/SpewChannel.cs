namespace Core.Spew;

/// <summary>Base of all log channels. A channel only names the area of the game that writes.</summary>
public abstract class SpewChannel
{
    public static void Log(object? message) => Logger.DoSpew(message);

    public static void LogFormat(string format, params object?[] arguments) => Logger.DoSpew(format, arguments);
}
