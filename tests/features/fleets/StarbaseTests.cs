using Assets.Kelm.Scripts.ServerState.Starbase;
using Assets.Kelm.Scripts.UI.Messages;

namespace Tests.Features.Fleets;

public class StarbaseTests : GameTest
{
    private static StarbaseRoomData Room(string fields) => Read<StarbaseRoomData>($"{{{fields}, 'id': 1, 'max_level': 5, 'symbol': 'hall'}}");

    private static string Costs(params (int Points, int Quantity)[] costs) =>
        $"'upgrades': [{{}}, {{'cost': [{string.Join(", ", costs.Select(c => $"{{'item_symbol': 'x', 'points': {c.Points}, 'quantity': {c.Quantity}}}"))}]}}]";

    [Fact]
    public void WhatIsMostUrgentComesFirst()
    {
        Assert.Equal(83, Room(Costs((50, 100), (1, 3), (0, 20))).Priority);
        Assert.Equal([0, 2, 2], new[] { 1, 3, 5 }.Select(points => Room(Costs((points, 200))).Priority));
        Assert.Equal(101000, Room("'level': 1, 'locked': true").Priority);
        Assert.Equal(-21000, Room("'level': 3, 'max_level': 3").Priority);
        Apply("'player': {'id': 1, 'fleet': {'id': 5, 'rank': 'OFFICER'}}");
        Assert.Equal(18300, Room("'level': 2, 'recommended': true").Priority);
    }

    [Fact]
    public void WhoMayBuildDependsOnRankAndRoom()
    {
        var room = Room("'level': 1");
        Apply("'player': {'id': 1, 'fleet': {'id': 5, 'rank': 'MEMBER'}}");
        Assert.Equal(RoomState.ReadyForUpgradeMember, room.State);
        Apply("'player': {'id': 1, 'character': {'id': 2, 'starbase': [{'id': 3, 'reclamator_rooms': ['hall']}]}}");
        Assert.Equal(RoomState.ReadyForUpgradeOfficer, room.State);
        room.State = RoomState.ReadyForUpgradeBlocked;
        Merge(room, "{'level': 5}");
        Assert.Equal(RoomState.ReadyForUpgradeBlocked, room.State);
        room.State = RoomState.Donating;
        Assert.Equal(RoomState.MaxLevel, room.State);
    }

    [Fact]
    public void DonationsReachTheRoomUntilTheDaysLimit()
    {
        LoadConfig();
        SignInAsVeteran();
        var starbase = Character.Get.Starbase!;
        var room = starbase.Rooms[0];
        var (cost, item) = (room.NextUpgrade.donationCosts[0], starbase.fleetItems[0]);
        var reply = Run(StarbaseMessages.Donate(room.roomTypeId, (int)item.id, 1).SendAsync(lockUI: false));
        Assert.False(reply.IsError, reply.RequestText);
        Assert.Equal((cost.currentPoints + 1, 37), (room.NextUpgrade.donationCosts[0].currentPoints, starbase.DonationsRemaining));

        Assert.True(Run(StarbaseMessages.Donate(room.roomTypeId, (int)item.id, 1000).SendAsync(lockUI: false)).IsError);
    }
}
