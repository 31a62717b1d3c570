using Game;
using Game.Archetype;

/// <summary>Explains whatever the player has tapped.</summary>
public sealed class ItemInfoPopup : UIPanel
{
    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.ItemInfoPopup;

    public static void ShowReward(Reward reward, bool nestedForLoot = false, bool dailyReward = false, Conflict.Challenge.CriticalReward? critical = null, bool factionPurchase = false) { }
    public static void ShowItem(Item item, Action? onClose = null) { }
    public static void ShowItem(Buff buff) { }
    public static Task<ItemInfoPopup> ShowItem(IDisplayableItemArchetype archetype) => Task.FromResult<ItemInfoPopup>(null!);
    public static Task<ItemInfoPopup> ShowCrew(ICrew crew, bool enableRoutes, Action? exitAction = null) => Task.FromResult<ItemInfoPopup>(null!);
    public static void ShowMessage(string title, string message, ImageRef? image, Material? iconBling = null) { }
}
