/// <summary>A number that may change in every frame. Each digit is a text of its own, so it neither trembles nor needs new memory.</summary>
public sealed class RunningNumber : Component
{
    private static readonly string[] _signs = [.. Enumerable.Range(0, 10).Select(static digit => $"{digit}")];

    /// <summary>From the first to the last. A number with more digits than there are places shows as nines.</summary>
    private readonly List<Text> digits = [];
    /// <summary>What parts the thousands.</summary>
    private readonly List<Text> marks = [];
    private long _value = -1;

    public long Value
    {
        get => _value;
        set
        {
            if (_value == value) return;
            _value = value;
            Show(Math.Max(0, value));
        }
    }

    private void Show(long rest)
    {
        var thousands = Amounts.IsParted(rest) ? rest / 1000 : 0;
        for (var i = marks.Count - 1; i >= 0; i--)
        {
            marks[i].Object.SetActive(thousands > 0);
            marks[i].Value = Amounts.Mark;
            thousands /= 1000;
        }
        var isTooLong = rest >= Math.Pow(10, digits.Count);
        for (var i = digits.Count - 1; i >= 0; i--)
        {
            digits[i].Object.SetActive(isTooLong || rest > 0 || i == digits.Count - 1);
            digits[i].Value = _signs[isTooLong ? 9 : rest % 10];
            rest /= 10;
        }
    }
}
