/*
 * Plays the starbase panel and its donation requests against the server: giving, buying a new
 * allowance, and losing the fleet. Changes are made through the panel or by direct requests, then
 * checked in the character's starbase and in whether the panel stays open.
 */
using Assets.Kelm.Scripts.ServerState.Starbase;
using Assets.Kelm.Scripts.UI.Messages;

namespace Tests.Features.Fleets;

/// <summary>The starbase of the sample captain, played with the server.</summary>
public sealed class StarbaseScreenTests : GameTest
{
    private static Starbase Base => Character.Get.Starbase!;

    /// <summary>
    /// An unknown symbol gives null despite the exclamation mark, and the test then fails where the
    /// room is used.
    /// </summary>
    private static StarbaseRoomData Room(string symbol) => Base.Rooms.Find(room => room.symbol == symbol)!;

    [Fact]
    public void AGiftTakesNoMoreThanTheRoomStillNeeds()
    {
        var panel = Open<StarbaseMainPanel>();
        // Six gifts have been given today, and the 14 below make 20. The higher limit leaves room
        // for the gift of 30 that follows.
        Server.Edit(player => player.Character["starbase"]![0]!["donation_limit"] = 50);
        var (room, seeds) = (Room("garden_deck"), Base.fleetItems.Find(item => item.symbol == "seed_case")!);
        Press("Give (14 left today)");
        Answer("Choose");
        // 14 seed cases, of which 19 are wanted.
        var popup = Shown<StarbaseDonationPanel>();
        // Far more than the stock of 14, so the slider has to hold the value down.
        popup.Object.GetInChildren<Slider>()!.Value = 99;
        Answer("Give");
        RunUntil(() => !popup.isEntered);
        // The room stood at 221, and 14 more make 235.
        Assert.Equal(235, room.NextUpgrade.donationCosts[0].currentPoints);
        Assert.Equal((0, 20), (StarbaseMainPanel.FleetItemInventoryCount(seeds.id), Base.donationsToday));

        Assert.False(Run(AdminMessages.GiveItem("seed_case", 30, useMail: false, autoClaim: false).SendAsync(lockUI: false)).IsError);
        Assert.False(Run(StarbaseMessages.Donate(room.roomTypeId, (int)seeds.id, 30).SendAsync(lockUI: false)).IsError);
        // Of the 30 offered the room takes the 5 it lacks, from 235 to 240, and 25 stay in the
        // inventory. Offering too many is no error, but giving to a cost already met is.
        Assert.Equal((240, 25), (room.NextUpgrade.donationCosts[0].currentPoints, StarbaseMainPanel.FleetItemInventoryCount(seeds.id)));
        Assert.True(Run(StarbaseMessages.Donate(room.roomTypeId, (int)seeds.id, 1).SendAsync(lockUI: false)).IsError);
        Assert.True(panel.isEntered);
    }

    /// <summary>Whatever is bought in between, the free ones come when they would have come.</summary>
    [Fact]
    public void WhoeverBuysMoreGiftsWaitsNoLongerForTheFreeOnes()
    {
        LoadConfig();
        SignInAsVeteran(player => player.Character["starbase"]![0]!["donations_today"] = 20);
        Do(StarbaseMessages.RefreshTimer());
        var free = Character.Get.nextStarbaseDonationReset.SecondsFromNow;
        Time.Leap(TimeSpan.FromHours(5));
        Do(StarbaseMessages.PurchaseDonationLimitReset());
        Assert.Equal(0, Base.donationsToday);
        // Five hours have passed, so the countdown must be about 18000 seconds shorter, with 5 to
        // spare for the run itself. A purchase that started the countdown afresh would exceed
        // this.
        Assert.InRange(Character.Get.nextStarbaseDonationReset.SecondsFromNow, 1, free - 5 * 3600 + 5);

        // When they have come, there is nothing to buy.
        Server.Edit(player => player.Character["starbase"]![0]!["donations_today"] = 20);
        // That makes 25 hours since the countdown was read, so the free ones are due. The 20 set
        // above keeps the 0 below from being a leftover of the purchase, and the unchanged prisms
        // show that nothing was paid.
        Time.Leap(TimeSpan.FromHours(20));
        var prisms = Account.Instance.premiumPurchasable;
        Do(StarbaseMessages.PurchaseDonationLimitReset());
        Assert.Equal((0, prisms), (Base.donationsToday, Account.Instance.premiumPurchasable));
    }

    [Fact]
    public void WhoHasNoFleetAnyMoreLeavesTheStation()
    {
        var panel = Open<StarbaseMainPanel>();
        // Naming one's own kelmid means leaving. Nothing closes the panel here, so it has to go by
        // itself.
        Assert.False(Run(FleetMessages.KickOrLeave(Account.Instance.GetFleetId, Account.Instance.kelmid).SendAsync(lockUI: false)).IsError);
        RunUntil(() => !panel.isEntered);
    }
}
