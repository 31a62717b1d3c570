using Game.Archetype;

namespace Game.CrewCrafting;

/// <summary>A socket for a keystone: dark while it is empty.</summary>
public sealed class KeystoneSlotDisplay : Component
{
    private const double LightTime = 0.15;

    private Button _button = null!;
    private KeystoneDisplay _keystoneDisplay = null!;
    private CanvasGroup light = null!;
    private SceneObject lacking = null!;

    private KeystoneArchetype? _archetype;
    private Action? _onPress;

    /// <summary>Fills the socket, or empties it. A press does what was said last, and nothing else.</summary>
    public void SetKeystone(KeystoneArchetype? archetype, bool isOwned, Action? onPress)
    {
        var isOther = archetype != _archetype;
        (_archetype, _onPress) = (archetype, onPress);
        _button.Interactable = archetype is not null;
        _keystoneDisplay.Object.SetActive(archetype is not null);
        lacking.SetActive(archetype is not null && !isOwned);
        if (archetype is not null) _keystoneDisplay.Bind(archetype, selected: false, clickHandler: null);
        if (!isOther) return;
        Tweens.Kill(light);
        light.TweenAlpha(archetype is not null && isOwned ? 1 : 0, LightTime);
        if (archetype is not null) _keystoneDisplay.Transform.PunchScale(new(0.12f, 0.12f, 0), 0.3, vibrations: 1);
    }

    private void Press() => _onPress?.Invoke();
}
