/*
 * Shows Count on a box that grows with its text. A Count set before there is a label only switches
 * the object on or off; OnCreated makes the parts that are missing and calls Show again, so the
 * number appears then.
 */
namespace Engine;

/// <summary>A red dot with a number, for how much waits behind a button. At 0 there is none.</summary>
public sealed class Badge : Component
{
    private const int Most = 99;
    private const float Size = 34;

    public Text? Label { get; set; }

    public int Count
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    protected override void OnCreated()
    {
        if (Object.Get<Graphic>() is null)
        {
            var box = Object.Add<Box>();
            (box.Color, box.Radius, box.CatchesPointer) = (Color.Parse("#FF5A5F"), Size, false);
        }
        if (Label is null)
        {
            Label = new SceneObject("label", Object).Add<Text>();
            Label.Rect.Fill();
            (Label.Size, Label.Weight, Label.Align, Label.CatchesPointer) = (20, 700, TextAlign.Center, false);
        }
        Show();
    }

    /// <summary>Puts one at the upper right corner of an element.</summary>
    internal static Badge AddTo(SceneObject o)
    {
        var badge = new SceneObject("badge", o).Add<Badge>();
        badge.Object.Add<LayoutElement>().Ignore = true;
        (badge.Rect.AnchorMin, badge.Rect.AnchorMax) = (Vector2.One, Vector2.One);
        badge.Rect.AnchoredPosition = new(-4, -4);
        return badge;
    }

    private void Show()
    {
        if (Label is not null)
        {
            // 99 is still written out, while 100 becomes 99+.
            Label.Value = Count > Most ? $"{Most}+" : $"{Count}";
            // Measured only after the new text is in. A label 30 wide gives 46, and one up to 18
            // wide keeps 34.
            Rect.Size = new(MathF.Max(Size, Label.PreferredWidth + 16), Size);
        }
        Object.SetActive(Count > 0);
    }
}
