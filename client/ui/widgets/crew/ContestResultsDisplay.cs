/// <summary>The two who have met in a contest: what it brought each of them, and what they have by now. What nothing is said about stays away.</summary>
public sealed class ContestResultsDisplay : Component
{
    private readonly CrewAvatarDisplay playerAvatar = null!;
    private readonly CrewAvatarDisplay opponentAvatar = null!;
    private readonly Text playerGainTxt = null!;
    private readonly Text playerTotalTxt = null!;
    private readonly Text opponentGainTxt = null!;
    private readonly Text opponentTotalTxt = null!;

    /// <summary>Told who it is, it shows face, name and level.</summary>
    public CrewAvatarDisplay PlayerAvatar => playerAvatar;

    public CrewAvatarDisplay OpponentAvatar => opponentAvatar;

    public void SetPlayer(string? gain, string? total = null) => Show((playerGainTxt, gain), (playerTotalTxt, total));

    public void SetOpponent(string? gain, string? total = null) => Show((opponentGainTxt, gain), (opponentTotalTxt, total));

    private static void Show(params ReadOnlySpan<(Text Text, string? Value)> lines)
    {
        foreach (var (text, value) in lines)
        {
            text.Object.SetActive(!string.IsNullOrEmpty(value));
            text.Value = value ?? "";
        }
    }
}
