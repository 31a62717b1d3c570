/*
 * Hands each message on to the shared logger, unchanged.
 */
namespace Game.Scanning;

public static class ScanningLogger
{
    public static void Log(string message) => Core.Spew.Logger.DoSpew(message);
}
