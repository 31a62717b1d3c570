using System.Collections;
using Space;

namespace KelmSpace;

// The end of a ship, what is left of it, and its return.
public sealed partial class SpaceShipModel
{
    private const float DeathForce = 7;
    private const double BurnTime = 6, StandTime = 1.3, DriftTime = 7.25, WreckFireTime = 4.5, DeathEffectTime = 8, DisabledTime = 6;

    private ShipWreck? fracInstance;

    /// <summary>Whether it has been destroyed. Who clears up after a battle sets it back.</summary>
    public bool isDead { get; set; }

    // Templates of effects.
    public string[] deathParticle { get; set; } = ["ShipExplosion"];
    public string? burnoutParticle { get; set; } = "ShipBurnout";
    public string? disabledParticle { get; set; } = "ShipDisabled";
    public string[] respawnParticle { get; set; } = ["ShipRespawn"];

    /// <summary>The player's own ship is lost. Whoever listens says what is seen of that.</summary>
    public event Action<SpaceShipModel>? OnDeath;

    public void Death(bool isPlayer, float force)
    {
        if (isPlayer) OnDeath?.Invoke(this);
        else PlayBoomFx(force);
    }

    /// <summary>The ship bursts into pieces, which drift apart and burn away. One that is hidden is lost unseen.</summary>
    public void PlayBoomFx(float force)
    {
        if (isDead) return;
        if (Object.IsActive) StartRoutine(Explode(force));
        else isDead = true;
    }

    /// <summary>Takes the wreck away.</summary>
    public void HideBodies()
    {
        fracInstance.Live()?.Object.DestroyNow();
        fracInstance = null;
    }

    /// <summary>The ship lies still, with sparks on its hull.</summary>
    public void Disable()
    {
        if (disabledParticle is not null) ShowOn(this, disabledParticle, Transform.Position, Transform.Rotation, DisabledTime);
    }

    /// <summary>The wreck burns, for a while or until it is gone.</summary>
    public void BurnoutParticle(bool loop)
    {
        if (burnoutParticle is null) return;
        var fire = Templates.Create(burnoutParticle, Object);
        fire.Get<LightBurst>()?.Loops = loop;
        if (!loop) PassBy(fire, DeathEffectTime).Forget();
    }

    /// <summary>The ship comes back out of nothing.</summary>
    public void Respawn()
    {
        _cloakState = false;
        SetCloak(1);
        EnableAllRenderers();
        foreach (var effect in respawnParticle) ShowOn(this, effect, Transform.Position, Transform.Rotation, DeathEffectTime);
    }

    private IEnumerator Explode(float force)
    {
        isDead = true;
        HideBodies();
        var wreck = fracInstance = ShipWreck.Create(hull, Object);
        LeaveFiresTo(wreck);
        DisableAllRenderers();
        weaponAudio?.PlayOnce(Sounds.Find("explosion"));
        foreach (var effect in deathParticle)
        {
            ShowOn(this, effect, Transform.Position, Transform.Rotation, DeathEffectTime);
            if (burnoutParticle is not null) ShowOn(this, burnoutParticle, Transform.Position, Transform.Rotation, DeathEffectTime);
        }
        if (wreck is not null)
        {
            Tween.To(wreck, static w => w.Progress, static (w, v) => w.Progress = v, 1, BurnTime);
            yield return Wait.Seconds(StandTime);
            wreck.Live()?.Burst(force);
        }
        yield return Wait.Seconds(DriftTime);
        HideBodies();
    }

    /// <summary>The fires on the hull drift away with its pieces, and go out with them.</summary>
    private void LeaveFiresTo(ShipWreck? wreck)
    {
        for (var i = 0; i < _passingEffects.Count; i++)
        {
            var (until, fire, isFire) = _passingEffects[i];
            if (!isFire || fire.IsDestroyed) continue;
            if (wreck is not null) fire.SetParent(wreck.PieceNear(fire.Transform.Position), keepWorld: true);
            _passingEffects[i] = (wreck is null ? 0 : Math.Min(until, Clock.Time + WreckFireTime), fire, true);
        }
    }
}
