/*
 * Compares the chance that ShuttlePanel shows with the one the local server stores when the
 * shuttle leaves. A case rewrites one mission in the server's JSON, loads it into the client,
 * fills the seats, reads the text, sends the shuttle and then reads the server's number. The
 * rewriting has to come before the load, or the two sides would reckon with different missions.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Features.Shuttles;

/// <summary>
/// The player goes by the chance on the screen, and the server rolls with one that it reckons itself. A new rule of chance needs a case
/// here.
/// </summary>
public sealed class ShuttleChanceTests : GameTest
{
    /// <param name="challenge">Hard enough that nothing is certain.</param>
    /// <param name="faction">The event favours some crew for the first one.</param>
    [Theory]
    [InlineData(821, 2000, 4001, false)]
    [InlineData(821, 2000, 4001, true)]
    [InlineData(830, 1400, 4002, true)]
    [InlineData(830, 2000, 4001, false)]
    [InlineData(840, 1400, 4004, false)]
    [InlineData(850, 1400, 4003, false)]
    public void WhatIsShownIsWhatIsRolled(int id, int challenge, int faction, bool hasBoost)
    {
        SignInAsVeteran();
        Server.Edit(player =>
        {
            // Enough bays that the missions already under way don't keep this one from leaving.
            player.Character["shuttle_bays"] = 9;
            var (adventure, shuttle) = Find(player, id);
            (adventure["challenge_rating"], adventure["faction_id"], shuttle["faction_id"]) = (challenge, faction, faction);
            // Level 0 lets anybody sit down, and the bonuses for traits make sure that this rule
            // takes part in the sum on both sides.
            foreach (var slot in shuttle["slots"]!.AsArray())
                (slot!["level"], slot["trait_bonuses"]) = (0, new JsonObject { ["veteran"] = 70, ["officer"] = 35, ["pilot"] = 50 });
        });
        LoadConfig();
        LoadPlayer();
        var panel = Open<ShuttlePanel>();
        panel.Close();
        Frames(30);
        ShuttlePanel.Show(NetMsg.GetInstanceById<Shuttle>(id)!);
        RunUntil(() => panel.isEntered);

        if (hasBoost) panel.Object.GetInChildren<ItemSlotControl>()!.OnItemSelected(Character.Get.items.First(item => item.symbol == "swift_lantern"));
        // Each seat takes the first by its own order. The idle are looked up anew for each seat,
        // since whoever sits down is no longer idle and so can't be chosen twice.
        foreach (var seat in panel.Object.GetAllInChildren<ShuttleCrewSlot>())
            seat.SetCrew(Character.Get.crew.Where(member => member is { ActiveStatus: CrewActiveStatus.Idle, Available: true }).Order(Comparer<Crew>.Create(seat.CrewSortingFunction)).First());
        // The number on the screen counts up to its value, so it is read only when it has come to
        // rest.
        Frames(200);
        var shown = panel.Object.GetAllInChildren<Text>().Single(text => text.Name == "chanceText").Value;
        Press("Send shuttle");
        RunUntil(() => NetMsg.GetInstanceById<Shuttle>(id)!.state == Shuttle.State.InProcess);
        var rolled = 0.0;
        // Edit is used only to read here. The chance is written when the mission starts, hence the
        // wait for InProcess above.
        Server.Edit(player => rolled = (double)Find(player, id).Shuttle["chance"]!);
        // At the ends of the range two different formulas could agree by being cut off, so such a
        // case would prove little.
        Assert.InRange(rolled, 0.02, 0.98);
        // The screen cuts and doesn't round: 0.557 has to be shown as 55%.
        Assert.Equal($"{(int)(rolled * 100)}%", shown);
    }

    /// <summary>
    /// Returns the live nodes of the mission and its adventure, so what is written to them changes
    /// the player's state. Throws if no mission has the id.
    /// </summary>
    private static (JsonNode Adventure, JsonNode Shuttle) Find(PlayerState player, int id) =>
        (from adventure in player.Character["shuttle_adventures"]!.AsArray()
         from shuttle in adventure["shuttles"]!.AsArray()
         where (int)shuttle["id"]! == id
         select (adventure, shuttle)).First();
}
