using System.Collections;
using Space;

namespace KelmSpace;

// The shield: struck, going down and coming up.
public sealed partial class SpaceShipModel
{
    private bool _shieldState;

    public ShieldBubble? shield;

    /// <summary>Whether the shields are down.</summary>
    public bool shieldState
    {
        get => _shieldState;
        set
        {
            if (_shieldState == value) return;
            _shieldState = value;
            if (shield is not null) StartRoutine(value ? PowerOff(shield) : PowerOn(shield));
        }
    }

    /// <summary>The shield lights up around a point of the world.</summary>
    public void OnHit(Vector3 hitPoint, bool isCritical)
    {
        shield?.Hit(hitPoint, isCritical);
        weaponAudio?.PlayOnce(Sounds.Find("shield_hit"));
    }

    private static IEnumerator PowerOff(ShieldBubble shield)
    {
        yield return Tween.To(shield, static s => s.Fill, static (s, v) => s.Fill = v, 0.6f, 0.2);
        yield return Flicker(shield, 1, 35);
        shield.Fill = 0;
    }

    private static IEnumerator PowerOn(ShieldBubble shield)
    {
        yield return Flicker(shield, 0.2f, 20);
        yield return Tween.To(shield, static s => s.Fill, static (s, v) => s.Fill = v, 1, 0.2);
        yield return Tween.To(shield, static s => s.Fill, static (s, v) => s.Fill = v, 0, 0.1);
    }

    private static IEnumerator Flicker(ShieldBubble shield, float seconds, float pace)
    {
        for (; seconds > 0; seconds -= Clock.SmoothDelta)
        {
            shield.Fill = Noise.At((float)(Clock.Time % 1000) * pace);
            yield return null;
        }
    }
}
