/// <summary>The home screen: the captain, what the captain owns, and the place where the ship is.</summary>
public sealed class HUD : UIPanel
{
    private WebSprite portrait = null!;
    private Text captainName = null!;
    private Text level = null!;
    private ProgressBar experience = null!;
    private Button energy = null!;
    private Button money = null!;
    private Button premium = null!;
    private Text place = null!;
    private Text system = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Hud;

    protected override void OnEnter()
    {
        var (account, captain) = (Account.Instance, Character.Get);
        Follow(ShowCaptain, captain.DisplayNameChanged, captain.CrewAvatarChanged);
        Follow(ShowLevel, captain.XpChanged, captain.LevelChanged);
        Follow(ShowPlace, captain.LocationChanged, captain.NavMapChanged);
        Follow(ShowMoney, account.OnMoneyChange);
        // Energy comes back by itself.
        Follow(ShowEnergy, captain.EnergyDataUpdated, Seconds.Passed);
    }

    private void ShowCaptain()
    {
        captainName.SetPlain(Character.Get.display_name);
        portrait.ImageRef = Character.Get.crewAvatar?.portrait;
    }

    private void ShowLevel()
    {
        var captain = Character.Get;
        level.SetTextLocalized("CaptainLevel", captain.level);
        var needed = captain.xp_for_next_level - captain.xp_for_current_level;
        experience.Value = needed > 0 ? (float)(captain.xp - captain.xp_for_current_level) / needed : 1;
    }

    private void ShowPlace()
    {
        var location = Character.Get.location;
        place.Value = location.FindPlace()?.displayName ?? "";
        system.Value = location.FindSystem()?.displayName ?? "";
    }

    private void ShowMoney()
    {
        money.Text = FormatUtil.FormatAmount(Account.Instance.money);
        premium.Text = FormatUtil.FormatAmount(Account.Instance.premiumPurchasable);
    }

    private void ShowEnergy() => energy.Text = FormatUtil.FormatAmount(Account.Instance.GetCurrency(Currency.Energy));
}
