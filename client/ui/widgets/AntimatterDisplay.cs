/// <summary>What a crew member adds to the antimatter of a voyage.</summary>
public sealed class AntimatterDisplay : Component
{
    private Text _valueTxt = null!;

    public void Show(int value)
    {
        Object.SetActive(true);
        SetAntimatterValue(value);
    }

    public void SetAntimatterValue(int value) => _valueTxt.Value = FormatUtil.FormatAmount(value);

    public void Hide() => Object.SetActive(false);
}
