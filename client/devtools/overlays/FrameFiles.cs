/// <summary>Writes what the window shows as PNG files. Packing a picture takes longer than drawing it, so several are packed beside the game.</summary>
internal sealed class FrameFiles(string folder)
{
    private const int MostAtOnce = 4;

    private readonly Queue<Task> _writing = [];

    /// <summary>Takes the picture of this frame, once it is complete. False when the disk takes no more; then the log says why.</summary>
    public bool Save(string name, int scale = 1)
    {
        try
        {
            if (_writing.Count == 0) Directory.CreateDirectory(folder);
            if (_writing.Count >= MostAtOnce) _writing.Dequeue().GetAwaiter().GetResult();
            var picture = Window.Capture(scale);
            _writing.Enqueue(Task.Run(() => picture.Save(Path.Combine(folder, name))));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return Report(e); }
    }

    /// <summary>Waits for the last ones.</summary>
    public void Finish()
    {
        try { Task.WaitAll([.. _writing]); }
        catch (AggregateException e) { Report(e.InnerException!); }
        _writing.Clear();
    }

    private bool Report(Exception e)
    {
        Log.Error($"Pictures can't be written to {folder}: {e.Message}");
        return false;
    }
}
