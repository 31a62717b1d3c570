/*
 * Passes each message for the objectives on to the shared logger.
 */
namespace Game.Objective;

public static class ObjectiveLogger
{
    public static void Log(object? message) => Core.Spew.Logger.DoSpew(message);
}
