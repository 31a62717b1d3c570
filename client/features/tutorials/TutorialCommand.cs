/// <summary>
/// One thing that a tutorial does, such as pointing at a button. The server's data names it by its <see cref="TutorialCommandTypeAttribute"/>:
/// <code>
/// [TutorialCommandType("pause")]
/// public sealed class PauseCommand : TutorialCommand { … }
/// </code>
/// The same object is run again whenever its state is entered again, so <see cref="Execute"/> begins anew each time.
/// </summary>
public abstract class TutorialCommand : ISerializable
{
    /// <summary>The tutorial that asked for it.</summary>
    public string Tutorial { get; set; } = "";

    /// <summary>The state that asked for it, or "skip".</summary>
    public string State { get; set; } = "";

    public int StateOrder { get; set; }

    public string Name => GetType().Name;

    /// <summary>For the developer console.</summary>
    public virtual string Info => $"{Tutorial}/{State}/{Name}";

    /// <summary>Whether it begins at once when the one before is done, and not two frames later.</summary>
    public virtual bool SupportsImmediateExecution => false;

    /// <summary>Whether it goes on by itself where the player is now, though nobody says anything.</summary>
    public virtual bool IsUnderWay => false;

    /// <summary>Whether it calls the player from home to something else.</summary>
    public virtual bool Invites => false;

    /// <summary>Does it. No other begins until this one has said that it is done, now or later.</summary>
    public abstract void Execute(Action onComplete);

    public abstract void Serialize(IStreamSerializer s);

    /// <summary>Another one waits now. A command that only fills the time until then ends itself here.</summary>
    public virtual void CheckInterrupt() { }

    /// <summary>Whether a press on a target is what it waits for.</summary>
    public virtual bool IsTriggeredBy(string target) => false;
}
