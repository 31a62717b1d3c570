using Engine;

namespace App;

/// <summary>The value of a crew member in one skill.</summary>
public sealed class SkillTile : Component
{
    private readonly Image icon = null!;
    private readonly Text skill = null!;
    private readonly Text figure = null!;

    /// <summary>The skill, such as "command": it names the icon, the colour and the text.</summary>
    public string Skill { get; set; } = "";

    internal void Show(CrewMember member)
    {
        var known = member.Skills.GetValueOrDefault(Skill + "_skill");
        figure.Value = known is null ? "—" : $"{known.Core.ToString("N0")} <size=20><color=#C7D5E6>({known.RangeMin}–{known.RangeMax})</color></size>";
        icon.Alpha = skill.Alpha = figure.Alpha = known is null ? 0.45f : 1;
    }

    protected override void OnCreated()
    {
        (icon.Sprite, icon.Color, skill.Key) = (Sprites.Get(Skill), Theme.Color(Skill), "Gallery.Skill." + Skill);
    }
}
