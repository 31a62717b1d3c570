/// <summary>A part of an event's screen that is there only for the events it has something to say about.</summary>
public abstract class EventModule : Component
{
    /// <summary>Shows the part, or hides it where it does not belong.</summary>
    public void SetUp(GameEvent shown)
    {
        var isValid = ValidFor(shown);
        Object.SetActive(isValid);
        if (isValid) Show(shown);
    }

    /// <summary>The player has come back from another page.</summary>
    public void Refresh(GameEvent shown)
    {
        if (Object.ActiveSelf) DoRefresh(shown);
    }

    public abstract bool ValidFor(GameEvent shown);

    /// <summary>The player leaves the screen.</summary>
    public virtual void Cleanup() { }

    protected abstract void Show(GameEvent shown);

    protected virtual void DoRefresh(GameEvent shown) { }
}
