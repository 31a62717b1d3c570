namespace Game.ShipCollection;

/// <remarks>Choosing a ship for a skirmish.</remarks>
public sealed partial class ShipDetailsPanel
{
    private bool IsInSkirmishMode => _skirmishContext is { IsActive: true };

    /// <summary>Keeps to the skirmish as it is now. When the event is about something else, the last that was known of it stays.</summary>
    private void OnEventsChanged()
    {
        if (_skirmishContext is not { content: var held } context) return;
        GameEvent.OnEventsChanged(ref held);
        if (held is null || held == context.content) return;
        context.content = held;
        UpdateSkirmishGroup();
        RefreshList();
    }

    private void UpdateSkirmishGroup()
    {
        skirmishGroup.SetActive(IsInSkirmishMode);
        if (!IsInSkirmishMode || _skirmishContext is not { LockoutRange: { } range } context) return;
        filter.RestrictToggleRange(range.min, range.max);
        var level = Array.IndexOf(GameEvent.SkirmishEventContent.Difficulties, context.difficulty);
        if (level >= 0)
        {
            difficultyTxt.Key = SkirmishEventDashboard.LabelOf(context.difficulty);
            difficultyIcon.ImageRef = MasteryUtils.ToIconRef(level);
        }
        lockTxt.SetTextLocalized("skirmishEventDifficultyDesc", FormatUtil.Range(range.min, range.max));
    }
}
