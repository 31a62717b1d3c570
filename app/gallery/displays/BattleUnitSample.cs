/*
 * Shows the player's and the enemy's ship from one sample fight, each with its own template,
 * status and share of hull. Names, ships and statuses are set at once, while the new hull, shields
 * and stats are handed to Later.
 */
using ShipBattle;

namespace App;

internal sealed class BattleUnitSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var battle = SampleFight.Make();
        Add(battle.player!, "Captain Wren", "BattleUnit", UnitStatus.Position, hull: 0.9f);
        Add(battle.enemy!, "Maro Tesk", "BattleUnitEnemy", UnitStatus.Boarding, hull: 0.2f);

        // This local function hides the inherited Add, which is why its body has to write
        // this.Add.
        void Add(UnitSpec ship, string name, string template, UnitStatus status, float hull)
        {
            var display = this.Add<NewShipBattleUnitDisplay>(template, 380, 136);
            Classes.UnionWith([nameof(ShipBattleBar), nameof(ShipBattleStatusIcon)]);
            display.SetName(name);
            display.Set(ship, battle.config!);
            display.UpdateStatuses(status);
            Later(() =>
            {
                // The share is taken of the full hull: 0.2 of 1000 leaves 200.
                display.UpdateHull((long)(ship.maxHull * hull));
                display.UpdateShields(ship.maxShields / 3);
                display.UpdateStats(new() { attack = 14, evasion = 9, accuracy = 11 }, animate: true);
            });
        }
    }
}
