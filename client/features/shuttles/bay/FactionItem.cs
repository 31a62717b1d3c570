using Game.Activities;

/// <summary>A faction at its counter in the shuttle bay. For one of its tokens it has a mission.</summary>
public sealed class FactionItem : Component
{
    private readonly GalacticHubFactionInstance standing = null!;
    private readonly SceneObject focusGroup = null!;
    private readonly SceneObject transmissionQuantityArea = null!;
    private readonly Text currentTransmissionAmountText = null!;
    private readonly BuyButton spendTransmissionBtn = null!;
    private readonly FeatureUnlockDisplay shopLock = null!;
    private readonly SceneObject eventMark = null!;
    private readonly Text missionRewardsLabel = null!;
    private readonly RewardScrollView missionRewards = null!;
    private readonly TimerDisplay winTimer = null!;
    private Faction? _faction;
    private bool _isOfEvent;

    private Item? Token => _faction is { shuttle_token_id: not 0 and var id } ? Character.Get.FindItemByArchetypeId(id) : null;

    /// <summary>What an event makes of a mission that begins now; null when the crew would be back too late for it.</summary>
    private GameEvent.ShuttleOverride? CountingMission =>
        _faction?.FindGameEventShuttleDataForShuttleTokens() is { } mission && mission.FindPoints(mission.completes_in_seconds) is not null ? mission : null;

    public int GetCurrentFactionID() => _faction?.id ?? 0;

    /// <param name="isFocused">Whether the player has come because of this one.</param>
    public void Show(Faction faction, bool isFocused)
    {
        _faction = faction;
        focusGroup.SetActive(isFocused);
        this.Follow(Redraw, faction.FactionChanged, Character.Get.EventsChanged, Character.Get.LevelChanged);
    }

    protected override void OnCreated() => this.Follow(FollowClock, Seconds.Passed);

    private void FollowClock()
    {
        if (_faction is { } faction && _isOfEvent != CountingMission is not null) ShowRewards(faction);
    }

    private void Redraw()
    {
        if (_faction is not { } faction) return;
        standing.Show(faction);
        ShowWinner(faction);
        ShowRewards(faction);
        ShowToken(faction);
    }

    private void ShowToken(Faction faction)
    {
        var (owned, shops) = (Token?.Quantity ?? 0, GamePlaces.Get<FactionShopsPlace>());
        currentTransmissionAmountText.Value = FormatUtil.FormatAmount(owned);
        // Not every faction takes tokens.
        transmissionQuantityArea.SetActive(faction.shuttle_token_id != 0);
        spendTransmissionBtn.Object.SetActive(faction.discovered && faction.shuttle_token_id != 0);
        if (owned > 0) spendTransmissionBtn.SetManual(LanguageManager.Get("GetFactionMission"), "1", faction.shuttle_token_preview_item?.icon);
        else spendTransmissionBtn.SetManual(shops.IsLocked ? "" : LanguageManager.Get("GetFactionMissionTransmissions"), "", null);
        // Charters are sold in the faction's shop.
        shopLock.SetFeatureUnlock(owned > 0 ? null : shops.Feature, null);
    }

    private void ShowRewards(Faction faction)
    {
        var ofEvent = CountingMission;
        _isOfEvent = ofEvent is not null;
        eventMark.SetActive(_isOfEvent);
        // What the faction has won takes its place for as long as it lasts.
        missionRewardsLabel.Object.SetActive(!winTimer.Object.ActiveSelf);
        missionRewardsLabel.SetTextLocalized(!faction.discovered ? "FactionItemMeet" : _isOfEvent ? "FactionItemEvent" : "FactionItemMissionRewards");
        missionRewardsLabel.Color = Theme.Color(_isOfEvent ? "warning" : "muted");
        missionRewards.Object.SetActive(faction.discovered);
        var rewards = ofEvent?.shuttle_mission_rewards ?? faction.shuttle_mission_rewards;
        if (faction.discovered) missionRewards.Set(rewards, doAni: false, preview: true);
    }

    /// <summary>What a won phase brings its faction, until that ends.</summary>
    private void ShowWinner(Faction faction)
    {
        // One that has run out may still be listed. Asking for the faction again would not change that.
        var current = faction.event_winner_rewards?.Where(won => won.expires_in.IsIncomplete).MinBy(won => won.expires_in);
        winTimer.Object.SetActive(current is not null);
        if (current is null) winTimer.Clear();
        else winTimer.Set(current.expires_in, () => CharacterMessages.RefreshFaction(faction.id).Send(), fullString: LanguageManager.Get("FactionItemWinner"), clearOnComplete: true);
    }

    private void Spend()
    {
        // Whoever gives a charter, or buys one, knows that there is a mission without.
        var isMissionWaiting = Character.Get.AllShuttles().Exists(static shuttle => shuttle.state == Shuttle.State.Revealed);
        if (Token is not { } token) FactionStorePanel.OfferToOpen(_faction!, question: isMissionWaiting ? "FactionItemCharterText" : "FactionStoreHubOpenPrompt");
        else if (!isMissionWaiting) Redeem();
        else ConfirmationPopupPanel.Build().TTitle("FactionItemCharterTitle").TMessage("FactionItemCharterText", _faction!.name).TDeed("GetFactionMission").OnConfirm(Redeem).Show();

        void Redeem() => token.RedeemShuttleToken(_faction!.FindGameEventForShuttleTokens()?.instance_id);
    }
}
