/// <summary>Takes the back key to the uppermost panel.</summary>
public sealed class AndroidBackButton : SceneSingleton<AndroidBackButton, CreateOnRequest>
{
    protected override void OnFrame()
    {
        if (Input.IsReleased(Key.Escape)) UIMgr.Instance.OnEscapeKeyPressed();
    }
}
