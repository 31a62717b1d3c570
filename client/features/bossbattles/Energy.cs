[assembly: NetMsg.ObjectType<Game.FleetBossBattles.Energy>]

namespace Game.FleetBossBattles;

/// <summary>What an attack on a boss costs.</summary>
public sealed class Energy() : RegrowingEnergy(Currency.FleetBossBattlesEnergy)
{
    public override string GetObjectTypeName() => "fleet_boss_battles_energy";
}
