/*
 * Takes the player through one donation: the items that the next level of a room needs, then an
 * amount, then the request to the server. OpenWith stores the room and the main panel before it
 * opens, since OnEnter and the later steps read them. ShowItems and ShowAmount switch between the
 * two groups that share the panel. Donate closes the panel whatever the reply, and the main panel
 * shows the result.
 */
using Assets.Kelm.Scripts.ServerState.Starbase;
using Assets.Kelm.Scripts.UI.Messages;

/// <summary>Gives something to a room: first what, then how much.</summary>
public sealed class StarbaseDonationPanel : UIPanel
{
    private Text titleTxt = null!;
    private WebSprite picture = null!;
    private Text remainingTxt = null!;
    private SceneObject listStep = null!;
    private readonly List<StarbaseDonationItemPrefab> items = [];
    private SceneObject amountStep = null!;
    private StarbaseDonationItemPrefab selectedItem = null!;
    private Slider slider = null!;
    private Text currentAmountTxt = null!;
    private Button maxBtn = null!;

    private StarbaseRoomData _room = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    private static int Remaining => Character.Get.Starbase?.DonationsRemaining ?? 0;

    // A property, since fields count as parts that the scene brings.
    private StarbaseMainPanel Main { get; set; } = null!;

    public static void Show(StarbaseRoom room, StarbaseMainPanel starbasePanel) => UIMgr.Instance.EnsurePanel<StarbaseDonationPanel>(panel => panel.OpenWith(room, starbasePanel));

    public override void OpenSample()
    {
        var main = UIMgr.Instance.FindPanel<StarbaseMainPanel>()!;
        main.Open();
        main.RefreshStarbaseData(shouldSort: true);
        // The row is looked up only after the refresh above, which hands the rooms to the rows.
        OpenWith(main.FindRow(Character.Get.Starbase!.Rooms.Find(room => room.State == RoomState.Donating)!)!, main);
    }

    protected override void OnEnter()
    {
        titleTxt.Value = _room.name ?? "";
        picture.ImageRef = _room.Background;
        remainingTxt.SetTextLocalized("StarbaseMayGive", Remaining);
        ShowItems();
    }

    /// <summary>
    /// Keeps the room's record and not the row, because a row can be given another room while this
    /// panel is open.
    /// </summary>
    private void OpenWith(StarbaseRoom room, StarbaseMainPanel starbase)
    {
        (_room, Main) = (room.Data!, starbase);
        Open();
    }

    private void ShowItems()
    {
        listStep.SetActive(true);
        amountStep.SetActive(false);
        foreach (var (place, item) in items.Index())
        {
            // Slots past the last cost get null and are hidden.
            var cost = _room.NextUpgrade.donationCosts.ElementAtOrDefault(place);
            item.Object.SetActive(cost is not null);
            if (cost is not null) item.Set(cost, isNew: true, ShowAmount);
        }
    }

    private void ShowAmount(StarbaseDonationItemPrefab chosen)
    {
        var item = chosen.DonationItem!;
        listStep.SetActive(false);
        amountStep.SetActive(true);
        selectedItem.Set(_room.NextUpgrade.donationCosts.Find(cost => cost.itemSymbol == item.symbol)!, isNew: true);
        // The smallest of three bounds: what the player owns, what may still be given today, and
        // what the room still needs, which is what Donated holds. With 12 owned, 5 left today and
        // 8 needed, it is 5.
        var most = Math.Min(Math.Min(StarbaseMainPanel.FleetItemInventoryCount(item.id), Remaining), chosen.Donated);
        (slider.Min, slider.Max, slider.Value) = (1, most, 1);
        maxBtn.SetKey("StarbaseMost", most);
        ShowCurrentAmount();
    }

    private void ShowCurrentAmount() => currentAmountTxt.Value = $"{(int)slider.Value}";

    private void Add() => slider.Value++;

    private void Remove() => slider.Value--;

    private void TakeMost() => slider.Value = slider.Max;

    private async void Donate()
    {
        // Read before the wait, so that the gift shown afterwards belongs to the request even if
        // the fields have changed by then.
        var (room, item) = (_room, selectedItem.DonationItem!);
        var reply = await StarbaseMessages.Donate(room.roomTypeId, (int)item.id, (int)slider.Value).SendAsync(lockUI: true);
        Close();
        if (ErrorPanel.TryHandleError(reply))
        {
            // Others may have given the last one.
            Main.Reload();
            return;
        }
        if (Main.isEntered) Main.SendGift(room, item);
    }
}
