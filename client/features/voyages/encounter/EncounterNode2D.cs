/*
 * Draws one contest of the row as a ring with one or two skill icons. SetupNode sets the icons,
 * the size and the open state, and SetState later recolours the ring as the contest is settled or
 * highlighted. The colours are read at those moments, so they must be set beforehand. A press
 * reports whether the node was highlighted, and the listener decides what follows.
 */
namespace Voyages;

/// <summary>A contest in the row of an encounter: its skills, and how it went.</summary>
public sealed class EncounterNode2D : Component
{
    private const float BossScale = 1.4f;

    private readonly Box ring = null!;
    private readonly Box selector = null!;
    private readonly SceneObject line = null!;
    private readonly Row icons = null!;
    private readonly Image primaryImg = null!;
    private readonly Image secondaryImg = null!;

    private State _state;
    private bool _isBoss;

    /// <summary>
    /// EncounterMainWindow casts the state of a contest to this enum by number, so the order
    /// matters. Highlighted is set by the window itself.
    /// </summary>
    public enum State { unresolved, succeed, failed, highlighted }

    // The colours of the scene.
    public Color successColor { get; set; }
    public Color failedColor { get; set; }
    public Color selectionColor { get; set; }
    public Color bossColor { get; set; }
    public Color openColor { get; set; }

    /// <summary>Nothing follows it, so no line leads on.</summary>
    public bool isLast { set => line.SetActive(!value); }

    /// <summary>Tells whether it was highlighted.</summary>
    public Signal<bool> OnClicked { get; } = new();

    public void SetupNode(Skill primary, Skill secondary, bool isBoss)
    {
        // Kept before SetState runs below, which needs it to pick the colour of an open ring.
        _isBoss = isBoss;
        foreach (var (image, skill) in ((Image, Skill)[])[(primaryImg, primary), (secondaryImg, secondary)])
        {
            // A contest with one skill passes none as the second, and its icon is hidden.
            image.Object.SetActive(skill != Skill.none);
            (image.Sprite, image.Color) = (SkillSpriteSet.FindSkillIcon(skill), isBoss ? bossColor : SkillSpriteSet.FindSkillColor(skill));
        }
        Transform.LocalScale = Vector3.One * (isBoss ? BossScale : 1);
        SetState(State.unresolved);
    }

    public void SetState(State state)
    {
        _state = state;
        ring.EdgeColor = ring.EdgeTo = state switch
        {
            State.succeed => successColor,
            State.failed => failedColor,
            State.highlighted => selectionColor,
            _ => _isBoss ? bossColor : openColor,
        };
        ring.Glow = state == State.highlighted ? 24 : 0;
        ring.GlowColor = selectionColor.WithAlpha(0.7f);
        // A settled contest fades its icons, and an open or highlighted one has them at full
        // strength, so a change back restores them.
        icons.Object.GetOrAdd<CanvasGroup>().Alpha = state is State.succeed or State.failed ? 0.55f : 1;
    }

    /// <summary>Marks the contest that comes now.</summary>
    public void SetCurrent(bool isCurrent) => selector.Object.SetActive(isCurrent);

    /// <summary>
    /// The flag is worked out before the listeners run, so it tells the state at the press even if
    /// they change it.
    /// </summary>
    private void Click() => OnClicked.Raise(_state == State.highlighted);
}
