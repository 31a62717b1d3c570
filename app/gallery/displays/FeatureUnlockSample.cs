/*
 * Shows feature locks on buttons: one set at the captain's real level, the others and the sample
 * gate while his level is lowered to 1.
 */
using Engine;

namespace App;

internal sealed class FeatureUnlockSample : Sample
{
    protected override void Show()
    {
        Put<BridgePlace>("bridge");
        // The captain has come far. This is what he saw on his first day.
        var captain = Character.Get;
        var level = captain.level;
        captain.level = 1;
        Put<ChatPlace>("chat");
        Put<ContinuumPlace>("portal");
        Add<SampleGate>("SampleGate");
        // The captain is shared with the other samples, so his real level has to be back before
        // Show ends.
        captain.level = level;
        // Drops Button and SampleGate, which Add has noted, in favour of the two lock classes.
        Classes.Clear();
        Classes.UnionWith([nameof(FeatureUnlockDisplay), nameof(FeatureUnlockDisplayComposite)]);
    }

    /// <summary>
    /// The place given as T supplies the feature for the lock; the callback shows a toast and does
    /// not go to that place.
    /// </summary>
    private void Put<T>(string picture) where T : GamePlace
    {
        var button = Add<Button>("HudButton");
        button.Sprite = Sprites.Get(picture);
        Add<FeatureUnlockDisplay>("FeatureLock", on: button).SetFeatureUnlock(GamePlaces.Get<T>().Feature, () => NotificationPopupPanel.ShowToast(LanguageManager.Get("Yes")));
    }
}
