using ShipBattle;

namespace Tests.Features.Battles;

/// <summary>What a battle shows of its ships.</summary>
public class BattleWidgetTests : GameTest
{
    private readonly SceneObject _root;

    public BattleWidgetTests()
    {
        LoadConfig();
        _root = new("root", isRect: true);
    }

    private T Make<T>(string template) where T : Component, new() => Templates.Create<T>(template, _root);

    private static T Part<T>(Component of, string name) where T : Component => of.Object.GetAllInChildren<T>(includeInactive: true).First(part => part.Name == name);

    private static string Label(BattleStat stat) => Part<Text>(stat, "label").Value;

    [Fact]
    public void AStripShowsWhatABarHasLost()
    {
        var bar = Make<ShipBattleBar>("BattleBar");
        var (strip, pulse) = (Part<Box>(bar, "deltaImg"), Part<UIPulse>(bar, "barPulse"));
        bar.SetMax(1000);
        bar.value = 1000;
        Assert.Equal(0, strip.Rect.Width);
        bar.AnimateTo(600);
        Assert.Equal((0.6f, 1f, UIConfig.UIColor.RedIncomplete), (strip.Rect.AnchorMin.X, strip.Rect.AnchorMax.X, strip.Color));
        Frames(300);
        Assert.Equal((600L, false), (bar.previousValue, pulse.IsPlaying));
        bar.AnimateTo(800);
        Assert.Equal((0.6f, 0.8f, UIConfig.UIColor.BlueHighlight), (strip.Rect.AnchorMin.X, strip.Rect.AnchorMax.X, strip.Color));

        bar.AnimateTo(300);
        Assert.Equal((true, 0.75f), (pulse.IsPlaying, pulse.Speed));
        bar.AnimateTo(200);
        Assert.Equal((true, 0.65f), (pulse.IsPlaying, pulse.Speed));
        bar.AnimateTo(0);
        Frames(60);
        Assert.False(pulse.IsPlaying);
        bar.SetMax(0);
        bar.AnimateTo(0);
        Assert.Equal(0, Part<Box>(bar, "barImg").Rect.Width);
    }

    [Fact]
    public void ABonusInFlightHoldsBackItsStat()
    {
        var display = Make<NewShipBattleUnitDisplay>("BattleUnit");
        var ship = SampleBattle.Make().player!;
        display.Set(ship, SampleBattle.Config);
        var attack = display.DisplayForStat(CondensedStatType.Attack)!;
        Assert.Equal("5", Label(attack));
        display.FreezeStat(CondensedStatType.Attack);
        display.UpdateStats(new() { attack = 7, evasion = 6 }, animate: true);
        display.UpdateStats(new() { attack = 8, evasion = 6 }, animate: true);
        Assert.Equal(("5", "6"), (Label(attack), Label(display.DisplayForStat(CondensedStatType.Evasion)!)));
        display.ThawStat(CondensedStatType.Attack);
        Assert.Equal("8", Label(attack));
        Frames(60);
        // Mirrored twice, so that the number reads as it should.
        Assert.True(attack.Transform.ToWorld(Vector3.Right).X > attack.Transform.Position.X);

        ship.maxShields = 0;
        display.Set(ship, SampleBattle.Config);
        Assert.False(Part<ShipBattleBar>(display, "shieldBar").Object.IsActive);
    }

    [Fact]
    public void EachStatusHasItsSign()
    {
        var display = Make<NewShipBattleUnitDisplay>("BattleUnit");
        UnitStatus[] Shown() => [.. display.Object.GetAllInChildren<ShipBattleStatusIcon>().Select(icon => icon.Status)];
        display.UpdateStatuses(UnitStatus.Position | UnitStatus.Cloak);
        Assert.Equal([UnitStatus.Position, UnitStatus.Cloak], Shown());
        display.UpdateStatuses(UnitStatus.Cloak | UnitStatus.JustHitEnemy);
        Frames();
        Assert.Equal([UnitStatus.Cloak, UnitStatus.JustHitEnemy], Shown());
        display.Clear();
        Frames();
        Assert.Empty(Shown());
    }

    [Fact]
    public void AStatCountsInWholeNumbers()
    {
        var stat = Make<BattleStat>("BattleLevel");
        stat.Set(CondensedStatType.Attack, 5, showCombined: false, null);
        Assert.Equal("+5", Label(stat));
        stat.Set(BattleStat.StatType.Hull, 3, showCondensed: false, showName: false);
        Assert.Null(stat.AnimateUpdate(3, 1, 1.5f));
        var seen = new HashSet<string>();
        stat.AnimateUpdate(7, 1, 1.5f)!.OnStep(() => seen.Add(Label(stat)));
        Frames(70);
        Assert.Equal(["3", "4", "5", "6", "7"], seen);
        // Too large for single precision.
        stat.AnimateUpdate(100_000_000_001, 0.1f, 1.5f);
        Frames(20);
        Assert.Equal("100000000001", Label(stat));
    }
}
