using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// Files from the web, kept on disk: one that is asked for with the same revision key again is not downloaded again.
/// Paths without a scheme lie on the game server.
/// </summary>
public static partial class WebCache
{
    private static readonly Dictionary<string, HttpRequest> sCurrentRequests = [];

    private static string Folder => Files.Data("cache") + "/";

    /// <summary>Loads a text. The routine runs on the owner and ends with it. After an error nothing is delivered.</summary>
    public static Routine LoadString(Component owner, string path, Action<string> result, string? revisionKey = null) =>
        GetBytes(owner, path, bytes => result(Encoding.UTF8.GetString(bytes)), revisionKey);

    /// <inheritdoc cref="LoadString"/>
    public static Routine LoadTexture(Component owner, string path, Action<Picture> result, string? revisionKey = null) =>
        owner.StartRoutine(Load(path, bytes => TryShow(bytes, path, result), revisionKey), $"Load {path}");

    /// <inheritdoc cref="LoadString"/>
    public static Routine GetBytes(Component owner, string path, Action<byte[]> result, string? revisionKey = null) =>
        owner.StartRoutine(Load(path, bytes => { result(bytes); return true; }, revisionKey), $"Load {path}");

    public static void Clear()
    {
        if (Directory.Exists(Folder)) Directory.Delete(Folder, true);
    }

    /// <summary>A key that holds for this minute.</summary>
    public static string GenerateRevisionKey() =>
        string.Create(CultureInfo.InvariantCulture, $"{Clock.UtcNow.Year}{Clock.UtcNow.DayOfYear:000}{Clock.UtcNow:HHmm}");

    /// <summary>Delivers a picture, unless something else came in its place, such as the page of a login.</summary>
    private static bool TryShow(byte[] bytes, string path, Action<Picture> result)
    {
        Picture picture;
        try { picture = Picture.Decode(bytes); }
        catch (InvalidDataException e)
        {
            Log.Error($"{path}: {e.Message}");
            return false;
        }
        result(picture);
        return true;
    }

    /// <summary>Only a file that can be used is kept.</summary>
    private static IEnumerator Load(string path, Predicate<byte[]> use, string? revisionKey)
    {
        if (string.IsNullOrEmpty(path)) yield break;
        if (path.StartsWith("file://"))
        {
            yield return null;
            if (ReadLocal(path) is { } local) use(local);
            yield break;
        }
        var file = FileFor(path);
        if (file is not null && RevisionMatches(file, revisionKey) && use(File.ReadAllBytes(file))) yield break;

        var request = FindOrCreateRequest(AddressFor(path, revisionKey));
        yield return request;
        if (request.Error.Length > 0)
        {
            Log.Error($"Could not load from server: {request.Error}\n{request.Address}");
            yield break;
        }
        if (use(request.Bytes) && file is not null) Store(file, request.Bytes, revisionKey);
    }

    private static byte[]? ReadLocal(string address)
    {
        try { return File.ReadAllBytes(new Uri(address).LocalPath); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or UriFormatException)
        {
            Log.Error($"Could not load from server: {e.Message}\n{address}");
            return null;
        }
    }

    private static bool IsAddress(string path) => path.StartsWith("http://") || path.StartsWith("https://");

    private static string AddressFor(string path, string? revisionKey)
    {
        var address = IsAddress(path) ? path : Config.GetString("server") + path;
        return revisionKey is null ? address : $"{address}?v={Uri.EscapeDataString(revisionKey)}";
    }

    /// <summary>The path under which a file is kept; null when it would lead out of the cache.</summary>
    private static string? FileFor(string path)
    {
        var name = IsAddress(path) ? path[(path.IndexOf("://") + 3)..] : path;
        return name.Split('/', '\\').Contains("..") ? null : Folder + UnfitForFiles().Replace(name, static sign => $"%{(int)sign.Value[0]:X2}");
    }

    // Windows takes none of these, and addresses have them, such as before a port.
    [GeneratedRegex("[:*?\"<>|%]")]
    private static partial Regex UnfitForFiles();

    private static bool RevisionMatches(string file, string? key) =>
        !string.IsNullOrEmpty(key) && File.Exists(file) && File.Exists(RevisionFile(file)) && File.ReadAllText(RevisionFile(file)) == key;

    private static string RevisionFile(string file) => file + ".revision";

    private static void Store(string file, byte[] bytes, string? revisionKey)
    {
        try
        {
            // The old key must not vouch for the new content.
            if (File.Exists(RevisionFile(file))) File.Delete(RevisionFile(file));
            Files.WriteWhole(file, bytes);
            if (!string.IsNullOrEmpty(revisionKey)) Files.WriteWhole(RevisionFile(file), Encoding.UTF8.GetBytes(revisionKey));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} could not be kept: {e.Message}");
        }
    }

    private static HttpRequest FindOrCreateRequest(string address)
    {
        if (!sCurrentRequests.TryGetValue(address, out var request))
            sCurrentRequests[address] = request = Http.Get(address).Send(_ => sCurrentRequests.Remove(address));
        return request;
    }
}
