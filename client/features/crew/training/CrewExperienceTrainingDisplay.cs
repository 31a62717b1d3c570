using Game.Archetype;

namespace Game.CrewQuarters;

/// <summary>One kind of training, with how much of it the player has.</summary>
public sealed class CrewExperienceTrainingDisplay : Component
{
    private const float ChosenScale = 0.8f;
    private const double AnimationTime = 0.2;

    private readonly Toggle _toggle = null!;
    private readonly Text _quantity = null!;
    private readonly Text _nameLabel = null!;
    private readonly Text _xpLabel = null!;
    private readonly Box _backgroundImage = null!;
    private readonly WebSprite _icon = null!;
    private readonly RarityDisplay _rarityDisplay = null!;
    private Action<bool>? _onToggleValueChanged;

    public Toggle Toggle => _toggle;
    public Text Quantity => _quantity;

    /// <param name="archetype">The kind.</param>
    /// <param name="xp">What one of it is worth to the player's crew.</param>
    /// <param name="onToggleValueChanged">Hears when it is chosen, and when it isn't any more.</param>
    public void Bind(CrewExperienceTrainingArchetype archetype, float xp, Action<bool> onToggleValueChanged)
    {
        _onToggleValueChanged = onToggleValueChanged;
        var held = archetype.InventoryItem?.Quantity ?? 0;
        _quantity.Value = FormatUtil.FormatAmount(held);
        _nameLabel.Value = archetype.name;
        _xpLabel.SetTextLocalized("CrewXpGain", (int)MathF.Round(xp));
        _icon.ImageRef = archetype.icon;
        _icon.Color = Color.White.WithAlpha(held > 0 ? 1 : 0.4f);
        _backgroundImage.ShowRarity(archetype.rarity);
        _rarityDisplay.SetRarity(archetype.rarity, archetype.rarity);
    }

    public void Cleanup() => _onToggleValueChanged = null;

    public void Animate(bool isOn)
    {
        Tweens.Complete(_backgroundImage.Transform);
        _backgroundImage.Transform.TweenScale(Vector3.One * (isOn ? ChosenScale : 1), AnimationTime).Ease(Ease.InCirc);
    }

    protected override void OnCreated() => _toggle.OnChanged.Add(isOn =>
    {
        Animate(isOn);
        _onToggleValueChanged?.Invoke(isOn);
    });
}
