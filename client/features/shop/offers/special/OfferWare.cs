using Core.Platform.SDK.Payments;

namespace Game.Offers;

/// <summary>What hangs in the peddler's coat, with its price and how long it is to be had. What isn't to be had now is wrapped.</summary>
public sealed class OfferWare : Component
{
    private const double SwingTime = 0.6;

    private static readonly ImageRef _parcel = new("rooms/peddler_parcel");

    private WebSprite _image = null!;
    private SceneObject glow = null!;
    private SceneObject price = null!;
    private SceneObject timerRow = null!;
    private WebSprite _currencyIcon = null!;
    private Text _costTxt = null!;
    private Game.Activities.TimerDisplay _timerDisplay = null!;
    private Action? _choose;

    /// <summary>Where the string of its tag is tied.</summary>
    public RectTransform Hook => _image.Rect;

    public void Set(PlayerListingView listing, bool isChosen, Action choose)
    {
        _choose = choose;
        if (isChosen && !glow.ActiveSelf) Swing();
        glow.SetActive(isChosen);
        _image.ImageRef = listing.active ? listing.DefaultImage(0)?.ToImageRef() : _parcel;
        price.SetActive(listing.active);
        if (listing.active) listing.PopulatePriceDisplay(_currencyIcon, _costTxt);
        var end = Timestamp.FromDateTime(listing.endTime);
        timerRow.SetActive(listing.active && end.IsIncomplete);
        if (timerRow.ActiveSelf) _timerDisplay.Set(end);
        else _timerDisplay.Clear();
    }

    public void Swing()
    {
        Tweens.Complete(_image.Transform);
        _image.Transform.PunchRotation(new(0, 0, 5), SwingTime, vibrations: 3);
    }

    protected override void OnDisabled() => _timerDisplay.Clear();

    private void Choose() => _choose?.Invoke();
}
