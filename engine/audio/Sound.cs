using System.Buffers.Binary;
using Raylib_cs;

namespace Engine;

/// <summary>A sound or a piece of music. Its samples are unpacked when it is first played, beside the game.</summary>
public sealed class Sound
{
    private readonly string _type;
    private byte[]? _file;
    private volatile short[]? _samples;

    /// <summary>Takes a sound file; the type is the extension of its name, such as ".qoa" or ".wav".</summary>
    public Sound(string name, byte[] file, string type)
    {
        (Name, _file, _type) = (name, file, type);
        // A file of this format begins with its length; others have to be unpacked to know it.
        if (type != ".qoa" || file.Length < 16) Unpack();
        else
        {
            Channels = Math.Max((byte)1, file[8]);
            Rate = file[9] << 16 | file[10] << 8 | file[11];
            Length = BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(4)) / (double)Math.Max(1, Rate);
        }
    }

    /// <summary>Samples from -32768 to 32767, those of all channels in turn.</summary>
    public Sound(string name, short[] samples, int rate, int channels)
    {
        (Name, _type, _samples, Rate, Channels) = (name, "", samples, rate, channels);
        Length = samples.Length / channels / (double)rate;
    }

    public string Name { get; }

    /// <summary>The length in seconds at pitch 1.</summary>
    public double Length { get; private set; }

    internal int Rate { get; private set; } = 1;
    internal int Channels { get; private set; } = 1;

    /// <summary>The samples; null until they are unpacked.</summary>
    internal short[]? Samples => _samples;

    public override string ToString() => Name;

    internal void Prepare()
    {
        if (_samples is null && Interlocked.Exchange(ref _file, null) is { } file) Task.Run(() => Unpack(file));
    }

    private void Unpack()
    {
        Unpack(_file!);
        _file = null;
        Length = _samples!.Length / Channels / (double)Rate;
    }

    private unsafe void Unpack(byte[] file)
    {
        var wave = Raylib.LoadWaveFromMemory(_type, file);
        if (wave.Data is null || wave.Channels is 0 or > 2 || wave.SampleRate == 0)
        {
            Log.WarnOnce($"Sound {Name} cannot be read");
            _samples = [];
        }
        else
        {
            if (wave.SampleSize != 16) Raylib.WaveFormat(ref wave, (int)wave.SampleRate, 16, (int)wave.Channels);
            (Rate, Channels) = ((int)wave.SampleRate, (int)wave.Channels);
            _samples = new ReadOnlySpan<short>(wave.Data, (int)(wave.SampleCount * wave.Channels)).ToArray();
        }
        Raylib.UnloadWave(wave);
    }
}
