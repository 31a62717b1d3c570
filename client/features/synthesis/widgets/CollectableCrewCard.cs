/*
 * Draws one crew member as a card whose look follows from two facts, whether there is an owned
 * instance and whether the crew is immortal. Bind stores the crew and the click action, sets the
 * opacity of the whole card and redraws everything through InitializeUI. A press runs the action
 * of the latest Bind, or nothing if there was none.
 */
namespace Game.CrewCrafting;

/// <summary>Somebody who may come: met or not, on the way to immortality, immortal, or frozen in the vault.</summary>
public sealed class CollectableCrewCard : Component
{
    private static readonly Color _silhouette = Color.Parse("#02060D").WithAlpha(0.88f);

    private SceneObject _dismissMarker = null!;
    private SceneObject _bottomImmortalized = null!;
    private ProgressBar _bottomProgress = null!;
    private SceneObject _immortalizedBg = null!;
    private SceneObject _portraitBgDark = null!;
    private Box frame = null!;
    private Text _crewLongName = null!;
    private WebSprite _portrait = null!;
    private RarityDisplay _rarityDisplay = null!;
    private CanvasGroup group = null!;

    private ICrew? _crew;
    private Action? _onClick;

    /// <summary>Whoever is busy.</summary>
    public Color LockedColor { get; set; } = new(0.5f, 0.5f, 0.5f, 1);

    public void Bind(ICrew? crew, float alpha, Action? onClick = null)
    {
        (_crew, _onClick) = (crew, onClick);
        group.Alpha = alpha;
        InitializeUI();
    }

    private void InitializeUI()
    {
        // Set before the null check, so that binding null clears the picture. The rest of the card
        // keeps its former values then.
        _portrait.ImageRef = _crew?.Portrait;
        if (_crew is not { } crew) return;
        var (isOwned, isImmortal) = (crew.InstanceId >= 1, crew.IsImmortal);
        // Immortal without an instance means stored, and neither means unknown. An owned crew
        // member is never either of these, immortal or not.
        var isStored = isImmortal && !isOwned;
        var isUnknown = !isImmortal && !isOwned;
        _crewLongName.Value = crew.ShortName;
        _crewLongName.Color = Theme.Color(isUnknown ? "muted" : "text");
        _rarityDisplay.SetRarity(crew.Rarity, crew.MaxRarity);
        // Unknown crew show as a dark silhouette. Others are white, or LockedColor when their
        // status is not 0, and stored ones are half transparent: a busy owned one is grey at alpha
        // 1, an idle stored one white at 0.5.
        _portrait.Color = isUnknown ? _silhouette : (crew.ActiveStatus != 0 ? LockedColor : Color.White).WithAlpha(isStored ? 0.5f : 1);
        frame.EdgeColor = Theme.Color(isImmortal ? "main" : isUnknown ? "edge-quiet" : "edge-muted");
        _immortalizedBg.SetActive(isImmortal);
        _bottomImmortalized.SetActive(isImmortal);
        _dismissMarker.SetActive(isStored);
        _portraitBgDark.SetActive(isUnknown);
        _bottomProgress.Object.SetActive(isOwned && !isImmortal);
        _bottomProgress.Value = CrewOrders.ImmortalityOf(crew);
    }

    private void Press() => _onClick?.Invoke();
}
