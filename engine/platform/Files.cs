namespace Engine;

/// <summary>Where the program keeps what it writes, and how it writes it: whole or not at all.</summary>
public static class Files
{
    /// <summary>Settings and saved things of this user. Tests and the command line may put it elsewhere.</summary>
    public static string DataFolder { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "halden-reach");

    public static string Data(string name) => Path.Combine(DataFolder, name);

    /// <summary>Replaces a file so that a crash leaves the old content or the new, never a part. Only this user can read it.</summary>
    public static void WriteWhole(string path, ReadOnlySpan<byte> bytes)
    {
        CreatePrivateFolder(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var draft = $"{path}.{Environment.ProcessId}.new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var stream = new FileStream(draft, options))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }
            Replace(path, draft);
        }
        catch
        {
            File.Delete(draft);
            throw;
        }
    }

    private static void Replace(string path, string draft)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                File.Move(draft, path, overwrite: true);
                return;
            }
            // On Windows a virus scanner or a backup may hold the file for a moment.
            catch (Exception e) when (OperatingSystem.IsWindows() && tries < 10 && (e is IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(20);
            }
        }
    }

    private static void CreatePrivateFolder(string path)
    {
        if (Directory.Exists(path)) return;
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
