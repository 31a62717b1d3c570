/*
 * Shows the crew member who has just lost and offers to revive them with the multiplier kept. Show
 * fills the texts and the price, darkens the figure through the panel's shared player display, and
 * brings in the buttons after a delay. Restore and GoOn hand the decision back to the panel, and
 * ResetView clears the screen.
 */
using ServerState.Voyage;

namespace Voyages;

/// <summary>Somebody has lost. Whoever helps at once saves what the next victory is worth.</summary>
public sealed class EncounterLossContestScreen : Component
{
    private const double DarkTime = 0.5;

    private readonly Text fallenTxt = null!;
    private readonly Text multiplierTxt = null!;
    private readonly Text antimatterTxt = null!;
    private readonly CanvasGroup buttons = null!;
    private readonly BuyButton restoreButton = null!;

    public VoyageEventContestPanel Panel { get; set; } = null!;

    /// <summary>
    /// Set by Show and cleared by ResetView. Restore relies on it being there.
    /// </summary>
    public EncounterCrewInfo? Crew { get; private set; }

    public void Show(EncounterCrewInfo crew, Cost? reviveCost, float multiplier, int antimatterPenalty)
    {
        Crew = crew;
        Object.SetActive(true);
        var member = Character.Get.FindCrew(crew.crew_id);
        Panel.Opponent.Hide();
        Panel.Player.Show(member?.full_body, member?.name, Panel.CalculateCritForCrew(crew, null), UIConfig.UIColor.OrangeFlash);
        Panel.Player.Sink(isDown: true, isAtOnce: true);
        // The tint has to follow Show, which turns a new picture white again.
        Panel.Player.Tint(UIConfig.UIColor.DarkRed, DarkTime);
        fallenTxt.Value = LanguageManager.Get("EncounterFallen", member?.ShortName ?? "");
        // A multiplier of 1 has nothing to lose, so its line is hidden. The format drops needless
        // digits: 2 stays "2", and 1.5 keeps one decimal.
        multiplierTxt.Object.SetActive(multiplier > 1);
        multiplierTxt.Value = LanguageManager.Get("EncounterCurrentVPMultiplierText") + multiplier.ToString("0.##", Text.Language);
        antimatterTxt.Value = LanguageManager.Get("LostAntimatterText", antimatterPenalty);
        // A revival token takes the place of the price whenever the panel has one.
        if (Panel.RevivalToken is { } token) restoreButton.SetManual(LanguageManager.Get("EncounterReviveAndSave"), "1", token.icon);
        else restoreButton.SetKey("EncounterReviveAndSave", reviveCost);
        UISoundMgr.PlayClip(Sounds.Get("contest_lost"));
        buttons.SetVisible(false);
        StartRoutine(OfferHelp());
    }

    public void ResetView()
    {
        // Otherwise a pending OfferHelp could still bring in the buttons.
        StopRoutines();
        Crew = null;
        Object.SetActive(false);
    }

    private System.Collections.IEnumerator OfferHelp()
    {
        // The buttons wait until the figure has gone dark.
        yield return Wait.Seconds(DarkTime);
        buttons.DOVisible(true, 0.2);
    }

    private void Restore() => Panel.Revive(Crew!, savesMultiplier: true);

    private void GoOn() => Panel.ShowMainWindow();
}
