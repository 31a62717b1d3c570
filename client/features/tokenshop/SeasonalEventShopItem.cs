/*
 * Holds one shop item as the server describes it, and derives what the views show: its state, its
 * unlock time and the time left as text. The unlock time counts from the season start in the
 * shared shop object, not from anything stored here. UnlockItem clears the lock in memory only and
 * sends nothing.
 */
namespace Game.SeasonalEventShop;

public enum ShopItemState { LockedLegendary, AvailableLegendary, AvailableItem, SoldOutItem }

/// <summary>Something on the stall's shelves. Some of it is put there days after the season has begun.</summary>
public sealed class SeasonalEventShopItem : ISerializable
{
    private string _symbol = "";
    private Reward? _reward;
    private string _name = "";
    private string _description = "";
    private int _cost;
    private int _limit;
    private bool _isSpecial;
    private int _availableInDays;
    private bool _isLocked;
    private int _purchased;
    private int _availableAmount;

    public string Symbol => _symbol;
    /// <summary>
    /// An item that came without a reward gets an empty one at the first read, so callers need no
    /// null check.
    /// </summary>
    public Reward Reward => _reward ??= new Reward();
    public string Name => _name;
    public string Description => _description;
    public int Price => _cost;
    public int Limit => _limit;
    public bool IsSpecial => _isSpecial;
    public bool IsLocked => _isLocked;
    public int Purchased => _purchased;
    public bool IsAvailable => _availableAmount >= 1 && !_isLocked;
    public DateTime AvailableAt => SeasonalEventShopRoot.Get.SeasonStartDateTime.AddDays(_availableInDays);

    /// <summary>
    /// With a limit below 1 the stock does not count: an unlocked item with limit 0 and amount 0 is
    /// still available, while one with limit 5 and amount 0 is sold out. A locked special item is
    /// caught before the stock is looked at.
    /// </summary>
    public ShopItemState State => (_limit < 1, _isLocked, _isSpecial) switch
    {
        (true, true, true) => ShopItemState.LockedLegendary,
        (true, false, true) => ShopItemState.AvailableLegendary,
        (true, _, false) => ShopItemState.AvailableItem,
        (false, true, true) => ShopItemState.LockedLegendary,
        (false, true, false) => ShopItemState.SoldOutItem,
        (false, false, _) when _availableAmount <= 0 => ShopItemState.SoldOutItem,
        _ => _isSpecial ? ShopItemState.AvailableLegendary : ShopItemState.AvailableItem,
    };

    /// <summary>
    /// Shows at most two units and cuts off the rest: 1 day, 2 hours and 59 minutes appear as one
    /// day and 2h. The order of the cases matters, since a later one relies on the larger units
    /// being zero.
    /// </summary>
    public string AvailableInString => (AvailableAt - Clock.UtcNow) switch
    {
        { Ticks: <= 0 } => "0s",
        { Days: > 0 } left => $"{left.Days}{TimeSpanExtensions.DayLetter} {left.Hours}h",
        { Hours: > 0 } left => $"{left.Hours}h {left.Minutes}m",
        { Minutes: > 0 } left => $"{left.Minutes}m {left.Seconds}s",
        var left => $"{left.Seconds}s",
    };

    public void UnlockItem() => _isLocked = false;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("symbol", ref _symbol);
        s.Serialize("reward", ref _reward);
        s.SerializeOrEmpty("name", ref _name);
        s.SerializeOrEmpty("description", ref _description);
        s.Serialize("cost", ref _cost);
        s.Serialize("limit", ref _limit);
        s.Serialize("is_special", ref _isSpecial);
        s.Serialize("available_in_days", ref _availableInDays);
        s.Serialize("is_locked", ref _isLocked);
        s.Serialize("purchased", ref _purchased);
        s.Serialize("available_amount", ref _availableAmount);
    }
}
