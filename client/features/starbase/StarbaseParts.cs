using Assets.Kelm.Scripts.ServerState.Starbase;

/// <summary>What a room does now, and what its next level brings.</summary>
public sealed class StarbaseRoomBonus : Component
{
    private WebSprite icon = null!;
    private Text nowTxt = null!;
    private SceneObject arrow = null!;
    private Text nextTxt = null!;

    public void Set(Item? now, Item? next)
    {
        icon.ImageRef = (next ?? now)!.icon;
        nowTxt.Object.SetActive(now is not null);
        nowTxt.Value = now?.name ?? "";
        arrow.SetActive(next is not null);
        nextTxt.Object.SetActive(next is not null);
        // The name has been said already.
        nextTxt.Value = now is not null && next?.name.LastIndexOf(" +", StringComparison.Ordinal) is > 0 and var at ? next.name[(at + 1)..] : next?.name ?? "";
    }
}

/// <summary>Something that a room needs: how much there is already, and how much of it the player has.</summary>
public sealed class StarbaseDonationItemPrefab : Component
{
    private const double BarTime = 0.4;

    private WebSprite icon = null!;
    private Text? nameTxt;
    private Text? ownedTxt;
    private Text countTxt = null!;
    private ProgressBar bar = null!;
    private Button? selectBtn;
    private SceneObject? completedMark;
    private Particles? sparks;

    private Action<StarbaseDonationItemPrefab>? _select;

    public Item? DonationItem { get; private set; }

    /// <summary>How much the room still needs.</summary>
    public int Donated { get; private set; }

    /// <param name="isNew">Whether the bar shows another room, so that it has nothing to grow from.</param>
    /// <param name="select">Chooses the item, where it can be chosen.</param>
    public void Set(DonationCost cost, bool isNew, Action<StarbaseDonationItemPrefab>? select = null)
    {
        (DonationItem, _select) = (Character.Get.Starbase!.fleetItems.Find(item => item.symbol == cost.itemSymbol), select);
        var (given, owned) = (Math.Clamp(cost.currentPoints, 0, cost.totalRequired), DonationItem is null ? 0 : StarbaseMainPanel.FleetItemInventoryCount(DonationItem.id));
        Donated = cost.totalRequired - given;
        icon.ImageRef = DonationItem?.icon;
        nameTxt?.Value = DonationItem?.name ?? "";
        countTxt.Value = $"{given}/{cost.totalRequired}";
        countTxt.Color = Theme.Color(Donated == 0 ? "good" : "text");
        if (Donated == 0) ownedTxt?.SetTextLocalized("StarbaseComplete");
        else ownedTxt?.SetTextLocalized(owned > 0 ? "StarbaseOwned" : "StarbaseHaveNone", owned);
        ownedTxt?.Color = Theme.Color(Donated == 0 || owned > 0 ? "good" : "muted");
        (bar.FillColor, bar.FillTo) = Donated == 0 ? (Color.Parse("#2F8F60"), Theme.Color("good")) : (Color.Parse("#C86A2C"), Theme.Color("engineering"));
        var share = (float)given / Math.Max(1, cost.totalRequired);
        Tweens.Kill(bar);
        if (isNew) bar.Value = share;
        else if (bar.Value != share) Tween.To(bar, static bar => bar.Value, static (bar, value) => bar.Value = value, share, BarTime);
        selectBtn?.Object.SetActive(Donated > 0);
        selectBtn?.Interactable = owned > 0;
        completedMark?.SetActive(Donated == 0);
    }

    public void Sparkle() => sparks?.Play();

    private void Select() => _select?.Invoke(this);

    private void Explain()
    {
        if (DonationItem is not null) ItemInfoPopup.ShowItem(DonationItem);
    }
}

/// <summary>Something that rooms are built of, and how much of it the player has.</summary>
public sealed class StarbaseItemPrefab : Component
{
    private WebSprite icon = null!;
    private Text quantityTxt = null!;

    public Item? Item { get; private set; }

    public void Set(Item item)
    {
        Item = item;
        icon.ImageRef = item.icon;
        quantityTxt.Value = FormatUtil.FormatAmount(StarbaseMainPanel.FleetItemInventoryCount(item.id));
    }

    private void Explain() => ItemInfoPopup.ShowItem(Item!);
}
