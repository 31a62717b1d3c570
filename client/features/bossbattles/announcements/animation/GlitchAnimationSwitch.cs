using System.Collections;

namespace Game.FleetBossBattles.UI.Animation;

/// <summary>
/// Lets a picture be disturbed now and then: some time after the animator beside it has entered a state, its integer "glitchRatio"
/// becomes a random number, which may lead to another one.
/// </summary>
[Attached]
public sealed class GlitchAnimationSwitch : Component
{
    private const string GlitchRatio = "glitchRatio";
    private Animator? _animator;

    /// <summary>The least and the greatest time until the next number, in seconds.</summary>
    public float MinDelay { get; set; } = 1;

    /// <inheritdoc cref="MinDelay"/>
    public float MaxDelay { get; set; } = 5;

    /// <summary>The least and the greatest number. Those that no transition names leave the picture as it is.</summary>
    public int MinGlitchRatio { get; set; }

    /// <inheritdoc cref="MinGlitchRatio"/>
    public int MaxGlitchRatio { get; set; } = 10;

    protected override void OnEnabled()
    {
        _animator ??= Get<Animator>()!;
        _animator.OnStateEntered.Add(PlayNextAnimation);
        PlayNextAnimation("");
    }

    protected override void OnDisabled() => _animator!.OnStateEntered.Remove(PlayNextAnimation);

    private void PlayNextAnimation(string state)
    {
        _animator!.SetInteger(GlitchRatio, -1);
        StopRoutines();
        StartRoutine(Disturb());
    }

    private IEnumerator Disturb()
    {
        // Again and again, since a number need not lead anywhere.
        while (true)
        {
            yield return Wait.Seconds(Chance.Range(MinDelay, MaxDelay));
            _animator!.SetInteger(GlitchRatio, Chance.RangeInclusive(MinGlitchRatio, MaxGlitchRatio));
        }
    }
}
