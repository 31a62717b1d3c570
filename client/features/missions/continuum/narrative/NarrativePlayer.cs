/*
 * Shows the text of a random narrative and speaks its clip on the exclusive voice-over channel.
 * The clip comes from an asset bundle, loaded in a routine that holds a guard on the bundle until
 * the voice ends.
 */
using System.Collections;

namespace Kelm.Scripts.UI.NarrativeInfo;

/// <summary>Tells one of its lines, whichever, with a voice.</summary>
public sealed class NarrativePlayer : Component
{
    private readonly Text Text = null!;
    private readonly List<AssetBundleUnloadGuard> assetBundleUnloadGuards = [];

    public List<NarrativeInfo> Narratives { get; } = [];

    public void PlayRandom()
    {
        if (Narratives.Count == 0) return;
        var chosen = Narratives[Chance.Range(0, Narratives.Count)];
        Text.Key = chosen.LocaleKey;
        StartRoutine(Speak(chosen.BundleName, chosen.AssetName));
    }

    /// <summary>
    /// Silencing the channel also ends the wait in Speak, which then unloads its guard.
    /// </summary>
    public void StopAudio() => UISoundMgr.StopExclusive(UISoundMgr.ExclusiveChannel.VoiceOver);

    protected override void OnDisabled()
    {
        foreach (var guard in assetBundleUnloadGuards) guard.Unload();
        assetBundleUnloadGuards.Clear();
    }

    private IEnumerator Speak(string bundle, string asset)
    {
        // The text is already set by now, so without loadable bundles the line is still shown,
        // only unspoken.
        if (!AssetBundleManager.CanLoad) yield break;
        var load = AssetBundleManager.instance.LoadAssetAsync(bundle, asset);
        var guard = new AssetBundleUnloadGuard(bundle);
        // Listed before the wait, so that OnDisabled can release the bundle if the routine is cut
        // short.
        assetBundleUnloadGuards.Add(guard);
        yield return load;
        if (load.GetAsset() is Sound voice)
        {
            UISoundMgr.PlayExclusive(voice, UISoundMgr.ExclusiveChannel.VoiceOver);
            while (UISoundMgr.IsVoiceOverSourcePlaying()) yield return null;
        }
        else Log.Error($"Could not find {asset} in {bundle}");
        guard.Unload();
    }
}
