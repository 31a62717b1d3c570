using Core.Spew;

/// <summary>Writes to the log of the game itself, or to the one of purchases.</summary>
public static class Spew
{
    public static void DoSpew(object? message) => Logger.DoSpew(message);

    public static void DoSpew(string format, params object?[] arguments) => Logger.DoSpew(format, arguments);

    public static void LogInAppPurchase(object? message) => InAppPurchaseLogger.Log(message);

    public static void LogInAppPurchaseFormat(string format, params object?[] arguments) => InAppPurchaseLogger.LogFormat(format, arguments);
}
