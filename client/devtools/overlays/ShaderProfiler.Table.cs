/*
 * Draws the results as a table and keeps them sorted. Draw runs once a frame and puts a header
 * with sort buttons over the rows of resultDisplay. A pressed button goes through SortToggle,
 * which changes sorting or sortDir and sorts the present list at once. Profile replaces that list
 * at each measurement and calls Sort itself, so the chosen order outlasts the old list.
 */
using System.Globalization;

/// <remarks>The table over most of the screen.</remarks>
public sealed partial class ShaderProfiler
{
    private const float Width = 1030, NameWidth = 260, CountWidth = 96, NumberWidth = 124;

    private static readonly Color background = new(0.1f, 0.1f, 0.1f, 0.8f);

    private SortMode sorting = SortMode.Average;
    /// <summary>
    /// With 1 the largest number comes first, with -1 the smallest. A change of column keeps it.
    /// </summary>
    private int sortDir = 1;

    public enum SortMode { Name, Average, Min, Max, Last }

    /// <summary>Sorts by a column; once more turns it round, but for the names.</summary>
    internal void SortToggle(SortMode mode)
    {
        if (mode == sorting) sortDir = -sortDir;
        else sorting = mode;
        Sort();
    }

    private void Sort()
    {
        // Names go by character code, whatever sortDir is. For numbers b is compared with a, so
        // with sortDir 1 a row of 0.03 comes before one of 0.01.
        if (sorting == SortMode.Name) resultDisplay.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
        else resultDisplay.Sort((a, b) => Value(b).CompareTo(Value(a)) * sortDir);
    }

    private float Value(ResultDisplay row) => sorting switch
    {
        SortMode.Min => row.Min,
        SortMode.Max => row.Max,
        SortMode.Last => row.Last,
        _ => row.Average,
    };

    private void Draw()
    {
        Gui.Box(0, 0, Width, Gui.Size.Y, background);
        using var table = Gui.Area(16, 8, Width - 16, Gui.Size.Y - 8);
        using (Gui.Row())
        {
            SortButton("Shader Name", SortMode.Name, NameWidth);
            Gui.Label($"Frame:{curPass}", CountWidth);
            Gui.Label($"Draws:{drawCount}", CountWidth);
            SortButton("Average", SortMode.Average);
            SortButton("Last Frame", SortMode.Last);
            SortButton("Min", SortMode.Min);
            SortButton("Max", SortMode.Max);
        }
        Gui.List(resultDisplay, static row =>
        {
            // Spans the name and both count columns, 260 + 2 * 96 + 12 = 464, to bring the numbers
            // under their headers. Their order has to match the header buttons: average, last,
            // min, max.
            Gui.Label(row.Name, NameWidth + 2 * CountWidth + 12);
            foreach (var seconds in (ReadOnlySpan<float>)[row.Average, row.Last, row.Min, row.Max]) Gui.Label(seconds.ToString("0.0000", CultureInfo.InvariantCulture), NumberWidth);
        });
    }

    private void SortButton(string text, SortMode mode, float width = NumberWidth)
    {
        if (Gui.Button(text, width)) SortToggle(mode);
    }
}
