/*
 * Pushes a property of a drift component away from its value and watches it fade back. Pushes with
 * the same key act on one property together, and the mode decides whether the greatest or the
 * least of them counts.
 */
namespace Tests;

public sealed class PropertyModifierTests : EngineTest
{
    private readonly LayeredCamShot_Drift _drift;

    public PropertyModifierTests() => _drift = new SceneObject("camera").Add<LayeredCamShot_Drift>();

    [Fact]
    public void TheStrongestPushCountsUntilAllHaveFaded()
    {
        _drift.globalAmplitudeScale = 2;
        Punch(10, 2);
        Frames(60);
        // Halfway through its two seconds the push of 10 has lost half its lead over the base: 2 +
        // 8 / 2 = 6.
        Assert.Equal(6, _drift.globalAmplitudeScale, 0.1f);
        Punch(5, 2);
        Assert.Equal(6, _drift.globalAmplitudeScale, 0.1f);
        Punch(8, 0.5f);
        Assert.Equal(8, _drift.globalAmplitudeScale);
        Frames(20);
        // After 20 frames the longer push leads again: 2 + 8 / 3 is about 4.7, while that of 8 is
        // down to 4.
        Assert.InRange(_drift.globalAmplitudeScale, 4.5f, 5);
        Frames(60);
        Assert.Equal(2, _drift.globalAmplitudeScale);
    }

    [Fact]
    public void APushDownwardsEndsWithItsObject()
    {
        // The base is 1, so with Least a push to 1.5 has no effect.
        PropertyModifier.Punch(_drift, "noise", static d => d.globalNoiseScale, static (d, v) => d.globalNoiseScale = v, PropertyEntry.EvalMode.Least, 1.5f, 1);
        Assert.Equal(1, _drift.globalNoiseScale);
        PropertyModifier.Punch(_drift, "noise", static d => d.globalNoiseScale, static (d, v) => d.globalNoiseScale = v, PropertyEntry.EvalMode.Least, 0.5f, 1);
        Assert.Equal(0.5f, _drift.globalNoiseScale);
        // Switching the object off ends the push at once, without the rest of its fade.
        _drift.Object.SetActive(false);
        Assert.Equal(1, _drift.globalNoiseScale);
    }

    private void Punch(float value, float fadeTime) =>
        PropertyModifier.Punch(_drift, "amplitude", static d => d.globalAmplitudeScale, static (d, v) => d.globalAmplitudeScale = v, PropertyEntry.EvalMode.Greatest, value, fadeTime);
}
