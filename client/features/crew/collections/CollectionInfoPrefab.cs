/// <summary>One goal in the list of all goals of a collection.</summary>
public sealed class CollectionInfoPrefab : Component
{
    private Text progressText = null!;
    private SceneObject statusTxt = null!;
    private CanvasGroup valuesContainer = null!;
    private List<ItemDisplay> rewardTiles = null!;

    public void Set(CryoCollection collection, CryostasisMilestone milestone)
    {
        progressText.Value = $"{milestone.goal}";
        rewardTiles.ShowMilestone(milestone);
        // Goals below the current one are claimed, and a current goal of 0 means that all are.
        // With 25 as the current goal, 10 is claimed but 25 and 50 are not.
        SetClaimed(collection.currentMilestone.goal is var current && (current == 0 || milestone.goal < current));
    }

    public void SetClaimed(bool claimed)
    {
        statusTxt.SetActive(claimed);
        // Claimed rewards stay readable, only fainter.
        valuesContainer.Alpha = claimed ? 0.35f : 1;
    }
}
