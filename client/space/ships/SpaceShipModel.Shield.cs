/*
 * Plays the fall and return of a ship's shield as routines that drive the bubble's fill over
 * several frames, and lights the bubble where a shot lands. A new value of shieldState starts the
 * matching routine, while ShowImpact calls OnHit on the ship that was struck. Both routines keep
 * their particles in _shieldFx through ShowHeld, so they share one slot.
 */
using System.Collections;
using Space;

namespace KelmSpace;

// The shield: struck, going down and coming up.
public sealed partial class SpaceShipModel
{
    private const double PowerOffTime = 0.8;

    private bool _shieldState;
    private SceneObject? _shieldFx;

    public ShieldBubble? shield;

    // Templates of what is seen when the shields are gone, and when they are back.
    public string? shieldPowerOffParticle { get; set; } = "ShieldDown";
    public string? shieldPowerOnParticle { get; set; } = "ShieldUp";

    /// <summary>Whether the shields are down.</summary>
    public bool shieldState
    {
        get => _shieldState;
        set
        {
            if (_shieldState == value) return;
            _shieldState = value;
            // Without a bubble the state still changes, but nothing is played.
            if (shield is not null) StartRoutine(value ? PowerOff(shield) : PowerOn(shield));
        }
    }

    /// <summary>The shield lights up around a point of the world.</summary>
    public void OnHit(Vector3 hitPoint, bool isCritical)
    {
        shield?.Hit(hitPoint, isCritical);
        weaponAudio?.PlayOnce(Sounds.Find("shield_hit"));
    }

    private IEnumerator PowerOff(ShieldBubble shield)
    {
        yield return Tween.To(shield, static s => s.Fill, static (s, v) => s.Fill = v, 0.6f, 0.2);
        yield return Flicker(shield, 1, 35);
        shield.Fill = 0;
        ShowHeld(ref _shieldFx, shieldPowerOffParticle, true);
        yield return Wait.Seconds(PowerOffTime);
        ShowHeld(ref _shieldFx, shieldPowerOffParticle, false);
    }

    private IEnumerator PowerOn(ShieldBubble shield)
    {
        // ShowHeld spawns nothing while the slot holds a live effect, so what the fall may have
        // left there is cleared first.
        ShowHeld(ref _shieldFx, shieldPowerOnParticle, false);
        ShowHeld(ref _shieldFx, shieldPowerOnParticle, true);
        yield return Flicker(shield, 0.2f, 20);
        yield return Tween.To(shield, static s => s.Fill, static (s, v) => s.Fill = v, 1, 0.2);
        yield return Tween.To(shield, static s => s.Fill, static (s, v) => s.Fill = v, 0, 0.1);
        ShowHeld(ref _shieldFx, shieldPowerOnParticle, false);
    }

    private static IEnumerator Flicker(ShieldBubble shield, float seconds, float pace)
    {
        for (; seconds > 0; seconds -= Clock.SmoothDelta)
        {
            // The remainder is taken while the time is still a double, so that the float keeps the
            // small steps between frames in a long session.
            shield.Fill = Noise.At((float)(Clock.Time % 1000) * pace);
            yield return null;
        }
    }
}
