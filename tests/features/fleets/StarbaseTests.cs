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
    public void OfficersBuildAndMatesHelp()
    {
        LoadConfig();
        SignInAsVeteran();
        var (observatory, reclaimer, reactor) = (RoomOf("observatory"), RoomOf("reclaimer"), RoomOf("reactor"));
        Assert.Equal(0.04f, Value("science_skill_core"));
        // While the reactor is being built, only the one that sorts what is left over has to wait.
        Assert.True(Fails(StarbaseMessages.StartUpgrade(reclaimer.roomTypeId)));
        Assert.False(Fails(StarbaseMessages.StartUpgrade(observatory.roomTypeId)));
        Assert.True(observatory.locked && reactor.locked);
        Assert.True(Fails(StarbaseMessages.CompleteUpgrade(observatory.roomTypeId)));

        // Somebody else opens both, which is no error for whoever comes too late.
        Time.Leap(TimeSpan.FromHours(9));
        LoadPlayer();
        (observatory, reactor) = (RoomOf("observatory"), RoomOf("reactor"));
        Assert.False(observatory.locked);
        Assert.False(Fails(StarbaseMessages.CompleteUpgrade(observatory.roomTypeId)));
        Assert.False(Fails(StarbaseMessages.CompleteUpgrade(reactor.roomTypeId)));
        Assert.Equal((3, 4, 0.06f), (observatory.level, reactor.level, Value("science_skill_core")));
        Assert.True(Account.Instance.fleetInfo.starbaseLevel >= 20);
        // They have given as well.
        Assert.True(RoomOf("garden_deck").NextUpgrade.donationCosts.Sum(cost => cost.currentPoints) > 221 + 128 + 120 || RoomOf("garden_deck").level > 3);

        Server.Edit(player => player.Account["fleet"]!["rank"] = "MEMBER");
        Assert.True(Fails(StarbaseMessages.SetRecommended(1, observatory.id)));
    }

    [Fact]
    public void EachFleetHasAStarbaseOfItsOwn()
    {
        LoadConfig();
        SignInAsVeteran();
        var given = Character.Get.Starbase!.donationsToday;
        Leave();
        Assert.Empty(Character.Get.starbaseBuffs);
        Assert.True(Fails(StarbaseMessages.Donate(8521, 3041, 1)));

        Assert.Equal([2, 2, 1, 1, 1, 1, 1], Join(81002));
        // Nobody may give more by going to and fro.
        Assert.Equal((true, given), (given > 0, Character.Get.Starbase!.donationsToday));
        Assert.False(Fails(AdminMessages.SetStarbaseRoomLevel("infirmary", "4")));
        Leave();
        Assert.Equal([1, 1, 1, 0, 0, 0, 0], Join(81007));
        Leave();
        Assert.Equal([2, 2, 1, 4, 1, 1, 1], Join(81002));

        static void Leave() => Assert.False(Fails(FleetMessages.KickOrLeave(Account.Instance.GetFleetId, Account.Instance.kelmid)));

        static List<int> Join(int fleet)
        {
            Assert.False(Fails(FleetMessages.JoinFleet(fleet)));
            Assert.False(Fails(StarbaseMessages.Status()));
            return Character.Get.Starbase!.Rooms.ConvertAll(room => room.level);
        }
    }

    private static StarbaseRoomData RoomOf(string symbol) => Character.Get.Starbase!.Rooms.Find(room => room.symbol == symbol)!;

    private static float Value(string stat) => Character.Get.starbaseBuffs.Find(buff => buff.stat == stat)!.buffValue;

    private static bool Fails(NetMsg.Builder request) => Run(request.SendAsync(lockUI: false)).IsError;
}
