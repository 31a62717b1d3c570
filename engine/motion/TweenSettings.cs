namespace Engine;

/// <summary>The settings of a tween, to be called one after the other. Callbacks add up.</summary>
public static class TweenSettings
{
    public static T Ease<T>(this T tween, Ease ease) where T : Tween => With(tween, t => t.Easing = ease);

    public static T Delay<T>(this T tween, double seconds) where T : Tween => With(tween, t => t.SetDelay(seconds));

    /// <summary>Several rounds, or endless ones with -1. Inside a sequence an endless tween has one round.</summary>
    public static T Loop<T>(this T tween, int rounds = -1, LoopType type = LoopType.Restart) where T : Tween => With(tween, t => t.SetLoops(rounds, type));

    /// <summary>Has the tween run on the clock that never stops.</summary>
    public static T Unscaled<T>(this T tween, bool isUnscaled = true) where T : Tween => With(tween, t => t.IsUnscaled = isUnscaled);

    /// <summary>Sets a name under which <see cref="Tweens"/> finds the tween.</summary>
    public static T Id<T>(this T tween, string id) where T : Tween => With(tween, t => t.Name = id);

    /// <summary>Sets the object under which <see cref="Tweens"/> finds the tween. When the object is destroyed, the tween ends.</summary>
    public static T For<T>(this T tween, object target) where T : Tween => With(tween, t => t.SetTarget(target));

    /// <summary>Kills the tween when an object is switched off.</summary>
    public static T TieTo<T>(this T tween, SceneObject o) where T : Tween => With(tween, t => t.SetTie(o));

    /// <summary>Adds a callback that runs before the start value is read.</summary>
    public static T OnStart<T>(this T tween, Action callback) where T : Tween => With(tween, t => t.Started += callback);

    /// <summary>Adds a callback that runs after every change.</summary>
    public static T OnStep<T>(this T tween, Action callback) where T : Tween => With(tween, t => t.Stepped += callback);

    /// <summary>Adds a callback that runs after every round, the last one included.</summary>
    public static T OnRound<T>(this T tween, Action callback) where T : Tween => With(tween, t => t.RoundEnded += callback);

    /// <summary>Adds a callback that runs at the end, also when the tween is completed early, but not when it is killed.</summary>
    public static T OnComplete<T>(this T tween, Action callback) where T : Tween => With(tween, t => t.Completed += callback);

    /// <summary>Adds a callback that runs once at every ending, whatever the reason, after all else.</summary>
    public static T OnKill<T>(this T tween, Action callback) where T : Tween => With(tween, t => t.Killed += callback);

    private static T With<T>(T tween, Action<T> change) where T : Tween
    {
        change(tween);
        return tween;
    }
}
