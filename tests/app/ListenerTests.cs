/*
 * Plays a looping tone, then silence, and checks both the listener's printed report and the sound
 * file it wrote.
 */
using App;

namespace Tests;

public sealed class ListenerTests : EngineTest
{
    private const int HeaderSize = 44;

    [Fact]
    public void WhatIsHeardIsWrittenAndMeasured()
    {
        // By its definition such a tone on both sides has as many LUFS as its samples have decibels.
        var tone = new short[Ear.Rate];
        // Half of full scale is 20 * log10(0.5), about -6.0 dB.
        for (var i = 0; i < tone.Length; i++) tone[i] = (short)(short.MaxValue / 2 * Math.Sin(Math.Tau * 997 * i / Ear.Rate));
        var source = new SceneObject("source").Add<AudioSource>();
        (source.Sound, source.Loop) = (new("tone", tone, Ear.Rate, 1), true);

        var path = Path.Combine(Files.DataFolder, "heard.wav");
        var (report, console) = (new StringWriter(), Console.Out);
        Console.SetOut(report);
        try
        {
            // Disposed at the end of the try block, before the console is set back, so what it
            // prints by then is caught.
            using var listener = new Listener(path);
            source.Play();
            Frames(40, 0.1);
            source.Stop();
            // 40 frames of 0.1 s and 620 more make 4 + 62 = 66 s.
            Frames(620, 0.1);
        }
        finally { Console.SetOut(console); }

        Assert.Matches(@"0:00\s+66 s\s+-6\.2\s+-6\.0\s+-6\.0 dB  the start: tone", report.ToString());
        Assert.Contains("From 0:04 on nothing but the ship is heard for 62 s", report.ToString());
        var sound = new Sound("heard", File.ReadAllBytes(path), ".wav");
        Assert.Equal(66, sound.Length, 1);
        // Two channels of 16 bits take 4 bytes a sample.
        Assert.Equal(sound.Length, (new FileInfo(path).Length - HeaderSize) / 4.0 / Ear.Rate, 3);
    }
}
