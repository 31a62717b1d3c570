/*
 * Plays the opening of a crate. Play binds both displays, shows the closed state and starts a
 * sequence that ends in OnExplosion, which swaps the crate for the keystone and brings up the text
 * and the confirm button. Hide ends it at any moment, and Skip chooses between bursting and
 * closing.
 */
using Game.Archetype;

namespace Game.CrewCrafting;

/// <summary>A crate shakes, bursts open, and shows the keystone that was in it.</summary>
public sealed class UncratePopup : Component
{
    private const double ShakeTime = 1.3;

    private Text _descText = null!;
    private Button _confirmButton = null!;
    private KeystoneCrateDisplay3D crateDisplay = null!;
    private SceneObject crateGroup = null!;
    private Particles _risingParticles = null!;
    private Particles explosionParticles = null!;
    private KeystoneDisplay3D _keystoneDisplay = null!;

    private Sequence? _sequence;

    public void Play(KeystoneCrateArchetype crate, KeystoneArchetype keystone)
    {
        Object.SetActive(true);
        _descText.SetTextLocalized("KeystoneCrateOpeningMessage", keystone.Name, crate.Name);
        crateDisplay.Bind(crate);
        _keystoneDisplay.Bind(keystone);
        ShowKeystone(false);
        _risingParticles.Play();
        // Shaking and growing are joined, so both run over the same 1.3 seconds, and the burst
        // comes after them.
        _sequence = new Sequence()
            .Append(crateGroup.Transform.ShakeRotation(new(0, 0, 9), ShakeTime))
            .Join(crateGroup.Transform.TweenScale(1.15f, ShakeTime).Ease(Ease.InCubic))
            .AppendCallback(OnExplosion);
    }

    public void Hide()
    {
        // Killed before hiding, so that a crate closed while shaking does not burst afterwards.
        _sequence?.Kill();
        _sequence = null;
        Object.SetActive(false);
    }

    /// <summary>Bursts the crate at once, and closes one that is open.</summary>
    public void Skip()
    {
        // The confirm button is active only in the open state, so it serves as the sign that the
        // crate has burst.
        if (_confirmButton.Object.ActiveSelf) Hide();
        else _sequence?.Complete();
    }

    private void OnExplosion()
    {
        _risingParticles.Stop();
        explosionParticles.Play();
        ShowKeystone(true);
        _keystoneDisplay.Transform.PunchScale(new(0.3f, 0.3f, 0), 0.5, 2);
    }

    /// <summary>
    /// Switches between the closed and the open state. It also resets the crate's scale and
    /// rotation, because the animation leaves it grown to 1.15 and the next Play must start from 1.
    /// </summary>
    private void ShowKeystone(bool isOpen)
    {
        (crateGroup.Transform.LocalScale, crateGroup.Transform.LocalRotation) = (Vector3.One, Quaternion.Identity);
        crateGroup.SetActive(!isOpen);
        _keystoneDisplay.Object.SetActive(isOpen);
        _descText.Object.SetActive(isOpen);
        _confirmButton.Object.SetActive(isOpen);
    }
}
