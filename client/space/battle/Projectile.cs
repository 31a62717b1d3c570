using Space;

/// <summary>A shot that is seen to fly from a muzzle to its target. Instances are used again and again.</summary>
public abstract class Projectile : Component, ILightSource
{
    public float speed { get; set; }
    public float duration { get; set; }

    /// <summary>The seconds between the flash at the muzzle and the launch.</summary>
    public float fireDelay { get; set; }

    // Templates of effects.
    public string? muzzleFlash { get; set; }
    public string? hit { get; set; }
    public string? fizzle { get; set; }
    public string? critHit { get; set; }

    public Sound? soundFire { get; set; }
    public Sound? soundHit { get; set; }
    public Sound? soundCrit { get; set; }

    /// <summary>How wide it shines.</summary>
    public float Thickness { get; set; } = 0.3f;

    public Transform? source { get; set; }
    public Transform? destination { get; set; }

    /// <summary>The colour of the side that fires.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>A critical hit, which everybody should see coming.</summary>
    public bool IsStrong { get; set; }

    public Action? OnBeginHit { get; set; }
    public Action? OnEndHit { get; set; }
    public Action? OnFinished { get; set; }

    /// <summary>The camera has jumped, and the ships with it.</summary>
    public virtual void OnCameraCut() { }

    /// <summary>Source and destination are set.</summary>
    public virtual void OnFireStart() { }

    /// <summary>Has so many more instances ready, with their effects.</summary>
    public void ReserveEffects(string template, int count, string poolName)
    {
        ObjectPool.ReserveMore(template, count, poolName);
        foreach (var effect in (string?[])[fizzle, hit, muzzleFlash, critHit]) ObjectPool.ReserveMoreIfNotNull(effect, count, poolName);
    }

    public abstract void Shine(LightSheet sheet);

    protected override void OnEnabled() => LightSheet.Add(this);

    protected override void OnDisabled() => LightSheet.Remove(this);
}
