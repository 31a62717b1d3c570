/*
 * Holds one override for the whole program, in static properties: which ship is affected, and the
 * model and icon to show instead. The command sets or clears it and then has the ship in space
 * changed. Other code asks through the methods that take a symbol, which answer null for any ship
 * but the overridden one.
 */
using KelmSpace;
using Utility.Cheats;

namespace Game;

/// <summary>Shows one ship with another's model and icon, until the program ends or somebody clears it.</summary>
public sealed class ShipCheats : CheatRegistrar
{
    private const string Name = "SHIP-VISUALS";

    public static string? OverrideSymbol { get; private set; }
    public static string? ModelOverride { get; private set; }
    public static ImageRef? IconOverride { get; private set; }

    /// <summary>
    /// Asks whether any ship is overridden; the form with a symbol asks about one particular ship.
    /// </summary>
    public static bool HasOverride() => !string.IsNullOrEmpty(OverrideSymbol);

    /// <summary>
    /// Case is ignored, so a symbol typed in the console need not match in that respect.
    /// </summary>
    public static bool HasOverride(string symbol) => string.Equals(OverrideSymbol, symbol, StringComparison.OrdinalIgnoreCase);

    public static string? ModelOverrideFor(string symbol) => HasOverride(symbol) ? ModelOverride : null;

    public static ImageRef? IconOverrideFor(string symbol) => HasOverride(symbol) ? IconOverride : null;

    public override void RegisterCommands() =>
        CommandDatabase.Register([Name], "Override the visuals of ship for testing", $"{Name} [clear|set <symbol> <model> <icon>]", ShipVisuals);

    private static string ShipVisuals(IReadOnlyList<string> arguments)
    {
        if (arguments is [var word, ..] && word.ToLowerInvariant() == "clear")
        {
            // Clearing the symbol is enough. Model and icon keep their old values, but the lookups
            // by symbol no longer hand them out.
            OverrideSymbol = null;
            ShowOutside();
            return "Cleared override";
        }
        // "set" needs three more words. "SHIP-VISUALS set a b c" shows ship a with model b and the
        // icon ship_previews/c.
        if (arguments is not ["set", var symbol, var model, var icon, ..]) return Help([Name]);
        (OverrideSymbol, ModelOverride, IconOverride) = (symbol, model, new($"ship_previews/{icon}"));
        // Comes after the assignment, so that anything reading the override during the change
        // already finds the new one.
        ShowOutside();
        return $"Will override {symbol} with model={model} and icon={IconOverride.file}";
    }

    /// <summary>The player's own ship is seen in space already.</summary>
    private static void ShowOutside()
    {
        // Does nothing when the player has no current ship or there is no ship in space.
        if (Character.Get.CurrentShip is { } ship) SpaceShip.instance?.ChangeShip(ship.model);
    }
}
