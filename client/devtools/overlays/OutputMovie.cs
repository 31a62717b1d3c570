using System.Collections;

/// <summary>Saves a picture of each frame for a film: game time goes on by the same step each time, however long a picture takes.</summary>
public sealed class OutputMovie : Component
{
    private FrameFiles? _files;
    private int _rateBefore;

    /// <summary>Where the pictures go; below the program's own folder unless it is a whole path.</summary>
    public string folder { get; set; } = "ScreenshotFolder";

    /// <summary>Pictures for each second of the film.</summary>
    public int frameRate { get; set; } = 30;

    protected override void OnEnabled()
    {
        _files = new(Files.Data(folder));
        _rateBefore = Clock.CaptureRate;
        Clock.CaptureRate = frameRate;
        StartRoutine(SaveFrames(_files));
    }

    protected override void OnDisabled()
    {
        Clock.CaptureRate = _rateBefore;
        _files!.Finish();
    }

    private IEnumerator SaveFrames(FrameFiles files)
    {
        do
        {
            yield return null;
            yield return Wait.EndOfFrame;
        }
        while (files.Save($"{Clock.Frame:0000} shot.png"));
        Enabled = false;
    }
}
