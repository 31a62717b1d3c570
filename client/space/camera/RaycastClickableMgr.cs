/// <summary>Tells who wants to know what the player clicks in the world.</summary>
public sealed class RaycastClickableMgr : SceneSingleton<RaycastClickableMgr, CreateOnRequest>
{
    public Signal<RaycastClickable> OnClicked { get; } = new();

    protected override void OnLateFrame()
    {
        if (RaycastClickable.Detect() is not { } clicked) return;
        UIMgr.Instance.TakeUp(null);
        OnClicked.Raise(clicked);
    }
}
