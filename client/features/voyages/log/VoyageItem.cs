/*
 * Turns one narrative event into a visible line with its time, text, colour and at most one mark.
 * Set, SetStill and SetItemText all end in Show, which derives the marks and colours from the
 * line's type. They differ in the usual colour, older or newest, and in whether the text is typed
 * out. Show throws for an unknown type, so callers have to filter with IsKnown first, as the panel
 * does.
 */
using ServerState.Voyage;

namespace Voyages;

/// <summary>A line of a voyage's story: its time, its mark and what has happened.</summary>
public sealed class VoyageItem : Component, VirtualList.IViewFor<NarrativeEvent>
{
    private static readonly Color _old = Color.Parse("#A9C2DE"), _new = Color.Parse("#FFF6E6");

    private readonly Text narrativeText = null!;
    private readonly Text timestampText = null!;
    private readonly Box indentImg = null!;
    /// <summary>
    /// May be missing, as may the writer; both are used only behind a null check.
    /// </summary>
    private readonly SceneObject? plainObj;
    private readonly SceneObject alertObj = null!;
    private readonly SceneObject passObj = null!;
    private readonly SceneObject failObj = null!;
    private readonly SceneObject rewardObj = null!;
    private readonly SceneObject dilemmaObj = null!;
    private readonly TextTypewriter? writer;

    public enum LineItemType
    {
        FlavorText,
        HazardText,
        RewardText,
        DilemmaText,
        DamageBanner,
        RewardBanner,
        EncounterContest,
    }

    /// <exception cref="ArgumentException">For a kind that this client doesn't know: see <see cref="IsKnown"/>.</exception>
    public static LineItemType LineItemTypeFromEncounterType(string? encounterType) => FindType(encounterType)
        ?? throw new ArgumentException($"Cannot find LineItemType for EncounterType '{encounterType}'");

    /// <summary>A newer server may tell of what this client can't show.</summary>
    public static bool IsKnown(NarrativeEvent line) => FindType(line.encounter_type) is not null;

    /// <summary>
    /// An unknown or missing type gives null, which IsKnown reports as false and
    /// LineItemTypeFromEncounterType turns into an exception. A new kind of line needs an entry
    /// here before it can be shown.
    /// </summary>
    private static LineItemType? FindType(string? encounterType) => encounterType switch
    {
        "flavor" => LineItemType.FlavorText,
        "hazard" => LineItemType.HazardText,
        "reward" => LineItemType.RewardText,
        "dilemma" => LineItemType.DilemmaText,
        "hp_change" => LineItemType.DamageBanner,
        "reward_found" => LineItemType.RewardBanner,
        "encounter" => LineItemType.EncounterContest,
        _ => null,
    };

    /// <summary>Shows one of the older lines.</summary>
    public void Set(NarrativeEvent line) => Show(line, _old);

    /// <summary>Shows the newest line as it stands there already.</summary>
    public void SetStill(NarrativeEvent line)
    {
        // A typing that is still running would go on writing the previous line over this one.
        writer?.StopTypeText();
        Show(line, _new);
    }

    /// <summary>Shows a line that has just come. What is no danger and no outcome is written letter by letter.</summary>
    public void SetItemText(NarrativeEvent line)
    {
        SetStill(line);
        // The whole text stands there already from SetStill; only flavor and reward lines are then
        // typed out, and a null text is typed as an empty one.
        if (IsText(LineItemTypeFromEncounterType(line.encounter_type))) writer?.PlayText(Text.Escape(line.text ?? ""));
    }

    public static bool IsText(LineItemType type) => type is LineItemType.FlavorText or LineItemType.RewardText;

    private void Show(NarrativeEvent line, Color usual)
    {
        var type = LineItemTypeFromEncounterType(line.encounter_type);
        timestampText.Value = line.EventTime;
        narrativeText.SetPlain(line.text);
        // Shows the text in full even if the typing of an earlier line was cut short in this view.
        narrativeText.VisibleLetters = int.MaxValue;
        // An outcome without a skill check gets neither the pass nor the fail mark and counts as
        // plain, yet it still takes the "bad" colour.
        var isOutcome = type == LineItemType.DamageBanner;
        alertObj.SetActive(type == LineItemType.HazardText);
        passObj.SetActive(isOutcome && line.skill_check is { passed: true });
        failObj.SetActive(isOutcome && line.skill_check is { passed: false });
        rewardObj.SetActive(type == LineItemType.RewardBanner);
        var isDecision = type is LineItemType.DilemmaText or LineItemType.EncounterContest;
        dilemmaObj.SetActive(isDecision);
        var hasMark = isDecision || type is LineItemType.HazardText or LineItemType.RewardBanner || isOutcome && line.skill_check is not null;
        indentImg.Object.SetActive(hasMark);
        plainObj?.SetActive(!hasMark);
        var color = isOutcome ? Theme.Color(line.skill_check is { passed: true } ? "good" : "bad") : type == LineItemType.RewardBanner ? Theme.Color("warning") : usual;
        narrativeText.Color = color;
        // The edge follows the text, except for hazards and decisions: their text keeps the usual
        // colour and only the edge stands out.
        indentImg.EdgeColor = isDecision || type == LineItemType.HazardText ? Theme.Color("second") : color;
    }
}
