/*
 * Follows one HUD through changes of the player and the language, then closes it and checks that
 * it stops following. Change edits the player on the server and loads it again, and the texts in
 * the scene show the result.
 */
namespace Tests;

public sealed class HudTests : GameTest
{
    [Fact]
    public void TheHomeScreenFollowsTheCaptain()
    {
        LoadPlayer();
        AsyncPanelLoader.EnsureExists();
        UIMgr.Instance.GotoPanel<HUD>();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<HUD>() && UIMgr.Instance.IsPanelOpen<HUDHideable>());
        var hud = UIMgr.Instance.FindPanel<HUD>()!;
        string[] Shown() => [.. SceneTree.FindAll<Text>().Select(text => text.Value)];
        Assert.Contains("Ostra Station", Shown());
        Change(4321);
        Assert.Contains("4,321", Shown());
        Assert.Contains("Wren", Shown());
        Assert.Contains("Level 3", Shown());
        LanguageManager.SetLanguage("de");
        Assert.Contains("4.321", Shown());
        Assert.Contains("Stufe 3", Shown());

        hud.Close();
        Frames(30);
        Change(1);
        // The closed panel keeps its last amount, 4.321, although the player now has 1. Its texts
        // may be inactive by then, so they are included.
        Assert.Contains("4.321", hud.Object.GetAllInChildren<Text>(includeInactive: true).Select(text => text.Value));
    }

    private void Change(int money)
    {
        Server.Edit(player =>
        {
            player.Account["money"] = money;
            (player.Character["display_name"], player.Character["using_default_name"]) = ("Wren", false);
            (player.Character["level"], player.Character["xp"]) = (3, 5);
        });
        LoadPlayer();
    }
}
