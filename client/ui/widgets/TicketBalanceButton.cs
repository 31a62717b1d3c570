/// <summary>How many tickets the player has, and how many there can be. A press offers more.</summary>
public sealed class TicketBalanceButton : Component
{
    private readonly Text currentEnergy = null!;
    private readonly Text totalEnergy = null!;
    private int _currentTickets = -1;
    private int _totalTickets = -1;

    public Currency currency { get; set; } = Currency.CadetTickets;
    public Color defaultEnergyTextColor { get; set; } = Color.White;

    /// <summary>For tickets that are all there, or more than that.</summary>
    public Color excessEnergyTextColor { get; set; } = Color.White;

    protected override void OnCreated() => this.Follow(Show, Character.Get.GetTickets(currency)?.Changed, Seconds.Passed);

    private void Show()
    {
        if (Character.Get.GetTickets(currency) is not { } tickets || tickets.Balance == _currentTickets && tickets.max == _totalTickets) return;
        (_currentTickets, _totalTickets) = (tickets.Balance, tickets.max);
        currentEnergy.Value = FormatUtil.FormatAmount(_currentTickets);
        currentEnergy.Color = _currentTickets < _totalTickets ? defaultEnergyTextColor : excessEnergyTextColor;
        totalEnergy.Value = "/" + FormatUtil.FormatAmount(_totalTickets);
    }

    private void OnClick() => PurchasePopupPanel.OpenExchange(currency, "");
}
