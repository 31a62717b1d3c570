namespace Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;

/// <summary>
/// Keeps those who have all skills whose toggles are on. One more than may be on switches off the one that has been on for longest.
/// </summary>
public sealed class TogglesCrewFilter : ICrewFilter, IUpdatableCrewFilter
{
    // The one switched on last stands last.
    private readonly List<Skill> skillsFilter = [];
    private readonly Dictionary<Toggle, Skill> togglesToSkill;
    private readonly Dictionary<Toggle, Action<bool>> _listeners = [];
    private readonly Skill forcedActiveSkill;
    private readonly int capacity;

    /// <param name="capacity">How many may be on together.</param>
    /// <param name="forcedSkill">One that the player cannot switch off. It counts as one of them, and leaves nobody out.</param>
    /// <param name="activeSkills">Those that are on from the beginning, as a <see cref="SkillMask"/>.</param>
    public TogglesCrewFilter(IReadOnlyDictionary<Toggle, Skill> toggles, int capacity, Skill forcedSkill = Skill.none, int activeSkills = 0)
    {
        if (capacity < 1) Log.Error("Capacity for ToggleGroupCrewFilter should be at least 1");
        this.capacity = Math.Max(capacity, 1);
        togglesToSkill = new(toggles);
        forcedActiveSkill = forcedSkill;
        if (forcedSkill != Skill.none)
        {
            this.capacity--;
            if (Find(forcedSkill) is { } forced)
            {
                togglesToSkill.Remove(forced);
                forced.SetQuietly(true);
                forced.Interactable = false;
            }
        }
        foreach (var (toggle, skill) in togglesToSkill)
        {
            toggle.Interactable = true;
            var isOn = SkillUtil.Has(activeSkills, skill);
            toggle.SetQuietly(isOn);
            if (isOn) ToggleValueChanged(toggle, true);
            toggle.OnChanged.Add(_listeners[toggle] = value => ToggleValueChanged(toggle, value));
        }
    }

    public Signal OnUpdated { get; } = new();

    /// <summary>The forced skill, then the others, the one switched on last at the end.</summary>
    public IReadOnlyList<Skill> GetActiveFilterSkills() => forcedActiveSkill == Skill.none ? [.. skillsFilter] : [forcedActiveSkill, .. skillsFilter];

    public int GetActiveFilterSkillsCount() => skillsFilter.Count + (forcedActiveSkill == Skill.none ? 0 : 1);

    public void ToggleValueChanged(Toggle toggle, bool isOn)
    {
        if (!togglesToSkill.TryGetValue(toggle, out var skill)) return;
        if (!isOn) skillsFilter.Remove(skill);
        else
        {
            skillsFilter.Add(skill);
            if (skillsFilter.Count > capacity)
            {
                var oldest = skillsFilter[0];
                skillsFilter.RemoveAt(0);
                Find(oldest)?.SetQuietly(false);
            }
        }
        OnUpdated.Raise();
    }

    /// <summary>Switches on one skill alone, or none.</summary>
    public void SetSkill(Skill skill)
    {
        foreach (var toggle in togglesToSkill.Keys) toggle.SetQuietly(false);
        skillsFilter.Clear();
        if (Find(skill) is { } wanted)
        {
            wanted.SetQuietly(true);
            skillsFilter.Add(skill);
        }
        OnUpdated.Raise();
    }

    public bool Filter(Crew? crew)
    {
        if (crew is null || skillsFilter.Count == 0) return true;
        // Somebody who is only shown has no values yet, but a list of what to expect.
        IReadOnlyList<string> skills = crew is UnownedCrew { id: -1 } shown ? shown.AvatarSkills ?? [] : crew.Skills;
        foreach (var skill in skillsFilter)
            if (!skills.Contains(SkillUtil.ToString(skill))) return false;
        return true;
    }

    /// <summary>Lets go of the toggles, so that another filter can take them.</summary>
    public void Release()
    {
        foreach (var (toggle, listener) in _listeners) toggle.OnChanged.Remove(listener);
        _listeners.Clear();
    }

    private Toggle? Find(Skill skill) => togglesToSkill.FirstOrDefault(pair => pair.Value == skill).Key;
}
