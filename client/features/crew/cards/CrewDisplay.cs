/*
 * Draws one crew member on a tile and passes presses on to whoever bound it. Bind stores the crew
 * member with the options and leaves the drawing to SetUI, which is tied through Follow to changes
 * in the owned and the immortalized records. Whether the tile can be pressed depends on two things
 * that arrive separately, the mark from SetEquipped and the busy state, so both paths end in
 * SetButton.
 */
namespace Game;

/// <summary>A small tile for any crew member, also one that the player doesn't have. A press tells the list who it was.</summary>
public sealed class CrewDisplay : Component
{
    private const float FrozenAlpha = 0.5f;

    private readonly Button _button = null!;
    private readonly WebSprite _portrait = null!;
    private readonly List<SkillDisplay> _skills = [];
    private readonly List<Box> _rarityImages = [];
    private Text? _nameLabel;
    private Text? _levelLabel;
    private RarityDisplay? _rarityDisplay;
    private Text? _traitsLabel;
    private SceneObject? _busyGroup;
    private Text? _busyLabel;
    private SceneObject? _equippedGroup;
    private WebSprite? _immortalBackground;
    private CanvasGroup? _portraitCanvasGroup;
    private Text? _immortalStatusLabel;

    private ICrew? _crew;
    private IReadOnlyList<string> _traitsToHighlight = [];
    private Action<ICrew>? _onSelect;
    private bool _useActiveStatus;
    private bool _isEquipped;

    public Color traitHighlightColor { get; set; } = Color.White;
    public Color busyIconTintColor { get; set; } = new(0.5f, 0.5f, 0.5f);
    public bool onlyShowHighlightedTraits { get; set; }

    /// <summary>
    /// Needs both the option from Bind and a crew member who is not idle. Without a crew member the
    /// comparison is null == false, which is false, so an unbound tile doesn't count as busy.
    /// </summary>
    public bool DisplayCrewAsBusy => _useActiveStatus && _crew?.IsActiveIdle() == false;

    /// <param name="crew">Whom to show.</param>
    /// <param name="traitsToHighlight">Those that matter to the screen.</param>
    /// <param name="onSelect">What a press does.</param>
    /// <param name="useActiveStatus">Whether those who are busy cannot be chosen.</param>
    public void Bind(ICrew crew, IReadOnlyList<string>? traitsToHighlight = null, Action<ICrew>? onSelect = null, bool useActiveStatus = false)
    {
        (_crew, _traitsToHighlight, _onSelect, _useActiveStatus) = (crew, traitsToHighlight ?? [], onSelect, useActiveStatus);
        this.Follow(SetUI, Records<OwnedCrew>.Changed, Records<Character.StoredImmortal>.Changed);
    }

    /// <summary>Marks somebody who has a place already, and cannot be chosen again.</summary>
    public void SetEquipped(bool isEquipped)
    {
        // Bind doesn't touch this mark, so a tile that is given to another crew member keeps it
        // until the next call.
        _isEquipped = isEquipped;
        _equippedGroup?.SetActive(isEquipped);
        SetButton();
    }

    public void SetUI()
    {
        // SetEquipped and the setters can come before Bind, but nothing is drawn until there is a
        // crew member.
        if (_crew is null) return;
        SetButton();
        _portrait.ImageRef = _crew.Portrait;
        _portrait.Color = DisplayCrewAsBusy ? busyIconTintColor : UIConfig.UIColor.White;
        _nameLabel?.Value = _crew.Name;
        _levelLabel?.Value = _crew.DisplayedLevelString;
        _skills.FillFixedComponents([.. _crew.BaseSkillValues], static (display, skill) => display.Set(skill.Key.ToSkill(), skill.Value));
        _rarityDisplay?.SetRarity(_crew.Rarity, _crew.MaxRarity);
        foreach (var image in _rarityImages) image.EdgeColor = _crew.ToRarityColor();
        _traitsLabel?.Value = _crew.LocalizedTraitsArray(_traitsToHighlight, traitHighlightColor, onlyShowHighlightedTraits);
        _busyGroup?.SetActive(DisplayCrewAsBusy);
        // Written even while the group is hidden, with null turned into an empty text.
        _busyLabel?.Value = _crew.LocalizedActiveStatus() ?? "";
        SetImmortal(_crew);
    }

    protected override void OnCreated() => _button.OnClick.Add(Select);

    private void Select()
    {
        if (_crew is not null) _onSelect?.Invoke(_crew);
    }

    /// <summary>
    /// Either reason alone blocks the press. It is worked out anew from both fields, so that
    /// clearing one doesn't lift the other.
    /// </summary>
    private void SetButton() => _button.Interactable = !_isEquipped && !DisplayCrewAsBusy;

    private void SetImmortal(ICrew crew)
    {
        _immortalBackground?.Object.SetActive(crew.IsImmortal);
        // Cleared for those who aren't immortal, so that a tile used again doesn't keep the
        // background of the one before.
        _immortalBackground?.ImageRef = crew.IsImmortal ? CrewCard.GetPostImmortalBg(crew) : null;
        _immortalStatusLabel?.Object.SetActive(crew.IsImmortal);
        _immortalStatusLabel?.Key = crew.IsFrozen ? "Frozen" : "CryostasisVaultDimsissedSign";
        // Set back to 1 for everybody who isn't frozen, because the same tile may have shown a
        // frozen one.
        _portraitCanvasGroup?.Alpha = crew.IsFrozen ? FrozenAlpha : 1;
    }
}
