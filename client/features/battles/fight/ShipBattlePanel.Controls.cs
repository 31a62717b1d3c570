using CorvaneEngine;
using ShipBattle;

/// <remarks>How fast the battle runs, and who commands the ship.</remarks>
public sealed partial class ShipBattlePanel
{
    private readonly Button timeScaleBtn = null!;
    private readonly Button autoBtn = null!;
    private readonly Box autoMark = null!;
    private readonly Button skipBtn = null!;
    private int _timescaleIndex;

    private static int[] Multipliers => PlayerEnvironment.Get().shipBattleSpeedupMultipliers ?? [];

    /// <summary>The next speed, and after the last one the first.</summary>
    public void ChangeTimeScale()
    {
        if (Multipliers.Length == 0) return;
        _timescaleIndex = (_timescaleIndex + 1) % Multipliers.Length;
        SetTimeScale(Multipliers[_timescaleIndex]);
    }

    public void ToggleAuto()
    {
        if (_fight is { } fight) SetAuto(!fight.IsAutomatic);
    }

    /// <summary>Goes past the film before the fight, or past the one after it.</summary>
    public void OnSkipClick()
    {
        skipBtn.Object.SetActive(false);
        if (_pendingPost is not null) PostNow();
        else _scene?.SkipIntro();
    }

    /// <summary>
    /// It gives up the fight, and goes past a film. Where that can't be skipped it does nothing: whoever left the game there would
    /// lose the battle, or what it has brought.
    /// </summary>
    public override void OnEscapePressed()
    {
        if (skipBtn.Object.IsActive) OnSkipClick();
        else if (IsOngoing()) base.OnEscapePressed();
    }

    private void SetTimeScale(float scale)
    {
        Clock.Scale = scale;
        timeScaleBtn.Text = $"{(int)scale}x";
    }

    private void SetAuto(bool isOn)
    {
        _fight?.IsAutomatic = isOn;
        autoBtn.Key = isOn ? "ShipBattleAutoplayOn" : "ShipBattleAutoplayOff";
        autoMark.Object.SetActive(isOn);
    }

    /// <summary>Each battle begins at the usual speed and with the player in command.</summary>
    private void ResetControls()
    {
        _timescaleIndex = 0;
        SetTimeScale(1);
        SetAuto(false);
        timeScaleBtn.Object.SetActive(Multipliers.Length > 0);
    }
}
