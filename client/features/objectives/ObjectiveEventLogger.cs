/*
 * Hands each message on unchanged to the shared logger.
 */
namespace Game.ObjectiveEvent;

public static class ObjectiveEventLogger
{
    public static void Log(object? message) => Core.Spew.Logger.DoSpew(message);
}
