/*
 * Holds the entries put in for burning and shows how far their fuel covers the cost of the target.
 * Open sets the target, on which cost and price depend, and Close drops it. An entry counts both
 * what is left in the hold and what is in the tank, so units move by changing it in place. Adding
 * and taking out both end in Refresh, which drops empty entries, sorts the rest, works out the
 * progress and hands the list over again.
 */
using Game.Archetype;
using VirtualList;

/// <summary>What is to be copied, and the tank with what is burnt for it.</summary>
public sealed partial class FuelTankPanel : Component, IListSource
{
    private ItemStand stand = null!;
    private Text costTxt = null!;
    private AnimatedSlider progressBar = null!;
    private Text progressTxt = null!;
    private ProgressBar progressFill = null!;
    private Button ReplicateButton = null!;
    private AbstractVirtualList fuelTankList = null!;
    private SceneObject emptyGroup = null!;

    private ItemArchetype? replicatorTargetArchetype;

    /// <summary>Takes the entry that leaves the tank, and how many of it.</summary>
    public Action<object, int>? OnFuelTankComponentClicked { get; set; }

    public Action? onReplicationComplete { get; set; }

    public List<FuelComponentDisplay> FuelComponents { get; } = [];

    public int Count => FuelComponents.Count;

    private static ConfigFromServer.ReplicatorConfig Rules => ConfigFromServer.Instance.replicatorConfig;

    /// <summary>
    /// Without a target, -1 keeps the division in CalculateProgress from being by zero, and the
    /// clamp there makes the progress 0.
    /// </summary>
    private float FuelCost => replicatorTargetArchetype is { } target ? Rules.GetFuelCost(target.itemType, target.rarity) : -1;

    private float Fuel => FuelComponents.Sum(entry => (float)entry.FuelTankQuantity * entry.UnitFuel);

    private Cost? Price => replicatorTargetArchetype is { } target ? Rules.GetCurrencyCost(target.rarity, free: target.itemType == ItemType.ReplicatorRation) : null;

    public void Open(ItemArchetype target)
    {
        replicatorTargetArchetype = target;
        stand.Show(target, 0);
        stand.SetKind(ItemInfoPopup.GetRarityText(target.rarity, target.itemType));
        costTxt.Value = FormatUtil.FormatAmount(Price?.amount ?? 0);
        progressBar.SetValue(0);
        Refresh();
    }

    public void Close()
    {
        replicatorTargetArchetype = null;
        FuelComponents.Clear();
        fuelTankList.Clear();
    }

    /// <summary>
    /// Reads the bar and not Fuel, so the answer is only as fresh as the last CalculateProgress.
    /// </summary>
    public bool FuelTankIsFull() => progressBar.value >= 1;

    /// <summary>How many more of an entry it takes until the tank is full.</summary>
    public int RoomFor(FuelComponentDisplay entry) => (int)MathF.Ceiling((FuelCost - Fuel) / entry.UnitFuel);

    /// <summary>Takes no more than it needs; the rest stays in the hold.</summary>
    public void AddItemToFuelTank(object target, int quantity)
    {
        if (target is not FuelComponentDisplay entry || FuelTankIsFull()) return;
        if (!FuelComponents.Contains(entry)) FuelComponents.Add(entry);
        // Units go in one at a time, with the progress worked out after each, so that adding stops
        // at the unit that fills the tank. With a cost of 100 and 30 for each unit, a request for
        // 10 takes 4, and 6 stay in the hold.
        for (var i = 0; i < quantity && !FuelTankIsFull(); i++)
        {
            entry.IncreaseFuelTankQuantity(1);
            CalculateProgress();
        }
        Refresh();
    }

    public void SetItem(SceneObject view, int index)
    {
        var entry = FuelComponents[index];
        entry.ShowOn(view, entry.FuelTankQuantity, () =>
        {
            // Sends back all units of the entry. The callback has to lower its tank count before
            // Refresh, which only drops entries that are at zero.
            OnFuelTankComponentClicked?.Invoke(entry, entry.FuelTankQuantity);
            Refresh();
        });
    }

    private void Refresh()
    {
        FuelComponents.RemoveAll(entry => entry.FuelTankQuantity <= 0);
        FuelComponentDisplay.Sort(FuelComponents);
        CalculateProgress();
        fuelTankList.SetSource(this);
        emptyGroup.SetActive(Count == 0);
    }

    private void CalculateProgress()
    {
        var progress = Math.Clamp(Fuel / FuelCost, 0, 1);
        // Skipped when nothing has changed, so that a mere Refresh doesn't start the animation
        // anew.
        if (progressBar.value != progress) progressBar.AnimateToValue(progress, duration: 0.3);
        progressTxt.Value = FormatUtil.Percent(string.Create(Text.Language, $"{progress * 100:F2}"));
        stand.Grow(progress);
        var isFull = FuelTankIsFull();
        (progressFill.FillColor, progressFill.FillTo) = isFull ? (UIConfig.UIColor.Orange, UIConfig.UIColor.HighlightOrange) : (UIConfig.UIColor.Blue, UIConfig.UIColor.BlueHighlight);
        if (isFull) ReplicateButton.SetToPrimaryButtonColors();
        else ReplicateButton.SetToSecondaryButtonColors();
    }
}
