/*
 * Shows one room's record, in the large place or in a window beside it, and keeps its countdown
 * running. Set is the entry: it stores the record, fills picture, bonuses and donation slots, then
 * lets TransitionRoomState show the groups that fit the state. It can be called again with the
 * same room or another one, so Complete and SpeedUp compare Data with the room they began with.
 * While a room is upgrading, CountDown runs each second and, when the time is over, has Complete
 * ask the server to finish the upgrade.
 */
using Assets.Kelm.Scripts.ServerState.Starbase;
using Assets.Kelm.Scripts.UI.Messages;
using VirtualList;

/// <summary>A window into a room: what it does, what it wants, and what can be done there now.</summary>
public sealed partial class StarbaseRoom : Component, IViewFor<StarbaseRoomData>
{
    private const double LightTime = 0.6;

    private readonly List<StarbaseRoomBonus> bonuses = [];
    private readonly List<StarbaseDonationItemPrefab> donationSlots = [];
    private Box frame = null!;
    private WebSprite picture = null!;
    private Box darkness = null!;
    private Text nameTxt = null!;
    private Text levelTxt = null!;
    private Button recommendBtn = null!;
    private SceneObject recommendedMark = null!;
    private SceneObject donateGroup = null!;
    private Button donateBtn = null!;
    private SceneObject completeGroup = null!;
    private SceneObject blockedGroup = null!;
    private Text blockedTxt = null!;
    private Button upgradeBtn = null!;
    private SceneObject upgradingGroup = null!;
    private Text countdownTxt = null!;
    private ProgressBar buildBar = null!;
    private BuyButton speedUpBtn = null!;
    private SceneObject maxLevelGroup = null!;
    private Particles sparks = null!;

    /// <summary>
    /// Whether completion has been asked for since the last Set; keeps the countdown from asking
    /// again each second.
    /// </summary>
    private bool _hasAsked;

    /// <summary>The one that is shown at length, whose button is the main one of the screen.</summary>
    public bool isLarge { get; set; }

    public StarbaseRoomData? Data { get; private set; }

    private static Account Own => Account.Instance;
    private static StarbaseMainPanel Panel => UIMgr.Instance.FindPanel<StarbaseMainPanel>()!;

    public void Set(StarbaseRoomData roomData)
    {
        // Compared before Data is replaced. For another room the donation bars jump to their
        // share; for the same one they grow to it.
        var isOther = Data != roomData;
        (Data, _hasAsked) = (roomData, false);
        var isBuilt = roomData.level > 0;
        picture.ImageRef = roomData.Background;
        picture.Color = isBuilt ? Color.White : Color.Parse("#5A7CB4");
        nameTxt.Value = roomData.name ?? "";
        levelTxt.Value = $"{roomData.level}";
        levelTxt.Color = isBuilt ? UIConfig.UIColor.HighlightOrange : UIConfig.UIColor.DisabledGrey;
        ShowBonuses(roomData);
        foreach (var (place, slot) in donationSlots.Index())
        {
            var cost = roomData.NextUpgrade.donationCosts.ElementAtOrDefault(place);
            slot.Object.SetActive(cost is not null);
            if (cost is not null) slot.Set(cost, isOther);
        }
        TransitionRoomState(roomData.State);
        this.Follow(CountDown, Seconds.Passed);
    }

    /// <summary>The light in the room swells once: something has been given, or it has come into view.</summary>
    public void LightUp()
    {
        var color = picture.Color;
        picture.Alpha = 0.7f;
        picture.TweenAlpha(color.A, 0.3).Ease(Ease.OutCubic);
    }

    /// <summary>What was given arrives.</summary>
    public void PlayDonation(long item)
    {
        LightUp();
        UISoundMgr.PlayClip(Sounds.Find("drop"));
        // A hidden slot still holds its last item, so only active ones count.
        foreach (var slot in donationSlots)
            if (slot.Object.IsActive && slot.DonationItem?.id == item) slot.Sparkle();
    }

    /// <summary>
    /// Pairs the bonuses of this level with those of the next by symbol. With A now and A and B
    /// next, the lines are A to A and nothing to B. Without next bonuses, the present ones stand
    /// alone. Lines beyond the number of slots are not shown.
    /// </summary>
    private void ShowBonuses(StarbaseRoomData room)
    {
        var (now, next) = (room.level > 0 ? room.CurrentUpgrade.buffs : [], room.NextUpgrade.buffs);
        List<(Item? Now, Item? Next)> lines = [.. next.Count > 0 ? next.Select(buff => ((Item?)now.Find(held => held.symbol == buff.symbol), (Item?)buff)) : now.Select(buff => ((Item?)buff, (Item?)null))];
        // What a level brings besides counts for more than the last of its bonuses.
        lines.InsertRange(0, room.NextUpgrade.items.Select(item => ((Item?)null, (Item?)item)));
        foreach (var (place, line) in bonuses.Index())
        {
            line.Object.SetActive(place < lines.Count);
            if (place < lines.Count) line.Set(lines[place].Now, lines[place].Next);
        }
    }

    /// <summary>
    /// Sets each group on or off for the state, so that nothing of an earlier state or room stays
    /// visible in a reused row.
    /// </summary>
    private void TransitionRoomState(RoomState state)
    {
        var (isOfficer, isDone) = (Own.IsFleetLeaderOrOfficer, state is RoomState.Upgrading or RoomState.MaxLevel);
        var isRecommended = Data!.RecommendedAndDonatable && !isDone;
        recommendedMark.SetActive(isRecommended && !isOfficer);
        recommendBtn.Object.SetActive(isOfficer && !isDone);
        recommendBtn.Sprite = Sprites.Find(isRecommended ? "star" : "star_outline");
        if (isLarge) recommendBtn.SetKey(isRecommended ? "StarbaseRecommended" : "StarbaseRecommend");
        donateGroup.SetActive(state == RoomState.Donating);
        donateBtn.Object.SetActive(state == RoomState.Donating);
        completeGroup.SetActive(state == RoomState.ReadyForUpgradeOfficer);
        blockedGroup.SetActive(state is RoomState.ReadyForUpgradeMember or RoomState.ReadyForUpgradeBlocked);
        upgradeBtn.Object.SetActive(state == RoomState.ReadyForUpgradeOfficer);
        upgradingGroup.SetActive(state == RoomState.Upgrading);
        maxLevelGroup.SetActive(state == RoomState.MaxLevel);
        // A room ready for upgrade keeps the good edge even when it is recommended or large.
        var edge = state switch
        {
            RoomState.Upgrading => "accent",
            RoomState.ReadyForUpgradeOfficer => "good",
            _ => isRecommended || isLarge ? "main" : "edge-muted",
        };
        frame.EdgeColor = frame.EdgeTo = Theme.Color(edge);
        switch (state)
        {
            case RoomState.Donating:
                ShowDonateButton();
                break;
            case RoomState.ReadyForUpgradeOfficer:
                upgradeBtn.SetKey(IsReclamator ? "ReclamatorUpgradeBtn" : "StarbaseUpgrade");
                break;
            case RoomState.ReadyForUpgradeMember:
                blockedTxt.SetTextLocalized("StarbaseBlockedReason1Member");
                break;
            case RoomState.ReadyForUpgradeBlocked:
                blockedTxt.SetTextLocalized("StarbaseBlockedReason2Queue");
                break;
            case RoomState.Upgrading:
                var starbase = Character.Get.Starbase!;
                // Whole-number division: a rate of 7200 shows 2, and 5400 shows 1.
                speedUpBtn.SetManual(LanguageManager.Get("StarbaseSpeedUpBuild", starbase.accelerationRate / 3600), FormatUtil.FormatAmount(starbase.accelerationCost), SpeedUpCost.CurrencyIconRef);
                CountDown();
                break;
        }
    }

    /// <summary>
    /// Runs after TransitionRoomState has switched the button on, and hides it again in the large
    /// room when no donation is left. Elsewhere it stays, disabled, with another text. The count
    /// may be negative, so the tests are for ranges and not for exactly 0.
    /// </summary>
    private void ShowDonateButton()
    {
        var left = Character.Get.Starbase!.DonationsRemaining;
        donateBtn.Interactable = left > 0;
        // The way to more gifts takes its place.
        donateBtn.Object.SetActive(left > 0 || !isLarge);
        if (left < 1) donateBtn.SetKey("StarbaseGiveLater");
        else if (isLarge) donateBtn.Text = LanguageManager.Get("StarbaseGiveLeft", left);
        else donateBtn.SetKey("StarbaseGive");
    }

    private void CountDown()
    {
        if (Data is not { State: RoomState.Upgrading } room) return;
        var left = room.upgradeFinishTime.SecondsFromNow;
        // With 30 seconds left of 120 the bar stands at 0.75. Min keeps it from falling below 0
        // when more time is left than the level takes, and Max avoids dividing by zero.
        buildBar.Value = 1 - Math.Min(1, (float)left / Math.Max(1, room.NextUpgrade.timeToUpgrade));
        countdownTxt.Value = room.upgradeFinishTime.FormatSecondsFromNow();
        if (left <= 0 && !_hasAsked) Complete(room);
    }

    private async void Complete(StarbaseRoomData room)
    {
        // Set before the wait, since the seconds go on passing until the reply. After an error it
        // stays set until the next Set, which lets the countdown ask again.
        _hasAsked = true;
        var reply = await StarbaseMessages.CompleteUpgrade(room.roomTypeId).SendAsync(lockUI: false);
        // The lights belong to the room asked for, not to whatever the row shows by now.
        if (!ErrorPanel.TryHandleError(reply) && Data == room) SwitchOnLights();
    }

    /// <summary>They go on from left to right.</summary>
    private void SwitchOnLights()
    {
        darkness.Object.SetActive(true);
        Tween.To(darkness, static dark => dark.Amount, static (dark, amount) => dark.Amount = amount, 0f, LightTime).For(darkness.Object).OnKill(EndDarkness);
        UISoundMgr.PlayClip(Sounds.Find("level_up"));
        sparks.Play();
    }

    private void EndDarkness()
    {
        darkness.Object.SetActive(false);
        // Full again for the next time, as SwitchOnLights gives its tween only the end value.
        darkness.Amount = 1;
    }
}
