/// <summary>The content of a tab. It is there all the time, but seen and touched only while its tab is chosen.</summary>
[Attached]
public class UITabContent : Component
{
    public virtual void Enter() => Show(true);

    public virtual void Exit() => Show(false);

    private void Show(bool isShown)
    {
        if (Get<CanvasGroup>() is { } group) (group.Alpha, group.Interactable, group.BlocksPointer) = (isShown ? 1 : 0, isShown, isShown);
    }
}
