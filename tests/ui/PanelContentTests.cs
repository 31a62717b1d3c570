/*
 * Compares the panel types in the game's assembly with the text of the scene files, so a panel
 * that no scene contains is found without running the game.
 */
using KelmSpace;

namespace Tests;

public class PanelContentTests
{
    /// <summary>Opening a panel that no scene brings would lock the screen, find nothing and unlock it again.</summary>
    [Fact]
    public void EveryPanelIsInTheSceneThatIsLoadedForIt()
    {
        NavigationIndex.Reset();
        var scenes = SceneCheckTests.Files(SceneCheckTests.FindContent(), "scenes").DistinctBy(file => file.Name).ToDictionary(file => file.Name, file => File.ReadAllText(file.FullPath));
        var panels = typeof(UIPanel).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(UIPanel)) && !type.IsAbstract);
        // A panel with a definition must be in the scene named there. For the others any scene
        // will do.
        var missing = panels.Where(panel => NavigationIndex.HasPanelDef(panel)
            ? !Brings(scenes.GetValueOrDefault(NavigationIndex.GetPanelDef(panel).SceneName), panel)
            : !scenes.Values.Any(scene => Brings(scene, panel)));
        Assert.Equal([], missing.Select(panel => panel.Name));
    }

    /// <summary>
    /// A scene that wasn't found counts as one without the panel.
    /// </summary>
    private static bool Brings(string? scene, Type panel) => scene?.Contains($"<{panel.Name}", StringComparison.Ordinal) == true;
}
