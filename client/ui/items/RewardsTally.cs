/// <summary>The sums of what the player got: credits, items and the crew's experience.</summary>
public sealed class RewardsTally : Component
{
    private CanvasGroup? drawerGroup;
    private Text currencyTotal = null!;
    private Text expTotal = null!;
    private Text rewardTotal = null!;
    private SceneObject? xpIcon;

    /// <summary>Where credits are counted, and where all else: what flies there arrives in sight.</summary>
    public SceneObject CreditsPlace => currencyTotal.Object;
    public SceneObject ItemsPlace => rewardTotal.Object;

    public bool showDrawer { get; set; } = true;

    public void SetRewards(Rewards rewards, bool showXP)
    {
        // Only a layout with the icon switches the experience on and off; without it showXP has no
        // effect, though the total is still written.
        if (xpIcon is not null)
        {
            xpIcon.SetActive(showXP);
            expTotal.Object.SetActive(showXP);
        }
        var loot = rewards.loot ?? [];
        // Each value is widened to long before it is added, because a Sum of int throws on
        // overflow: two stacks of 1,500,000,000 already exceed int's 2,147,483,647. Missing loot
        // counts as an empty list.
        Show(loot.Where(reward => reward.type == Reward.Type.currency).Sum(reward => (long)reward.GetCurrencyValue(Currency.Nonpremium)),
            loot.Where(reward => reward.type == Reward.Type.item).Sum(reward => (long)reward.quantity),
            rewards.crew_xp?.Sum(crew => (long)crew.xp) ?? 0);
    }

    public void Reset() => Show(0, 0, 0);

    /// <summary>
    /// This class reads showDrawer here alone, so a value set after creation does not change the
    /// drawer.
    /// </summary>
    protected override void OnCreated() => drawerGroup?.SetVisible(showDrawer);

    private void Show(long credits, long items, long experience)
    {
        currencyTotal.Value = FormatUtil.FormatAmount(credits);
        rewardTotal.Value = FormatUtil.FormatAmount(items);
        expTotal.Value = FormatUtil.FormatAmount(experience);
    }
}
