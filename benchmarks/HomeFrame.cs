using Game;

/// <summary>The interface of the home screen, as a captain in the middle of the game sees it, while what he owns changes with every frame.</summary>
public static class HomeFrame
{
    private const int Frames = 300;

    public static (double Milliseconds, long Bytes) Measure() => Veteran.Measure(static () =>
    {
        Scenes.Add("MainHUD");
        UIMgr.Instance.FindPanel<HUD>()!.Open();
        void Earn()
        {
            Account.Instance.money += 1234;
            Account.Instance.premiumEarnable++;
            Account.Instance.OnMoneyChange.Raise();
        }
        Timing.Frames(Frames, Earn);
        if (SceneTree.FindAll<HomeButtonView>().Count < 11) throw new InvalidOperationException("The home screen is not complete");
        return Timing.Frames(Frames, Earn);
    });
}
