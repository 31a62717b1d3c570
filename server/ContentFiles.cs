using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;

namespace LocalServer;

/// <summary>
/// The asset server: the bundles of one content build, and the small text files that the client reads
/// before it asks for them. One build serves every platform and client version.
/// </summary>
internal sealed class ContentFiles(string? folder, Switches switches)
{
    private const string Manifest = "asset_bundles";

    public Task SendAsync(HttpContext http, string path)
    {
        if (path.EndsWith("_minimum_version.txt"))
            return http.Response.WriteAsync(switches.MinimumClientVersion);
        if (path.EndsWith("_asset_server_url.txt"))
            return Task.CompletedTask;
        if (path == "/service-status.txt")
            return http.Response.WriteAsync(switches.ServiceStatus);
        if (path.EndsWith("-status-message.txt"))
            return http.Response.WriteAsync(switches.StatusMessage);

        if (path.StartsWith("/bundles/") && Find(Path.GetFileName(path)) is { } bundle)
        {
            http.Response.ContentLength = bundle.Length;
            return http.Response.SendFileAsync(bundle.FullName, http.RequestAborted);
        }
        if (path.EndsWith(".txt") && Find(Manifest) is { } manifest)
            return http.Response.WriteAsync(VersionOf(manifest));

        http.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    private FileInfo? Find(string name)
    {
        if (folder is null || name is "" or "." or "..")
            return null;
        var file = new FileInfo(Path.Combine(folder, name));
        return file.Exists ? file : null;
    }

    // The manifest names every bundle's hash, so any changed bundle changes the version.
    private static string VersionOf(FileInfo manifest)
    {
        using var stream = manifest.OpenRead();
        return Convert.ToHexStringLower(SHA256.HashData(stream))[..12];
    }
}
