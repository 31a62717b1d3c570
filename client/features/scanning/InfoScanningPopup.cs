/// <summary>Explains how scanning works.</summary>
public sealed class InfoScanningPopup : Component
{
    /// <param name="rewards">What could be found. The explanation does without a list.</param>
    public void Show(IReadOnlyList<Reward>? rewards) => Object.SetActive(true);

    public void Hide() => Object.SetActive(false);
}
