/// <summary>The colour of a faction's emblem, for what belongs to the faction.</summary>
public static class FactionColors
{
    /// <summary>The theme names it as the emblem's file. A faction that it doesn't know has the colour of the interface.</summary>
    public static Color Of(ImageRef? emblem) => Theme.FindColor(emblem?.file?.Split('/')[^1] ?? "") ?? Theme.Color("accent");
}
