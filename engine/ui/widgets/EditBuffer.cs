using System.Globalization;

namespace Engine;

/// <summary>A text being written: where the caret stands, what is selected and what each key does to them.</summary>
internal sealed class EditBuffer
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>Where the selection began; the caret is at its other end.</summary>
    public int Anchor { get; private set; }

    /// <summary>How many characters fit in; 0 for any number.</summary>
    public int Limit { get; set; }
    public bool AllowsLines { get; set; }

    public int From => Math.Min(Caret, Anchor);
    public int To => Math.Max(Caret, Anchor);
    public bool HasSelection => Caret != Anchor;
    public string SelectedText => Text[From..To];
    public int LineStart => Caret == 0 ? 0 : Text.LastIndexOf('\n', Caret - 1) + 1;
    public int LineEnd => Text.IndexOf('\n', Caret) is >= 0 and var at ? at : Text.Length;

    /// <summary>Sets another text, of which nothing is selected.</summary>
    public void Reset(string text)
    {
        Text = Clean(text);
        if (Limit > 0 && Text.Length > Limit) Text = Text[..Whole(Text, Limit)];
        Caret = Anchor = Math.Min(Caret, Text.Length);
    }

    public void MoveTo(int index, bool selects)
    {
        Caret = Math.Clamp(index, 0, Text.Length);
        if (!selects) Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    public void SelectWord(int index)
    {
        (Anchor, Caret) = (index, index);
        while (Anchor > 0 && IsWord(Anchor - 1)) Anchor--;
        while (Caret < Text.Length && IsWord(Caret)) Caret++;
    }

    /// <summary>Moves the caret by one letter or word; a selection that is left ends there.</summary>
    public void Step(int direction, bool byWord, bool selects)
    {
        if (HasSelection && !selects && !byWord) MoveTo(direction < 0 ? From : To, false);
        else MoveTo(Next(direction, byWord), selects);
    }

    public void Insert(string text)
    {
        text = Clean(text);
        var room = Limit > 0 ? Math.Max(0, Limit - Text.Length + To - From) : int.MaxValue;
        if (text.Length > room) text = text[..Whole(text, room)];
        var from = From;
        Text = string.Concat(Text.AsSpan(0, from), text, Text.AsSpan(To));
        Caret = Anchor = from + text.Length;
    }

    /// <summary>Deletes the selection, or else the letter or word next to the caret.</summary>
    public void Delete(int direction, bool byWord)
    {
        if (!HasSelection) Anchor = Next(direction, byWord);
        Insert("");
    }

    private int Next(int direction, bool byWord)
    {
        var at = Caret;
        if (byWord)
        {
            if (direction > 0)
            {
                while (at < Text.Length && IsWord(at)) at++;
                while (at < Text.Length && !IsWord(at)) at++;
            }
            else
            {
                while (at > 0 && !IsWord(at - 1)) at--;
                while (at > 0 && IsWord(at - 1)) at--;
            }
            return at;
        }
        if (direction > 0) return at < Text.Length ? at + StringInfo.GetNextTextElementLength(Text.AsSpan(at)) : at;
        // A letter may be made of several characters, and can only be read from the front.
        var before = 0;
        for (var next = 0; next < at; next += StringInfo.GetNextTextElementLength(Text.AsSpan(next))) before = next;
        return before;
    }

    private bool IsWord(int index) => char.IsLetterOrDigit(Text[index]) || char.IsSurrogate(Text[index]) || Text[index] is '_' or '\'';

    /// <summary>The greatest length up to a limit that leaves no letter in halves.</summary>
    private static int Whole(string text, int limit)
    {
        var end = 0;
        while (end < text.Length && StringInfo.GetNextTextElementLength(text.AsSpan(end)) is var length && end + length <= limit) end += length;
        return end;
    }

    private string Clean(string text)
    {
        text = text.ReplaceLineEndings("\n");
        if (!AllowsLines) text = text.Replace('\n', ' ');
        return text.Any(c => char.IsControl(c) && c != '\n') ? string.Concat(text.Where(c => !char.IsControl(c) || c == '\n')) : text;
    }
}
