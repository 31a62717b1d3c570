/// <remarks>The goals of a collection, and the bonuses of all of them.</remarks>
public sealed partial class StasisVaultDetails
{
    private readonly SceneObject infoGroup = null!;
    private readonly SceneObject infoContainer = null!;
    private readonly Text collectionDescription_txt = null!;
    private readonly Text immortText = null!;
    private readonly Text ownedText = null!;
    private readonly SceneObject buffGroup = null!;
    private readonly SceneObject buffContainer = null!;
    private readonly SceneObject ifBuffsEmptyTxt = null!;

    /// <summary>
    /// Asks the server for the milestones first and changes the view only when they have come, so a
    /// failed request leaves the old content standing.
    /// </summary>
    public async void ShowCollectionInfo(CryoCollection collection)
    {
        var reply = await CollectionMessages.GetCollectionInfo(collection.typeId).SendAsync(lockUI: true);
        // The player may have left the panel during the request, and then nothing is filled.
        if (ErrorPanel.TryHandleError(reply) || !Panel.isEntered) return;
        var goals = new CryoCollectionContainer();
        reply.DeserializeInto(goals);
        SetCollectionInfo(goals, collection);
    }

    public void ShowBonuses()
    {
        // Read before UpdateBuffsViewed runs, so that the lines can tell new bonuses from those
        // seen before.
        var viewed = StasisVaultPanel.BuffsViewed;
        ShowGroup(buffGroup, "CollectionBonuses");
        // Lines are created anew each time, and would pile up without this.
        buffContainer.ClearChildren();
        foreach (var buff in Character.Get.crewCollectionBuffs)
        {
            var line = Templates.Create<BonusPrefab>("BonusLine", buffContainer);
            line.bonusTxt.Value = Kelm.Scripts.CaptainsBridge.BuffsExtensions.FormattedDescription(buff);
            line.SetStyle(activeBuff: true, 0, hideIcon: false, newlyAcquired: !viewed.Contains(buff.ChangeTrackingKey));
            line.bonusSprite.ImageRef = buff.icon;
        }
        ifBuffsEmptyTxt.SetActive(Character.Get.crewCollectionBuffs.Count == 0);
        // Comes last, once each line has been compared with the keys viewed so far.
        Panel.UpdateBuffsViewed();
    }

    private void SetCollectionInfo(CryoCollectionContainer goals, CryoCollection collection)
    {
        // Tiles can only be filled once they are there.
        ShowGroup(infoGroup, null);
        infoContainer.ClearChildren();
        foreach (var milestone in goals.milestones) Templates.Create<CollectionInfoPrefab>("CollectionGoal", infoContainer).Set(collection, milestone);
        collectionDescription_txt.Value = collection.description;
        // A current goal of 0 falls back to the last milestone: with goals of 10, 25 and 50 and a
        // progress of 50, the text is 50/50. Without milestones the goal is 0.
        var goal = collection.currentMilestone.goal is not 0 and var current ? current : goals.milestones.LastOrDefault()?.goal ?? 0;
        immortText.Value = $"{collection.progress}/{goal}";
        ownedText.Value = $"{collection.TotalCrewOwned}/{collection.TotalCollectionCrew}";
        // The name is finished text and not a key, so it is set here and ShowGroup gets null.
        Title.Value = collection.name;
    }
}
