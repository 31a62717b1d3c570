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

    private readonly List<Action> _unbind = [];

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Hud;

    protected override void OnEnter()
    {
        var (account, captain) = (Account.Instance, Character.Get);
        Follow(captain.DisplayNameChanged, () => captainName.Value = captain.display_name ?? "");
        Follow(captain.CrewAvatarChanged, () => portrait.ImageRef = captain.crewAvatar?.portrait);
        Follow(captain.XpChanged, ShowLevel);
        Follow(captain.LocationChanged, ShowPlace);
        Follow(account.OnMoneyChange, ShowMoney);
        Follow(captain.EnergyDataUpdated, ShowEnergy);
    }

    protected override void OnExit()
    {
        foreach (var unbind in _unbind) unbind();
        _unbind.Clear();
    }

    protected override void OnFrame()
    {
        // It comes back by itself.
        if (isEntered) ShowEnergy();
    }

    /// <summary>Shows something now and whenever it changes.</summary>
    private void Follow(Signal changed, Action show)
    {
        changed.Add(show);
        _unbind.Add(() => changed.Remove(show));
        show();
    }

    private void ShowLevel()
    {
        var captain = Character.Get;
        level.Value = LanguageManager.Get("CaptainLevel", captain.level);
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
        money.Text = $"{Account.Instance.money:N0}";
        premium.Text = $"{Account.Instance.premiumPurchasable:N0}";
    }

    private void ShowEnergy() => energy.Text = $"{Account.Instance.GetCurrency(Currency.Energy):N0}";
}
