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

    protected override void OnCreated()
    {
        this.Follow(UpdateMoney, Account.Instance.OnMoneyChange);
        // It comes back by itself.
        this.Follow(ShowEnergy, Character.Get.EnergyDataUpdated, Seconds.Passed);
    }

    protected override void OnEnabled() => UpdateVisibility();

    private void UpdateMoney()
    {
        var account = Account.Instance;
        Show(creditsBtn, account.money);
        Show(meritsBtn, account.premiumEarnable);
        Show(glimmeriteBtn, account.premiumPurchasable);
        Show(honorBtn, account.honor);
        Show(shuttleTokenBtn, account.shuttleRentalTokens);
    }

    private void ShowEnergy() => Show(energyBtn, Account.Instance.GetCurrency(Currency.Energy));

    private static void Show(Button? balance, long amount) => balance?.Text = FormatUtil.FormatAmount(amount);
}
