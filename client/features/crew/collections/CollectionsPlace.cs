/// <remarks>A page of the vault.</remarks>
public sealed class CollectionsPlace : GamePlace
{
    public override (string Word, string Text)? Source => ("collections", "FeatureCollections");

    /// <summary>
    /// The vault panel does the showing, with its collections tab forced; back is handed on
    /// unchanged.
    /// </summary>
    public override void Open(Action? back) => StasisVaultPanel.OpenPanel(back, forceCollectionsTabOneTime: true);
}
