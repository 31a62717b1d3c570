using Engine;

namespace App;

/// <summary>The home screen with all that is on it. The back key returns to the gallery.</summary>
internal static class CompleteHome
{
    public static async Task Open(Gallery gallery)
    {
        await SampleCaptain.SignIn();
        if (UIMgr.Instance.FindPanel<HUD>() is null)
        {
            Scenes.Add("GalleryHomeView");
            Scenes.Add("MainHUD");
        }
        var home = UIMgr.Instance.FindPanel<HUD>()!;
        home.Open();
        home.ShouldUseEscapeEvent = true;
        home.OnEscape.Add(Return);

        void Return()
        {
            home.OnEscape.Remove(Return);
            gallery.Open();
        }
    }
}
