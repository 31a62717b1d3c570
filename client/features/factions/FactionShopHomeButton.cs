/// <summary>
/// A home button for the faction shops that counts the factions with a gift waiting. WithGift
/// matches the account's granted entitlements against each faction's shop_layout; Open puts those
/// factions ahead of the rest, so a shop with a gift opens first.
/// </summary>
public sealed class FactionShopHomeButton() : HomeButton(HomeArea.Shops, 30, "fleet_flag", "HomeFactions", "gf_factionshops", panel: "FactionStorePanel")
{
    /// <summary>The factions that have put something aside for the captain.</summary>
    public static List<Faction> WithGift
    {
        get
        {
            var rights = Account.Instance.entitlements.GetGranted();
            return Character.Get.factions.FindAll(faction => rights.Contains($"gift_direct_game_item:{faction.shop_layout}_gift"));
        }
    }

    public override int Count => WithGift.Count;

    public override ISignal?[] Changes => [Account.Instance.entitlements.OnEntitlementsUpdated];

    public override void Open()
    {
        if (WithGift.Concat(Character.Get.factions).FirstOrDefault() is { } first) FactionStorePanel.OpenLayout(first);
    }
}
