/*
 * Checks the small displays for stars, skill values and pips. The constructor writes a scene with
 * one of each into a temporary folder and loads it, and the tests find the widgets by type.
 * Dispose stops the watching before it deletes the folder.
 */
namespace Tests;

public sealed class CrewWidgetTests : EngineTest
{
    /// <summary>
    /// The colours are pure, so that a test can tell the state of a star or pip from a single
    /// colour channel.
    /// </summary>
    private const string Widgets = """
        <Scene>
          <RarityDisplay fullColor="#FFFFFF" emptyColor="#000000" rect="center 300 60"><Row><Image name="baseImage" sprite="star" width="40"/></Row></RarityDisplay>
          <SkillDisplay rect="center 300 60"><Text name="valueTxt"/><Text name="maxProfTxt"/><Text name="minProfTxt"/><Image name="skillImg"/></SkillDisplay>
          <PIPBar activeColor="#FF0000" bonusColor="#00FF00" emptyColor="#0000FF" rect="center 300 60">
            <Box name="pips"/><Box name="pips"/><Box name="pips"/><Box name="pips"/><Box name="pips"/><Box name="pips"/><Box name="pips"/><Box name="pips"/>
          </PIPBar>
        </Scene>
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("widgets-").FullName;

    public CrewWidgetTests()
    {
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, "scenes")).FullName, "Widgets.xml"), Widgets);
        Scenes.Watch(_folder);
        Scenes.Load("Widgets");
    }

    public override void Dispose()
    {
        Scenes.Watch(null);
        Directory.Delete(_folder, true);
        base.Dispose();
    }

    [Theory]
    [InlineData(3, 5, "###..")]
    [InlineData(5, 5, "#####")]
    [InlineData(1, 0, "")]
    public void StarsAreMadeAsNeeded(int rarity, int maximum, string stars)
    {
        var display = SceneTree.FindFirst<RarityDisplay>()!;
        // Starts from three stars, so the call that follows has to add some or remove some, down
        // to none.
        display.SetRarity(2, 3);
        display.SetRarity(rarity, maximum);
        Assert.Equal(stars, string.Concat(display.Object.GetAllInChildren<Image>().Select(star => star.Color.R > 0.5f ? '#' : '.')));
    }

    /// <summary>
    /// The bonus is part of the count: 5 with a bonus of 2 is three active, two bonus and three
    /// empty. A bonus above the count fills just the count, and 9 is cut to the eight pips there
    /// are.
    /// </summary>
    [Theory]
    [InlineData(5, 2, "aaabbeee")]
    [InlineData(1, 2, "beeeeeee")]
    [InlineData(9, 0, "aaaaaaaa")]
    public void ABonusTakesTheLastLights(int count, int bonus, string lights)
    {
        var bar = SceneTree.FindFirst<PIPBar>()!;
        bar.Show(count, bonus);
        Assert.Equal(lights, string.Concat(bar.Object.GetAllInChildren<Box>().Select(pip => pip.Color.R > 0 ? 'a' : pip.Color.G > 0 ? 'b' : 'e')));
        // A hundred shared among eight pips, in whole numbers.
        Assert.Equal(12, bar.PercentPerPip);
    }

    [Fact]
    public void NumbersThatChangeCountOneAfterTheOther()
    {
        var display = SceneTree.FindFirst<SkillDisplay>()!;
        // The core plus the middle of the range: 100 + (20 + 40) / 2 = 130.
        display.SetAsCoreAndProfAvg(new() { core = 100, range_min = 20, range_max = 40 }, new(Skill.command_skill, 0));
        Assert.Equal(130, display.Value);

        display.Set(Skill.command_skill, new SkillValue { core = 100, range_min = 20, range_max = 40 });
        display.AnimateValueTo(200, 40, 60, 0.5);
        Frames(20);
        Assert.InRange(display.Value, 101, 199);
        // The minimum goes from 20 to 60. After 20 frames it may have covered a quarter of that at
        // most, because the value counts first.
        Assert.InRange(display.MinProficiency, 20, 30);
        Frames(90);
        Assert.Equal((200, 40, 60), (display.Value, display.MaxProficiency, display.MinProficiency));
        Assert.Equal(["200", "40", "60"], display.Object.GetAllInChildren<Text>().Select(t => t.Value));
    }
}
