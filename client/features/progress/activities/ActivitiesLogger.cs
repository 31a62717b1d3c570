/*
 * Hands the messages of the activity rows on to the game's common logger.
 */
namespace Game.Activities;

public static class ActivitiesLogger
{
    public static void Log(object? message) => Core.Spew.Logger.DoSpew(message);

    public static void LogFormat(string format, params object?[] arguments) => Core.Spew.Logger.DoSpew(format, arguments);
}
