using Engine;

namespace App;

/// <summary>The home screen with all that will be on it, also what leads nowhere yet. The back key returns to the gallery.</summary>
internal static class CompleteHome
{
    public static async Task Open(Gallery gallery)
    {
        await SampleCaptain.SignIn();
        if (UIMgr.Instance.FindPanel<HUD>() is null)
        {
            HomeParts.ShowsAll = true;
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
