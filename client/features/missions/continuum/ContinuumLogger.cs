/*
 * Passes continuum messages on to the shared spew logger.
 */
namespace Game.Continuum;

public static class ContinuumLogger
{
    public static void Log(object? message) => Core.Spew.Logger.DoSpew(message);
}
