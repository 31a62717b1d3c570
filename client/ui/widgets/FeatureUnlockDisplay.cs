using Game;

/// <summary>
/// The lock over a button whose feature opens at a captain level. In a scene it is an element of the button:
/// <c>&lt;FeatureLock name="chatLock"/&gt;</c>. Until that level a press explains it.
/// </summary>
public sealed class FeatureUnlockDisplay : Component
{
    private Text? levelUnlockText;
    private CanvasGroup unlockCanvasGroup = null!;
    private Button? _button;
    private Action? _buttonActionOnUnlocked;
    private bool _isLocked;

    /// <summary>Such as "gf_chat"; without one nothing is locked.</summary>
    public string? featureUnlockSymbol { get; set; }

    /// <summary>What cannot be used as long as the feature is locked.</summary>
    public CanvasGroup? canvasGroupToDisable { get; set; }

    /// <param name="whenUnlocked">What the button does from now on, in place of what was said before.</param>
    public void SetFeatureUnlock(string? featureSymbol, Action? whenUnlocked)
    {
        (featureUnlockSymbol, _buttonActionOnUnlocked) = (featureSymbol, whenUnlocked);
        _button ??= Object.GetInParents<Button>(includeInactive: true);
        // However often this is called, a press counts once.
        _button?.OnClick.Remove(Press);
        if (whenUnlocked is not null) _button?.OnClick.Add(Press);
        Refresh();
    }

    protected override void OnCreated() => this.Follow(Refresh, Character.Get.LevelChanged);

    private void Refresh()
    {
        _isLocked = featureUnlockSymbol is { Length: > 0 } symbol && !Character.Get.IsFeatureUnlocked(symbol);
        unlockCanvasGroup.SetVisible(_isLocked);
        canvasGroupToDisable?.Interactable = !_isLocked;
        if (_isLocked) levelUnlockText?.SetTextLocalized("FeatureUnlockLabel", FeatureUnlocks.LevelFor(featureUnlockSymbol!));
    }

    private void Press()
    {
        if (_isLocked) FeatureUnlocks.ExplainLock(featureUnlockSymbol!);
        else _buttonActionOnUnlocked?.Invoke();
    }
}
