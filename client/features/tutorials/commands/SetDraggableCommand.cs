/// <summary>Lets the player drag cards, or not.</summary>
[TutorialCommandType("set_draggable")]
public sealed class SetDraggableCommand : UITargetedCommand
{
    private bool draggable;

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        s.Serialize("draggable", ref draggable);
    }

    protected override void ExecuteFor(SceneObject element)
    {
        // The command only switches a DragSource that is already there. An element without one
        // gets a warning and stays as it is.
        if (element.Get<DragSource>() is { } source) source.Enabled = draggable;
        else WarnIrrelevant("SetDraggable", "no DragSource component");
    }
}
