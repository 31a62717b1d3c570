namespace Game.CrewCrafting;

/// <summary>A bar for each rarity, as long as its share of a pool of crew, and how many people that still holds.</summary>
public sealed class VeltroRarityDisplay : Component
{
    private readonly SceneObject _container = null!;
    private readonly List<SceneObject> _elements = [];
    private readonly Text? _totalLabel;
    private float _count;

    /// <summary>The colours of the number for a pool that is still whole, and for one of which little is left.</summary>
    public Color LowColor { get; set; } = Color.White;

    /// <inheritdoc cref="LowColor"/>
    public Color HighColor { get; set; } = Color.White;

    public double TweenTime { get; set; } = 0.4;

    /// <param name="breakdown">The share of each rarity, whose first has the index 0.</param>
    /// <param name="filtered">How many are left of the pool.</param>
    /// <param name="total">How many it can have.</param>
    public void AnimateTo((int RarityIndex, float Share)[] breakdown, int filtered, int total)
    {
        foreach (var (index, bar) in _elements.Index())
        {
            var share = Math.Clamp(Array.Find(breakdown, part => part.RarityIndex == index).Share, 0, 1);
            Tweens.Kill(bar.Rect);
            // A rarity that nobody has keeps a line.
            Tween.To(bar.Rect, static rect => rect.Width, static (rect, width) => rect.Width = width, 1 + share * (_container.Rect.Width - 1), TweenTime).Ease(Ease.InOutCubic);
        }
        if (_totalLabel is null) return;
        Tweens.Kill(this);
        Tweens.Kill(_totalLabel);
        _count = 0;
        ShowCount(0);
        Tween.To(this, static display => display._count, static (display, count) => display.ShowCount(count), (float)filtered, TweenTime);
        var left = total > 0 ? (float)filtered / total : 0;
        _totalLabel.TweenColor(filtered == 0 ? new(1, 0, 0) : Color.Lerp(LowColor, HighColor, Math.Clamp(1 - left, 0, 1)), TweenTime);
    }

    private void ShowCount(float count)
    {
        _count = count;
        _totalLabel!.Value = count == 0 ? ":(" : FormatUtil.FormatAmount((int)MathF.Round(count));
    }
}
