/*
 * Checks who may use the game's data folder and what becomes of the copies. The first GameFolder
 * works in the folder itself; one made while that is held, or while the players' file is locked,
 * moves Files.DataFolder to a copy. PassingFolder clears away the temporary folders that ended
 * programs left behind.
 */
using App;

namespace Tests;

public class GameFolderTests : EngineTest
{
    [Fact]
    public void ASecondProgramLeavesTheFirstOnesThingsAlone()
    {
        // Kept because a copy changes Files.DataFolder, which the test sets back itself.
        var own = Files.DataFolder;
        File.WriteAllText(Files.Data("secrets.json"), "mine");
        using (var first = new GameFolder())
        {
            Assert.False(first.IsCopy);
            var second = new GameFolder();
            Assert.True(second.IsCopy);
            Assert.Equal("mine", File.ReadAllText(Files.Data("secrets.json")));
            File.WriteAllText(Files.Data("secrets.json"), "other");
            var copy = Files.DataFolder;
            second.Dispose();
            Assert.False(Directory.Exists(copy));
            Files.DataFolder = own;
        }
        Assert.Equal("mine", File.ReadAllText(Files.Data("secrets.json")));
        // With the first one disposed, the folder is free to be held again.
        using var next = new GameFolder();
        Assert.False(next.IsCopy);
    }

    /// <summary>A program that is killed can't tidy up, and its folder holds a sign-in.</summary>
    [Fact]
    public void OnlyFoldersThatNobodyHoldsAreRemoved()
    {
        using var held = new PassingFolder();
        var abandoned = Directory.CreateTempSubdirectory("halden-reach-").FullName;
        File.WriteAllText(Path.Combine(abandoned, "held.lock"), "");
        File.WriteAllText(Path.Combine(abandoned, "secrets.json"), "mine");
        // It has no held.lock, unlike the abandoned one, whose lock nobody holds. Only the latter
        // may go.
        var fresh = Directory.CreateTempSubdirectory("halden-reach-");
        PassingFolder.RemoveAbandoned();
        Assert.Equal((true, false, true), (Directory.Exists(held.Path), Directory.Exists(abandoned), Directory.Exists(fresh.FullName)));
        fresh.Delete();
    }

    /// <summary>Another game that begins while this one ends takes the folder for an abandoned one.</summary>
    [Fact]
    public void AFolderMayHaveGoneBeforeItsGameEnds()
    {
        using var held = new PassingFolder();
        // The test passes if the disposal that follows doesn't throw.
        Directory.Delete(held.Path, recursive: true);
    }

    [Fact]
    public void WithoutItsPlayersTheGameIsPlayedOnACopy()
    {
        var (own, players) = (Files.DataFolder, Files.Data("server/players.json"));
        Directory.CreateDirectory(Path.GetDirectoryName(players)!);
        File.WriteAllText(players, "mine");
        // FileShare.None makes every other attempt to open the file fail while this stream lives.
        using (new FileStream(players, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            using var folder = new GameFolder();
            Assert.True(folder.IsCopy);
            Assert.False(File.Exists(Files.Data("server/players.json")));
        }
        Files.DataFolder = own;
        Assert.Equal("mine", File.ReadAllText(players));
    }
}
