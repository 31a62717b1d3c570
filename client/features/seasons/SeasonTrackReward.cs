namespace Game.Activities;

/// <summary>What a tier brings on one track.</summary>
public sealed class SeasonTrackReward : Component
{
    private readonly ItemDisplay reward = null!;
    private readonly SceneObject locked = null!;
    private readonly SceneObject dimmer = null!;
    private readonly SceneObject claimed = null!;

    /// <summary>A track without a reward leaves its place empty.</summary>
    public void Show(Reward[]? rewards, bool isReached, bool isOwned, bool isClaimed)
    {
        Object.GetOrAdd<CanvasGroup>().SetVisible(rewards is { Length: > 0 });
        if (rewards is not [var first, ..]) return;
        reward.Set(first);
        var isOpen = isReached && isOwned;
        locked.SetActive(!isOpen && !isClaimed);
        dimmer.SetActive(!isOpen && !isClaimed);
        claimed.SetActive(isClaimed);
    }
}
