namespace Utility;

/// <summary>Switches off what has been scrolled out of sight, for long pages of costly elements.</summary>
[Attached]
public sealed class ScrollViewObjectCullerByMask : Component
{
    public ScrollView? Scroll { get; set; }

    /// <summary>The window through which the elements are seen.</summary>
    public RectTransform? Mask { get; set; }

    public List<RectTransform> RectsToCulling { get; set; } = [];

    protected override void OnEnabled()
    {
        Scroll?.OnChanged.Add(Cull);
        Cull(default);
    }

    protected override void OnDisabled() => Scroll?.OnChanged.Remove(Cull);

    private void Cull(Vector2 position)
    {
        if (Mask is null) return;
        foreach (var rect in RectsToCulling)
            if (!rect.Object.IsDestroyed) rect.Object.SetActive(rect.Overlaps(Mask));
    }
}
