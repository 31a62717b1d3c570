public sealed class FactionShopHomeButton() : HomeButton(HomeArea.Shops, 30, "fleet_flag", "HomeFactions", "gf_factionshops", panel: "FactionStorePanel");
