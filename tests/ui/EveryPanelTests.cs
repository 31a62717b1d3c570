using App;
using KelmSpace;

namespace Tests;

public sealed class EveryPanelTests : GameTest
{
    // The sign that the server is awaited comes and goes by itself. Of scenes that are missing another test tells.
    public static TheoryData<string> Panels => [.. NavigationIndex.GetAllPanels()
        .Where(panel => panel.subclass != typeof(LoadingServerPanel) && Resources.Exists("scenes/" + panel.SceneName))
        .Select(panel => panel.subclass.FullName!)];

    /// <summary>Each panel has to find what it is about among the things of the sample captain, and the pointer what can be pressed.</summary>
    [Theory]
    [MemberData(nameof(Panels))]
    public void OpensWithASampleAndCloses(string name)
    {
        // What the start has to say is not about the panel.
        Open<ConfirmationPopupPanel>().Close();
        Logged.Clear();
        var panel = Open(NavigationIndex.GetPanelTypeNamed(name)!);
        var faults = Reach.Faults();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        panel.Close();
        Frames(60);
        Assert.False(panel.isEntered);
        Assert.Empty(Logged.Where(entry => entry.Level >= LogLevel.Warning).Select(entry => entry.Message));
    }
}
