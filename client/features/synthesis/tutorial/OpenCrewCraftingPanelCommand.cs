/*
 * Opens the crew crafting panel as a tutorial step, and reports completion only after the awaited
 * opening has finished.
 */
using Game.CrewCrafting;

/// <summary>Leads to the crew synthesis.</summary>
[TutorialCommandType("open_crew_crafting_panel")]
public sealed class OpenCrewCraftingPanelCommand : TutorialCommand
{
    public override void Serialize(IStreamSerializer s) { }

    public override async void Execute(Action onComplete)
    {
        await CrewCraftingPanel.OpenWith();
        onComplete();
    }
}
