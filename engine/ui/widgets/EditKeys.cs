/*
 * Turns the current key input into edits of a buffer: typed text first, then caret moves,
 * deletions and, while Control is held, the clipboard. The buffer holds the state; the view only
 * finds the index on a neighbouring line.
 */
namespace Engine;

/// <summary>What the keys that players know from everywhere do to a text.</summary>
internal static class EditKeys
{
    public static bool IsEnterTyped => Input.IsTyped(Key.Enter) || Input.IsTyped(Key.PadEnter);

    public static void Apply(EditBuffer buffer, TextView view, bool isSecret)
    {
        // The count matters: inserting an empty text would delete the selection.
        if (Input.Typed.Count > 0) buffer.Insert(string.Concat(Input.Typed));
        // In a text without lines, the buffer would turn this break into a space.
        if (buffer.AllowsLines && IsEnterTyped) buffer.Insert("\n");

        var (selects, byWord) = (Input.IsShiftDown, Input.IsControlDown);
        if (Input.IsTyped(Key.Left)) buffer.Step(-1, byWord, selects);
        if (Input.IsTyped(Key.Right)) buffer.Step(1, byWord, selects);
        if (Input.IsTyped(Key.Up)) buffer.MoveTo(buffer.AllowsLines ? view.IndexBeside(buffer.Caret, 1) : 0, selects);
        if (Input.IsTyped(Key.Down)) buffer.MoveTo(buffer.AllowsLines ? view.IndexBeside(buffer.Caret, -1) : buffer.Text.Length, selects);
        if (Input.IsTyped(Key.Home)) buffer.MoveTo(byWord ? 0 : buffer.LineStart, selects);
        if (Input.IsTyped(Key.End)) buffer.MoveTo(byWord ? buffer.Text.Length : buffer.LineEnd, selects);
        if (Input.IsTyped(Key.Backspace)) buffer.Delete(-1, byWord);
        if (Input.IsTyped(Key.Delete)) buffer.Delete(1, byWord);
        if (Input.IsControlDown) UseClipboard(buffer, isSecret);
    }

    private static void UseClipboard(EditBuffer buffer, bool isSecret)
    {
        if (Input.IsPressed('A')) buffer.SelectAll();
        if (Input.IsTyped('V')) buffer.Insert(Clipboard.Text);
        // Selecting all and pasting work on a secret text too; only copying and cutting stop here.
        if (isSecret || !buffer.HasSelection) return;
        if (Input.IsPressed('C') || Input.IsPressed('X')) Clipboard.Text = buffer.SelectedText;
        // Inserting nothing removes the selection, so the copy has to come first.
        if (Input.IsPressed('X')) buffer.Insert("");
    }
}
