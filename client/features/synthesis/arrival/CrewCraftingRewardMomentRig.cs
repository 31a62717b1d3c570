namespace Game.CrewCrafting;

/// <summary>The look at the deck: it rises from the boards to the gate and the sky while the call goes out.</summary>
public sealed class CrewCraftingRewardMomentRig : Component
{
    private const double PanTime = 5.5;
    private const float Near = 1.14f;
    private const float Picture = 1440;

    private RectTransform deck = null!;
    private bool playing;

    public void PanUp()
    {
        Reset();
        playing = true;
        deck.TweenAnchoredY(0, PanTime).Ease(Ease.InOutSine);
        deck.TweenScale(1, PanTime).Ease(Ease.InOutSine);
        UISoundMgr.PlayClip(Sounds.Get("arrival_call"));
    }

    public void Reset()
    {
        playing = false;
        Tweens.Kill(deck);
        deck.LocalScale = new(Near, Near, 1);
        // As far down as the picture reaches in this window.
        deck.AnchoredPosition = new(0, Math.Max(0, (Picture * Near - Rect.Size.Y) / 2));
    }

    protected override void OnStarted()
    {
        if (!playing) Reset();
    }
}
