/// <summary>What is written beside the portrait of a mark, and can be clicked as well. It gives way to other marks.</summary>
public sealed class MapCaption : Component
{
    /// <summary>The breadth of the portrait, and where the caption begins.</summary>
    public const float Portrait = 80, Left = 52;

    private readonly Button titleButton = null!;

    private CanvasGroup Group => field ??= Object.GetOrAdd<CanvasGroup>();

    /// <summary>What the title covers, seen from the point of the mark.</summary>
    public Rect Space { get; private set; }

    public bool IsSeen
    {
        get => Group.BlocksPointer;
        set
        {
            if (value == IsSeen) return;
            Group.BlocksPointer = value;
            Group.TweenAlpha(value ? 1 : 0, MapName.FadeTime).Unscaled();
        }
    }

    /// <summary>Makes as much room as the title needs.</summary>
    public void Fit(Text title)
    {
        var height = title.Rect.Size.Y;
        Space = new(Left, title.Rect.AnchoredPosition.Y - height / 2, title.PreferredWidth, height * 2);
        (titleButton.Rect.AnchoredPosition, titleButton.Rect.Size) = (Space.Center, Space.Size);
    }
}
