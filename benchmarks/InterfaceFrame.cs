using System.Globalization;

/// <summary>An interface of 2,000 visible elements, 600 of them texts.</summary>
public static class InterfaceFrame
{
    private const int Elements = 2000;
    private const int Texts = 600;
    private const int Frames = 200;

    /// <summary>Median milliseconds of a frame in which every twentieth element changes, and the bytes that a still frame allocates.</summary>
    public static (double Changing, double Still, long StillBytes) Measure()
    {
        Loop.Reset();
        var (texts, boxes) = Fill();
        var turn = 0;
        void Change()
        {
            turn++;
            for (var i = turn % 20; i < texts.Count; i += 20) texts[i].Value = (turn * 37 + i).ToString("N0", CultureInfo.CurrentCulture);
            for (var i = turn % 20; i < boxes.Count; i += 20)
            {
                if (i % 2 == 0) boxes[i].Color = new(1, 1, 1, 0.5f + turn % 10 * 0.05f);
                else boxes[i].Rect.AnchoredPosition += new Vector2(turn % 2 == 0 ? 1 : -1, 0);
            }
        }
        Timing.Frames(Frames * 2, Change);
        if (CanvasBatcher.VertexCount < Elements * 4) throw new InvalidOperationException("Not everything is drawn");
        var changing = Timing.Frames(Frames, Change);
        Timing.Frames(10);
        var still = Timing.Frames(Frames);
        Loop.Reset();
        return (changing.Milliseconds, still.Milliseconds, still.Bytes);
    }

    private static (List<Text> Texts, List<Graphic> Others) Fill()
    {
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        var (texts, boxes) = (new List<Text>(), new List<Graphic>());
        // Forty cards a row, each a box with a well, a bar and, in most, a label.
        var cards = Elements - Texts;
        for (var i = 0; i < cards; i++)
        {
            var place = new SceneObject("card", root);
            place.Rect.Size = new(44, 26);
            place.Rect.AnchoredPosition = new(i % 40 * 47 - 920, i / 40 * 29 - 500);
            boxes.Add(place.Add<Box>());
            if (texts.Count >= Texts) continue;
            var label = new SceneObject("label", place);
            label.Rect.Fill();
            var text = label.Add<Text>();
            (text.Size, text.Value) = (18, i.ToString(CultureInfo.InvariantCulture));
            texts.Add(text);
        }
        return (texts, boxes);
    }
}
