/*
 * Moves the current level up or down. ReduceLevel and IncreaseLevel, called by Track and by the
 * developers' panel, go through a fixed order of cases, change the first that fits and hand the
 * result to ApplyLevel. The public methods for shaders and particles change only the level and say
 * whether they did; their caller has to apply it.
 */
using static OffScreenParticleCamera;
using static QualityManager;

// One step changes one thing, so that its effect can be measured before the next.
public sealed partial class PerformanceManager
{
    private const double ShaderPause = 3;

    /// <summary>
    /// ApplyLevel forces the lowest level on this variant, so any step would be undone at once.
    /// </summary>
    private static bool IsLowest => AssetBundleManager.variantLevel == AssetBundleManager.BundleVariantLevel.ld;

    public void ReduceLevel()
    {
        // The last argument leaves the variant and the mode as they are; nothing is applied when
        // no step is left.
        if (!IsLowest && Reduce(currentLevel)) ApplyLevel(null, true, false);
    }

    public void IncreaseLevel()
    {
        if (!IsLowest && Increase(currentLevel)) ApplyLevel(null, true, false);
    }

    /// <summary>Fewer pixels for particles; false when there are none to take.</summary>
    public bool ReduceOffScreen() => Reduce(ref currentLevel.offScreenFactor);

    public bool IncreaseOffScreen()
    {
        var before = currentLevel.offScreenFactor;
        // Full falls to the last case and stays Full, which gives false below.
        currentLevel.offScreenFactor = before switch { Factor.Eighth => Factor.Quarter, Factor.Quarter => Factor.Half, _ => Factor.Full };
        return before != currentLevel.offScreenFactor;
    }

    public bool ReduceShader() => StepShader(-1);

    public bool IncreaseShader() => StepShader(1);

    private bool StepShader(int by)
    {
        var next = currentLevel.shaderLevel + by;
        // Past either end of the named levels nothing changes, not even the pause.
        if (!Enum.IsDefined(next)) return false;
        // Other shaders have to be made first.
        if (currentLevel.shaderLevel == ShaderLevel.kLow || next == ShaderLevel.kLow) delayUntilTrack = ShaderPause;
        currentLevel.shaderLevel = next;
        return true;
    }

    private static bool Reduce(ref Factor factor)
    {
        var before = factor;
        factor = before switch { Factor.Full => Factor.Half, Factor.Half => Factor.Quarter, _ => Factor.Eighth };
        return factor != before;
    }

    private static bool Reduce(Level l)
    {
        // The first case that fits wins, so the order is the order of sacrifice. From the defaults
        // of Level: 2 iterations, no blur, particles at an eighth, no aberation, medium shaders,
        // then distortion, lens, off-screen particles, fog and flotsam. The case for the factor
        // does its work inside its condition.
        if (l is { lensEnabled: true, lensIteration: > 2 }) l.lensIteration = 2;
        else if (l is { aberationEnabled: true, aberationBlurEnabled: true }) l.aberationBlurEnabled = false;
        else if (l.shaderLevel == ShaderLevel.kExtreme) l.shaderLevel = ShaderLevel.kHigh;
        else if (Reduce(ref l.offScreenFactor)) return true;
        else if (l.aberationEnabled) l.aberationEnabled = false;
        else if (l.shaderLevel == ShaderLevel.kHigh) l.shaderLevel = ShaderLevel.kMedium;
        else if (l.distortionEnabled) l.distortionEnabled = false;
        else if (l.lensEnabled) l.lensEnabled = false;
        else if (l.offScreenEnabled) l.offScreenEnabled = false;
        else if (l.alphaFogEnabled) l.alphaFogEnabled = false;
        else if (l.flotsam) l.flotsam = false;
        else return false;
        return true;
    }

    private static bool Increase(Level l)
    {
        // Not quite the way back: the lens returns with 2 iterations and aberation without blur,
        // and each gets the rest in a later step. It goes no higher than Quarter for particles and
        // kHigh for shaders.
        if (!l.flotsam) l.flotsam = true;
        else if (!l.alphaFogEnabled) l.alphaFogEnabled = true;
        else if (!l.offScreenEnabled) l.offScreenEnabled = true;
        else if (l.shaderLevel == ShaderLevel.kLow) l.shaderLevel = ShaderLevel.kMedium;
        else if (!l.lensEnabled) (l.lensEnabled, l.lensIteration) = (true, 2);
        else if (!l.distortionEnabled) l.distortionEnabled = true;
        else if (l.shaderLevel == ShaderLevel.kMedium) l.shaderLevel = ShaderLevel.kHigh;
        else if (!l.aberationEnabled) (l.aberationEnabled, l.aberationBlurEnabled) = (true, false);
        else if (l.offScreenFactor == Factor.Eighth) l.offScreenFactor = Factor.Quarter;
        else if (!l.aberationBlurEnabled) l.aberationBlurEnabled = true;
        else if (l.lensIteration < 4) l.lensIteration = 4;
        else return false;
        return true;
    }
}
