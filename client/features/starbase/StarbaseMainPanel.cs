using Assets.Kelm.Scripts.ServerState.Starbase;
using Assets.Kelm.Scripts.UI.Messages;
using Game.Activities;
using VirtualList;

/// <summary>
/// The station of the player's fleet, cut open: one room is large, the others are windows beside it. From outside one sees what all of them do
/// for the crew.
/// </summary>
public sealed partial class StarbaseMainPanel : UIPanel
{
    private const float LowestRoom = 250;

    private SceneObject roomsGroup = null!;
    private StarbaseRoom largeRoom = null!;
    private VirtualGridList roomGrid = null!;
    private readonly List<StarbaseItemPrefab> fleetItems = [];
    private Text donationTxt = null!;
    private Image limitImage = null!;
    private UIPulse limitPulse = null!;
    private TimerDisplay resetTimer = null!;
    private BuyButton resetBtn = null!;
    private Particles resetSparks = null!;

    private List<StarbaseRoomData> _sortedStarbaseRooms = [];
    private bool _loaded;
    private bool _isRenewing;
    private float _untilRefresh;
    private Vector2 _gridSize;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private static Account Own => Account.Instance;
    private static Starbase? Base => Character.Get.Starbase;

    public static int FleetItemInventoryCount(long id) => Item.InventoryCount((int)id);

    /// <summary>Draws the rooms from the records.</summary>
    /// <param name="shouldSort">Only then do rooms change their places, so that none moves away under the pointer.</param>
    public void RefreshStarbaseData(bool shouldSort = false)
    {
        if (Base is not { Rooms.Count: > 0 } starbase) return;
        CheckForBlockedRooms(starbase.Rooms);
        if (shouldSort || !_sortedStarbaseRooms.ToHashSet().SetEquals(starbase.Rooms)) Sort(starbase.Rooms);
        largeRoom.Set(_sortedStarbaseRooms[0]);
        roomGrid.SetSource(new SimpleSource<StarbaseRoomData, StarbaseRoom>(_sortedStarbaseRooms[1..]));
        foreach (var (place, slot) in fleetItems.Index())
        {
            slot.Object.SetActive(place < starbase.fleetItems.Count);
            if (place < starbase.fleetItems.Count) slot.Set(starbase.fleetItems[place]);
        }
        ShowDonations(starbase);
    }

    /// <summary>Makes a room the large one. The one before takes its place.</summary>
    public void Choose(StarbaseRoomData room)
    {
        var place = _sortedStarbaseRooms.IndexOf(room);
        (_sortedStarbaseRooms[0], _sortedStarbaseRooms[place]) = (room, _sortedStarbaseRooms[0]);
        RefreshStarbaseData();
        largeRoom.LightUp();
    }

    /// <summary>Asks how everything stands. Others are at work here, too.</summary>
    public async void Reload()
    {
        if (!(await StarbaseMessages.Status().SendAsync(lockUI: false)).IsError && isEntered) RefreshStarbaseData();
    }

    /// <summary>The place of a room on the screen.</summary>
    public StarbaseRoom? FindRow(StarbaseRoomData room) => roomsGroup.GetAllInChildren<StarbaseRoom>().FirstOrDefault(row => row.Data == room);

    /// <summary>What the player has given flies from its place above into the room.</summary>
    public void SendGift(StarbaseRoomData room, Item item)
    {
        const double Flight = 0.35;
        if (FindRow(room) is not { } row) return;
        if (fleetItems.Find(slot => slot.Item == item) is not { } from)
        {
            row.PlayDonation(item.id);
            return;
        }
        var gift = new SceneObject("gift", Object).Add<WebSprite>();
        (gift.fadesIn, gift.ImageRef, gift.KeepAspect, gift.CatchesPointer) = (false, item.icon, true, false);
        gift.Rect.Size = new(80, 80);
        gift.Transform.Position = from.Transform.Position;
        gift.Transform.TweenPosition(row.Transform.Position, Flight).Ease(Ease.InSine).OnKill(() =>
        {
            gift.Object.Destroy();
            if (!row.IsDestroyed && row.Data == room) row.PlayDonation(item.id);
        });
    }

    protected override void OnEnter()
    {
        (_loaded, _isRenewing, _sortedStarbaseRooms) = (false, false, []);
        ScheduleRefresh();
        ShowRooms();
        RefreshStarbaseData(shouldSort: true);
        Load();
        Follow(ShowChanges, Records<StarbaseRoomData>.Changed, Records<Starbase>.Changed, Records<Item>.Changed);
        Follow(CloseWithoutFleet, Own.fleetInfo.OnFleetLoaded);
        Follow(CountDown, Seconds.Passed);
        TutorialStateMachineManager.Instance.FireEvent("enter_starbase");
    }

    protected override void OnExit()
    {
        resetTimer.Clear();
        roomGrid.SetSource(null);
        UIMgr.Instance.ClosePanel<StarbaseDonationPanel>();
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (_gridSize == roomGrid.Rect.Size) return;
        // The rooms fill the station, whatever the window's shape, as long as there is something to see in each.
        _gridSize = roomGrid.Rect.Size;
        var gap = roomGrid.spacing.Y;
        var perLine = Math.Max(1, (int)((_gridSize.X + gap) / (roomGrid.cellSize.X + gap)));
        var lines = Math.Max(1, (_sortedStarbaseRooms.Count - 1 + perLine - 1) / perLine);
        roomGrid.cellSize = roomGrid.cellSize with { Y = Math.Max(LowestRoom, (_gridSize.Y - gap * (lines - 1)) / lines) };
        roomGrid.Invalidate();
    }

    /// <summary>A room that sorts what is left over has to wait while anything is being built.</summary>
    private static void CheckForBlockedRooms(List<StarbaseRoomData> rooms)
    {
        var isBuilding = rooms.Exists(room => room.State == RoomState.Upgrading);
        foreach (var room in rooms)
        {
            var isReady = room.State is RoomState.ReadyForUpgradeOfficer or RoomState.ReadyForUpgradeMember;
            if (isReady && isBuilding && Base!.reclamatorRooms.Contains(room.symbol!)) room.State = RoomState.ReadyForUpgradeBlocked;
            // The next look at it finds out what holds now.
            else if (room.State == RoomState.ReadyForUpgradeBlocked && !isBuilding) room.State = RoomState.Donating;
        }
    }

    /// <summary>What is most urgent comes first, and the first room in which the player can do something is the large one.</summary>
    private void Sort(List<StarbaseRoomData> rooms)
    {
        _sortedStarbaseRooms = [.. rooms.OrderByDescending(room => room.Priority)];
        if (_sortedStarbaseRooms.Find(room => room.State is RoomState.Donating or RoomState.ReadyForUpgradeOfficer) is not { } first) return;
        _sortedStarbaseRooms.Remove(first);
        _sortedStarbaseRooms.Insert(0, first);
    }

    private async void Load()
    {
        var reply = await StarbaseMessages.Status().SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply) || !isEntered) return;
        RefreshStarbaseData(shouldSort: true);
        _loaded = true;
        _gridSize = default;
        ShowPip();
    }

    private void ShowChanges()
    {
        if (!_loaded) return;
        // The fleet's news have taken the records away.
        if (Base is null) Reload();
        else RefreshStarbaseData();
    }

    private void CloseWithoutFleet()
    {
        if (!Own.InFleet) Close();
    }

    private void ShowDonations(Starbase starbase)
    {
        var (isOver, color) = (starbase.DonationsRemaining < 1, UIConfig.UIColor.RedIncomplete);
        if (isOver) donationTxt.SetTextLocalized("StarbaseGivenAll");
        else donationTxt.SetTextLocalized("StarbaseGiven", starbase.donationLimit - starbase.DonationsRemaining, starbase.donationLimit);
        donationTxt.Color = isOver ? color : Theme.Color("text");
        limitImage.Color = isOver ? color : Theme.Color("muted");
        if (isOver) limitPulse.StartPulse();
        else limitPulse.StopPulse();
        resetBtn.Object.SetActive(isOver && starbase.Rooms.Exists(static room => room.State == RoomState.Donating));
        resetBtn.SetKey("StarbaseGiveAgain", starbase.donationResetCost);
        resetTimer.Set(Character.Get.nextStarbaseDonationReset);
    }

    private void CountDown()
    {
        _untilRefresh--;
        if (_untilRefresh <= 0)
        {
            ScheduleRefresh();
            Reload();
        }
        if (_loaded && !_isRenewing && Base is not null && !Character.Get.nextStarbaseDonationReset.IsIncomplete) RenewDonations();
    }

    // Not all captains of a fleet ask at the same moment.
    private void ScheduleRefresh() => _untilRefresh = Math.Max(5, Own.environment.starbaseRefreshTimer + Random.Shared.Next(-5, 6));

    private async void RenewDonations()
    {
        _isRenewing = true;
        // After a refusal nobody asks again until the screen is opened anew. The player may be pressing something just then.
        if (ErrorPanel.TryHandleError(await StarbaseMessages.RefreshTimer().SendAsync(lockUI: false))) return;
        _isRenewing = false;
        if (isEntered) Reload();
    }

    private void AskForReset()
    {
        if (Base?.donationResetCost is { } cost)
            PurchasePopupPanel.Build().TMessage("StarbasePurchaseDonationLimitReset").Cost(cost).While(() => Base?.DonationsRemaining < 1).OnCompletion(BuyReset).Show();
    }

    private async void BuyReset()
    {
        if (!ErrorPanel.TryHandleError(await StarbaseMessages.PurchaseDonationLimitReset().SendAsync(lockUI: true))) resetSparks.Play();
    }
}
