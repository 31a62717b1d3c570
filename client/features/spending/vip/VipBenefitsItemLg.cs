/// <summary>A door of the lift: what one VIP level brings that the level below it doesn't. That of the player's level stands open.</summary>
public sealed class VipBenefitsItemLg : Component
{
    private const double OpeningTime = 0.3;

    private Text vipLevel = null!;
    private Text vipCost = null!;
    private SceneObject featuresRoot = null!;
    private CanvasGroup currentLvlGroup = null!;
    private RectTransform doorway = null!;
    private float _width;
    private int _level;

    /// <summary>Heard when the door opens.</summary>
    public Sound? OpenSound { get; set; }

    public void Set(int level)
    {
        _level = level;
        this.Follow(VipLevelChanged, Account.Instance.OnVipLevelChange);
        this.Follow(ShowBenefits);
    }

    protected override void OnCreated()
    {
        _width = doorway.Width;
        doorway.Width = 0;
    }

    /// <summary>The hand of the dial arrives before the door opens.</summary>
    private void VipLevelChanged()
    {
        var isOwn = Account.Instance.vipLevel == _level;
        vipLevel.Alpha = vipCost.Alpha = _level > Account.Instance.vipLevel ? 0.75f : 1;
        if (isOwn == currentLvlGroup.Object.ActiveSelf) return;
        Tweens.Kill(doorway);
        Tweens.Kill(currentLvlGroup);
        currentLvlGroup.Object.SetActive(true);
        var delay = isOwn ? VipDial.SweepTime : 0;
        currentLvlGroup.TweenAlpha(isOwn ? 1 : 0, OpeningTime).Delay(delay);
        var way = doorway.TweenWidth(isOwn ? _width : 0, OpeningTime).Ease(Ease.OutCubic).Delay(delay);
        if (isOwn) way.OnStart(() => UISoundMgr.PlayClip(OpenSound));
        else way.OnComplete(() => currentLvlGroup.Object.SetActive(false));
    }

    private void ShowBenefits()
    {
        var vip = ConfigFromServer.Instance.vip;
        vipLevel.SetTextLocalized("CaptainLevel", _level);
        vipCost.SetTextLocalized("VipPoints", vip.pointsForLevel[_level]);
        featuresRoot.ClearChildren();
        AddBlock("VipHeadingFeatureUnlocks", vip.unlocks.Values.Where(unlock => unlock.level == _level).Select(unlock => ("skip", (string?)unlock.name)));
        AddBlock("VipHeadingGlimmeriteBonus", [("crystal", Line(vip.values.bonusPremiumPurchasable, "VipBonusGlimmerite"))]);
        AddBlock("VipHeadingDaily",
        [
            ("person", Line(vip.values.minimumCrewLevelForAvatar, "VipAvatarLevel")),
            ("credits", Line(vip.values.bonusNonpremium, "VipBonusNonpremium")),
            ("energy", Line(vip.values.energyExchangesPerDay, "VipEnergyExchanges")),
            ("event", Line(vip.values.eventTickets, "VipEventTickets")),
            ("crew_group", Line(vip.values.crewLimitBonus, "VipCrewLimitBonus")),
            ("graduate", Line(vip.values.cadetTicketExchangesPerDay, "VipCadetTicketExchanges")),
            ("arena", Line(vip.values.pvpTicketExchangesPerDay, "VipPvpTicketExchanges")),
            ("workshop", Line(vip.values.replicatorUses, "VipReplicationUsage")),
        ]);
    }

    /// <summary>Null where the level below has the same.</summary>
    private string? Line(int[]? values, string key) =>
        values is null || _level >= values.Length || values[_level] == values[_level - 1] ? null : LanguageManager.Get(key, values[_level]);

    private void AddBlock(string heading, IEnumerable<(string Icon, string? Text)> lines)
    {
        (string, string)[] said = [.. lines.Where(line => line.Text is not null).Select(line => (line.Icon, line.Text!))];
        if (said.Length > 0) Templates.Create<VipBenefitsItemSm>("VipBenefitsItemSm", featuresRoot).Set(heading, said);
    }
}
