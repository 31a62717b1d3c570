/// <remarks>What the slot takes.</remarks>
public partial class ItemSlotControl
{
    // Doubles the rewards at any pace, so it belongs to those that change the time as well.
    private const string RewardMultiplier = "reward_multiplier_5_shuttle_consumable";

    private static readonly ItemSorter itemSorter = new();

    /// <summary>Lists only what changes how long it takes, while it is on.</summary>
    public Toggle? timeBonusToggle { get; set; }

    /// <summary>Each lists only what helps with its skill, while it is on.</summary>
    public List<SkillFilter> skillFilters { get; } = [];

    public bool skillBoostsOnly { get; set; }

    public void OnFilterChanged() => selectItemPanel?.ResetItems();

    protected override void OnCreated()
    {
        _plainColors = [.. selectedHighlight.Select(graphic => graphic.Color)];
        foreach (var filter in skillFilters) filter.toggle?.OnChanged.Add(_ => OnFilterChanged());
        timeBonusToggle?.OnChanged.Add(_ => OnFilterChanged());
    }

    protected virtual bool ValidateItem(Item item) =>
        item.Type == ItemType.ShuttleConsumable
        && skillFilters.TrueForAll(filter => filter.toggle?.IsOn != true || item.HasSkillBonus(filter.skill))
        && (timeBonusToggle?.IsOn != true || item.time_modifier != 0 || item.symbol == RewardMultiplier)
        && (!skillBoostsOnly || item.HasSkillBonus())
        && Helps?.Invoke(item) != false;

    public sealed class SkillFilter
    {
        public Skill skill { get; set; }
        public Toggle? toggle { get; set; }
    }

    /// <summary>What the player looks forward to most comes first.</summary>
    public sealed class ItemSorter : IComparer<Item>
    {
        public int Compare(Item? item1, Item? item2) => item1!.CoolFactor.CompareTo(item2!.CoolFactor);
    }
}
