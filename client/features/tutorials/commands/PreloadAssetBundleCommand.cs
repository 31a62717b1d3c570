/// <summary>Fetches content that the tutorial will need soon.</summary>
[TutorialCommandType("preload_assetbundle")]
public sealed class PreloadAssetBundleCommand : TutorialCommand
{
    private List<string> bundle_names = [];

    public override void Serialize(IStreamSerializer s) => s.SerializeList("bundle_names", ref bundle_names);

    public override void Execute(Action onComplete)
    {
        foreach (var name in bundle_names)
        {
            // A bundle that does not exist costs a warning only; the rest of the list is still
            // requested.
            if (AssetBundleManager.instance.AssetBundleExists(name)) AssetBundleManager.instance.PreloadBundle(name, immediate: false);
            else Log.Warning($"Tutorial Preload: Missing Asset bundle {name}");
        }
        // Does not wait for the bundles, so what follows must not count on their being loaded.
        onComplete();
    }
}
