/// <summary>A door of the lift: what one VIP level brings that the level below it doesn't. That of the player's level stands open.</summary>
public sealed class VipBenefitsItemLg : Component
{
    private const double OpeningTime = 0.3;

    private Text vipLevel = null!;
    private Text vipCost = null!;
    private SceneObject featuresRoot = null!;
    private SceneObject currentLvlGroup = null!;
    private CanvasGroup halo = null!;
    private RectTransform doorway = null!;
    /// <summary>
    /// The width of the open doorway, which the opening tween returns to.
    /// </summary>
    private float _width;
    private int _level;

    /// <summary>Heard when the door opens.</summary>
    public Sound? OpenSound { get; set; }

    /// <summary>
    /// The level must be at least 1, because the benefits are compared with those at the index
    /// below. It is stored before the two methods are followed, since both read it.
    /// </summary>
    public void Set(int level)
    {
        _level = level;
        this.Follow(VipLevelChanged, Account.Instance.OnVipLevelChange);
        this.Follow(ShowBenefits);
    }

    protected override void OnCreated()
    {
        // Measured before the doorway is shut; the other way round, the door would open to a width
        // of 0.
        _width = doorway.Width;
        doorway.Width = 0;
    }

    /// <summary>The hand of the dial arrives before the door opens.</summary>
    private void VipLevelChanged()
    {
        var isOwn = Account.Instance.vipLevel == _level;
        // Set before the early return, because doors that neither open nor close can change too:
        // when the player goes from level 3 to 5, door 4 becomes fully opaque.
        vipLevel.Alpha = vipCost.Alpha = _level > Account.Instance.vipLevel ? 0.75f : 1;
        // The active state of the group tells whether the door already stands as it should, so a
        // notification that changes nothing here starts no tween and no sound.
        if (isOwn == currentLvlGroup.ActiveSelf) return;
        // A tween still running from an earlier change would work against the new one on the same
        // width or alpha.
        Tweens.Kill(doorway);
        Tweens.Kill(halo);
        currentLvlGroup.SetActive(true);
        if (isOwn)
        {
            // The door starts after the dial's 0.9 seconds and takes 0.3, so the halo begins to
            // glow at 1.2 and is full at 1.5.
            doorway.TweenWidth(_width, OpeningTime).Ease(Ease.OutCubic).Delay(VipDial.SweepTime).OnStart(() => UISoundMgr.PlayClip(OpenSound));
            halo.TweenAlpha(1, OpeningTime).Delay(VipDial.SweepTime + OpeningTime);
        }
        else
        {
            halo.Alpha = 0;
            // The group stays active while the door shuts, or the movement wouldn't be seen.
            doorway.TweenWidth(0, OpeningTime).Ease(Ease.InCubic).OnComplete(() => currentLvlGroup.SetActive(false));
        }
    }

    private void ShowBenefits()
    {
        var vip = ConfigFromServer.Instance.vip;
        vipLevel.SetTextLocalized("CaptainLevel", _level);
        vipCost.SetTextLocalized("VipPoints", vip.pointsForLevel[_level]);
        // Emptied first, so that showing the benefits again replaces the blocks instead of adding
        // to them.
        featuresRoot.ClearChildren();
        AddBlock("VipHeadingFeatureUnlocks", vip.unlocks.Values.Where(unlock => unlock.level == _level).Select(unlock => ("skip", (string?)unlock.name)));
        // Line compares neighbouring levels: with values 0, 5, 5, 10, level 2 gets no line and
        // level 3 tells of 10. A missing or too short array gives no line either.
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

    /// <summary>
    /// Lines without text are dropped, and when none remain the heading is left out as well.
    /// </summary>
    private void AddBlock(string heading, IEnumerable<(string Icon, string? Text)> lines)
    {
        (string, string)[] said = [.. lines.Where(line => line.Text is not null).Select(line => (line.Icon, line.Text!))];
        if (said.Length > 0) Templates.Create<VipBenefitsItemSm>("VipBenefitsItemSm", featuresRoot).Set(heading, said);
    }
}
