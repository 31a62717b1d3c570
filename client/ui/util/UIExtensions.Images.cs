namespace Core.Extensions;

public static partial class UIExtensions
{
    /// <summary>Where a picture lies: an atlas has a bundle of its name, any other picture one named after its path.</summary>
    public static void GetAssetBundleNames(this ImageRef imageRef, out string assetName, out string assetBundleName)
    {
        if (!string.IsNullOrEmpty(imageRef.spriteAtlasInfo))
        {
            assetName = assetBundleName = imageRef.spriteAtlasInfo;
            return;
        }
        var path = (imageRef.file ?? "").Split('.', 2)[0];
        assetName = path[(path.LastIndexOf('/') + 1)..];
        assetBundleName = "images_" + (path.StartsWith('/') ? path[1..] : path).Replace('/', '_');
    }
}
