using KelmSpace;

/// <summary>
/// A button that a feature puts on the home screen: a class in a file of its own, in the feature's folder, which is found by
/// itself. There is one of each, so it keeps nothing.
/// </summary>
/// <param name="order">Its place among those of the area, from the left or the top.</param>
/// <param name="icon">A picture of <c>content/icons</c>.</param>
/// <param name="key">Of its name.</param>
/// <param name="feature">What has to be open before it can be used, such as "gf_chat".</param>
/// <param name="panel">The full name of the panel behind it. As long as there is none, there is no button.</param>
public abstract class HomeButton(HomeArea area, int order, string icon, string key, string? feature = null, string? panel = null)
{
    public HomeArea Area => area;
    public int Order => order;
    public string Icon => icon;
    public string Key => key;
    public string? Feature => feature;

    /// <summary>Whether what it opens exists.</summary>
    public bool HasScreen => panel is null || Panel is not null;

    /// <summary>Whether there is anything behind it, for this player and now.</summary>
    public virtual bool IsOffered => HasScreen || HomeParts.ShowsAll;

    public bool IsLocked => feature is not null && !Character.Get.IsFeatureUnlocked(feature);

    public virtual string Text => LanguageManager.Get(key);

    /// <summary>What waits behind it.</summary>
    public virtual int Count => 0;

    /// <summary>Shows an exclamation mark in place of a count.</summary>
    public virtual bool HasShriek => false;

    /// <summary>Whether the count is only news. Then it is blue.</summary>
    public virtual bool IsNews => false;

    /// <summary>Whether it is not in amber now, where others of its area are.</summary>
    public virtual bool IsQuiet => false;

    /// <summary>The place behind it where a film can be watched for a reward.</summary>
    public virtual VideoAds? Film => null;

    /// <summary>Whether nobody can take part in what is behind it just now, so that nobody is invited there.</summary>
    public virtual bool IsClosed => false;

    /// <summary>Whether a soft light behind it draws the eye.</summary>
    public virtual bool Glows => false;

    /// <summary>When to look at all this again. The badges' own signals need not be named.</summary>
    public virtual ISignal?[] Changes => [];

    /// <summary>Whether it is open, and the captain hasn't been there yet.</summary>
    public bool IsNew => feature is not null && !IsLocked && TutorialStateMachineManager.Instance.IsAwaited(feature);

    /// <summary>What it adds to the badge of the menu that it is in.</summary>
    public int Weight => !IsOffered || IsLocked ? 0 : HasShriek ? 1 : Math.Max(IsNew ? 1 : 0, Count);

    protected Type? Panel => panel is null ? null : NavigationIndex.GetPanelTypeNamed(panel);

    public bool LeadsTo(Type wanted) => Panel == wanted;

    public virtual void Open()
    {
        if (Panel is { } found) UIMgr.Instance.GotoPanel(found);
    }
}
