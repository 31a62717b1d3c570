/*
 * Checks what is shown of other players and how a stimulant lowers the energy cost of quests.
 * Records are read from short JSON texts or fetched from the local server by an inspect request,
 * and the clock is moved by hand with Time.Leap, so that elapsed time is exact.
 */
namespace Tests.Model;

/// <summary>Other players, and what a stimulant does.</summary>
public class PlayerRecordTests : GameTest
{
    /// <summary>
    /// The sent seconds of absence keep growing after the record is read: 600 + 1300 = 1900
    /// seconds, shown as 31m. Without the field a player counts as active.
    /// </summary>
    [Theory]
    [InlineData("'last_active': 600", 0, true, "Active")]
    [InlineData("'last_active': 600", 1300, false, "31m")]
    [InlineData("'last_active': 7200", 0, false, "2h 0m")]
    [InlineData("'last_active': 172800", 0, false, "2d 0h")]
    [InlineData("", 0, true, "Active")]
    public void ItShowsHowLongAPlayerHasBeenAway(string fields, int later, bool isRecent, string shown)
    {
        var player = Read<PlayerBasic>($"{{{fields}}}");
        // The leap must follow the reading, because the time that passes from then on is what is
        // added.
        Time.Leap(TimeSpan.FromSeconds(later));
        var text = new SceneObject("text", isRect: true).Add<Text>();
        player.ActivityTextField(text);
        Assert.Equal((isRecent, shown), (player.ActiveRecently, text.Value));
    }

    [Fact]
    public void APlayerCanBeLookedUp()
    {
        SignInAsVeteran();
        var player = Run(LoginMessages.PlayerInspectAsync((int)Account.Instance.id, null))!;
        Assert.Equal((Account.Instance.kelmid, "Marrow", "quiet_argument", 0L), (player.kelmid, player.character.display_name, player.character.CurrentShip!.symbol, player.onlineStatus.lastSeen));
        Assert.Equal(("Ilka Voss", 100, true, false), (player.character.BridgeCrew[0].Name, player.character.BridgeCrew[0].Level, player.onlineStatus.isOnline, player.fleet_eligible));
        var other = Run(LoginMessages.PlayerInspectAsync(9003, null))!;
        Assert.Equal(("Brisket", "The Soup Navy", "anvil_of_karsk", "orun_keth"), (other.character.display_name, other.fleetInfo.fleetName, other.character.CurrentShip!.symbol, other.character.crewAvatar!.symbol));
        // Being online and a lastSeen of 0 go together, whichever of the two holds for this
        // player.
        Assert.Equal((3, true), (other.character.BridgeCrew.Count, other.onlineStatus.isOnline == (other.onlineStatus.lastSeen == 0)));
        NetMsg.Response? refusal = null;
        // An id that the server refuses gives null, and the reply goes to the callback.
        Assert.Null(Run(LoginMessages.PlayerInspectAsync(77, r => refusal = r)));
        Assert.NotNull(refusal);
    }

    [Fact]
    public void QuestsCostLessUntilTheStimulantWearsOff()
    {
        // A quarter of 10 is 2.5, which counts as 2 and leaves a cost of 8.
        Apply("'player': {'id': 1, 'character': {'id': 5, 'stimpack': {'ends_in': 60, 'energy_discount': 25}}}");
        var mastery = new QuestMastery { energy_cost = 10 };
        Assert.Equal((2, 8), (mastery.EnergyCostDiscount, mastery.EnergyCostWithDiscount));
        // One second past the 60 is enough: the full cost returns by the clock alone, before
        // StimPackExpired is called.
        Time.Leap(TimeSpan.FromSeconds(61));
        Assert.Equal(10, mastery.EnergyCostWithDiscount);
        Character.Get.StimPackExpired();
        Assert.Equal(0, Character.Get.DiscountForEnergyCost(10));
    }
}
