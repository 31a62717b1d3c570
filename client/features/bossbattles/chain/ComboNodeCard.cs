/*
 * Draws one link of the chain as a card with its ring, face, names and wanted traits. Init stores
 * the node, works out whether the player may fill it, builds the trait labels and sets the first
 * state. SetState repaints the whole card and is called again whenever the choice changes. The
 * card doesn't decide what a press means; it raises Pressed with itself and leaves that to the
 * listener.
 */
using Game.FleetBossBattles.UI.Widgets;

namespace Game.FleetBossBattles.UI;

/// <summary>A link of the chain: a place for one face, and what it asks for.</summary>
public sealed class ComboNodeCard : Component
{
    private const double FlashTime = 0.4;

    private readonly Button button = null!;
    private readonly Box ring = null!;
    private readonly GlowSpot halo = null!;
    private readonly SceneObject plus = null!;
    private readonly SceneObject cross = null!;
    private readonly WebSprite characterIcon = null!;
    private readonly Text characterName = null!;
    private readonly Text captainName = null!;
    private readonly SceneObject traitsParent = null!;
    private readonly List<ComboNodeTrait> _traits = [];
    private bool _isFree;

    public Color inactiveColor { get; set; } = Color.White;
    public Color activeColor { get; set; } = Color.White;
    public Color activatedBySelfColor { get; set; } = Color.White;

    public ComboChainIndicatorState CurrentState { get; private set; }
    public int Index { get; private set; }

    /// <summary>The battle station of whoever has been chosen for this link.</summary>
    public int CrewSlotIndex { get; set; }

    /// <summary>A press on a link that the player can fill, or has chosen somebody for.</summary>
    public Signal<ComboNodeCard> Pressed { get; } = new();

    public FleetBossBattlesComboNode Node { get; private set; } = null!;

    public void Init(FleetBossBattlesComboNode node, FleetBossBattlesCombo combo, Group? group, int index)
    {
        (Node, Index) = (node, index);
        // SetState reads this for the button, the plus and the dimming, so it has to be known
        // before the first state is set.
        _isFree = combo.CanUnlock && !combo.ReachedRestartLimit && !node.IsActivated;
        // The labels have to exist before SetState, which colours each of them.
        SetupTraits(group);
        // An activated node must carry its UnlockedCharacter, which tells the player's own link
        // from another captain's.
        SetState(!node.IsActivated ? ComboChainIndicatorState.Inactive : node.UnlockedCharacter!.IsCurrent ? ComboChainIndicatorState.ActivatedBySelf : ComboChainIndicatorState.Active, null);
    }

    /// <param name="crew">Whom the player has chosen.</param>
    public void SetState(ComboChainIndicatorState state, ICrew? crew)
    {
        CurrentState = state;
        var isEmpty = state == ComboChainIndicatorState.Inactive;
        var color = state switch
        {
            ComboChainIndicatorState.Inactive => inactiveColor,
            ComboChainIndicatorState.Active => activeColor,
            _ => activatedBySelfColor,
        };
        // An empty link that the player can't fill is dimmed; in the other cases the colour stays
        // as it is.
        ring.EdgeColor = ring.EdgeTo = ring.GlowColor = isEmpty && !_isFree ? color.WithAlpha(0.4f) : color;
        ring.Glow = state == ComboChainIndicatorState.Highlighted ? 40 : isEmpty ? 0 : 20;
        halo.Color = color.WithAlpha(state == ComboChainIndicatorState.Highlighted ? 0.4f : isEmpty ? 0.1f : 0.24f);
        // This depends on the node and not on the state, so a highlighted card can still be
        // pressed to take the choice back.
        button.Interactable = _isFree;
        plus.SetActive(isEmpty && _isFree);
        cross.SetActive(state == ComboChainIndicatorState.Highlighted);
        characterIcon.Object.SetActive(!isEmpty);
        characterName.Object.SetActive(!isEmpty);
        captainName.Object.SetActive(!isEmpty);
        foreach (var trait in _traits) trait.Show(isEmpty, color);
        if (isEmpty) return;
        // Init passes no crew, so a link that is already taken shows the node's archetype. If that
        // is missing too, the icon and the name stay empty.
        IDisplayableCrew? shown = crew ?? (IDisplayableCrew?)Node.UnlockedCrewArchetype;
        characterIcon.ImageRef = shown?.Icon;
        characterName.Value = shown?.ShortName ?? "";
        captainName.Color = color;
        // Another captain's name is shown as plain text, while both of the player's own states
        // share a translated label.
        if (state == ComboChainIndicatorState.Active) captainName.SetPlain(Node.UnlockedCharacter?.Name ?? "");
        else captainName.Key = "FleetBossBattlesComboChainPanelYou";
    }

    /// <summary>The ring lights up when somebody has just come.</summary>
    public void Flash()
    {
        ring.Transform.LocalScale = new(1.12f, 1.12f, 1);
        ring.Transform.TweenScale(Vector3.One, FlashTime).Ease(Ease.OutCubic);
    }

    protected override void OnCreated() => button.OnClick.Add(() => Pressed.Raise(this));

    private void SetupTraits(Group? group)
    {
        traitsParent.ClearChildren();
        _traits.Clear();
        // Hidden traits get their labels after the visible ones. Without a group none of them
        // counts as trending.
        foreach (var trait in Node.VisibleTraits.Concat(Node.HiddenTraits))
        {
            var label = Templates.Create<ComboNodeTrait>("ComboNodeTrait", traitsParent);
            label.Set(trait, group?.ComboTrendingTraits.Contains(trait) == true);
            _traits.Add(label);
        }
    }
}
