/// <summary>Asks whether the ship is to set out for another place.</summary>
public sealed partial class TravelConfirmationPopup : UIPanel
{
    /// <summary>
    /// The card starts this far right of its resting place and slides back to it.
    /// </summary>
    private const float Slide = 64;
    private const double SlideTime = 0.22;

    private readonly SceneObject card = null!;
    private readonly Text txtTitle = null!;
    private readonly Text txtInfo = null!;
    private readonly Text txtETA = null!;
    private readonly WebSprite shipSprite = null!;
    /// <summary>
    /// Kept after the answer, because Engage still reads its place once the panel has closed.
    /// </summary>
    private Builder _asked = new();
    /// <summary>
    /// The question still open, or null. Whoever answers takes it out first, so that it is answered
    /// once.
    /// </summary>
    private TaskCompletionSource<bool>? _answer;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.PopupInner;

    public override bool IsQuestion => true;

    public static Builder Build() => new();

    public override void OpenSample() => Show(Build().Destination(Character.Get.navMap!.places.First(place => place.symbol != Character.Get.location.place)));

    /// <summary>Says why something can't be done before the ship has arrived, or at all.</summary>
    internal static Task RefuseAsync(string title, string message) => ConfirmationPopupPanel.Build().TTitle(title).TMessage(message).UseBigConfirm(true).ShowAsync();

    /// <summary>Opens it, or says why the ship cannot go there.</summary>
    private async void Show(Builder asked)
    {
        if (UIMgr.Instance.FindPanel<HUD>() is { inTransit: true } || KelmSpace.SpaceShip.instance is { inTransit: true }) await RefuseAsync("AlreadyEnRoute", "CannotSetDestination");
        else if (string.IsNullOrEmpty(asked.Place?.displayName)) await RefuseAsync("UnknownPlace", "CannotTravelUndiscovered");
        else
        {
            // Whoever asks for another journey has no answer to the first one.
            Refrain();
            (_asked, _answer) = (asked, asked.Answer);
            // An open panel isn't entered again, so its texts are renewed directly.
            if (isEntered) ShowDestination();
            else Open();
            SectorMapPanel.instance?.ShowWay(asked.Place);
            return;
        }
        // Only the two refusals get here, after their message is done. SetResult throws the second
        // time, so a builder serves for one answer.
        asked.Answer.SetResult(false);
    }

    protected override void OnEnter()
    {
        Follow(ShowDestination);
        // Ends a slide still running before the resting place is read. Cut off 40 short of its
        // end, it would otherwise leave the card 40 too far right for good.
        Tweens.Complete(card.Rect);
        var place = card.Rect.AnchoredPosition;
        card.Rect.AnchoredPosition = place + new Vector2(Slide, 0);
        card.Rect.TweenAnchoredPosition(place, SlideTime).Ease(Ease.OutCubic).Unscaled();
    }

    // Also when the map is closed or something opens over it.
    protected override void OnExit()
    {
        // Does nothing after Engage, which has already taken the answer.
        Refrain();
        SectorMapPanel.instance?.HideWay();
    }

    private void ShowDestination()
    {
        var place = _asked.Place!;
        // Show has refused places without a name, so there is one to fall back on.
        txtTitle.Value = _asked.TitleText?.Invoke() ?? place.displayName!;
        txtInfo.Value = _asked.InfoText?.Invoke() ?? LanguageManager.Get("WantToTravel", place.displayName);
        txtETA.Value = place.system == Character.Get.location.system ? "" : LanguageManager.Get("ETA");
        shipSprite.ImageRef = Character.Get.CurrentShip?.icon ?? new("ship_icon", "atlas_qvm_icons_info");
    }

    /// <summary>
    /// Takes the answer before closing, since OnExit would otherwise give false. The ship is sent
    /// off before the caller hears true.
    /// </summary>
    private void Engage()
    {
        (var answer, _answer) = (_answer, null);
        Close();
        HUD.SetOut(_asked.Place!.symbol!);
        answer?.SetResult(true);
    }

    /// <summary>
    /// Cleared before it is answered, as the waiting caller may run on at once inside SetResult.
    /// </summary>
    private void Refrain()
    {
        (var answer, _answer) = (_answer, null);
        answer?.SetResult(false);
    }
}
