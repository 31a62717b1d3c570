public sealed class FusionPlace : GamePlace
{
    public override (string Word, string Text)? Source => ("fusion", "FeatureFusion");

    /// <summary>It begins with crew members whom the player chooses, so there is nothing to go to.</summary>
    public override bool Exists => false;
}
