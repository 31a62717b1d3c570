using Kelm.Scripts.Utility;

/// <remarks>Which of the collections' bonuses the player has seen.</remarks>
public sealed partial class StasisVaultPanel
{
    private static readonly PlayerPrefsList _buffsViewed = new("vault_buffs_viewed");

    private NotificationIcon buffInfoPip = null!;

    /// <summary>The keys of those that were shown before.</summary>
    public static List<string?> BuffsViewed => _buffsViewed.Value;

    public static int NewBuffsCount
    {
        get
        {
            var viewed = BuffsViewed;
            return Character.Get.crewCollectionBuffs.Count(buff => !viewed.Contains(buff.ChangeTrackingKey));
        }
    }

    public void UpdateBuffsViewed()
    {
        _buffsViewed.Value = [.. Character.Get.crewCollectionBuffs.Select(buff => buff.ChangeTrackingKey)];
        UpdateBuffsPip();
    }

    /// <summary>For the console: all bonuses are new again.</summary>
    public void ResetBuffPips()
    {
        _buffsViewed.Value = [];
        UpdateBuffsPip();
    }

    private void UpdateBuffsPip() => buffInfoPip.SetCount(NewBuffsCount);

    private void BuffButtonClicked() => details.ShowBonuses();
}
