/// <summary>A reward on the table at the end of an event: a thing on its stand, or a picture in a frame. A press explains it.</summary>
public sealed class JettyPrize : Component
{
    private const float Flight = 600;

    private readonly List<WebSprite> pictures = [];
    private readonly Text? amountText;
    private readonly Text? nameText;
    private readonly RarityDisplay? stars;
    private readonly Box? rarityStripe;
    private readonly CanvasGroup group = null!;
    private readonly SceneObject thing = null!;

    private Reward? _reward;

    public void Set(Reward reward, int total)
    {
        _reward = reward;
        foreach (var picture in pictures) picture.ImageRef = reward.type == Reward.Type.crew ? reward.portrait ?? reward.icon : reward.ship?.icon ?? reward.icon;
        amountText?.Value = FormatUtil.FormatAmount(total);
        nameText?.SetPlain(reward.fullName);
        stars?.SetRarity(reward.rarity, reward.rarity);
        rarityStripe?.Color = Math.Max(1, reward.rarity).ToRarityColor();
    }

    /// <summary>It is set on the table.</summary>
    public void Rise(float height, double delay, double time)
    {
        var place = thing.Rect.AnchoredPosition;
        group.Alpha = 0;
        thing.Rect.AnchoredPosition = place - new Vector2(0, height);
        group.TweenAlpha(1, time).Delay(delay);
        thing.Rect.TweenAnchoredPosition(place, time).Delay(delay).Ease(Ease.OutBack);
    }

    /// <summary>The player takes it along.</summary>
    public void FlyOff(double delay, double time)
    {
        thing.Rect.TweenAnchoredPosition(thing.Rect.AnchoredPosition + new Vector2(0, Flight), time).Delay(delay).Ease(Ease.InCubic);
        group.TweenAlpha(0, time).Delay(delay);
    }

    private void Explain() => ItemInfoPopup.ShowReward(_reward!);
}
