using System.Reflection;
using System.Security.Cryptography;
using LocalServer;

namespace Tests.Server;

/// <summary>
/// A captain who has risen by playing every evening, as he was when he came to each level. Whoever asks first plays him, which takes half a
/// minute; the others, in this process or beside it, read what has been kept. He begins anew when the server, its world or his way of playing has changed.
/// </summary>
internal static class RisenCaptains
{
    public const int Highest = 30;

    /// <summary>How far he goes on for those who want to know how it ends.</summary>
    public const int Farthest = 40;

    /// <summary>In place of a level: the last one, in the midst of everything.</summary>
    public const int InTheMidst = 0;

    private const int MostEvenings = 80, Morning = 10;

    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(10);
    private static readonly string _folder = Path.Combine(Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "..", "captains")), Fingerprint());

    public static KeptCaptain At(int level)
    {
        Assert.True(level is InTheMidst or >= 2 and <= Farthest);
        if (level is InTheMidst or > Highest) At(Highest);
        for (var end = DateTime.UtcNow + _patience; !File.Exists(FileOf(level)); Thread.Sleep(100))
        {
            Assert.True(DateTime.UtcNow < end, $"No captain has come to level {level}");
            using var turn = TakeTurn();
            if (turn is null || File.Exists(FileOf(level))) continue;
            Task.Run(level == InTheMidst ? LeaveInTheMidstAsync : level > Highest ? PlayOnAsync : PlayAsync).GetAwaiter().GetResult();
        }
        return KeptCaptain.Read(File.ReadAllText(FileOf(level)));
    }

    /// <summary>Keeps what somebody's captain is at each new level.</summary>
    public static void Keep(PlayerState player, int level, DateTimeOffset now) => Write(new(player, new(now.UtcDateTime.Date.AddDays(1).AddHours(Morning), TimeSpan.Zero)), level);

    private static void Write(KeptCaptain captain, int level)
    {
        Directory.CreateDirectory(_folder);
        var passing = Path.Combine(_folder, Path.GetRandomFileName());
        File.WriteAllText(passing, captain.ToString());
        File.Move(passing, FileOf(level), overwrite: true);
    }

    private static async Task PlayAsync()
    {
        var time = new ManualTime(NewCaptain.FirstEvening);
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1) });
        await RiseAsync(server, time, Highest);
    }

    private static async Task PlayOnAsync()
    {
        var kept = KeptCaptain.Read(File.ReadAllText(FileOf(Highest)));
        var time = new ManualTime(kept.Returns);
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1), Captain = kept });
        await RiseAsync(server, time, Farthest);
    }

    private static async Task RiseAsync(TestServer server, ManualTime time, int highest)
    {
        var captain = new NewCaptain(server, time);
        captain.Rose += (player, level) => Keep(player, level, time.GetUtcNow());
        for (var evenings = 0; captain.Level < highest; evenings++)
        {
            Assert.True(evenings < MostEvenings, captain.Diary);
            await captain.SpendEveningAsync(NewCaptain.BusyMinutes);
        }
    }

    private static async Task LeaveInTheMidstAsync()
    {
        var kept = KeptCaptain.Read(File.ReadAllText(FileOf(Highest)));
        var time = new ManualTime(kept.Returns);
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1), Captain = kept });
        await new NewCaptain(server, time).LeaveInTheMidstAsync();
        server.Game.Edit(player => Write(new(player, time.GetUtcNow()), InTheMidst));
    }

    private static string FileOf(int level) => Path.Combine(_folder, level == InTheMidst ? "midst.json" : $"{level}.json");

    /// <summary>Who has it plays for all; null while somebody else does.</summary>
    public static FileStream? TakeTurn()
    {
        Directory.CreateDirectory(_folder);
        foreach (var outdated in Directory.GetDirectories(Path.GetDirectoryName(_folder)!).Where(folder => folder != _folder)) Directory.Delete(outdated, recursive: true);
        try { return new(Path.Combine(_folder, "playing.lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None); }
        catch (IOException) { return null; }
    }

    private static string Fingerprint()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(File.ReadAllBytes(typeof(GameServer).Assembly.Location));
        var tests = Assembly.GetExecutingAssembly();
        foreach (var name in tests.GetManifestResourceNames().Order(StringComparer.Ordinal))
        {
            using var source = new MemoryStream();
            tests.GetManifestResourceStream(name)!.CopyTo(source);
            hash.AppendData(source.ToArray());
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset())[..12];
    }
}
