/*
 * Plays, stops and interrupts sounds through the static `UISoundMgr`, then advances frames and
 * reads volume and playing state. Neither the manager nor the language is passed in, so the tests
 * share global state, and the language test restores what it changed.
 */
namespace Tests;

public sealed class SoundMgrTests : EngineTest
{
    /// <summary>
    /// The samples are all zero, which is enough because the tests read only volumes and playing
    /// states.
    /// </summary>
    private static readonly Sound _long = new("long", new short[40000], 1000, 1);

    [Fact]
    public void MusicRisesFallsAndIsAtFullVolumeTheNextTime()
    {
        UISoundMgr.PlayMusic(_long, true, fadeIn: true);
        var music = UISoundMgr.instance.GetChannel(UISoundMgr.ExclusiveChannel.Music)!;
        Assert.Equal(0, music.Volume);
        Frames(70);
        Assert.Equal(1, music.Volume);

        UISoundMgr.StopMusic(false);
        // Thirty frames land in the middle of the fade and 40 more pass its end. Volume is then 1
        // again although nothing plays, so music started without a fade is not silent.
        Frames(30);
        Assert.True(UISoundMgr.IsMusicPlaying());
        Assert.InRange(music.Volume, 0.1f, 0.9f);
        Frames(40);
        Assert.Equal((false, 1f), (UISoundMgr.IsMusicPlaying(), music.Volume));

        // A fade that is over stands in nobody's way.
        UISoundMgr.PlayMusic(_long, true, fadeIn: false);
        UISoundMgr.StopExclusiveFaded(UISoundMgr.ExclusiveChannel.Music, 0.2);
        Frames(20);
        Assert.False(UISoundMgr.IsMusicPlaying());
    }

    [Fact]
    public void WhatBeginsDuringAFadeIsNotFadedOut()
    {
        UISoundMgr.PlayMusic(_long, true, fadeIn: true);
        Frames(10);
        UISoundMgr.StopMusic(true);
        Frames(10);
        // This starts ten frames after the stop, with that fade still running. The 90 frames that
        // follow give a leftover fade time to do its harm.
        UISoundMgr.PlayMusic(_long, true, fadeIn: false);
        Frames(90);
        Assert.True(UISoundMgr.IsMusicPlaying());
        Assert.Equal(1, UISoundMgr.instance.GetChannel(UISoundMgr.ExclusiveChannel.Music)!.Volume);
    }

    [Fact]
    public void VoicesAreHeardInEnglishOnly()
    {
        try
        {
            LanguageManager.Reset();
            LanguageManager.SetLanguage("de");
            Assert.Equal(Mixer.Silence, Mixer.Main.GetLevel("VoiceOverVol"));
            LanguageManager.SetLanguage("en");
            Assert.Equal(0, Mixer.Main.GetLevel("VoiceOverVol"));
        }
        finally
        {
            // Language and translation are static, so they are reset even when an assertion fails.
            LanguageManager.Reset();
            Text.Translate = key => key;
        }
    }

    [Fact]
    public void ButtonsClickAndTogglesOnlyWhenTheyGoOn()
    {
        var toggle = new SceneObject("toggle", isRect: true).Add<Toggle>();
        toggle.Object.Add<UIButtonSound>();
        toggle.IsOn = true;
        Assert.True(UISoundMgr.IsUISourcePlaying());
        // The click must have ended by now, or the next check couldn't tell it from a sound made
        // by switching off.
        Frames(120);
        toggle.IsOn = false;
        Assert.False(UISoundMgr.IsUISourcePlaying());

        var canvas = new SceneObject("canvas", isRect: true);
        canvas.Add<Canvas>();
        var button = new SceneObject("button", canvas).Add<Button>();
        button.Object.Add<UIButtonSound>().soundType = UIButtonSound.SoundType.Large;
        new Player().Click(button);
        Assert.True(UISoundMgr.IsUISourcePlaying());
    }
}
