/*
 * Turns a damaging hit on either main ship into brief punches on camera properties.
 * BattleShip.DoCamShake calls DoHitCamShake once shield or hull has lost something; ForceOf weighs
 * weapon and distance, and the result goes to the drift of the film's own cam, then to the lens
 * effects of the shared SpaceCamera. EndBattle calls StopShaking, which touches only SpaceCamera.
 */
namespace KelmSpace;

// Hits near the camera shake it, and dazzle it.
public sealed partial class BattleShotController
{
    private const float ShakeReach = 10, TorpedoForce = 2.5f, ShakeTime = 0.8f, DazzleTime = 1.5f;

    // The strongest that a hit does to the picture.
    private const float Vignette = 1.1f, Glare = 0.8f, Dirt = 1.2f;

    /// <summary>How strong a hit so far from the camera is; 0 is too far.</summary>
    public static float ForceOf(BattleWeaponType weaponType, float distance)
    {
        // Held at 1, or squaring would make hits beyond ShakeReach strong again. At distance 5,
        // near is 0.5, so a torpedo gives 0.25 * 2.5 = 0.625.
        var near = 1 - MathF.Min(distance / ShakeReach, 1);
        return near * near * (weaponType == BattleWeaponType.Torpedo ? TorpedoForce : 1);
    }

    private void DoHitCamShake(BattleWeaponType weaponType, SpaceShipModel ship)
    {
        var force = ForceOf(weaponType, Vector3.Distance(cam.Transform.Position, ship.Transform.Position));
        if (force <= 0) return;
        if (cam.Get<LayeredCamShot_Drift>() is { } drift)
            PropertyModifier.Punch(drift, "globalAmplitudeScale", static d => d.globalAmplitudeScale, static (d, v) => d.globalAmplitudeScale = v, PropertyEntry.EvalMode.Greatest, force, ShakeTime);
        if (!SpaceCamera.exists) return;
        // A close torpedo's force reaches 2.5. The drift takes it whole, but the lens effects cap
        // it at 1, so Vignette, Glare and Dirt bound what they are given.
        if (SpaceCamera.instance.Get<LensAberration>() is { Enabled: true } lens)
            PropertyModifier.Punch(lens, "corners", static l => l.corners, static (l, v) => l.corners = v, PropertyEntry.EvalMode.Greatest, MathF.Min(force, 1) * Vignette, ShakeTime);
        if (SpaceCamera.instance.Get<LensDirtiness>() is not { Enabled: true } glow) return;
        PropertyModifier.Punch(glow, "intensity", static g => g.BloomIntensity, static (g, v) => g.BloomIntensity = v, PropertyEntry.EvalMode.Greatest, MathF.Min(force, 1) * Glare, DazzleTime);
        PropertyModifier.Punch(glow, "dirt", static g => g.Dirtiness, static (g, v) => g.Dirtiness = v, PropertyEntry.EvalMode.Greatest, MathF.Min(force, 1) * Dirt, DazzleTime);
    }

    /// <summary>The world's camera is as it was.</summary>
    private static void StopShaking()
    {
        if (SpaceCamera.exists) SpaceCamera.instance.Get<PropertyModifier>()?.DestroyNow();
    }
}
