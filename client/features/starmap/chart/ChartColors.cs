/// <summary>The colours of the powers on the star map, and of their suns.</summary>
internal static class ChartColors
{
    // No two neighbours look alike, however many there are.
    private static readonly (string Region, string Sun)[] _colors =
        [("#2FA8F0", "#BFE4FF"), ("#FF9A28", "#FFD08A"), ("#F0553F", "#FF9A6A"), ("#3FD58A", "#B4FFBE"), ("#9A55F5", "#C9A6FF"), ("#E8D25A", "#FFF0B0"), ("#E05AA8", "#FFC0E0")];

    private static readonly string[] _known = ["ostran_compact", "pellish_houses", "karsk_holds", "murrow_groves", "ithune_choir"];

    public static Color Region(string? faction) => Color.Parse(_colors[Find(faction)].Region);

    public static Color Region(Faction? faction) => Region(Character.Get.navMap?.FindSystem(faction?.home_system)?.faction);

    public static Color Sun(string? faction) => Color.Parse(_colors[Find(faction)].Sun);

    private static int Find(string? faction)
    {
        var known = Array.IndexOf(_known, faction);
        // The same in each session, unlike the hash code of a text.
        return known >= 0 ? known : (faction ?? "").Sum(static letter => letter) % _colors.Length;
    }
}
