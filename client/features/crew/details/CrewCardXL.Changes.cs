/*
 * Compares the crew member with the last stored snapshot on each change and animates the
 * difference. CrewChanged refreshes slots and action, then starts PlayChanges, which asks differ
 * what is new, builds the matching animation and stores the new state with Backup. Experience
 * alone moves in sliderSeq, everything larger in updatesSeq, and a running sequence is ended
 * before its field is filled again. Cleanup ends all of it and empties differ, so that nobody is
 * compared with the crew member shown before.
 */
using System.Collections;

/// <remarks>What a reply has changed about the crew member is played out: new levels, equipment, ranks, and the end of the way.</remarks>
public sealed partial class CrewCardXL
{
    private const double RankStep = 0.25;

    private readonly Crew.Snapshot.Diff differ = new();
    private readonly List<CrewUpgradeEffect> _effects = [];
    private Vector3[] equipmentSlotStartPositions = [];
    private Sequence? updatesSeq;
    private Sequence? sliderSeq;
    private Routine? _changes;
    private SceneObject upgradeEffectRoot = null!;

    /// <summary>Whether the player has left the moment in which somebody became immortal.</summary>
    public static bool terminatedImmortalMoment { get; set; }

    /// <summary>Set by the screen: plays the moment in which somebody becomes immortal.</summary>
    public Action<Crew>? ImmortalMoment { get; set; }

    public Sound? trainSound { get; set; }
    public Sound? advanceSound { get; set; }
    public Sound? equipSound { get; set; }
    public Sound? equipResetSound { get; set; }

    /// <summary>The seconds between two texts that rise.</summary>
    public float EffectsDelay { get; set; } = 0.5f;

    /// <summary>
    /// Taken before any animation moves the slots. ResetSlots reads the array by slot index, so
    /// eqpSlots must keep its order and must not grow afterwards.
    /// </summary>
    protected override void OnCreated() => equipmentSlotStartPositions = [.. eqpSlots.Select(slot => slot.Transform.LocalPosition)];

    private void CrewChanged()
    {
        if (crew is null) return;
        SetEquipment();
        ShowAction(crew);
        // Only one routine runs at a time. One that is stopped while it waits for the immortal
        // moment has not reached Backup, so its changes are still open for the next comparison.
        _changes?.Stop();
        _changes = StartRoutine(PlayChanges(crew));
    }

    private void Cleanup()
    {
        _changes?.Stop();
        End(ref sliderSeq);
        End(ref updatesSeq);
        RemoveEffects();
        differ.Clear();
    }

    /// <summary>
    /// The field is emptied before Complete, so a callback that runs on completion finds no
    /// sequence to end a second time. Completing first brings the values to their end; Kill then
    /// lets an OnKill handler such as ResetSlots do its work.
    /// </summary>
    private static void End(ref Sequence? sequence)
    {
        var ending = sequence;
        sequence = null;
        ending?.Complete();
        ending?.Kill();
    }

    private IEnumerator PlayChanges(Crew shown)
    {
        End(ref sliderSeq);
        differ.Take(shown);
        // Without an earlier state of the same crew member there is nothing to play, so the state
        // is only stored for the next change.
        if (!differ.SameCrew)
        {
            End(ref updatesSeq);
            differ.Backup();
            yield break;
        }
        rarityDisplay.SetRarity(shown.rarity, shown.maxRarity);
        if (shown.IsImmortal) UpdateSkillDisplays();
        // Experience without a new level moves just the bar and leaves a running updatesSeq alone.
        if (differ.XpChanged && !differ.LeveledUp)
        {
            // The sound loops until SetXPText stops it, which is why the sequence must reach
            // OnComplete, also when End cuts it short.
            UISoundMgr.PlayClipPitchedLooped(trainSound, 0.2f, 5, 0.5);
            sliderSeq = xpSlider.AnimateTo(shown.level, shown.NormalizedXp).OnComplete(SetXPText).For(Object);
            differ.Backup();
            yield break;
        }
        End(ref updatesSeq);
        if (differ.Immortalized)
        {
            // The handler has to lower terminatedImmortalMoment, as CrewDetailSFX.ImmortalMoment
            // does; a true value left from before would end the wait at once. Without a handler
            // nothing is waited for.
            ImmortalMoment?.Invoke(shown);
            while (ImmortalMoment is not null && !terminatedImmortalMoment) yield return null;
            immortalCrown?.SetActive(true);
            collections.Show(shown);
        }
        updatesSeq = new Sequence().For(Object);
        // The first case that fits wins: a level gained together with a new piece plays as a
        // level-up, without the equipment sound.
        if (differ.LeveledUp) AddLevelUp(updatesSeq, shown);
        else if (differ.SlotEquipped >= 0)
        {
            AddSkills(updatesSeq);
            UISoundMgr.PlayClip(equipSound);
        }
        else if (differ.EquipmentRankUp)
        {
            AddRankUp(updatesSeq, shown);
            UISoundMgr.PlayClip(advanceSound);
        }
        // The rows are written anew from the crew member at the end, so nothing depends on where
        // the counting numbers stopped.
        updatesSeq.OnComplete(() =>
        {
            RemoveEffects();
            UpdateSkillDisplays();
            // The bar of an immortal counts the points of the continuum.
            if (shown.IsImmortal) ShowExperience(shown);
        });
        // The sequence took its figures from differ while it was built, so the new state can be
        // stored before the animation has finished.
        differ.Backup();
    }

    private void AddLevelUp(Sequence updates, Crew shown)
    {
        updates.Append(xpSlider.AnimateTo(shown.level, shown.NormalizedXp).OnComplete(SetXPText));
        AddSkills(updates);
        // When equipmentSlots is null the comparison is false and no slot is looked at.
        for (var i = 0; i < eqpSlots.Count && i < shown.equipmentSlots?.Length; i++)
            if (differ.SlotUnlocked(shown, i)) eqpSlots[i].PlayUnlock();
    }

    /// <summary>A text rises for each gain, while its number counts up.</summary>
    private void AddSkills(Sequence updates)
    {
        var (gains, time) = (new Sequence(), 0.0);
        void Rise(string text)
        {
            var (effect, animation) = CrewUpgradeEffect.Create("CrewUpgradeEffect", upgradeEffectRoot, text);
            _effects.Add(effect);
            gains.Insert(time, animation);
            time += EffectsDelay;
        }
        foreach (var skill in Enum.GetValues<Skill>())
        {
            var difference = skill == Skill.none ? 0 : differ.SkillDiff(skill);
            var hasRange = skill != Skill.none && differ.HasProficiencyChange(skill);
            if (difference == 0 && !hasRange) continue;
            if (difference != 0) Rise(string.Create(Text.Language, $"{difference:+#,0;-#,0} {SkillUtil.ToLocalizedName(skill, true)}"));
            if (hasRange) Rise($"+({FormatUtil.Range(differ.ProficiencyMinDiff(skill), differ.ProficiencyMaxDiff(skill))}) {SkillUtil.ToLocalizedName(skill, false)} {LanguageManager.Get("Proficiency")}");
            // By now time lies behind this skill's texts. With a delay of 0.5 and both texts, they
            // rise at 0 and 0.5, and the number counts from 1.0 to 1.25, just as the next skill's
            // text appears.
            if (DisplayForSkill(skill) is { } display) gains.Insert(time, display.AnimateValueTo(differ.NewSkill(skill), EffectsDelay * 0.5));
        }
        (int Rise, string Key)[] shipBonuses =
        [
            (differ.ShipAccuracyDiff, "ShipAccuracyCaps"), (differ.ShipEvasionDiff, "ShipEvasionCaps"),
            (differ.ShipCritChanceDiff, "ShipCritChanceCaps"), (differ.ShipCritBonusDiff, "ShipCritBonusCaps"),
        ];
        // Ship bonuses that fall or stay the same are passed over, whereas a skill that falls is
        // shown with its minus sign.
        foreach (var (rise, key) in shipBonuses)
            if (rise > 0) Rise($"+{FormatUtil.FormatAmount(rise)} {LanguageManager.Get(key)}");
        // Only Rise moves time on, so zero means that there is no text and nothing to append.
        if (time > 0) updates.Append(gains);
    }

    /// <summary>The equipment flies to whoever wore it, and the slots come back empty.</summary>
    private void AddRankUp(Sequence updates, Crew shown)
    {
        var target = fullBody.Transform.Position;
        for (var i = 0; i < eqpSlots.Count; i++)
        {
            var slot = eqpSlots[i].Transform;
            // RankStep is both the length of a flight and the gap between two. Four slots start at
            // 0, 0.25, 0.5 and 0.75 and are done after one second; what is appended below follows
            // then.
            updates.Insert(i * RankStep, slot.TweenPosition(target, RankStep)).Insert(i * RankStep, slot.TweenScale(0, RankStep));
        }
        AddSkills(updates);
        updates.Append(xpSlider.AnimateMaxLevelTo(shown.maxLevel));
        for (var i = 0; i < rankBorders.Count; i++)
            if (IsRankLit(shown.equipmentRank, i) && rankBorders[i].Alpha == 0) updates.Append(rankBorders[i].DOVisible(true, RankStep));
        // Bound to the kill and not to completion, so the slots come back as well when the
        // sequence is cut short.
        updates.OnKill(() => ResetSlots(shown));
    }

    private void ResetSlots(Crew shown)
    {
        UISoundMgr.PlayClip(equipResetSound);
        for (var i = 0; i < eqpSlots.Count; i++)
            (eqpSlots[i].Transform.LocalPosition, eqpSlots[i].Transform.LocalScale) = (equipmentSlotStartPositions[i], Vector3.One);
        // Place and size are restored in any case, but contents and rank are drawn only if the
        // card still shows the same crew member.
        if (shown != crew) return;
        SetEquipment();
        ShowRank(shown.equipmentRank);
    }

    private void RemoveEffects()
    {
        foreach (var effect in _effects) effect.Cleanup();
        _effects.Clear();
    }
}
