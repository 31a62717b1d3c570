namespace Tests;

/// <summary>The store of letters is emptied whenever it is full. Whatever is shown then or later has to find its letters again.</summary>
public sealed class LetterStoreTests : GameTest
{
    private static readonly Type[] _screens =
        [typeof(ConfirmationPopupPanel), typeof(CrewDetailsPanel), typeof(ItemsInventoryPanel), typeof(SettingsPanel), typeof(ShuttleBayPanel), typeof(ReplicatorPanel)];

    [Fact]
    public void AnEveningOfScreensShowsTheRightLetters()
    {
        Open<HUD>();
        var filler = MakeFiller();
        var faults = new List<string>();
        for (var round = 1; round <= 4; round++)
            foreach (var screen in _screens)
            {
                var panel = Open(screen);
                if (!IsDrawnAsNew()) faults.Add($"{screen.Name}, seen for the {round}. time");
                panel.Close();
                Frames(30);
                Fill(filler);
                if (!IsDrawnAsNew()) faults.Add($"home after {screen.Name}, round {round}");
            }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Whether all would look the same if every text were made anew.</summary>
    private static bool IsDrawnAsNew()
    {
        Frames(seconds: 0);
        var drawn = CanvasBatcher.Vertices.ToArray();
        foreach (var text in SceneTree.FindAll<Text>()) text.MarkChanged();
        Frames(seconds: 0);
        return drawn.AsSpan().SequenceEqual(CanvasBatcher.Vertices);
    }

    /// <summary>Shows letters of ever other sizes until the store has been emptied.</summary>
    private static void Fill(Text filler)
    {
        int letters;
        do
        {
            letters = GlyphCache.Count;
            filler.Size = filler.Size > 121 ? filler.Size - 0.5f : 160;
            Frames();
        }
        while (GlyphCache.Count >= letters);
    }

    private static Text MakeFiller()
    {
        var canvas = new SceneObject("filler", isRect: true);
        canvas.Add<Canvas>();
        var text = new SceneObject("text", canvas).Add<Text>();
        (text.Value, text.Size, text.CatchesPointer) = ("ABCDEFGHIJKLMNOPQRSTUVWXYZ", 160, false);
        return text;
    }
}
