public sealed class FactionShopHomeButton() : HomeButton(HomeArea.Shops, 30, "fleet_flag", "HomeFactions", "gf_factionshops", panel: "FactionStorePanel")
{
    public override void Open()
    {
        if (Character.Get.factions is [var first, ..]) FactionStorePanel.OpenLayout(first);
    }
}
