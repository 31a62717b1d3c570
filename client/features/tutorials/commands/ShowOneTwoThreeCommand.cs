/// <summary>Explains something in three steps, once in a game: whoever comes back to a screen has read it.</summary>
[TutorialCommandType("show_123")]
public sealed class ShowOneTwoThreeCommand : TutorialCommand
{
    private string? header;
    private List<SubPanel> sub_panels = [];

    /// <summary>
    /// One mark for each account, tutorial and state: account 7 in state "intro" of "shop" gives
    /// "steps_read.7.shop.intro". If a state is renamed in the data, its steps appear once more.
    /// </summary>
    private string Key => $"steps_read.{Account.Instance.id}.{Tutorial}.{State}";

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("header", ref header);
        s.SerializeList("sub_panels", ref sub_panels);
    }

    public override void Execute(Action onComplete)
    {
        // Only the presence of the key counts; its value is not read.
        if (Preferences.Has(Key))
        {
            onComplete();
            return;
        }
        LessonTimes.Note(Tutorial);
        // Missing steps become null: with two entries the third panel gets null for header,
        // content and image. Entries after the third are not shown.
        var (one, two, three) = (sub_panels.ElementAtOrDefault(0), sub_panels.ElementAtOrDefault(1), sub_panels.ElementAtOrDefault(2));
        TutorialPanel123.Build().Header(header)
            .SubPanelOne(one?.Header, one?.Content, one?.ImageRef)
            .SubPanelTwo(two?.Header, two?.Content, two?.ImageRef)
            .SubPanelThree(three?.Header, three?.Content, three?.ImageRef)
            .OnContinue(() =>
            {
                // Marked as read only on continuing, so a player who quits with the panel open
                // sees it again.
                Preferences.Set(Key, 1);
                onComplete();
            }).Show();
    }

    public sealed class SubPanel : ISerializable
    {
        private string? _header;
        private string? _content;
        private ImageRef? _imageRef;

        public string? Header => _header;
        public string? Content => _content;
        public ImageRef? ImageRef => _imageRef;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("header", ref _header);
            // The content is stored under "text".
            s.Serialize("text", ref _content);
            s.Serialize("image", ref _imageRef);
        }
    }
}
