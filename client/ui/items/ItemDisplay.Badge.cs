public sealed partial class ItemDisplay
{
    private SceneObject? itemBadgeObject;
    private SceneObject? itemCraftBadgeObject;

    /// <summary>Marks equipment that a crew member waits for, and what it can be made of. The next fill takes the mark away.</summary>
    /// <param name="ifAcquired">Whether the player doesn't have it yet.</param>
    public void EnableBadge(Reward reward, bool ifAcquired)
    {
        if (reward is { type: Reward.Type.item, itemType: ItemType.Equipment or ItemType.Component })
            ShowBadge(CrewNotificationManager.instance.ItemUsefulness(reward.id, ifAcquired));
    }

    private void ShowBadge(CrewNotificationManager.ItemUse use)
    {
        itemBadgeObject?.SetActive(use == CrewNotificationManager.ItemUse.Equip);
        itemCraftBadgeObject?.SetActive(use == CrewNotificationManager.ItemUse.Craft);
    }
}
