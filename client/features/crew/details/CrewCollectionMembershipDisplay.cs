/// <summary>A collection to which a crew member belongs, and how far the player has come with it.</summary>
public sealed class CrewCollectionMembershipDisplay : Component
{
    private Text nameTxt = null!;
    private Text? descriptionTxt;
    private Text ownedTxt = null!;
    private Text immortalTxt = null!;
    private ProgressBar? progressBar;

    public void Bind(string name, string description, int owned, int totalCrew, int immortalised, int nextMilestoneGoal)
    {
        nameTxt.Value = name;
        descriptionTxt?.Value = description;
        // How many there are is asked when the screen opens.
        ownedTxt.Value = totalCrew > 0 ? $"{owned} / {totalCrew}" : "";
        // Whoever has claimed the last milestone has no next one.
        immortalTxt.Value = nextMilestoneGoal > 0 ? $"{immortalised} / {nextMilestoneGoal}" : $"{immortalised}";
        progressBar?.Value = nextMilestoneGoal > 0 ? Math.Clamp((float)immortalised / nextMilestoneGoal, 0, 1) : 1;
    }
}
