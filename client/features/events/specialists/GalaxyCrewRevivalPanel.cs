/*
 * Asks for confirmation before a crew member's cooldown is reset, and sends the request. Open
 * hands over the event content and the crew member before the panel opens, because ShowPrice reads
 * both. A revival token is preferred to money wherever the price is shown or paid.
 */
using Game;
using Game.Archetype;

/// <summary>Asks whether somebody is to be woken who rests after an errand: with smelling salts, or for money.</summary>
public sealed class GalaxyCrewRevivalPanel : UIPanel
{
    private readonly Text mainText = null!;
    private readonly WebSprite portrait = null!;
    private readonly BuyButton confirmButton = null!;

    private GameEvent.GalaxyEventContent _content = null!;
    private Crew _crew = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.PopupInner;

    /// <summary>What wakes somebody without money.</summary>
    public static Item? ReviveConsumable => Character.Get.GetFirstItemOfType(ItemType.VoyageConsumable, VoyageConsumableArchetype.CrewRevivalTokenSymbol);

    public static void Open(GameEvent.GalaxyEventContent content, Crew crew, Action? whenClosed = null) => UIMgr.Instance.EnsurePanel<GalaxyCrewRevivalPanel>(panel =>
    {
        (panel._content, panel._crew) = (content, crew);
        if (whenClosed is not null) panel.AddExitAction(whenClosed);
        panel.Open();
    });

    public override void OpenSample() => Open(Character.Get.Events.Find(static e => e.IsGalaxyPhase)!.GalaxyContent!, Character.Get.crew[0]);

    protected override void OnCreated()
    {
        base.OnCreated();
        confirmButton.OnClick.Add(Revive);
    }

    /// <summary>
    /// The price can switch between token and money while the panel is open, so it follows the item
    /// counts.
    /// </summary>
    protected override void OnEnter() => Follow(ShowPrice, Character.Get.ItemCountChanged);

    private void ShowPrice()
    {
        mainText.SetTextLocalized("GalaxyCrewRevivalPopupText", _crew.shortName);
        portrait.ImageRef = _crew.portrait;
        var (consumable, cost) = (ReviveConsumable, _content.crewCooldownResetCost);
        // With a token the price is 1 beside the token's icon; without one it is the event's cost,
        // or 0 if there is none.
        confirmButton.SetManual(LanguageManager.Get("GalaxyRevive"), FormatUtil.FormatAmount(consumable is null ? cost?.amount ?? 0 : 1), consumable?.icon ?? cost?.CurrencyIconRef);
        confirmButton.Interactable = consumable is not null || Account.Instance.CanPay(cost);
    }

    private async void Revive()
    {
        // The token is looked up again at the press, so the request goes by what is held then. The
        // panel closes afterwards even if an error was reported.
        ErrorPanel.TryHandleError(await GalaxyMessages.ResetCooldown(_crew.id, ReviveConsumable?.ArchetypeId).SendAsync(lockUI: true));
        Close();
    }
}
