using System.Collections;

/// <summary>Saves a picture of each frame for as long as it exists. The folder lies where the program keeps its things.</summary>
public sealed class MovieCapture : SceneSingleton<MovieCapture, DontCreateOnRequest>
{
    private readonly FrameFiles _files = new(Folder);
    private int frame;

    /// <summary>The folder of the pictures.</summary>
    public static string Folder => Files.Data("captures");

    /// <summary>How many times as large as the window the pictures are.</summary>
    public int superSize { get; set; } = 1;

    protected override void OnEnabled() => StartRoutine(SaveFrames());

    protected override void OnDisabled() => _files.Finish();

    private IEnumerator SaveFrames()
    {
        do
        {
            yield return null;
            yield return Wait.EndOfFrame;
        }
        while (_files.Save($"capture_{frame++:0000}", superSize));
        Object.Destroy();
    }
}
