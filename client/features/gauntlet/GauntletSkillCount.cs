/// <summary>How many of the five have each skill, since any of them may count next.</summary>
public sealed class GauntletSkillCount : Component
{
    private static readonly Color _missing = Theme.Color("bad"), _none = Color.Parse("#7F948C");

    private readonly List<Text> counts = [];
    private readonly List<Image> icons = [];
    private readonly List<Text> names = [];
    private readonly List<SceneObject> warnings = [];

    /// <summary>
    /// The counts of the last call, by the same index as the skills, so that only a rise is
    /// animated.
    /// </summary>
    private readonly int[] _shown = new int[SkillToggles.Order.Count];

    /// <summary>
    /// The four lists run parallel to SkillToggles.Order: index i is the same skill in each, so
    /// their lengths and order must agree.
    /// </summary>
    public void SetCrew(IReadOnlyList<GauntletCrewPrefab> slots)
    {
        var isFull = slots.All(static slot => slot.Crew is not null);
        for (var i = 0; i < counts.Count; i++)
        {
            var skill = SkillToggles.Order[i];
            var sum = slots.Count(slot => slot.Crew?.HasSkill(skill) == true);
            // A skill counts as missing only once all slots are taken. With one slot empty, a sum
            // of 0 is merely muted; with none empty, it turns to the warning color and shows its
            // sign.
            var isMissing = isFull && sum == 0;
            names[i].Key = SkillUtil.KeyOf(skill, true);
            (counts[i].Value, counts[i].Color) = (FormatUtil.FormatAmount(sum), sum > 0 ? UIConfig.UIColor.HighlightOrange : isMissing ? _missing : _none);
            (icons[i].Sprite, icons[i].Color) = (SkillSpriteSet.FindSkillIcon(skill), sum > 0 ? SkillSpriteSet.FindSkillColor(skill) : isMissing ? _missing : _none);
            names[i].Color = isMissing ? _missing : sum > 0 ? Color.Parse("#CFE0D4") : _none;
            warnings[i].SetActive(isMissing);
            // From 1 to 2 the number jumps, from 2 to 1 it does not.
            if (sum > _shown[i]) counts[i].Transform.PunchScale(new(0.15f, 0.15f, 0), 0.5, vibrations: 1);
            _shown[i] = sum;
        }
    }
}
