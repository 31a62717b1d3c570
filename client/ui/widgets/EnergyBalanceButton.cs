/// <summary>The player's energy, and how much of it there can be. A press offers more.</summary>
public sealed class EnergyBalanceButton : Component
{
    private Text currentEnergy = null!;
    private Text totalEnergy = null!;
    private int _currentEnergy = -1;
    private int _totalEnergy = -1;

    public Color defaultEnergyTextColor { get; set; } = Color.White;

    /// <summary>For energy that is full, or more than that.</summary>
    public Color excessEnergyTextColor { get; set; } = Color.White;

    protected override void OnCreated() => this.Follow(UpdateEnergyUI, Character.Get.EnergyDataUpdated, Seconds.Passed);

    /// <summary>Most seconds change nothing.</summary>
    private void UpdateEnergyUI()
    {
        var energy = Character.Get.energy;
        if (energy.Balance == _currentEnergy && energy.max == _totalEnergy) return;
        (_currentEnergy, _totalEnergy) = (energy.Balance, energy.max);
        currentEnergy.Value = FormatUtil.FormatAmount(_currentEnergy);
        currentEnergy.Color = _currentEnergy < _totalEnergy ? defaultEnergyTextColor : excessEnergyTextColor;
        totalEnergy.Value = "/" + FormatUtil.FormatAmount(_totalEnergy);
    }

    private void OnClick() => PurchasePopupPanel.OpenExchange(Currency.Energy, "");
}
