/// <remarks>Its button on the home screen.</remarks>
public abstract partial class GamePlace
{
    /// <summary>Where its button is, and its order among those of the area, from the left or the top. Without this there is none.</summary>
    public virtual (HomeArea Area, int Order)? Home => null;

    /// <summary>Whether the button is there now.</summary>
    public virtual bool IsOffered => Exists;

    public virtual string Text => LanguageManager.Get(Name);

    /// <summary>How much there is behind it, such as rewards, tickets or letters.</summary>
    public virtual int Count => 0;

    /// <summary>Shows an exclamation mark in place of a count.</summary>
    public virtual bool HasShriek => false;

    /// <summary>
    /// Whether nothing of that waits for the player: there is nothing to fetch or to answer, and nothing is lost meanwhile. What can be
    /// used, made better or read at any time can wait.
    /// </summary>
    public virtual bool CanWait => false;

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

    /// <summary>Whether something waits there for the player. Only then the badge is red, otherwise blue.</summary>
    public bool Calls => IsOffered && !IsLocked && (HasShriek || Count > 0) && !CanWait;

    /// <summary>What it adds to the badge of the menu that it is in.</summary>
    public int Weight => !IsOffered || IsLocked ? 0 : HasShriek ? 1 : Math.Max(IsNew ? 1 : 0, Count);
}
