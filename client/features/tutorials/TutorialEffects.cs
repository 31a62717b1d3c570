/// <summary>What commands of tutorials change beyond their screens. A tutorial that was skipped doesn't change it back.</summary>
public static class TutorialEffects
{
    [ForgetsPlayer]
    public static void Reset()
    {
        Clock.Scale = 1;
        SceneFader.ForgetFades();
        RewardsPanel.skipNext = false;
        TutorialShop.PutBack();
        TutorialOverlay.Reset();
    }
}
