namespace Game.FleetBossBattles.UI;

/// <summary>Something that a link asks for. What the fleet often needs at the moment stands out as long as nobody has come.</summary>
public sealed class ComboNodeTrait : Component
{
    private const string Hidden = "?";

    private readonly Text text = null!;
    private readonly GlowSpot trendingTraitLightImage = null!;

    public bool IsTrendingTrait { get; private set; }

    public void Set(string trait, bool isTrending)
    {
        text.Value = ConfigFromServer.Instance.NameForTrait(trait);
        IsTrendingTrait = isTrending;
    }

    public void Show(bool isFree, Color color)
    {
        var isLit = IsTrendingTrait && isFree;
        trendingTraitLightImage.Object.SetActive(isLit);
        text.Weight = isLit ? 700 : 600;
        text.Color = !isFree ? Color.Lerp(color, Color.White, 0.5f).WithAlpha(0.8f) : text.Value == Hidden ? Color.Parse("#C99BFF") : isLit ? Color.White : Theme.Color("text");
    }
}
