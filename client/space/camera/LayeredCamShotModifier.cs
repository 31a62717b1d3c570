/// <summary>Changes the place of the shot on its object, or of all shots when it sits beside the <see cref="LayeredCamMgr"/>.</summary>
[Attached]
public abstract class LayeredCamShotModifier : Component
{
    public abstract void Modify(ref LayeredCamMgr.CamData data);

    /// <summary>Lower ones come first.</summary>
    public virtual int GetPriority() => 0;

    protected override void OnEnabled()
    {
        Get<LayeredCamShot>()?.AddModifier(this);
        Get<LayeredCamMgr>()?.AddModifier(this);
    }

    protected override void OnDisabled()
    {
        Get<LayeredCamShot>()?.RemoveModifier(this);
        Get<LayeredCamMgr>()?.RemoveModifier(this);
    }

    internal static void Insert(List<LayeredCamShotModifier> list, LayeredCamShotModifier modifier)
    {
        list.Add(modifier);
        list.StableSort(static (a, b) => a.GetPriority().CompareTo(b.GetPriority()));
    }
}
