/// <summary>Writes what the window shows as PNG files.</summary>
internal static class FrameFile
{
    /// <summary>Saves the picture of this frame, once it is complete. False when the disk doesn't take it; then the log says why.</summary>
    public static bool Save(string path, int scale = 1)
    {
        try
        {
            Window.Capture(scale).Save(path);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The pictures end here, since {path} can't be written: {e.Message}");
            return false;
        }
    }
}
