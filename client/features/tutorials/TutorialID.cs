/// <summary>
/// Lets tutorials point at the element it is on: <c>&lt;TutorialID tutorial_id="depart"/&gt;</c> in a button of MapPanel makes
/// that the target "MapPanel:depart".
/// </summary>
[Attached]
public sealed class TutorialID : Component
{
    public string? tutorial_id { get; set; }

    /// <summary>What tutorials call it; null while it has no name.</summary>
    public string? FullyQualifiedId { get; private set; }

    /// <summary>For cells that show other items later, such as "mission:first_light"; null for none.</summary>
    public void SetFullyQualifiedId(string? id)
    {
        if (id == FullyQualifiedId) return;
        DeregisterById();
        FullyQualifiedId = id;
        if (id is not null) TutorialManager.instance.RegisterTutorialID(id, Object);
    }

    public void DeregisterById()
    {
        if (FullyQualifiedId is not null && TutorialManager.exists) TutorialManager.instance.DeregisterTutorialID(FullyQualifiedId);
        FullyQualifiedId = null;
    }

    protected override void OnCreated() => RegisterSelf();

    // A part that was made first and then put into its panel.
    protected override void OnStarted() => RegisterSelf();

    private void RegisterSelf()
    {
        if (FullyQualifiedId is null && tutorial_id is { Length: > 0 } && Object.GetInParents<UIPanel>(includeInactive: true) is { } panel)
            SetFullyQualifiedId($"{panel.GetType().Name}:{tutorial_id}");
    }
}
