/*
 * Goes through the captain's profile as a player would: portrait, level rewards, achievements,
 * name and leaving with unsaved changes. Tests get the panel from Panel, press what is on it and
 * use RunUntil to let the game run until the result is there. Changes are first held by the panel
 * as unsaved and reach Character only once they are saved. The last test needs no panel and checks
 * how a buff's name is shortened.
 */
namespace Tests.Features.Captains;

/// <summary>The captain's profile, with the server's side.</summary>
public sealed class CaptainTests : GameTest
{
    /// <summary>
    /// Waits until nothing is locked and the portrait cards exist; without them Choose would reach
    /// into an empty list.
    /// </summary>
    private CharacterPanel Panel()
    {
        var panel = Open<CharacterPanel>();
        RunUntil(() => !UIMgr.Instance.IsAnyUILocked && panel.Object.GetAllInChildren<AvatarChoiceCard>().Count > 0);
        return panel;
    }

    private static void Choose(UIPanel panel, int index) => Press(panel.Object.GetAllInChildren<AvatarChoiceCard>()[index].Object.GetInChildren<Button>()!);

    [Fact]
    public void APortraitIsSeenAtOnceAndKeptWhenItIsSaved()
    {
        var panel = Panel();
        var before = Character.Get.crewAvatar!.symbol;
        // Choosing only marks the portrait as unsaved. The symbol in Character changes after
        // saving, which is why the test waits for it.
        Choose(panel, 1);
        Assert.True(panel.IsUnsavedAvatar);
        Press("Save avatar");
        RunUntil(() => Character.Get.crewAvatar!.symbol != before);
        Assert.False(panel.IsUnsavedAvatar);
    }

    [Fact]
    public void WhatOpensNextIsSeenWithoutScrolling()
    {
        LoadConfig();
        // At level 15, whatever unlocks above 15 is still to come, and at least one such item must
        // be there without any scrolling.
        SignInAsVeteran(static player => player.Character["level"] = 15);
        var panel = Panel();
        Press("What opens when");
        Rest();
        Assert.Contains(panel.Object.GetAllInChildren<LevelRewardItem>(), static item => item.gameFeature!.characterUnlockLevel > 15);
    }

    [Fact]
    public void WhoeverGoesToWhereAnAchievementIsWonComesBackToIt()
    {
        var panel = Panel();
        Press("Achievements");
        Rest();
        Answer("Go there");
        RunUntil(() => !panel.isEntered);
        Rest();
        // Going back must lead to the achievements again and not to the panel's first page.
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => panel.isEntered);
        Rest();
        Assert.NotEmpty(panel.Object.GetAllInChildren<Game.Activities.ActivityDisplay>());
    }

    [Fact]
    public void NobodyLeavesWithSomethingUnsavedUnasked()
    {
        var panel = Panel();
        Choose(panel, 1);
        // Leaving is held up by the question: the panel stays entered until "Leave" is pressed.
        panel.OnEscapePressed();
        RunUntil(() => Sees("Leave without saving?"));
        Assert.True(panel.isEntered);
        Press("Leave");
        RunUntil(() => !panel.isEntered);
    }

    [Fact]
    public void ARefusedNameSaysWhyAndKeepsWhatWasTyped()
    {
        var panel = Panel();
        Press("edit");
        var field = panel.Object.GetAllInChildren<TextEntry>().First(entry => entry.Object.Name == "characterNameInput");
        // Far beyond the limit of 24 that the message names.
        field.Value = new string('x', 99);
        Press("Save");
        RunUntil(() => Sees("That name is too long") && Sees("It can have 24 characters at most."));
        // A refusal neither shortens nor clears the field, and the name still counts as unsaved.
        Assert.Equal((99, true), (field.Value.Length, panel.IsUnsavedName));
        Press("OK");
        // Cancel does not throw the typed name away either; it can be edited again afterwards.
        Press("Cancel");
        Assert.True(panel.IsUnsavedName);
        Press("edit");
        field.Value = "Ilse of the Reach";
        // Enter saves just as the button does.
        Player.Press(Key.Enter);
        RunUntil(() => Character.Get.display_name == "Ilse of the Reach" && Sees("Ilse of the Reach"));
        Assert.False(panel.IsUnsavedName);
    }

    /// <summary>
    /// A last word that is a value is dropped, as in "+10%" or "2". In "Lamps2" no space parts the
    /// digit from the name, so it stays.
    /// </summary>
    [Theory]
    [InlineData("Star charts 2", "Star charts")]
    [InlineData("Second skin +10%", "Second skin")]
    [InlineData("Drill deck", "Drill deck")]
    [InlineData("Lamps2", "Lamps2")]
    public void TheNameOfABuffLeavesOutItsValue(string name, string shown) => Assert.Equal(shown, new ActiveBuff(new() { name = name }, 1).Name);
}
