/// <summary>The stars of a crew member or an item: as many as it can have, with those filled that it has.</summary>
public sealed class RarityDisplay : Component
{
    private readonly List<Image> _images = [];
    private Image baseImage = null!;

    public Color emptyColor { get; set; } = Color.White;
    public Color fullColor { get; set; } = Color.White;

    /// <summary>Whether the stars that are filled have the colour of the rarity, in place of <see cref="fullColor"/>.</summary>
    public bool hasRarityColor { get; set; }

    public Sprite? emptySprite { get; set; }
    public Sprite? fullSprite { get; set; }

    public void SetRarity(int rarity, int maximum)
    {
        if (hasRarityColor && maximum > 0) fullColor = UIConfig.UIColor.RarityColors[Math.Min(maximum, UIConfig.UIColor.RarityColors.Length) - 1];
        if (_images.Count == 0) _images.Add(baseImage);
        while (_images.Count < maximum) _images.Add(baseImage.Object.Copy(baseImage.Object.Parent).Get<Image>()!);
        for (var i = 0; i < _images.Count; i++)
        {
            _images[i].Object.SetActive(i < maximum);
            _images[i].Color = i < rarity ? fullColor : emptyColor;
            if ((i < rarity ? fullSprite : emptySprite) is { } sprite) _images[i].Sprite = sprite;
        }
    }

    /// <summary>As <see cref="SetRarity"/>, with the last star lighting up.</summary>
    public Sequence AnimateRarity(int rarity, int maximum)
    {
        SetRarity(rarity, maximum);
        var sequence = new Sequence();
        if (rarity < 1 || rarity > _images.Count) return sequence;
        var star = _images[rarity - 1];
        star.Color = emptyColor;
        return sequence.Append(star.TweenColor(fullColor, 1.5))
            .Join(star.Transform.PunchScale(new(1.2f, 1.2f, 1), 1, vibrations: 1, elasticity: 0.2f).Ease(Ease.InBack));
    }
}
