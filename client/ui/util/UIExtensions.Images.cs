namespace Core.Extensions;

public static partial class UIExtensions
{
    private static readonly Dictionary<string, (string Asset, string Bundle)> _places = [];

    /// <summary>Where a picture lies: an atlas has a bundle of its name, any other picture one named after its path.</summary>
    public static void GetAssetBundleNames(this ImageRef imageRef, out string assetName, out string assetBundleName)
    {
        if (!string.IsNullOrEmpty(imageRef.spriteAtlasInfo))
        {
            assetName = assetBundleName = imageRef.spriteAtlasInfo;
            return;
        }
        // Lists ask for the same ones again and again.
        var file = imageRef.file ?? "";
        if (!_places.TryGetValue(file, out var place)) place = _places[file] = FindPlace(file.Split('.', 2)[0]);
        (assetName, assetBundleName) = place;
    }

    /// <summary>Has a picture drawn in a way of its own. That takes a while to load; by then the picture may show something else.</summary>
    public static async void ShowMaterial(this WebSprite picture, AssetBundleReference? reference)
    {
        picture.Material = null;
        if (reference is not { bundle.Length: > 0, asset.Length: > 0 }) return;
        var shown = picture.ImageRef;
        var material = await AssetBundleManager.LoadAssetAsync<Material>(reference.bundle, reference.asset);
        if (!picture.IsDestroyed && picture.ImageRef == shown) picture.Material = material;
    }

    private static (string Asset, string Bundle) FindPlace(string path) =>
        (path[(path.LastIndexOf('/') + 1)..], "images_" + (path.StartsWith('/') ? path[1..] : path).Replace('/', '_'));
}
