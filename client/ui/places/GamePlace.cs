using Game;

/// <summary>
/// A place of the game, described once: a class in a file of its own, in the feature's folder, which is found by itself. The home screen,
/// tasks, messages, the ways to crew members and all locks know it from here. There is one of each, so it keeps nothing.
/// </summary>
/// <param name="panel">The screen that is the place. What lies within another place's screen has none, and opens in a way of its own.</param>
/// <param name="icon">A picture of <c>content/icons</c>.</param>
/// <param name="name">The key of its name; without one, that of the feature.</param>
/// <param name="feature">How the server names it where it says at which captain level it opens, such as "gf_fleets". Without one it is always open.</param>
/// <param name="lockText">The key of the text that tells at which level it opens.</param>
public abstract partial class GamePlace(Type? panel = null, string icon = "", string? name = null, string? feature = null, string? lockText = null)
{
    public Type? Panel => panel;
    public string Icon => icon;
    public string Name => name ?? feature ?? "";
    public string? Feature => feature;
    public string? LockText => lockText;

    /// <summary>The words by which tasks name it.</summary>
    public virtual IReadOnlyList<string> Tasks => [];

    /// <summary>The words by which messages name it, besides the name of its panel.</summary>
    public virtual IReadOnlyList<string> Messages => [];

    /// <summary>The word by which the server says that crew members are to be had here, and how the keys of the texts for that end.</summary>
    public virtual (string Word, string Text)? Source => null;

    /// <summary>Whether there is anything to go to, for this player. A level that is still to be reached doesn't count.</summary>
    public virtual bool Exists => true;

    public bool IsLocked => feature is not null && !Character.Get.IsFeatureUnlocked(feature);

    /// <summary>The captain level at which it opens.</summary>
    public int Level => feature is null ? 0 : FeatureUnlocks.LevelFor(feature);

    /// <summary>Goes there, or tells at which level it opens.</summary>
    /// <param name="back">Leads back to where the player came from.</param>
    public void Enter(Action? back = null) => WhenOpen(() => Open(back));

    /// <summary>Does something that needs the place, or tells at which level it opens.</summary>
    public virtual void WhenOpen(Action? action)
    {
        if (feature is null) action?.Invoke();
        else FeatureUnlocks.MakeChecker(action, feature)();
    }

    public void Open() => Open(null);

    /// <inheritdoc cref="Enter"/>
    public virtual void Open(Action? back)
    {
        if (panel is not null) UIMgr.Instance.EnsurePanel(panel, found => found.OpenBefore(back));
    }

    /// <summary>Goes to what a message is about.</summary>
    /// <param name="message">It ends with one of <see cref="Messages"/>, or with the name of the panel.</param>
    public virtual void OpenFor(string message) => Open();

    /// <summary>Goes to what brings a crew member.</summary>
    /// <param name="listing">What is meant there, such as something on sale.</param>
    public virtual void OpenSource(string? listing) => Open();
}
