/// <summary>Writes a text letter by letter, with a sound that sinks as it goes.</summary>
public sealed class TextTypewriter : Component
{
    private static TextTypewriter? _last;

    private Text? txt;
    private Sound? soundclip;
    private Tween? _typing;

    /// <summary>Seconds for each letter.</summary>
    public double LetterPause { get; set; } = 0.02;

    /// <summary>Whether a text is being written anywhere. One at a time is.</summary>
    public static bool IsAnyWriting => _last.Live() is { IsWriting: true };

    public bool IsWriting => _typing is { IsPlaying: true };

    /// <summary>Whether a press on its panel only completes the text while it is being written, as befits what somebody says.</summary>
    public bool ComesFirst { get; set; } = true;

    private Text? Label => txt ??= Get<Text>();

    public void PlayText(string text)
    {
        StopTypeText();
        if (Label is not { } label) return;
        _last = this;
        (label.Value, label.VisibleLetters) = (text, 0);
        UISoundMgr.PlayClipPitchedLooped(soundclip, 1, 0.8f, soundclip?.Length ?? 0);
        _typing = Tween.To(label, static t => t.VisibleLetters, Reveal, label.LetterCount, LetterPause * label.LetterCount)
            .Ease(Ease.Linear).TieTo(label.Object).OnKill(UISoundMgr.StopPitchedLoop);
    }

    /// <summary>Shows another text at once, whole.</summary>
    public void UpdateText(string text)
    {
        StopTypeText();
        if (Label is { } label) (label.Value, label.VisibleLetters) = (text, int.MaxValue);
    }

    /// <summary>Shows the whole text at once.</summary>
    public void StopTypeText() => _typing?.Complete();

    private void Reveal(Text label, int letters)
    {
        if (letters > label.VisibleLetters) UISoundMgr.PlayClip(soundclip);
        label.VisibleLetters = letters;
    }
}
