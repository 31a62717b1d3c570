/*
 * Shows one crew member in the row from which a contestant is chosen. SetData has to come first:
 * it stores the member's data, which Highlight and HasAll read later when a contest's skills are
 * known. The displays in skills and the texts in rangeTxts belong together by index, so both lists
 * need the same order. The critical chance is worked out by the caller and passed in.
 */
using Game;
using ServerState.Voyage;

namespace Voyages;

/// <summary>One of those aboard: what they can roll, how likely a critical is, and whether they can go.</summary>
public sealed class VoyageEventCrewPrefab : Component
{
    private readonly WebSprite portrait = null!;
    private readonly Text crewName = null!;
    private readonly Text critTxt = null!;
    private readonly List<SkillDisplay> skills = [];
    private readonly List<Text> rangeTxts = [];
    private readonly CanvasGroup content = null!;
    private readonly SceneObject disabledOverlay = null!;
    private readonly SceneObject selected = null!;

    private EncounterCrewInfo? _info;

    public Signal OnClicked { get; } = new();

    public ICrew? Crew { get; private set; }

    public bool IsSelected { set => selected.SetActive(value); }

    public void SetData(EncounterCrewInfo info, int critChance)
    {
        (_info, Crew) = (info, Character.Get.FindCrew(info.crew_id));
        // Somebody who isn't found among the player's crew gets no picture and an empty name, but
        // the skills are still filled in from the info.
        portrait.ImageRef = Crew?.Icon;
        crewName.Value = Crew?.ShortName ?? "";
        critTxt.Value = FormatUtil.Percent(critChance);
        for (var i = 0; i < skills.Count; i++) SetProficiency(skills[i], i, info);
        disabledOverlay.SetActive(info.disabled);
        content.Alpha = info.disabled ? 0.35f : 1;
    }

    /// <summary>Lets some skills stand out. What was held back is green.</summary>
    public void Highlight(IReadOnlyCollection<Skill> shown, Color color)
    {
        // Skills that aren't asked for are muted, even if they were held back. Among the others,
        // one found in unused_skills turns green and the rest take the given colour.
        foreach (var (display, range) in skills.Zip(rangeTxts))
            range.Color = !shown.Contains(display.skill) ? Theme.Color("muted").WithAlpha(0.75f) : _info?.unused_skills.ContainsKey(SkillUtil.ToString(display.skill)) == true ? Theme.Color("good") : color;
    }

    /// <summary>
    /// False before SetData, unless nothing is wanted: All is true for an empty list.
    /// </summary>
    public bool HasAll(IEnumerable<Skill> wanted) => wanted.All(skill => _info?.skills.Exists(known => known.skill == skill) == true);

    private void SetProficiency(SkillDisplay display, int index, EncounterCrewInfo info)
    {
        // Displays beyond the member's skills are hidden: with two skills and three displays the
        // third disappears.
        display.Object.SetActive(index < info.skills.Count);
        if (index >= info.skills.Count) return;
        var known = info.skills[index];
        var (min, max) = info.RangeOf(known.skill);
        display.Set(known.skill);
        rangeTxts[index].Value = FormatUtil.Range(min, max);
    }

    private void Click() => OnClicked.Raise();
}
