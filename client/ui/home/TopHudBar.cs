/// <summary>What the player owns, at the top of a screen. The screen says which balances it shows.</summary>
public sealed class TopHudBar : Component
{
    private Button? energyBtn;
    private Button? creditsBtn;
    private Button? meritsBtn;
    private Button? glimmeriteBtn;
    private Button? honorBtn;
    private Button? shuttleTokenBtn;

    public bool showEnergy { get; set; }
    public bool showCredits { get; set; } = true;
    public bool showMerits { get; set; } = true;
    public bool showGlimmerite { get; set; } = true;
    public bool showHonor { get; set; }
    public bool showShuttleToken { get; set; }

    /// <summary>Shows and hides the balances after a screen has chosen others.</summary>
    public void UpdateVisibility()
    {
        energyBtn?.Object.SetActive(showEnergy);
        creditsBtn?.Object.SetActive(showCredits);
        meritsBtn?.Object.SetActive(showMerits);
        glimmeriteBtn?.Object.SetActive(showGlimmerite);
        honorBtn?.Object.SetActive(showHonor);
        shuttleTokenBtn?.Object.SetActive(showShuttleToken);
    }

    protected override void OnEnabled()
    {
        UpdateVisibility();
        UpdateMoney();
        Account.Instance.OnMoneyChange.Add(UpdateMoney);
    }

    protected override void OnDisabled() => Account.Instance.OnMoneyChange.Remove(UpdateMoney);

    // It comes back by itself.
    protected override void OnFrame() => energyBtn?.Text = $"{Account.Instance.GetCurrency(Currency.Energy):N0}";

    private void UpdateMoney()
    {
        var account = Account.Instance;
        creditsBtn?.Text = $"{account.money:N0}";
        meritsBtn?.Text = $"{account.premiumEarnable:N0}";
        glimmeriteBtn?.Text = $"{account.premiumPurchasable:N0}";
        honorBtn?.Text = $"{account.honor:N0}";
        shuttleTokenBtn?.Text = $"{account.shuttleRentalTokens:N0}";
    }
}
