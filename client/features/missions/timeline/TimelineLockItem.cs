/// <summary>A quest of a later phase, of which nothing is known but that it comes.</summary>
public sealed class TimelineLockItem : Component
{
    private readonly Text lockText = null!;
    private readonly SceneObject voteGroup = null!;

    /// <param name="text">The phase.</param>
    /// <param name="isLastInPhase">Whether the phase ends with it.</param>
    /// <param name="hasVote">Whether the players vote at the end of the phase.</param>
    public void Set(string text, bool isLastInPhase, bool hasVote)
    {
        lockText.Value = text;
        voteGroup.SetActive(isLastInPhase && hasVote);
    }
}
