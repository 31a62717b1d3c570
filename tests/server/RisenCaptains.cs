using System.Collections.Concurrent;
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

    /// <summary>Where those with other dice stop.</summary>
    public const int HighestOfOthers = 21;

    /// <summary>In place of a level: the last one, in the midst of everything.</summary>
    public const int InTheMidst = 0;

    private const int Usual = 1, MostEvenings = 80, Morning = 10;

    // Whoever takes his place copies him.
    private static readonly ConcurrentDictionary<string, KeptCaptain> _read = [];

    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(10);
    private static readonly string _folder = Path.Combine(Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "..", "captains")), Fingerprint());

    /// <param name="dice">With another number, another one who began on another day: what holds for one crew may be luck.</param>
    public static KeptCaptain At(int level, int dice = Usual)
    {
        Assert.True(dice == Usual ? level is InTheMidst or >= 2 and <= Farthest : level is >= 2 and <= HighestOfOthers);
        if (level is InTheMidst || dice == Usual && level > Highest) At(Highest);
        for (var end = DateTime.UtcNow + _patience; !File.Exists(FileOf(level, dice)); Thread.Sleep(100))
        {
            Assert.True(DateTime.UtcNow < end, $"No captain has come to level {level}");
            using var turn = TakeTurn();
            if (turn is null || File.Exists(FileOf(level, dice))) continue;
            Task.Run(() => level == InTheMidst ? LeaveInTheMidstAsync() : level > Highest ? PlayOnAsync() : PlayAsync(dice)).GetAwaiter().GetResult();
        }
        return _read.GetOrAdd(FileOf(level, dice), static file => KeptCaptain.Read(File.ReadAllText(file)));
    }

    /// <summary>Keeps what somebody's captain is at each new level.</summary>
    public static void Keep(PlayerState player, int level, DateTimeOffset now) => Keep(player, level, now, Usual);

    private static void Keep(PlayerState player, int level, DateTimeOffset now, int dice) =>
        Write(new(player, new(now.UtcDateTime.Date.AddDays(1).AddHours(Morning), TimeSpan.Zero)), FileOf(level, dice));

    private static void Write(KeptCaptain captain, string file)
    {
        Directory.CreateDirectory(_folder);
        var passing = Path.Combine(_folder, Path.GetRandomFileName());
        File.WriteAllText(passing, captain.ToString());
        File.Move(passing, file, overwrite: true);
    }

    private static async Task PlayAsync(int dice)
    {
        const int DaysBetween = 37;
        var time = new ManualTime(NewCaptain.FirstEvening.AddDays(DaysBetween * (dice - Usual)));
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(dice) });
        await RiseAsync(server, time, dice == Usual ? Highest : HighestOfOthers, dice);
    }

    private static async Task PlayOnAsync()
    {
        var kept = KeptCaptain.Read(File.ReadAllText(FileOf(Highest)));
        var time = new ManualTime(kept.Returns);
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1), Captain = kept });
        await RiseAsync(server, time, Farthest, Usual);
    }

    private static async Task RiseAsync(TestServer server, ManualTime time, int highest, int dice)
    {
        var captain = new NewCaptain(server, time);
        captain.Rose += (player, level) => Keep(player, level, time.GetUtcNow(), dice);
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
        server.Game.Edit(player => Write(new(player, time.GetUtcNow()), FileOf(InTheMidst)));
    }

    private static string FileOf(int level, int dice = Usual) => Path.Combine(_folder, level == InTheMidst ? "midst.json" : dice == Usual ? $"{level}.json" : $"{level} of {dice}.json");

    /// <summary>Who has it plays for all; null while somebody else does.</summary>
    public static FileStream? TakeTurn()
    {
        Directory.CreateDirectory(_folder);
        foreach (var outdated in Directory.GetDirectories(Path.GetDirectoryName(_folder)!).Where(folder => folder != _folder))
        {
            // Others tidy up, too.
            try { Directory.Delete(outdated, recursive: true); }
            catch (IOException) { }
        }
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
