namespace KelmSpace;

/// <summary>Leaves the lights of the structure beside it out until the captain has played a quest, and has them come on before his eyes.</summary>
[Attached]
public sealed class LitByQuest : Component
{
    // The screen over it has gone by then.
    private const double Delay = 0.4, Time = 2.6;
    private const float Flare = 2.4f;

    private double _sinceLit = Delay + Time;
    private bool _isLit = true;

    public string Mission { get; set; } = "";
    public string Quest { get; set; } = "";

    // The captain of another server may know nothing of it.
    private bool IsPlayed => Character.Get.GetMissionBySymbol(Mission) is not { } mission || mission.HasReached(Quest, global::Quest.Status.Completed);

    protected override void OnStarted()
    {
        _isLit = IsPlayed;
        this.Follow(Look, Character.Get.MissionsChanged, Character.Get.QuestsChanged);
    }

    protected override void OnFrame()
    {
        // Nothing is to be missed behind another screen.
        if (UIMgr.Instance.FindPanel<HUD>() is { } home && UIMgr.Instance.IsPanelHighestShown(home)) _sinceLit += Clock.Delta;
        Get<Structure>()!.Light = _isLit ? Brightness((float)((_sinceLit - Delay) / Time)) : 0;
    }

    private void Look()
    {
        if (IsPlayed && !_isLit) _sinceLit = 0;
        _isLit = IsPlayed;
    }

    /// <summary>It rises quickly, blazes up and calms down.</summary>
    private static float Brightness(float share) => share <= 0 ? 0 : share >= 1 ? 1 : MathF.Min(1, share * 4) * (1 + Flare * MathF.Sin(share * MathF.PI));
}
