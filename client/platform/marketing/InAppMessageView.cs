/// <summary>
/// A message of the marketing service: a postcard over the game. It comes when the player is on a screen that he can leave, its picture has
/// arrived and nobody teaches him anything. Not a panel, because all panels are locked while it lies there.
/// </summary>
public sealed class InAppMessageView : Component
{
    // Screens that open by themselves come one after the other, with hardly a moment between them.
    private const double Quiet = 1;
    private const double DarkenTime = 0.2, GlideTime = 0.32, RiseTime = 0.18, FlightTime = 0.22;
    private const float Below = -1100, Above = 1100, Tilt = 1.6f, FirstTilt = 6, Rise = 24;

    private readonly CanvasGroup everything = null!;
    private readonly CanvasGroup shade = null!;
    private readonly SceneObject card = null!;
    private readonly WebSprite picture = null!;
    private readonly Text sentence = null!;
    private readonly Image stamp = null!;
    private readonly CanvasGroup answers = null!;
    private readonly Button firstBtn = null!;
    private readonly Button secondBtn = null!;
    private readonly Button quietBtn = null!;

    private readonly SceneObject stampRoot = null!;

    private MarketingMessage _message = null!;
    private double _quietSince = double.PositiveInfinity;
    private bool _isShown;
    private bool _isLeaving;

    public Sound? ShownSound { get; set; }

    private static bool IsGoodMoment => Account.Instance.playerStarted && KelmSwrvePushNotificationListener.IsSafe && !UIMgr.Instance.IsAnyUILocked
        && !TutorialManager.instance.HasCommands;

    /// <summary>Shows a message, in place of one that has not come yet.</summary>
    public static void Show(MarketingMessage message)
    {
        // A view that is flying off will destroy itself soon, so it can't take a new message; only
        // then, or when there is none, a fresh scene is added.
        var view = SceneTree.FindAll<InAppMessageView>().Find(static view => !view._isLeaving) ?? Scenes.Add("InAppMessage")!.Get<InAppMessageView>()!;
        // A card that already lies on the screen keeps its message, and the new one is dropped.
        if (!view._isShown) view.Fill(message);
    }

    /// <summary>
    /// The scene is there before its message may be seen, so it stays hidden until OnFrame calls
    /// Appear.
    /// </summary>
    protected override void OnCreated() => everything.SetVisible(false);

    /// <summary>
    /// Each frame without a picture or a good moment starts the quiet time anew, so the second must
    /// pass unbroken: after a bad frame at 10.0 the card comes at 11.0 at the earliest.
    /// </summary>
    protected override void OnFrame()
    {
        if (_isLeaving) return;
        if (_isShown)
        {
            if (Input.IsPressed(Key.Escape)) Dismiss();
        }
        else if (picture.Sprite is null || !IsGoodMoment) _quietSince = Clock.UnscaledTime;
        else if (Clock.UnscaledTime - _quietSince >= Quiet) Appear();
    }

    protected override void OnDestroyed()
    {
        // Frees the screens when the view goes away while its card is still up. After Leave this
        // does nothing, because _isShown is false by then.
        if (_isShown) KelmSwrveMessageListener.OnDismiss();
    }

    private void Fill(MarketingMessage message)
    {
        _message = message;
        picture.ImageRef = message.picture;
        sentence.SetPlain(message.text);
        // One entry for each button, in the same order, and null where the action leads to no
        // place. Actions are cleaned first because FindPlace looks for "goto" in lower case.
        var ways = message.buttons.Select(choice => Swrve.FindPlace(KelmSwrveButtonListener.CleanString(choice.action))).ToList();
        stampRoot.SetActive(ways.FirstOrDefault() is { Icon: not "" });
        // There are two slots, so a third button in a message is not shown.
        foreach (var (i, button) in new[] { firstBtn, secondBtn }.Index())
        {
            button.Object.SetActive(i < message.buttons.Count);
            // An unused slot is only hidden; going on would read past the end of the buttons and
            // of ways.
            if (i >= message.buttons.Count) continue;
            button.Text = message.buttons[i].text;
            // Null takes away the icon of an earlier message, since a waiting view can be filled
            // again.
            button.Sprite = ways[i] is { Icon: not "" and var icon } ? Sprites.Get(icon) : null;
        }
        if (ways.FirstOrDefault() is { Icon: not "" and var place }) stamp.Sprite = Sprites.Get(place);
        quietBtn.Object.SetActive(message.buttons.Count == 0);
    }

    private void Appear()
    {
        _isShown = true;
        // The lock makes IsGoodMoment false from here on. That doesn't matter to this card, as
        // OnFrame asks for it only while _isShown is false.
        KelmSwrveMessageListener.OnShow();
        everything.SetVisible(true);
        UISoundMgr.PlayClip(ShownSound);
        (shade.Alpha, answers.Alpha) = (0, 0);
        // The resting heights must be read before both parts are moved away, since the tweens lead
        // back to them.
        var (place, rest) = (card.Rect.AnchoredPosition.Y, answers.Rect.AnchoredPosition.Y);
        card.Rect.AnchoredPosition = new(card.Rect.AnchoredPosition.X, Below);
        card.Rect.LocalAngles = new(0, 0, FirstTilt);
        answers.Rect.AnchoredPosition = new(answers.Rect.AnchoredPosition.X, rest - Rise);
        // Shade, glide and turn begin together; the answers follow when the glide of 0.32 s is
        // over and take 0.18 s, half a second in all.
        new Sequence().Append(shade.TweenAlpha(1, DarkenTime))
            .Join(card.Rect.TweenAnchoredY(place, GlideTime).Ease(Ease.OutCubic))
            .Join(card.Rect.TweenRotation(new Vector3(0, 0, Tilt), GlideTime).Ease(Ease.OutBack))
            .Append(answers.TweenAlpha(1, RiseTime)).Join(answers.Rect.TweenAnchoredY(rest, RiseTime).Ease(Ease.OutCubic))
            .Unscaled().For(this);
    }

    private void ChooseFirst() => Choose(0);

    private void ChooseSecond() => Choose(1);

    /// <summary>The card flies off while the new screen appears.</summary>
    private void Choose(int number) => Leave(Above, () => KelmSwrveButtonListener.OnAction(_message.buttons[number].action));

    private void Dismiss() => Leave(Below, null);

    /// <summary>
    /// The single way out for every button and for Escape. A second press during the flight is
    /// ignored, so the action runs once.
    /// </summary>
    private void Leave(float to, Action? next)
    {
        if (_isLeaving) return;
        _isLeaving = true;
        // The lock must go before next runs, because next may open another screen.
        KelmSwrveMessageListener.OnDismiss();
        _isShown = false;
        // Ends an entrance that is still running, which would pull the card back while it flies
        // off.
        Tweens.Kill(this);
        everything.Interactable = false;
        new Sequence().Append(card.Rect.TweenAnchoredY(to, FlightTime).Ease(Ease.InCubic)).Join(everything.TweenAlpha(0, FlightTime))
            .AppendCallback(Object.Destroy).Unscaled().For(this);
        // Runs at once and doesn't wait for the flight; the view destroys itself 0.22 s later.
        next?.Invoke();
    }
}
