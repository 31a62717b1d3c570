/*
 * Points a tutorial tooltip at the first container in progress, through the id that
 * ContinuumContainer.Init puts on its button. Execute looks the target up anew on each run.
 */
namespace Game.Continuum;

/// <summary>Tells the player about the first container that is filling, and waits until its button is pressed.</summary>
[TutorialCommandType("containers")]
public sealed class ContainerTooltipCommand : ModelessTooltipCommand
{
    private string? type;

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        s.Serialize("type", ref type);
    }

    public override void Execute(Action onComplete)
    {
        ui_target = FindContainer();
        // Without a target the step completes at once, so the tutorial goes on instead of waiting
        // for a button that can't be pressed.
        if (ui_target is null) onComplete();
        else base.Execute(onComplete);
    }

    private string? FindContainer()
    {
        if (type != "add") Log.Error($"Unknown type tutorial command for highlight container: {type}");
        else if (UIMgr.Instance.IsPanelOpen<ContinuumContainersPanel>() && Character.Get.continuumContainers?.InProgressContainerIndices is [var first, ..]) return ContinuumContainer.TutorialTarget(first);
        else Log.Error("Tutorial, can't get continuum containers");
        return null;
    }
}
