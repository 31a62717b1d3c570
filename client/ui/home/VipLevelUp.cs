/// <summary>Tells the player, and those who count it, of a new VIP level.</summary>
public static class VipLevelUp
{
    public static void Show()
    {
        var account = Account.Instance;
        NotificationPopupPanel.Build()
            .Title(LanguageManager.Get("VipLevelUp", account.vipLevel))
            .Icon(new("icon_diplomacy_skill", "atlas_qvm_icons_info"))
            .Show();
        for (var level = account.previousVipLevel + 1; level <= account.vipLevel; level++) FirebaseDelegate.TrackVipLevelAchieved(level);
        Swrve.SendVipLevelChangedEvent();
    }
}
