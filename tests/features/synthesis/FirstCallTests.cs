/*
 * Walks through the tutorial for crew synthesis as a new captain would, from the hint on the HUD
 * to the first arrival. Begin prepares the player on the server, loads him and starts the tutorial
 * commands; after that, Follow waits for each text and presses what it points at. The texts are
 * matched word for word, so a change to the tutorial's wording has to be made here too.
 */
using Game.CrewCrafting;
using LocalServer;

namespace Tests.Features.Synthesis;

/// <summary>A new captain who has just reached the level for crew synthesis, and is led to the first person whom he calls.</summary>
public sealed class FirstCallTests : TutorialCommandTest
{
    [Fact]
    public void ANewCaptainIsLedToTheFirstWhoAnswers()
    {
        Begin();
        Follow("There is an old receiver behind our stores, Captain, and it has begun to hum.", press: "HomeCollections");
        Follow("Two keystones lay beside it, and a voucher for one call.", press: "HomeSynthesis");
        Shown<CrewCraftingPanel>();
        Follow("All of these people could hear you. A keystone leaves only those whom it fits.", press: "Wrought");
        Follow("See how the noise goes down? One more.", press: "Spy");
        RunUntil(() => Sees("One voice left, and clear as a bell. I would like to know who that is."));
        Answer("Who is it?");
        // The tutorial asks for a look at the person's details. The popup has to be closed before
        // "Continue" can go on to the voucher.
        Shown<ItemInfoPopup>().Close();
        Answer("Continue");
        Follow("You have a voucher for one call. It pays for this one.", press: "Send the call");
        Follow("The keystones will be used up. They are worth it.", press: "Confirm");
        RunUntil(() => Sees("Cobalt Tern"));
        // Nobody steps in front of whoever has just arrived.
        Frames(200);
        Assert.False(Sees("You called into the dark, and somebody came. Scan for crates, Captain: they hold more keystones."));
        Answer("Continue");
        RunUntil(() => Sees("You called into the dark, and somebody came. Scan for crates, Captain: they hold more keystones."));
        Assert.Equal((0, true), (CrewCraftingRoot.Get().energy!.Coupons, TutorialStateMachineManager.IsTutorialCompleted("crew_crafting")));
    }

    /// <summary>He pressed beside what was pointed at, and nobody ever spoke of it again.</summary>
    [Fact]
    public void WhoeverFoldsTheMenuIsLedThereAgain()
    {
        Begin();
        // Each round opens the menu, waits for the second hint and folds the menu with Escape
        // instead of following it. Three rounds show that the first hint returns again and again,
        // not just once. Afterwards the path must still lead on to the panel.
        for (var i = 0; i < 3; i++)
        {
            Follow("There is an old receiver behind our stores, Captain, and it has begun to hum.", press: "HomeCollections");
            RunUntil(() => Sees("Two keystones lay beside it, and a voucher for one call."));
            UIMgr.Instance.FindPanel<HUD>()!.OnEscapePressed();
        }
        Follow("There is an old receiver behind our stores, Captain, and it has begun to hum.", press: "HomeCollections");
        Follow("Two keystones lay beside it, and a voucher for one call.", press: "HomeSynthesis");
        RunUntil(() => Sees("All of these people could hear you. A keystone leaves only those whom it fits."));
    }

    private static void Follow(string text, string press)
    {
        // Waiting for the text first keeps the press from running ahead of the tutorial.
        RunUntil(() => Sees(text));
        Answer(press);
    }

    private void Begin()
    {
        Server.Edit(player =>
        {
            player.Character["level"] = 5;
            player.Account["npe_complete"] = true;
            // With the first tutorial recorded as completed, and npe_complete set, only the one
            // for synthesis is left to speak at level 5.
            player.Character["tutorials"] = new System.Text.Json.Nodes.JsonArray(new System.Text.Json.Nodes.JsonObject { ["symbol"] = "npe", ["state"] = "completed" });
        });
        LoadConfig();
        LoadPlayer();
        // Nothing above sets a coupon: it has come with the loading of a player at this level.
        Assert.Equal(1, CrewCraftingRoot.Get().energy!.Coupons);
        Open<HUD>();
        var isReady = false;
        new TutorialInitializer().Initialize(() => isReady = true);
        // Initialize reports through its callback, so the commands are started only after that has
        // come.
        RunUntil(() => isReady);
        Manager.StartProcessingCommands();
    }
}
