/// <summary>Lets the player use elements, or not.</summary>
public abstract class InteractionCommand(string name, bool isAllowed) : UITargetedCommand
{
    protected override void ExecuteFor(SceneObject element)
    {
        // An element may have either component or both, and each one present is set. Only an
        // element with neither gives a warning.
        var (group, widget) = (element.Get<CanvasGroup>(), element.Get<Widget>());
        group?.Interactable = isAllowed;
        widget?.Interactable = isAllowed;
        if (group is null && widget is null) WarnIrrelevant(name, $"nothing to {name.ToLowerInvariant()}");
    }
}
