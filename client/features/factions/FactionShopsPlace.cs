/// <summary>
/// Lists the faction shops as a place at home, with a count of the gifts that wait there. The count
/// comes from the entitlements the account has been granted, and their update signal tells when it
/// may have changed. Both ways of opening settle on one faction and leave the rest to
/// FactionStorePanel.OpenLayout.
/// </summary>
public sealed class FactionShopsPlace() : GamePlace(typeof(FactionStorePanel), "fleet_flag", "HomeFactions", "gf_factionshops", "FactionShopsOpenErrorText")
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

    public override (HomeArea Area, int Order)? Home => (HomeArea.Shops, 30);

    /// <summary>Each of the shops.</summary>
    public override IReadOnlyList<string> Messages => [.. Character.Get.factions.Select(static faction => faction.shop_layout).OfType<string>()];

    public override int Count => WithGift.Count;

    public override ISignal?[] Changes => [Account.Instance.entitlements.OnEntitlementsUpdated];

    public override void Open(Action? back)
    {
        // Factions with a gift stand first in the joined list, so the captain lands where
        // something waits; without a gift it is simply the first faction.
        if (WithGift.Concat(Character.Get.factions).FirstOrDefault() is { } first) FactionStorePanel.OpenLayout(first);
    }

    public override void OpenFor(string message)
    {
        if (Character.Get.factions.Find(faction => faction.shop_layout is { } shop && message.EndsWith(shop, StringComparison.OrdinalIgnoreCase)) is { } meant) FactionStorePanel.OpenLayout(meant);
        else Open();
    }
}
