/// <summary>Steps through options with a button at each side. An option is a text, a picture, or both.</summary>
public sealed class GenericListLeftRightFlipper : Component
{
    private Button? leftBtn;
    private Button? rightBtn;
    private Text? CurrentValueTxt;
    private Text? HintTxt;
    private WebSprite? ImageValue;

    private IReadOnlyList<string>? _options;
    private IReadOnlyList<ImageRef>? _images;
    private IReadOnlyList<string>? _hints;
    private Action<int>? _callback;
    private int _index;

    public int Count => _options?.Count ?? _images?.Count ?? 0;

    /// <summary>The option that is shown. Setting it tells nobody.</summary>
    public int Value
    {
        get => _index;
        set
        {
            if (Count == 0) return;
            if (value >= Count) Log.Warning($"cant set so high.. {Count} {value}");
            _index = Math.Clamp(value, 0, Count - 1);
            CurrentValueTxt?.Value = At(_options) ?? "";
            HintTxt?.Value = At(_hints) ?? "";
            // An option without one stands in the middle.
            HintTxt?.Object.SetActive(_hints is not null);
            ImageValue?.ImageRef = At(_images);
        }
    }

    /// <summary>The callback hears of each step that the player takes. One step can be taken right away.</summary>
    public GenericListLeftRightFlipper SetData(IReadOnlyList<string>? options, IReadOnlyList<ImageRef>? images, IReadOnlyList<string>? hints,
        Action<int>? callback, bool stepRight = false)
    {
        (_options, _images, _hints, _callback) = (options, images, hints, callback);
        if (stepRight) Step(1);
        return this;
    }

    protected override void OnCreated()
    {
        leftBtn?.OnClick.Add(() => Step(-1));
        rightBtn?.OnClick.Add(() => Step(1));
    }

    private void Step(int by)
    {
        if (Count == 0) return;
        Value = (_index + by + Count) % Count;
        _callback?.Invoke(_index);
    }

    private T? At<T>(IReadOnlyList<T>? items) where T : class => _index < items?.Count ? items[_index] : null;
}
