using Core.Extensions;
using VirtualList;

/// <summary>A collection in the stasis vault: how far it has come, and what its next goal brings.</summary>
public sealed class CollectionItemPrefab : Component, IViewFor<CryoCollection>
{
    private const float RewardTime = 0.7f;

    private Text collectionName = null!;
    private StasisPod pod = null!;
    private Text ownedText = null!;
    private Text immortText = null!;
    private AnimatedSlider ownedProgressBar = null!;
    private AnimatedSlider immortalizedProgressBar = null!;
    private SceneObject CollectionMaxLevelTxt = null!;
    private Button claimButton = null!;
    private List<ItemDisplay> rewardTiles = null!;

    /// <summary>Seconds in which it gets to its place beside its members.</summary>
    public double animDuration { get; set; } = 0.3;

    public CryoCollection Collection { get; private set; } = new();

    private StasisVaultPanel? Vault => Object.GetInParents<StasisVaultPanel>();

    /// <summary>How far the next goal is reached, from 0 to 1.</summary>
    private float Share => Collection.currentMilestone.goal is > 0 and var goal ? Math.Clamp((float)Collection.progress / goal, 0, 1) : 1;

    public void Set(CryoCollection collection)
    {
        Collection = collection;
        collectionName.Value = collection.name;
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
        var isComplete = Collection.currentMilestone.goal < 1;
        pod.Show(new(Collection.image), Share, isWarm: Collection.claimable, isAwake: isComplete);
        CollectionMaxLevelTxt.SetActive(isComplete);
        ShowClaim();
        ownedText.Value = $"{Collection.TotalCrewOwned}/{Collection.TotalCollectionCrew}";
        immortText.Value = isComplete ? $"{Collection.progress}" : $"{Collection.progress}/{Collection.currentMilestone.goal}";
        ownedProgressBar.SetValue(Collection.TotalCollectionCrew == 0 ? 0 : (float)Collection.TotalCrewOwned / Collection.TotalCollectionCrew);
        immortalizedProgressBar.SetValue(Share);
        rewardTiles.ShowMilestone(Collection.currentMilestone);
    }

    /// <summary>Where there are several to claim, only the first one calls for it.</summary>
    private void ShowClaim()
    {
        claimButton.Object.SetActive(Collection.claimable);
        var isFirst = Vault?.pinnedState is not null || Character.Get.cryoCollections.Find(collection => collection.claimable) == Collection;
        if (isFirst) claimButton.SetToPrimaryButtonColors();
        else claimButton.SetToSecondaryButtonColors();
    }

    private void OnCollectionClick() => Vault?.PinCollection(this);

    private void OnOpenInfoClicked() => Vault?.ShowCollectionInfo(Collection);

    private async void ClaimMilestone()
    {
        // The reply puts the next goal into the same record.
        var milestone = Collection.currentMilestone;
        Reward[] gained = [.. milestone.buffs.Select(ToReward), .. milestone.rewards.Select(reward => reward.ShallowCopy())];
        // Until everything has been seen, nobody changes places.
        Vault?.IsRevealing = true;
        try
        {
            if (ErrorPanel.TryHandleError(await CollectionMessages.ClaimMilestone(Collection.typeId).SendAsync(lockUI: true))) return;
            claimButton.Object.SetActive(false);
            using (UIMgr.Instance.MakeLockScope(this, false)) await pod.Thaw();
            pod.Cool(Share);
            foreach (var reward in gained) await SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(reward, displayTime: RewardTime));
        }
        finally { Vault?.IsRevealing = false; }
    }

    private static Reward ToReward(Buff buff) => new()
    {
        type = Reward.Type.item, itemType = ItemType.Buff, name = buff.name, flavor = buff.flavor, icon = buff.icon, quantity = 1, rarity = 5,
    };
}
