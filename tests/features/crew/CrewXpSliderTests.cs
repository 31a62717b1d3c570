/*
 * Tests the bar that counts up a crew member's experience after a mission, first the plain gain
 * and then the bonus, with the level rising on the way. The animations run as routines over many
 * frames, so the tests step frames and read the text, level and fill back from the bar made in the
 * constructor.
 */
namespace Tests.Features.Crews;

/// <summary>What a mission has taught is shown in the order in which it was earned.</summary>
public class CrewXpSliderTests : GameTest
{
    private readonly CrewXpSlider _bar;

    public CrewXpSliderTests() => _bar = Templates.Create<CrewXpSlider>("RewardCrew", UIMgr.Root);

    private string Text(string name) => _bar.Object.GetAllInChildren<Text>().First(text => text.Name == name).Value;

    private float Value => _bar.Object.GetInChildren<ProgressBar>()!.Value;

    /// <summary>Three levels: how many of them fall to the bonus depends on its share, and on where the crew member stands now.</summary>
    [Theory]
    [InlineData(300, 100, 350, 13)]
    [InlineData(300, 100, 50, 12)]
    [InlineData(200, 400, 350, 11)]
    [InlineData(0, 400, 350, 10)]
    public void LevelsAreSplitBetweenGainAndBonus(int gain, int bonus, int intoLevel, int levelAfterGain)
    {
        // The way leads from level 10 to 13. With 350 gathered in the last level a bonus of 100
        // fits inside it, so the gain alone reaches 13; with 50 the bonus must have crossed a
        // boundary, and the gain stops at 12. A bonus of 400 out of 600 takes two of the three
        // levels, which leaves 11.
        var crew = new OwnedCrew
        {
            level = 13, previousKnownLevel = 10, xp = 5000 + intoLevel, maxXp = 9000, xpForCurrentLevel = 5000, xpForNextLevel = 5500,
            previousXpForCurrentLevel = 4500, previousXpForNextLevel = 5500,
        };
        var routine = _bar.StartRoutine(_bar.AnimateXpGain(crew, gain, bonus));
        var seen = _bar.Level;
        // The level is noted before each step, so it ends as the last one shown under the gain's
        // text. If that text never shows, the value from before the loop stands.
        for (var frames = 0; !routine.IsDone && Text("xpTxt") == $"+{gain} XP"; frames++)
        {
            seen = _bar.Level;
            Frames();
            Assert.True(frames < 1000);
        }
        Assert.Equal(levelAfterGain, seen);
        RunUntil(() => routine.IsDone);
        Assert.Equal((13, $"+{bonus} XP"), (_bar.Level, Text("xpTxt")));
        // The level spans 5500 - 5000 = 500, so 350 fills 0.7 of the bar.
        Assert.Equal(intoLevel / 500f, Value, 0.001f);
    }

    /// <summary>Nothing was gained, or there is nothing left to gain.</summary>
    [Theory]
    [InlineData(0, "Highest level")]
    [InlineData(100, "Highest level")]
    public void WhoeverIsAtTheTopIsToldSo(int gain, string text)
    {
        var crew = new OwnedCrew { level = 100, previousKnownLevel = 100, xp = 900, maxXp = 900, xpForCurrentLevel = 800, xpForNextLevel = 900, previousXpForCurrentLevel = 700, previousXpForNextLevel = 900 };
        var routine = _bar.StartRoutine(_bar.AnimateXpGain(crew, gain, 0));
        RunUntil(() => routine.IsDone);
        Assert.Equal((text, 100, 1f), (Text("xpTxt"), _bar.Level, Value));
    }

    [Theory]
    [InlineData(7, 0.25)]
    [InlineData(9, 0.75)]
    public void ItRunsUpToALevel(int level, double seconds)
    {
        _bar.Set(7, 10, 0, 100);
        Assert.Equal(0.1f, Value);
        var way = _bar.AnimateTo(level, 0.4f);
        // At 60 frames a second, 0.25 makes 15 frames and 0.75 makes 45, with three to spare.
        Frames((int)(seconds * 60) + 3);
        Assert.Equal((level, 0.4f), (_bar.Level, Value));
        // On the longer way the level and fill have arrived, but the routine is not done yet.
        Assert.Equal(level == 7, way.IsDone);
    }
}
