/// <summary>Lets its object be clicked only where its scene is shown on its own, and not in the game.</summary>
[Attached]
public sealed class ColliderHider : Component
{
    protected override void OnStarted()
    {
        if (GameInit.isFullGame) Get<RaycastClickable>()?.Destroy();
    }
}
