using App;

namespace Tests.Content;

/// <summary>Whoever has set his loudspeakers for one sound hears all others, and is startled by none.</summary>
public sealed class LoudnessTests : EngineTest
{
    // In LUFS, of their loudest moment.
    private const double Softest = -43, Loudest = -18;

    // One of fifty in a second.
    private static readonly HashSet<string> _crowded = ["typing"];

    [Fact]
    public void SoundsAreHeardAndStartleNobody()
    {
        var names = Resources.Names.Where(name => name.StartsWith("sounds/", StringComparison.Ordinal)).Select(name => name["sounds/".Length..]).Except(_crowded);
        Assert.All(names, name => Assert.InRange(Measure(Sounds.Get(name)).Loudest, Softest, Loudest));
    }

    [Fact]
    public void AllMusicIsEquallyLoudAndSofterThanWhatHappens()
    {
        var pieces = Directory.EnumerateFiles(ContentFolder.Bundles, "music_*").SelectMany(path =>
        {
            using var bundle = Bundle.Open(path);
            return bundle.AssetNames.Select(bundle.Load).OfType<Sound>().Select(piece => (piece.Name, Measure(piece).Whole)).ToList();
        }).ToList();
        Assert.NotEmpty(pieces);
        Assert.All(pieces, piece => Assert.InRange(piece.Whole, -30, -25.5));
    }

    private static Loudness Measure(Sound sound)
    {
        sound.Prepare();
        FramesUntil(() => sound.Samples is not null);
        // What is shorter than a moment has silence after it.
        var samples = new float[sound.Samples!.Length + Ear.Rate];
        for (var i = 0; i < sound.Samples.Length; i++) samples[i] = sound.Samples[i] / 32768f;
        var loudness = new Loudness();
        new LoudnessMeter().Measure(samples, loudness);
        return loudness;
    }
}
