/// <summary>The captain from the waist up. A new one fades in over the one before.</summary>
public sealed class CaptainPortrait : Component
{
    private const double FadeTime = 0.22;

    /// <summary>
    /// Runs parallel to pictures: the same index means the same layer. Show uses layers 0 and 1.
    /// </summary>
    private readonly List<CanvasGroup> frames = [];
    private readonly List<WebSprite> pictures = [];
    private WebSprite background = null!;
    private int _front;

    public void Show(ImageRef? figure, ImageRef? backdrop, AssetBundleReference? material)
    {
        background.ImageRef = backdrop;
        background.Object.SetActive(backdrop is not null);
        // For an unchanged figure only the backdrop is updated; there is no fade, and the material
        // is not applied again.
        if (ImageRef.Equivalent(pictures[_front].ImageRef, figure)) return;
        Fade(0);
        _front = 1 - _front;
        pictures[_front].ImageRef = figure;
        pictures[_front].ShowMaterial(material);
        Fade(1);
    }

    /// <summary>
    /// Works on the layer that is in front at the time, so Show calls it once before and once after
    /// swapping _front.
    /// </summary>
    private void Fade(float alpha)
    {
        var frame = frames[_front];
        Tweens.Kill(frame);
        frame.TweenAlpha(alpha, FadeTime);
    }
}
