using VirtualList;

/// <summary>A collection in the stasis vault: how far it has come, and what its next goal brings.</summary>
public sealed class CollectionItemPrefab : Component, IViewFor<CryoCollection>
{
    private const float RewardTime = 0.7f;

    private Text collectionName = null!;
    private WebSprite collectionCharacterGraphic = null!;
    private Text ownedText = null!;
    private Text immortText = null!;
    private AnimatedSlider ownedProgressBar = null!;
    private AnimatedSlider immortalizedProgressBar = null!;
    private SceneObject CollectionMaxLevelTxt = null!;
    private Button claimButton = null!;
    private List<ItemDisplay> rewardTiles = null!;

    /// <summary>Seconds in which it gets to the top.</summary>
    public double animDuration { get; set; } = 0.35;

    public CryoCollection Collection { get; private set; } = new();

    private StasisVaultPanel? Vault => Object.GetInParents<StasisVaultPanel>();

    public void Set(CryoCollection collection)
    {
        Collection = collection;
        collectionName.Value = collection.name;
        collectionCharacterGraphic.ImageRef = new(collection.image);
        this.Follow(ShowProgress, collection.MembersChanged);
    }

    /// <summary>It comes from the place of the tile that was pressed.</summary>
    public void GlideFrom(Component tile)
    {
        Tweens.Complete(Rect);
        var place = Rect.AnchoredPosition;
        Transform.Position = tile.Transform.Position;
        Rect.TweenAnchoredPosition(place, animDuration).Ease(Ease.OutCubic);
    }

    private void ShowProgress()
    {
        var milestone = Collection.currentMilestone;
        var isComplete = milestone.goal < 1;
        CollectionMaxLevelTxt.SetActive(isComplete);
        claimButton.Object.SetActive(Collection.claimable);
        ownedText.Value = $"{Collection.TotalCrewOwned}/{Collection.TotalCollectionCrew}";
        immortText.Value = isComplete ? $"{Collection.progress}" : $"{Collection.progress}/{milestone.goal}";
        ownedProgressBar.SetValue(Collection.TotalCollectionCrew == 0 ? 0 : (float)Collection.TotalCrewOwned / Collection.TotalCollectionCrew);
        immortalizedProgressBar.SetValue(isComplete ? 1 : Math.Clamp((float)Collection.progress / milestone.goal, 0, 1));
        rewardTiles.ShowMilestone(milestone);
    }

    private void OnCollectionClick() => Vault?.PinCollection(this);

    private void OnOpenInfoClicked() => Vault?.ShowCollectionInfo(Collection);

    private async void ClaimMilestone()
    {
        // The reply puts the next goal into the same record.
        var milestone = Collection.currentMilestone;
        Reward[] gained = [.. milestone.buffs.Select(ToReward), .. milestone.rewards.Select(reward => reward.ShallowCopy())];
        if (ErrorPanel.TryHandleError(await CollectionMessages.ClaimMilestone(Collection.typeId).SendAsync(lockUI: true))) return;
        await Reveal(gained);
    }

    private static Reward ToReward(Buff buff) => new()
    {
        type = Reward.Type.item, itemType = ItemType.Buff, name = buff.name, flavor = buff.flavor, icon = buff.icon, quantity = 1, rarity = 5,
    };

    private static async Task Reveal(IReadOnlyList<Reward> rewards)
    {
        foreach (var reward in rewards)
        {
            var popup = SpecialRewardPopup.Get();
            var isOver = new TaskCompletionSource();
            popup.PopupAnimationsComplete.Add(isOver.SetResult);
            popup.ShowReward(reward, displayTime: RewardTime);
            await isOver.Task;
            popup.PopupAnimationsComplete.Remove(isOver.SetResult);
        }
    }
}
