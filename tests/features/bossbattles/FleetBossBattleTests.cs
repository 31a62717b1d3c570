/*
 * Checks how a battle's state follows from its fields, and how full and partial updates change the
 * shared FleetBossBattlesRoot.
 */
using Game;
using Game.FleetBossBattles;

namespace Tests.Features.BossBattles;

public class FleetBossBattleTests : GameTest
{
    /// <summary>
    /// A missing end counts like a negative one. Being blocked outweighs the time left, so 60
    /// seconds still give Blocked.
    /// </summary>
    [Theory]
    [InlineData("'ends_in': 0", FleetBossBattleState.WaitingForCompletion)]
    [InlineData("'ends_in': 60", FleetBossBattleState.InProgress)]
    [InlineData("'ends_in': -1", FleetBossBattleState.ReadyToStart)]
    [InlineData("'desc_id': 1", FleetBossBattleState.ReadyToStart)]
    [InlineData("'ends_in': 60, 'blocked_by_another_boss': true", FleetBossBattleState.Blocked)]
    public void ItsEndTellsWhereABattleStands(string fields, FleetBossBattleState state) =>
        Assert.Equal(state, Read<FleetBossBattle>($"{{{fields}}}").State);

    [Fact]
    public void APartialUpdateReplacesOnlyBattlesThatAreKnown()
    {
        Assert.False(FeatureUnlocks.FeatureIsEnabled("gf_captains_bridge"));
        Apply("'fleet_boss_battles_root': {'id': 1, 'env': {'enabled': true}, 'statuses': [{'desc_id': 1, 'id': 11}, {'desc_id': 2, 'id': 12}]}");
        var root = FleetBossBattlesRoot.Get();
        // Battle 2 is known and takes the id 22, battle 3 is unknown and left out, and battle 1
        // stays although it is not mentioned. The env keeps its old value.
        Apply("'fleet_boss_battles_root': {'id': 1, 'partial_update': true, 'env': {'enabled': false}, 'statuses': [{'desc_id': 2, 'id': 22}, {'desc_id': 3, 'id': 13}]}");
        Assert.Equal([11, 22], root.Battles.Select(battle => battle.Status.Id));
        Assert.True(root.Env!.Enabled);
        Assert.True(FeatureUnlocks.FeatureIsEnabled("gf_captains_bridge"));
        // Without the partial flag the list is replaced as a whole, even by an empty one.
        Apply("'fleet_boss_battles_root': {'id': 1, 'statuses': []}");
        Assert.Empty(root.Battles);
    }
}
