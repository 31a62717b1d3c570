/// <summary>What the player has learned.</summary>
public sealed partial class Character
{
    public List<TutorialProgress> tutorialProgress = [];

    public Signal TutorialsChanged { get; } = new();

    /// <summary>How far the player is in a tutorial, as the server knows it; null when it has not begun.</summary>
    /// <param name="allowUntargeted">Whether progress counts that names no tutorial.</param>
    public string? GetTutorialState(string tutorial, bool allowUntargeted = false) =>
        tutorialProgress.Find(progress => progress.Tutorial == tutorial || allowUntargeted && progress.Tutorial is null)?.State;

    private void SerializeTutorials(IStreamSerializer s)
    {
        if (s.SerializeList("tutorials", ref tutorialProgress)) TutorialsChanged.Raise();
    }
}
