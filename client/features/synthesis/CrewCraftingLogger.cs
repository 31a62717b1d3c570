/*
 * Passes messages about crew crafting on to the shared logger.
 */
namespace Game.CrewCrafting;

public static class CrewCraftingLogger
{
    public static void Log(object? message) => Core.Spew.Logger.DoSpew(message);
}
