using System.Globalization;
using VirtualList;

/// <summary>A list of cards that scrolls back and forth, in rows with a picture's box, two texts and a button.</summary>
public static class ListScrolling
{
    private const int Frames = 400;

    /// <summary>Median milliseconds of a frame, and the bytes that one allocates.</summary>
    public static (double Milliseconds, long Bytes) Measure(int count)
    {
        Loop.Reset();
        var folder = Directory.CreateTempSubdirectory("list-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "templates"));
        File.WriteAllText(Path.Combine(folder, "theme.xml"), "<Theme/>");
        File.WriteAllText(Path.Combine(folder, "templates", "CardRow.xml"), """
            <Row rect="top-left 0 0 900 96" padding="8" gap="16">
              <Box width="80" cut="8"/>
              <Text name="name" grow="1"/>
              <Text name="level" width="120"/>
              <Button text="Train" width="160"/>
            </Row>
            """);
        Scenes.Watch(folder);

        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        var holder = new SceneObject("list", root, active: false);
        holder.Rect.Size = new(900, 960);
        var list = holder.Add<VirtualVerticalList>();
        (list.tilePrefab, list.cellSize, list.spacing) = ("CardRow", 96, 8);
        list.SetSource(new Cards(count));
        holder.SetActive(true);

        var (place, way) = (0f, 17f);
        void Scroll()
        {
            // Both lists go the same way: up and down the length of the short one.
            if (place + way is < 0 or > 1100) way = -way;
            place += way;
            list.scrollRect.Content!.AnchoredPosition = new(0, (count > 20 ? 400_000 : 0) + place);
        }
        Timing.Frames(Frames, Scroll);
        var time = Timing.Frames(Frames, Scroll);
        if (list.EndIndex - list.StartIndex is < 9 or > 12) throw new InvalidOperationException("The list does not show what is in view");
        Scenes.Watch(null);
        Loop.Reset();
        Directory.Delete(folder, true);
        return time;
    }

    private sealed class Cards(int count) : IListSource
    {
        // Texts of their own, so that only the work of the list counts.
        private readonly string[] _names = [.. Enumerable.Range(0, count).Select(i => "Ilka Voss " + i.ToString(CultureInfo.InvariantCulture))];

        public int Count => count;

        public void SetItem(SceneObject view, int index)
        {
            view.Children[1].Get<Text>()!.Value = _names[index];
            view.Children[2].Get<Text>()!.Value = _names[index];
        }
    }
}
