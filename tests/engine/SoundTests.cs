/*
 * Checks playback, mixing and levels without a sound device, by stepping frames for time and
 * pulling samples straight from Voices.Mix. The tests that read samples first set Voices.AreHeard,
 * a static switch that Dispose turns off again so that it doesn't leak into other tests. Tone
 * supplies a constant signal of 0.5, so a sample can be compared directly with the product of the
 * gains. Levels may take a block to settle, which is why Loudness steps a frame and throws one
 * block away before it reads.
 */
namespace Tests;

public class SoundTests : EngineTest
{
    private const int Rate = 48000;

    private readonly AudioSource _source;

    public SoundTests() => _source = new SceneObject("source").Add<AudioSource>();

    public override void Dispose()
    {
        Voices.AreHeard = false;
        base.Dispose();
    }

    [Fact]
    public void WithoutADeviceSoundsTakeTheirTime()
    {
        _source.Sound = Tone(1);
        _source.Pitch = 2;
        _source.Play();
        // At pitch 2 the one-second tone lasts 0.5 s, so it still plays after 0.4 s. The one-shot
        // started then ends at 0.9 s: it alone is heard at 0.6 s, and nothing at 1.0 s.
        Frames(4, 0.1);
        Assert.True(_source.IsPlaying);
        _source.PlayOnce(Tone(1));
        Frames(2, 0.1);
        Assert.True(_source.IsPlaying);
        Frames(4, 0.1);
        Assert.False(_source.IsPlaying);

        _source.Loop = true;
        _source.Play();
        Clock.Scale = 0;
        Frames(30, 0.1);
        Assert.True(_source.IsPlaying);
        _source.Object.SetActive(false);
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void SamplesFollowVolumePitchAndTheEnd()
    {
        Voices.AreHeard = true;
        _source.Sound = Tone(0.01);
        _source.Volume = 0.5f;
        _source.Play();
        _source.PlayOnce(Tone(0.005), 0.5f);
        var heard = Mix(0.02);
        // The source gives 0.5 * 0.5 = 0.25 and the one-shot 0.5 * 0.5 * 0.5 = 0.125 on top. After
        // 5 ms only the 0.25 is left, and after 10 ms nothing.
        Assert.Equal(0.375f, heard[0], 3);
        Assert.Equal(0.25f, heard[2 * (int)(Rate * 0.007)], 3);
        Assert.Equal(0, heard[2 * (int)(Rate * 0.011)]);

        (_source.Pitch, _source.Volume) = (0.5f, 1);
        _source.Play();
        heard = Mix(0.03);
        // Half the pitch stretches the 10 ms tone to 20 ms, so it is heard at 19 ms and gone at 21
        // ms.
        Assert.Equal(0.5f, heard[2 * (int)(Rate * 0.019)], 3);
        Assert.Equal(0, heard[2 * (int)(Rate * 0.021)]);

        (_source.Pitch, _source.Loop) = (1, true);
        _source.Play();
        // The tone repeats about ten times here; a single zero would be a gap at a seam.
        Assert.DoesNotContain(0, Mix(0.1));
        _source.Stop();
        // This block is dropped because the sound may still be dying away in it.
        Mix(0.01);
        Assert.All(Mix(0.01), s => Assert.Equal(0, s));
    }

    [Fact]
    public void GroupsAndSnapshotsSetTheLevel()
    {
        Voices.AreHeard = true;
        (_source.Sound, _source.Loop, _source.Group) = (Tone(1), true, Mixer.Main.Find("vo"));
        _source.Play();
        Assert.Equal(0.5f, Loudness(), 3);
        Assert.True(Mixer.Main.SetLevel("VoiceOverVol", Mixer.Silence));
        Assert.Equal(0, Loudness());
        Mixer.Main.ClearLevel("VoiceOverVol");
        Mixer.Main.SetLevel("master", -20);
        // -20 dB is a factor of 0.1, so 0.5 becomes 0.05. The level is set as "master" and cleared
        // as "MasterVolume": both names reach the same one.
        Assert.Equal(0.05f, Loudness(), 3);
        Mixer.Main.ClearLevel("MasterVolume");

        Mixer.Main.AddSnapshot("battle", ("vo", -40), ("music", -6));
        Assert.True(Mixer.Main.BlendTo("battle", 1));
        Assert.False(Mixer.Main.BlendTo("nowhere", 1));
        Frames(5, 0.1);
        // Halfway through the second the level is half of -40, so the blend runs evenly in
        // decibels, not in loudness. The failed call for "nowhere" has not disturbed it.
        Assert.Equal(-20, Mixer.Main.GetLevel("vo"), 2);
        Frames(6, 0.1);
        Assert.Equal(0.005f, Loudness(), 4);
        Mixer.Main.BlendTo("default", 0);
        Assert.Equal(0.5f, Loudness(), 3);
        _source.IsMuted = true;
        Assert.Equal(0, Loudness());
    }

    [Fact]
    public void SoundsFadeAndGrowSofterWithTheDistance()
    {
        Voices.AreHeard = true;
        (_source.Sound, _source.Loop, _source.HasPlace, _source.MaxDistance) = (Tone(1), true, true, 101);
        var ears = new SceneObject("ears").Add<AudioListener>().Transform;
        ears.Position = new(0, 0, -51);
        _source.Play(fadeIn: 1);
        Assert.Equal(0, Mix(0.01)[0]);
        Frames(10, 0.1);
        // After one second the fade is complete, and the distance of 51 leaves a quarter of the
        // tone's 0.5.
        Assert.Equal(0.125f, Loudness(), 3);
        ears.Position = new(-51, 0, 0);
        Frames();
        Mix(0.01);
        var heard = Mix(0.01);
        // The source now lies to the right at the same distance: the right channel keeps 0.125 and
        // the left gets half of it.
        Assert.Equal((0.0625f, 0.125f), (MathF.Round(heard[0], 4), MathF.Round(heard[1], 4)));
        ears.Position = new(200, 0, 0);
        Assert.Equal(0, Loudness());

        ears.Position = default;
        _source.Stop(fadeOut: 0.5);
        Frames(3, 0.1);
        // At distance 0 the full level is 0.5. After 0.3 s of a 0.5 s fade about 40 percent is
        // left, near 0.2.
        Assert.InRange(Loudness(), 0.1f, 0.3f);
        Frames(3, 0.1);
        Assert.False(_source.IsPlaying);
        Assert.Equal(0, Loudness());
    }

    [Fact]
    public void ShippedSoundsCanBePlayedAndMissingOnesAreSilent()
    {
        var name = Resources.Names.First(n => n.StartsWith("sounds/", StringComparison.Ordinal))["sounds/".Length..];
        var sound = Sounds.Get(name);
        Assert.InRange(sound.Length, 0.01, 60);
        sound.Prepare();
        // The samples may arrive some frames after Prepare, so the test waits for them.
        FramesUntil(() => sound.Samples is not null);
        Assert.Equal(sound.Length, sound.Samples!.Length / sound.Channels / (double)sound.Rate, 3);
        // Widened to int first, because Math.Abs throws for the lowest short.
        Assert.Contains(sound.Samples, s => Math.Abs((int)s) > 1000);
        Assert.Empty(Logged);

        _source.PlayOnce(Sounds.Get("missing"));
        Sounds.Get("missing");
        Assert.False(_source.IsPlaying);
        // The name is asked for twice, yet the warning may appear once.
        Assert.Single(Logged, l => l.Level == LogLevel.Warning);
    }

    private static Sound Tone(double seconds)
    {
        var samples = new short[(int)(Rate * seconds)];
        // 16384 is half of the 16-bit range of 32768, hence 0.5 in the mix.
        Array.Fill(samples, (short)16384);
        return new("tone", samples, Rate, 1);
    }

    /// <summary>The loudness once the levels have settled.</summary>
    private static float Loudness()
    {
        Frames();
        Mix(0.01);
        return Mix(0.01)[0];
    }

    private static float[] Mix(double seconds)
    {
        // Two floats per moment, left then right, so the left sample at frame n has index 2 * n.
        var samples = new float[(int)(Rate * seconds) * 2];
        Voices.Mix(samples, Rate);
        return samples;
    }
}
