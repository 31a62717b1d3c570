using System.Collections;

/// <summary>Saves a picture of each frame for as long as it exists. The folder lies where the program keeps its things.</summary>
public sealed class MovieCapture : SceneSingleton<MovieCapture, DontCreateOnRequest>
{
    private int frame;

    /// <summary>The folder of the pictures.</summary>
    public static string Folder => Files.Data("captures");

    /// <summary>How many times as large as the window the pictures are.</summary>
    public int superSize { get; set; } = 1;

    protected override void OnEnabled()
    {
        Directory.CreateDirectory(Folder);
        StartRoutine(SaveFrames());
    }

    private IEnumerator SaveFrames()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            if (!FrameFile.Save(Path.Combine(Folder, $"capture_{frame++:0000}"), superSize))
            {
                Object.Destroy();
                yield break;
            }
            yield return null;
        }
    }
}
