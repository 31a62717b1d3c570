/*
 * Checks the level-up panel against the configuration, the home buttons and the server's answers.
 * Two tests set the captain's level directly and let Celebrate build the panel for it; the third
 * earns its levels by playing a story through requests and then looks at the loot that waited.
 */
namespace Tests;

/// <summary>What a captain is told on a new level.</summary>
public sealed class LevelUpTests : GameTest
{
    private static readonly List<GamePlace> _buttons = [.. Enum.GetValues<HomeArea>().SelectMany(HomeParts.ButtonsIn)];

    public LevelUpTests()
    {
        LoadConfig();
        LoadPlayer();
        LoadPanels();
    }

    /// <summary>
    /// A panel left from an earlier level is closed first, so that the one returned was built for
    /// the present level.
    /// </summary>
    private static LevelUpPanel Celebrate()
    {
        UIMgr.Instance.FindPanel<LevelUpPanel>()?.Close();
        LevelUpPanel.Build().Show();
        Shown<LevelUpPanel>();
        return UIMgr.Instance.FindPanel<LevelUpPanel>()!;
    }

    [Fact]
    public void EachLevelOpensSomethingThatIsThere()
    {
        for (var level = 2; level <= 10; level++)
        {
            Character.Get.level = level;
            var opened = Celebrate().Object.GetAllInChildren<LevelRewardItem>().Select(item => (item.gameFeature!.symbol, Title: item.Object.GetInChildren<Text>()!.Value)).ToList();
            Assert.True(opened.Count > 0, $"Level {level} opens nothing");
            // A feature without a home button passes; one that has a button fails if that button
            // isn't offered.
            Assert.All(opened, item => Assert.NotEmpty(item.Title));
            // Whoever presses its button comes somewhere.
            Assert.All(opened, item => Assert.DoesNotContain(_buttons, button => button.Feature == item.symbol && !button.IsOffered));
        }
    }

    [Fact]
    public void TheLevelThatOpensTheShuttlesLeadsThere()
    {
        var level = ConfigFromServer.Instance.featuresUnlockConfig.gameFeatures["gf_shuttleadventures"].characterUnlockLevel;
        // One level too high comes first, to show that the button belongs to the unlocking level
        // alone.
        Character.Get.level = level + 1;
        Celebrate();
        Assert.Null(App.Pressable.Find("To the shuttle bay"));
        Character.Get.level = level;
        Celebrate();
        Press("To the shuttle bay");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ShuttleBayPanel>());
        Assert.False(UIMgr.Instance.IsPanelOpen<LevelUpPanel>());
    }

    [Fact]
    public void WhatALevelBroughtWaitsUntilItIsShown()
    {
        // Enough for two levels with the story's own.
        Server.Edit(player => (player.Character["xp"], player.Character["accepted_missions"]![0]!["current_quest"]!["status"]) = (115, "Started"));
        LoadPlayer();
        var story = (Quest.NarrativeQuest)Character.Get.accepted_missions[0].current_quest!;
        // The path is a flat list of screen and button in turn, and the button loses its first
        // character: "0,x2,1,x0" would send screen 0 with button 2, then screen 1 with button 0.
        foreach (var step in story.compiled_paths[0].Split(',').Chunk(2))
            Run(NetMsg.Get("quest/choose").Param("id", story.id).Param("event_instance_id", -1).Param("screen", step[0]).Param("button", step[1][1..]).SendAsync(lockUI: false));
        Assert.Equal((3, true), (Character.Get.level, Character.Get.levelUpEventHappened));
        Assert.Equal(["energy", "premium_earnable", "wayfarer_schematic", "training_2"], Character.Get.levelUpLoot.Select(gift => gift.symbol));
        var opened = Celebrate().Object.GetAllInChildren<LevelRewardItem>().Select(item => item.gameFeature!.symbol);
        Assert.Equal(["corrin", "small_hours"], opened.Intersect(["small_hours", "corrin"]).Order());
        // Showing the panel has used up the loot that was still there before Celebrate.
        Assert.Empty(Character.Get.levelUpLoot);
    }
}
