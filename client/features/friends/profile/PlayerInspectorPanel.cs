using CorvaneEngine;
using Fleet;
using Space;

/// <summary>
/// Another captain, met where two ships lie side by side: who it is, the ship behind the window and the crew at the rail, and what the
/// two can be to each other.
/// </summary>
public sealed partial class PlayerInspectorPanel : UIPanel
{
    private const int LevelForFleets = 9;

    private SpaceView view = null!;
    private WebSprite captain = null!;
    private Text displayName = null!;
    private Text level = null!;
    private Text online = null!;
    private Text fleetName = null!;
    private WebSprite shipIcon = null!;
    private Text shipName = null!;
    private SceneObject crewGroup = null!;
    private readonly List<InspectorCrewCard> crewCards = [];
    private Button fleetInviteButton = null!;

    private PlayerPublic player = new();

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.PopupInner;

    public override object? Subject => player.id;

    public bool IsMe => player.kelmid == Account.Instance.kelmid;

    private static Account Own => Account.Instance;

    private string PlayerName => player.character.display_name ?? "";

    /// <summary>Shows what everybody may know of a player.</summary>
    public static void Open(PlayerPublic player) => UIMgr.Instance.EnsurePanel<PlayerInspectorPanel>(panel => panel.Set(player));

    /// <summary>The one whom the player has seen last, or the player alone.</summary>
    public override async void OpenSample() =>
        await LoginMessages.PlayerInspectFlow.Execute(Own.friendInfo.friends.FirstOrDefault()?.playerId ?? Own.id, lockUi: true);

    public void Set(PlayerPublic player)
    {
        (this.player, fleetMember) = (player, null);
        Present();
    }

    /// <summary>Whoever comes back finds the same captain, and what the two are to each other by then.</summary>
    public override Action Resumer()
    {
        var (shown, member, leadsSquad, options) = (player, fleetMember, isSquadLeader, _options);
        return () =>
        {
            (player, fleetMember, isSquadLeader, _options) = (shown, member, leadsSquad, options);
            Open();
            RefreshData().Forget();
        };
    }

    /// <summary>Looks at the player again, after something has changed between the two. What can't be had now stays as it was.</summary>
    public async Task RefreshData()
    {
        if (await LoginMessages.PlayerInspectAsync(player.id, _ => { }) is not { } latest || latest.id != player.id) return;
        player = latest;
        if (isEntered) Show();
    }

    protected override void OnEnter() => Follow(Show);

    /// <summary>Opens the panel, or has somebody else come to the rail.</summary>
    private void Present()
    {
        if (!isEntered) Open();
        else
        {
            Novelty.Begin(Object);
            Show();
        }
    }

    private void Show()
    {
        CheckOnlineStatus();
        SetCaptainInfo();
        CheckFleetJoinInvite();
        CheckFleetStatus();
        CheckFriendStatus();
        SetBridgeCrewInfo();
        SetShipInfo();
        ShowFleetOptions();
    }

    private void CheckOnlineStatus()
    {
        var status = player.onlineStatus;
        online.Color = Theme.Color(status.isOnline ? "good" : "muted");
        if (status.lastSeen == -1) online.SetTextLocalized("Offline");
        else if (status.isOnline) online.SetTextLocalized("Online");
        else online.SetTextLocalized("LastSeen", TimeUtil.FormatTimeAgo(status.lastSeen));
    }

    private void SetCaptainInfo()
    {
        displayName.SetPlain(PlayerName);
        level.SetTextLocalized("CaptainLevel", player.character.level);
        captain.ImageRef = player.character.crewAvatar?.fullBody;
    }

    /// <summary>Only who has no fleet, and is ready for one, can be asked into that of the player.</summary>
    private void CheckFleetJoinInvite() => fleetInviteButton.Object.SetActive(
        player.character.level >= LevelForFleets && player.fleetInfo.fleetID < 1 && Own.IsFleetLeaderOrOfficer && !IsMe && !BasicFleetInfo.InvitedList.Contains(player.kelmid));

    private void CheckFleetStatus()
    {
        if (player.fleetInfo.fleetID < 1) fleetName.SetTextLocalized("NoFleet");
        else fleetName.SetPlain(player.fleetInfo.fleetName);
    }

    private void SetBridgeCrewInfo()
    {
        var crew = player.character.BridgeCrew;
        crewGroup.SetActive(crew.Count > 0);
        foreach (var (place, card) in crewCards.Index())
        {
            card.Object.SetActive(place < crew.Count);
            if (place < crew.Count) card.Set(crew[place]);
        }
    }

    private void SetShipInfo()
    {
        var ship = player.character.CurrentShip;
        view.Ship = ShipModel.ClassOf(ship?.model, ShipClass.Cruiser);
        shipName.Object.SetActive(ship is not null);
        shipName.Value = ship?.name ?? "";
        shipIcon.ImageRef = ship?.icon ?? new() { spriteAtlasInfo = "atlas_qvm_icons_info", file = "ship_icon" };
    }

    private async void ConfirmInvite()
    {
        if (!await ConfirmationPopupPanel.Build().TTitle("FleetInvitation").TMessage("FleetAddPlayer", PlayerName).TDeed("FleetInviteShort").ShowAsync()) return;
        var invited = player.kelmid;
        if (ErrorPanel.TryHandleError(await FleetMessages.InviteByKelmid(Own.GetFleetId, invited).SendAsync(lockUI: true))) return;
        BasicFleetInfo.InvitedList.Add(invited);
        CheckFleetJoinInvite();
    }
}
