/// <summary>The badge on buttons, tabs, cards and markers: a number, an exclamation mark, or nothing.</summary>
public sealed class NotificationIcon : Component
{
    private const double PopTime = 0.2;

    private Text? countTxt;
    private CanvasGroup? canvasGroup;
    private int? _lastCount;

    private CanvasGroup Group => canvasGroup ??= Object.GetOrAdd<CanvasGroup>();

    public bool IsSeen => Group.Alpha > 0;

    /// <summary>Whether something waits there for the player. If not, it is blue in place of red.</summary>
    public bool Calls
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            Theme.Apply(Object.Get<Box>()!, value ? "badge" : "news");
        }
    } = true;

    /// <summary>Shows a number; below 1 there is no badge.</summary>
    public void SetCount(int count)
    {
        if (count == _lastCount) return;
        _lastCount = count;
        countTxt?.Value = $"{count}";
        Show(count > 0);
    }

    /// <summary>Shows or hides an exclamation mark.</summary>
    public void SetShriek(bool value)
    {
        _lastCount = null;
        countTxt?.Value = value ? "!" : "";
        Show(value);
    }

    private void Show(bool isSeen)
    {
        var alpha = isSeen ? 1 : 0;
        var hasCome = isSeen && Group.Alpha == 0;
        Group.Alpha = alpha;
        if (!hasCome || !IsRunning) return;
        Transform.LocalScale = Vector3.One * 0.5f;
        Transform.TweenScale(Vector3.One, PopTime).Ease(Ease.OutBack).Unscaled();
    }
}
