/// <summary>
/// Opening this place returns to the HUD; `back` is not used.
/// </summary>
public sealed class HomePlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["hud"];

    public override void Open(Action? back) => UIMgr.Instance.ReturnToHUD();
}
