using Game;
using KelmSpace;

/// <summary>
/// A place in the game where tasks are done: a class in a file of its own, in the feature's folder, which is found by itself. There is one
/// of each, so it keeps nothing.
/// </summary>
/// <param name="panel">The full name of the panel that serves it. As long as there is none, nothing leads there.</param>
/// <param name="feature">What has to be open before it can be entered, such as "gf_fleets".</param>
/// <param name="keys">By which tasks name it.</param>
public abstract class NavigationArea(string? panel, string? feature, params string[] keys)
{
    public IReadOnlyList<string> Keys => keys;

    /// <summary>Whether the game has it, for this player. A level that is still to be reached doesn't count.</summary>
    public virtual bool Exists => panel is null || Panel is not null;

    protected Type? Panel => panel is null ? null : NavigationIndex.GetPanelTypeNamed(panel);

    /// <summary>Enters it, or tells at which level it opens.</summary>
    public void Enter(Action? returnAction)
    {
        if (feature is null) Open(returnAction);
        else FeatureUnlocks.MakeChecker(() => Open(returnAction), feature)();
    }

    /// <param name="returnAction">Leads back to the task.</param>
    protected virtual void Open(Action? returnAction)
    {
        if (Panel is { } found) UIMgr.Instance.EnsurePanel(found, panel => panel.OpenBefore(returnAction));
    }
}
