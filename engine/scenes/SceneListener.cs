using System.Reflection;

namespace Engine;

/// <summary>A listener that a scene file named, so that a copy of its object can have one too.</summary>
internal sealed record SceneListener(Component Target, MethodInfo Method, Delegate Listener)
{
    /// <summary>The listeners that nobody has removed since.</summary>
    public static IEnumerable<SceneListener> Present(List<SceneListener>? bound, Delegate? listeners) =>
        bound is null || listeners is null ? [] : bound.Where(b => listeners.GetInvocationList().Contains(b.Listener));
}

/// <summary>What scene files need of a signal, whatever its value.</summary>
internal interface ISceneSignal : ISignal
{
    IEnumerable<SceneListener> Bound { get; }

    void Bind(Component target, MethodInfo method);
}
