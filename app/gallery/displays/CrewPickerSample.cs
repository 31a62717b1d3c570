using Game.PinnedCrew;

namespace App;

/// <summary>The picker of crew as a mission for two skills opens it. Those who are pinned come first.</summary>
internal sealed class CrewPickerSample : Sample
{
    protected override void Show()
    {
        var picker = Add<SelectCrewPanel>("CrewPicker");
        Later(() => picker.Build()
            .AddCrewFilter(crew => crew.ActiveStatus == CrewActiveStatus.Idle).SetToggleFilterCapacity(2)
            .SetFeaturePinProvider(new StandardPinProvider(Feature.Shuttles)).UsePinMode()
            .UseDeselect().Show());
    }
}
