using Engine;

namespace App;

internal sealed class FeatureUnlockSample : Sample
{
    protected override void Show()
    {
        Put("bridge", "gf_captains_bridge");
        // The captain has come far. This is what he saw on his first day.
        var captain = Character.Get;
        var level = captain.level;
        captain.level = 1;
        Put("chat", "gf_chat");
        Put("portal", "gf_continuum");
        Add<SampleGate>("SampleGate");
        captain.level = level;
        Classes.Clear();
        Classes.UnionWith([nameof(FeatureUnlockDisplay), nameof(FeatureUnlockDisplayComposite)]);
    }

    private void Put(string picture, string featureSymbol)
    {
        var button = Add<Button>("HudButton");
        button.Sprite = Sprites.Get(picture);
        Add<FeatureUnlockDisplay>("FeatureLock", on: button).SetFeatureUnlock(featureSymbol, () => NotificationPopupPanel.ShowToast(LanguageManager.Get("Yes")));
    }
}
