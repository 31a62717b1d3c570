using System.Text;

/// <summary>What one VIP level brings that the level below it doesn't.</summary>
public sealed class VipBenefitsItemLg : Component
{
    private Text vipLevel = null!;
    private Text vipCost = null!;
    private SceneObject featuresRoot = null!;
    private SceneObject currentLvlGroup = null!;
    private int _level;

    public void Set(int level)
    {
        _level = level;
        this.Follow(VipLevelChanged, Account.Instance.OnVipLevelChange);
        this.Follow(ShowBenefits);
    }

    private void VipLevelChanged() => currentLvlGroup.SetActive(Account.Instance.vipLevel == _level);

    private void ShowBenefits()
    {
        var vip = ConfigFromServer.Instance.vip;
        vipLevel.SetTextLocalized("CaptainLevel", _level);
        vipCost.SetTextLocalized("VipPoints", vip.pointsForLevel[_level]);
        featuresRoot.ClearChildren();
        AddBlock("VipHeadingFeatureUnlocks", vip.unlocks.Values.Where(unlock => unlock.level == _level).Select(unlock => unlock.name));
        AddBlock("VipHeadingGlimmeriteBonus", [Line(vip.values.bonusPremiumPurchasable, "VipBonusGlimmerite")]);
        AddBlock("VipHeadingDaily",
        [
            Line(vip.values.minimumCrewLevelForAvatar, "VipAvatarLevel"),
            Line(vip.values.bonusNonpremium, "VipBonusNonpremium"),
            Line(vip.values.energyExchangesPerDay, "VipEnergyExchanges"),
            Line(vip.values.eventTickets, "VipEventTickets"),
            Line(vip.values.crewLimitBonus, "VipCrewLimitBonus"),
            Line(vip.values.cadetTicketExchangesPerDay, "VipCadetTicketExchanges"),
            Line(vip.values.pvpTicketExchangesPerDay, "VipPvpTicketExchanges"),
            Line(vip.values.replicatorUses, "VipReplicationUsage"),
        ]);
    }

    /// <summary>Null where the level below has the same.</summary>
    private string? Line(int[]? values, string key) =>
        values is null || _level >= values.Length || values[_level] == values[_level - 1] ? null : LanguageManager.Get(key, values[_level]);

    private void AddBlock(string heading, IEnumerable<string?> lines)
    {
        var text = new StringBuilder();
        foreach (var line in lines.OfType<string>()) text.Append(text.Length > 0 ? "\n" : "").Append("- ").Append(line);
        if (text.Length > 0) Templates.Create<VipBenefitsItemSm>("VipBenefitsItemSm", featuresRoot).Set(heading, text.ToString());
    }
}
