using System.Globalization;
using System.Text;

namespace ContentBuilder;

/// <summary>One note. It slides by so many semitones over its length.</summary>
internal sealed record Note(double At, Instrument Instrument, double Frequency, double Seconds, double Volume, double Slide);

/// <summary>One sound. A loop has a length, and what rings past its end is heard at its beginning.</summary>
internal sealed record Clip(string Name, double? Loop, double Room, List<Note> Notes);

/// <summary>
/// Reads the notes of sounds and music:
/// <code>
/// [name room=0.3 loop=8]            a sound, how much it rings, and its length if it is a loop
/// 0 pad D3,A3 4 0.2 slide=-12       when, on what, which notes, for how long, how loud
/// 0-4/0.5 bass D2 0.4 0.3           the same every half second until the fourth
/// </code>
/// </summary>
/// <remarks><c>./run --veteran --road .ci/evening.road --sound heard.wav</c> has the game play them, also without a sound device.</remarks>
internal static class Score
{
    private const string Octave = "C.D.EF.G.A.B";

    public static List<Clip> Read(SourceFile file)
    {
        var clips = new List<Clip>();
        foreach (var (index, raw) in Encoding.UTF8.GetString(file.Bytes).Split('\n').Index())
        {
            var line = raw.Trim();
            if (line is "" or ['#', ..])
                continue;
            try
            {
                if (line is ['[', .. var header, ']'])
                    clips.Add(ReadHeader(header.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
                else
                    clips[^1].Notes.AddRange(ReadNotes(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
            }
            catch (Exception error) when (error is FormatException or KeyNotFoundException or ArgumentOutOfRangeException or IndexOutOfRangeException)
            {
                throw file.Fault(index + 1, $"\"{line}\" is neither a sound nor a note: {error.Message}");
            }
        }
        return clips;
    }

    private static Clip ReadHeader(string[] words) => new(words[0], Option(words, "loop"), Option(words, "room") ?? 0, []);

    private static IEnumerable<Note> ReadNotes(string[] words) =>
        from at in Times(words[0])
        from pitch in words[2].Split(',')
        select new Note(at, Instrument.All[words[1]], Frequency(pitch), Number(words[3]), Number(words[4]), Option(words, "slide") ?? 0);

    private static IEnumerable<double> Times(string text)
    {
        if (text.Split('-', '/') is not [var first, var end, var step])
            return [Number(text)];
        var count = (int)Math.Ceiling(((Number(end) - Number(first)) / Number(step)) - 0.001);
        return Enumerable.Range(0, count).Select(i => Number(first) + (i * Number(step)));
    }

    /// <summary>The frequency of a note such as "F#4".</summary>
    private static double Frequency(string pitch)
    {
        var semitone = Octave.IndexOf(pitch[0]);
        if (semitone < 0 || pitch[0] == '.')
            throw new FormatException($"no note is named \"{pitch}\"");
        if (pitch[1] == '#')
            semitone++;
        return 440 * Math.Pow(2, (((pitch[^1] - '4') * 12) + semitone - 9) / 12.0);
    }

    private static double? Option(string[] words, string name) =>
        words.FirstOrDefault(word => word.StartsWith(name + '=')) is { } word ? Number(word[(name.Length + 1)..]) : null;

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
