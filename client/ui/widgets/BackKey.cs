using Core.Extensions;

/// <summary>
/// Has the back key press the button beside it, in the panel around it. Of several that are there, the uppermost is pressed: a card
/// closes before its panel. In a part of the panel that comes and goes, such as a picker, it comes first while that is entered.
/// </summary>
[Attached]
public sealed class BackKey : Component
{
    /// <summary>Whether whatever else can be closed comes first: so it is with the button that leaves a whole screen.</summary>
    public bool IsLast { get; set; }

    protected override void OnCreated() => Get<Button>()?.LeadsOn = true;

    /// <summary>Those that lie over the others stand last in the scene. One that is faded out leaves the key to another.</summary>
    public static Button? Uppermost(UIPanel panel)
    {
        var keys = panel.Object.GetAllInChildren<BackKey>().ConvertAll(static key => (Key: key, Part: key.Object.GetInParents<UIReactionRoot>()));
        var inPart = keys.FindLast(one => one.Part != panel && one.Part is { isEntered: true }).Key;
        var own = keys.FindAll(one => one.Part == panel).ConvertAll(static one => one.Key);
        var visible = own.FindAll(static key => key.Object.IsVisibleInHierarchy());
        return (inPart ?? visible.FindLast(static key => !key.IsLast) ?? visible.LastOrDefault() ?? own.LastOrDefault())?.Get<Button>();
    }
}
