/*
 * Passes messages about voyages on to the shared spew logger.
 */
namespace Voyages;

public static class VoyagesLogger
{
    public static void Log(object? message) => Core.Spew.Logger.DoSpew(message);
}
