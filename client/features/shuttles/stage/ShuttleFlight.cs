using Space;

/// <summary>The way of a shuttle between its pad and the sky beyond the gate.</summary>
internal static class ShuttleFlight
{
    public const double Time = 1.4;

    /// <summary>It rises, turns its bow to the gate, and is off; or it comes in bow first and settles.</summary>
    /// <param name="facing">Where its bow points on the pad.</param>
    /// <param name="flight">From 0, on the pad, to 1, out of sight.</param>
    /// <param name="aside">How far to the right the gate lies, for each step ahead.</param>
    public static void Fly(this ShipModel shuttle, Vector3 pad, float facing, float flight, bool isLanding, float aside = 0)
    {
        var rise = Smooth(flight / 0.4f);
        var turn = Smooth((flight - 0.08f) / 0.5f);
        var away = MathF.Pow(Math.Clamp((flight - 0.3f) / 0.7f, 0, 1), 3);
        shuttle.IsShown = flight < 1;
        shuttle.Thrust = 0.35f + 0.65f * rise;
        shuttle.Transform.LocalPosition = pad + new Vector3(away * 150 * aside, rise * 1.5f, away * 150);
        shuttle.Transform.LocalAngles = new(-6 * turn * (1 - away), facing + ((isLanding ? 180 : 360) - facing) * turn, 0);
    }

    private static float Smooth(float share) => Math.Clamp(share, 0, 1) * Math.Clamp(share, 0, 1) * (3 - 2 * Math.Clamp(share, 0, 1));
}
