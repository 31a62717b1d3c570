/*
 * Passes season messages unchanged to the shared logger, Core.Spew.Logger.
 */
namespace Game.Season;

public static class SeasonLogger
{
    public static void Log(string message) => Core.Spew.Logger.DoSpew(message);
}
