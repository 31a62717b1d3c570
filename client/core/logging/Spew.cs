using Core.Spew;

/// <summary>What the game itself writes to the log: purchases have a channel of their own.</summary>
public static class Spew
{
    public static void DoSpew(object? message) => Logger.DoSpew(message);

    public static void DoSpew(string format, params object?[] arguments) => Logger.DoSpew(format, arguments);

    public static void LogInAppPurchase(object? message) => InAppPurchaseLogger.Log(message);

    public static void LogInAppPurchaseFormat(string format, params object?[] arguments) => InAppPurchaseLogger.LogFormat(format, arguments);
}
