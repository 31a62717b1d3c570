/// <summary>What equipment of the continuum adds to one skill, a line for each of its numbers.</summary>
public sealed class InventoryRelikitSkillStatsView : Component
{
    private readonly Text _skillCore = null!;
    private readonly Text _skillMin = null!;
    private readonly Text _skillMax = null!;

    public void Display(Skill skill, SkillValue skillValue)
    {
        // Undoes an earlier Hide, so a view can be used again for another skill.
        Object.SetActive(true);
        var name = SkillUtil.ToLocalizedName(skill, useFull: true);
        // Only the first letter is kept large, by the rules of the text's language. The name must
        // not be empty, since its first letter is cut off here.
        name = name[..1].ToUpper(Text.Language) + name[1..].ToLower(Text.Language);
        Show(_skillCore, "Core", skillValue.core);
        Show(_skillMin, "ProfMin", skillValue.range_min);
        Show(_skillMax, "ProfMax", skillValue.range_max);

        // A value of 12 ends the line with "+12"; a zero is written out too.
        void Show(Text line, string key, int value) => line.Value = $"- {LanguageManager.Get("WithColon", $"{name} {LanguageManager.Get(key)}")} +{value}";
    }

    public void Hide() => Object.SetActive(false);
}
