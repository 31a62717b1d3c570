using Game.PinnedCrew;

namespace App;

/// <summary>The picker of crew as a seat on a shuttle opens it, with pins, and the seat.</summary>
internal sealed class CrewPickerSample : Sample
{
    protected override void Show()
    {
        var seat = Add<CrewSlot>("CrewSlot");
        var picker = Add<SelectCrewPanel>("CrewPicker");
        seat.Set([["engineering_skill"], ["medicine_skill"]]);
        seat.OnCrewChanged = _ => Later(Open);
        Later(Open);

        void Open() => picker.Build()
            .CurrentCrew(seat.crew).CurrentCrewIsSelected().OnSelected(seat.SetCrew)
            .AddCrewFilter(crew => crew.ActiveStatus == CrewActiveStatus.Idle).SetToggleFilterCapacity(2)
            .SetDefaultCrewSorter(Crew.CompareByCoreSum)
            .SetFeaturePinProvider(new StandardPinProvider(Feature.Shuttles)).UsePinMode()
            .StickySkillFilter(true).StickySorter(true)
            .UseDeselect().Show();
    }
}
