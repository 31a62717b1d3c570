/*
 * Draws one ActiveBuff as an item of a virtual list. Set fills the ring by the buff's Share,
 * colours it by skill, and prepares the texts that the details button holds.
 */
using Kelm.Scripts.CaptainsBridge;
using VirtualList;

/// <summary>A ring that fills with what a buff has reached of its limit. A press tells both.</summary>
public sealed class ActiveBuffView : Component, IViewFor<ActiveBuff>
{
    private BuffSpinner spinner = null!;
    private BuffDetailsButton details = null!;
    private Text nameTxt = null!;

    public void Set(ActiveBuff active)
    {
        var buff = active.Buff;
        spinner.Show(buff, active.Share, ColorOf(buff));
        nameTxt.Value = active.Name;
        (details.buffName, details.buffIcon) = (active.Name, buff.icon);
        details.buffDetails = LanguageManager.Get("CurrentValue", buff.FormattedValue());
        // A cap of 0 means no limit is known, so no maximum is named. The temporary Buff borrows
        // the operator to have the cap formatted like the value.
        if (active.Cap > 0) details.buffDetails += "\n" + LanguageManager.Get("MaxValue", new Buff { buffOperator = buff.buffOperator, _buffValue = active.Cap }.FormattedValue());
    }

    /// <summary>
    /// The first skill whose name begins the stat decides; a missing stat or no match gives the
    /// accent colour.
    /// </summary>
    private static Color ColorOf(Buff buff)
    {
        foreach (var skill in Enum.GetValues<Skill>())
            if (skill != Skill.none && buff.stat?.StartsWith(SkillUtil.ToString(skill), StringComparison.Ordinal) == true) return SkillSpriteSet.FindSkillColor(skill);
        return Theme.Color("accent");
    }
}
