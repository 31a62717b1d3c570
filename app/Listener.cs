/*
 * Records the sound and judges it on the way. Ear hands each block of samples to Hear, which books
 * it to the visit of the top panel, measures it, and writes it to the file. Time is counted in
 * samples and not by a clock. Dispose closes the last silence, fills in the header, whose sizes
 * are known only then, and prints the report.
 */
using System.Globalization;
using System.Text;
using Engine;
using KelmSpace;

namespace App;

/// <summary>Writes what is heard into a WAV file, and tells in the end how loud each screen was, and what there is to mend.</summary>
internal sealed class Listener : IDisposable
{
    private const string Ship = "ship_engines";
    // In decibels, and in seconds.
    private const double WorstJump = 12, ShortestVisit = 2, LongestSilence = 60;
    /// <summary>
    /// The bytes that WriteHeader writes; the samples begin right behind them.
    /// </summary>
    private const int HeaderSize = 44;

    private readonly FileStream _file;
    private readonly LoudnessMeter _meter = new();
    private readonly List<(string Screen, double Start, Loudness Loudness, HashSet<string> Sounds)> _visits = [];
    private readonly List<(double Start, double Seconds)> _silences = [];
    private short[] _written = [];
    private double _time, _lastHeard;

    public Listener(string path)
    {
        _file = File.Create(path);
        _file.SetLength(HeaderSize);
        _file.Position = HeaderSize;
        Ear.Open(Hear);
    }

    public void Dispose()
    {
        EndSilence();
        WriteHeader();
        _file.Dispose();
        Report();
    }

    private void Hear(ReadOnlySpan<float> samples)
    {
        var screen = UIMgr.Instance.TopPanel?.GetType().Name ?? "the start";
        // A visit lasts while the top panel's type stays the same. Coming back to a panel later
        // begins another one.
        if (_visits.Count == 0 || _visits[^1].Screen != screen) _visits.Add((screen, _time, new Loudness(), []));
        var visit = _visits[^1];
        _meter.Measure(samples, visit.Loudness);
        // Left and right make one moment: 960 values are 480 moments, or 0.01 s at a rate of
        // 48,000.
        _time += samples.Length / 2 / (double)Ear.Rate;
        foreach (var (sound, group) in Ear.Heard)
        {
            // The ship's engines neither count among the sounds of a screen nor end a silence.
            if (group.Name == Ship) continue;
            visit.Sounds.Add(sound.Name);
            EndSilence();
        }
        Write(samples);
    }

    private void EndSilence()
    {
        // Last heard at 10 s and again at 75 s makes 65 s, which is kept; 60 s exactly would not
        // be.
        if (_time - _lastHeard > LongestSilence) _silences.Add((_lastHeard, _time - _lastHeard));
        _lastHeard = _time;
    }

    private void Write(ReadOnlySpan<float> samples)
    {
        // The buffer grows and doesn't shrink, so only the part filled by this block may be
        // written.
        if (_written.Length < samples.Length) _written = new short[samples.Length];
        for (var i = 0; i < samples.Length; i++) _written[i] = (short)(samples[i] * short.MaxValue);
        _file.Write(System.Runtime.InteropServices.MemoryMarshal.AsBytes(_written.AsSpan(0, samples.Length)));
    }

    private void WriteHeader()
    {
        var size = (int)_file.Length - HeaderSize;
        _file.Position = 0;
        using var header = new BinaryWriter(_file, Encoding.ASCII, leaveOpen: true);
        header.Write("RIFF"u8);
        // The size leaves out the 8 bytes up to its own end: 1,000 bytes of samples give 1,036.
        header.Write(size + HeaderSize - 8);
        header.Write("WAVEfmt "u8);
        header.Write(16);
        // Plain samples of 16 bits for two channels.
        header.Write((short)1);
        header.Write((short)2);
        header.Write(Ear.Rate);
        // Bytes in a second: two channels of two bytes each, which is also the 4 that follows.
        header.Write(Ear.Rate * 4);
        header.Write((short)4);
        header.Write((short)16);
        header.Write("data"u8);
        header.Write(size);
    }

    private void Report()
    {
        // Short visits go before neighbours are compared, so a jump is measured across them.
        var visits = _visits.Where(visit => visit.Loudness.Seconds >= ShortestVisit).ToList();
        Console.WriteLine("  from    for     LUFS  loudest     peak");
        foreach (var (screen, start, loudness, sounds) in visits)
            Say($"{Moment(start),6} {loudness.Seconds,4:0} s {loudness.Whole,8:0.0} {loudness.Loudest,8:0.0} {loudness.Peak,5:0.0} dB  {screen}: {string.Join(", ", sounds)}");
        foreach (var (before, after) in visits.Zip(visits.Skip(1)))
        {
            var jump = after.Loudness.Whole - before.Loudness.Whole;
            if (Math.Abs(jump) > WorstJump) Say($"At {Moment(after.Start)}, from {before.Screen} to {after.Screen}, it is {Math.Abs(jump):0} dB {(jump > 0 ? "louder" : "softer")}");
        }
        foreach (var (start, seconds) in _silences) Say($"From {Moment(start)} on nothing but the ship is heard for {seconds:0} s");
    }

    private static string Moment(double seconds) => TimeSpan.FromSeconds(seconds).ToString(@"m\:ss", CultureInfo.InvariantCulture);

    private static void Say(FormattableString line) => Console.WriteLine(FormattableString.Invariant(line));
}
