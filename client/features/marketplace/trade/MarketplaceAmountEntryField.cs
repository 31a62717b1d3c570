using System.Globalization;

namespace Game.Marketplace;

/// <summary>A whole number between two limits, typed or counted up and down.</summary>
public sealed class MarketplaceAmountEntryField : Component
{
    private Button _leftBtn = null!;
    private Button _rightBtn = null!;
    private TextEntry _inputField = null!;

    private int _lowerLimit;
    private int _upperLimit = int.MaxValue;

    /// <summary>Whether it is a price, which has another limit than an amount.</summary>
    public bool isPriceField { get; set; }

    /// <summary>Raised whenever another number stands in it.</summary>
    public Signal OnChanged { get; } = new();

    public int Value
    {
        get => _inputField.Value.ToInt(0);
        set => _inputField.Value = $"{value}";
    }

    /// <summary>As large as the market allows.</summary>
    public int GetDefaultUpperLimit()
    {
        var environment = Account.Instance.environment;
        return isPriceField ? environment.maximumPricePerOrder : environment.maximumQuantityPerOrder;
    }

    /// <summary>Sets all at once, with what stands in it.</summary>
    public void Set(int value, int lowerLimit, int upperLimit)
    {
        (_lowerLimit, _upperLimit) = (lowerLimit, upperLimit);
        _inputField.SetQuietly($"{value}");
        RefreshValue();
    }

    /// <summary>Keeps the digits, up to the upper limit. A number that is still too small may grow while it is typed.</summary>
    public void RefreshValue()
    {
        var digits = string.Concat(_inputField.Value.Where(char.IsAsciiDigit));
        // More digits than any number has are more than the limit.
        var value = (int)Math.Min(digits.Length > 10 ? long.MaxValue : digits.Length == 0 ? 0 : long.Parse(digits, CultureInfo.InvariantCulture), _upperLimit);
        var text = digits.Length == 0 && _inputField.Value.Length == 0 ? "" : $"{value}";
        if (_inputField.Value != text) _inputField.SetQuietly(text);
        _rightBtn.Interactable = value < _upperLimit;
        _leftBtn.Interactable = value > _lowerLimit;
        OnChanged.Raise();
    }

    private void IncrementByOne() => Value = Math.Min(Value + 1, _upperLimit);

    private void DecrementByOne() => Value = Math.Max(Value - 1, _lowerLimit);
}
