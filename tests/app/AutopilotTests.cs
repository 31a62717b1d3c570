/*
 * Checks that an autopilot presses its way through panels by a list of names, that presses scroll
 * to hidden buttons, and that open panels follow a changed content folder. The first two tests
 * hand a pilot to Fly, which runs a game frame and then a pilot frame until the pilot has arrived
 * or failed. The others do without a pilot: they call Press or LiveContent directly.
 */
using App;

namespace Tests;

/// <summary>What the command line can do in the player's place.</summary>
public class AutopilotTests : GameTest
{
    [Fact]
    public void ItOpensAPanelAndPressesWhatThePlayerWould()
    {
        Open<ConfirmationPopupPanel>().Close();
        Input.Source = Player;
        // The lookup ignores case, as this lower-case name still opens AddMultiplePopupPanel.
        var pilot = new Autopilot(startsAtHome: false, Autopilot.FindPanel("addmultiplepopuppanel"), ["plus", "plus", "Confirm"]);
        Fly(pilot);
        Assert.True(pilot.HasArrived);
        var panel = UIMgr.Instance.FindPanel<AddMultiplePopupPanel>()!;
        Assert.Equal((false, 3), (panel.isEntered, panel.Amount));
    }

    [Fact]
    public void WhatNeverComesEndsTheRun()
    {
        Open<ConfirmationPopupPanel>();
        Input.Source = Player;
        var pilot = new Autopilot(startsAtHome: false, null, ["Sell"]);
        Fly(pilot);
        Assert.True(pilot is { HasArrived: false, HasFailed: true } && Loop.IsQuitting);
        // Ordinal order puts capitals before small letters, so "close" comes last.
        Assert.Equal(["\"Cancel\" (cancelBtn)", "\"Leave\" (confirmBtn)", "\"close\" (closeBtn)"], Pressable.List().Split(", ").Order(StringComparer.Ordinal));
        Assert.Null(Autopilot.FindPanel("NoPanel"));
    }

    [Fact]
    public void WhatIsFarDownAPageIsScrolledTo()
    {
        var canvas = new SceneObject("canvas", isRect: true);
        canvas.Add<Canvas>();
        var view = new SceneObject("view", canvas).Add<ScrollView>();
        view.Content!.Object.Add<Column>();
        view.Content.Object.Add<FitContent>();
        var heard = new List<int>();
        for (var i = 0; i < 40; i++)
        {
            // A for loop has one variable for all its rounds, so each handler needs a copy: with i
            // itself every press would add 40.
            var (number, button) = (i, new SceneObject("button", view.Content.Object).Add<Button>());
            button.Text = $"Row {number}";
            button.OnClick.Add(() => heard.Add(number));
        }
        Frames(2);
        Press("Row 30");
        Press("Row 2");
        Press("Row 39");
        Assert.Equal([30, 2, 39], heard);
    }

    [Fact]
    public void AChangeOfTheContentIsSeenAtOnce()
    {
        var panel = Open<ConfirmationPopupPanel>();
        var folder = Directory.CreateTempSubdirectory("content-").FullName;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, "texts"));
            // The value holds an equals sign of its own, so only the first one may part key from
            // value.
            File.WriteAllText(Path.Combine(folder, "texts", "start.en.txt"), "# Leaving\nQuitConfirmTitle = Off = to bed?");
            Directory.CreateDirectory(Path.Combine(folder, "scenes"));
            var scene = Resources.Text("scenes/ConfirmationPopupPanel")!;
            // The added tag proves that the rebuilt panel came from this folder.
            File.WriteAllText(Path.Combine(folder, "scenes", "ConfirmationPopupPanel.xml"), scene.Replace("\"cancelBtn\"", "\"cancelBtn\" tag=\"new\""));
            using var live = new LiveContent(scene: null);
            live.Show(folder);
            RunUntil(() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>() && !Activity.IsLoading);
            Assert.True(panel.Object.IsDestroyed);
            Assert.NotNull(SceneTree.FindByTag("new"));
            Assert.Contains("Off = to bed?", SceneTree.FindAll<Text>().Select(text => text.Value));
        }
        finally
        {
            Scenes.Watch(null);
            Directory.Delete(folder, true);
        }
    }

    private static void Fly(Autopilot pilot)
    {
        while (!pilot.HasArrived && !pilot.HasFailed)
        {
            // Frames pass faster than a server replies, so the loop gives a pending request a
            // moment.
            if (Http.InFlight.Count > 0) Thread.Sleep(1);
            Frames();
            pilot.Frame();
        }
    }
}
