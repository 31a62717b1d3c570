/*
 * Fills the list of ships that are free to go, lets the player flip through them, and leads from
 * the chosen ship to the name and the start of the voyage. BuildShips makes the list when the
 * panel is entered. _shipIndex holds the choice: SelectedShip reads it, and SelectShip sets it
 * together with the pier and the trait display. SelectShip doesn't count the totals, so whoever
 * calls it must see to ShowTotals. GoToNameState switches to the name, and CommissionVoyage sends
 * ship, crew and name together.
 */
using Game.ShipCollection;
using Voyages;

/// <remarks>The ship, which can be chosen here or in the collection, and her name.</remarks>
public sealed partial class VoyageSelectPanel
{
    private const double FigureInterval = 0.15;

    // Where the crew wait, and where they make room for the captain.
    private const float QuayAt = -320, QuayBesideCaptain = -60;

    private readonly SceneObject quay = null!;
    private readonly SceneObject shipGroup = null!;
    private readonly GenericListLeftRightFlipper shipFlipper = null!;
    private readonly SceneObject shipTraitGroup = null!;
    private readonly Box shipTraitBackground = null!;
    private readonly Image shipAntimatterImg = null!;
    private readonly Text shipTraitTxt = null!;
    private readonly Text noShipsTxt = null!;
    private readonly CanvasGroup nameGroup = null!;
    private readonly WebSprite captainImg = null!;
    private readonly TextEntry nameEntry = null!;
    private readonly Text errorTxt = null!;

    private List<Ship> _ships = [];
    private int _shipIndex;
    private bool _isNaming;

    /// <summary>
    /// Null when the list is empty, because ElementAtOrDefault doesn't throw for an index out of
    /// range.
    /// </summary>
    public Ship? SelectedShip => _ships.ElementAtOrDefault(_shipIndex);

    private void BuildShips()
    {
        _ships = [.. Character.Get.ships.Where(static ship => !ship.IsOnVoyage).Order<Ship>(new VoyageShipComparer { PrioritizeCurrentShip = false, BonusCalculator = _bonusCalculator })];
        shipGroup.SetActive(_ships.Count > 0);
        noShipsTxt.Object.SetActive(_ships.Count == 0);
        shipFlipper.SetData([.. _ships.Select(ship => ship.name)], null, null, OnShipChange);
        SelectShip(0, direction: 0);
    }

    /// <summary>
    /// The direction is worked out before SelectShip, which overwrites the old index. With five
    /// ships, going from 4 to 0 gives (4 + 1) % 5 = 0 and so 1; from 0 to 4 it is -1. With two
    /// ships it is 1 either way.
    /// </summary>
    private void OnShipChange(int index)
    {
        // From the last to the first it goes on in the same direction.
        var direction = index == (_shipIndex + 1) % _ships.Count ? 1 : -1;
        SelectShip(index, direction);
        ShowTotals();
    }

    private void SelectShip(int index, int direction)
    {
        _shipIndex = index;
        shipFlipper.Value = index;
        pier.Show(SelectedShip, Neighbour(-1), Neighbour(1), direction);
        if (SelectedShip is not { } ship) return;
        var bonus = _bonusCalculator!.ForShip(ship);
        // Only a common voyage that names a trait has a wish. It is shown with the configured
        // bonus even while this ship earns nothing, only fainter. Otherwise the bonus she does
        // earn stands alone.
        var wish = _description is { IsVoyageCommon: true, shipTrait: { Length: > 0 } trait } ? ConfigFromServer.Instance.NameForShipTrait(trait) : null;
        shipTraitGroup.SetActive(wish is not null || bonus > 0);
        shipTraitTxt.Value = wish is not null ? $"{wish} +{VoyageService.Instance.VoyagesMatchedShipTraitBonus}" : $"+{bonus}";
        shipTraitTxt.Color = bonus > 0 ? Color.Parse("#FFD9A0") : Theme.Color("text").WithAlpha(0.7f);
        shipTraitBackground.Enabled = bonus > 0;
        shipAntimatterImg.Object.SetActive(bonus > 0);

        // Wraps round the ends: with five ships and index 0, a step of -1 gives (0 - 1 + 5) % 5 =
        // 4. Of two ships the other is given only for -1, or she would appear on both sides.
        Ship? Neighbour(int step) => _ships.Count > 1 && (step < 0 || _ships.Count > 2) ? _ships[(index + step + _ships.Count) % _ships.Count] : null;
    }

    /// <summary>The collection shows all ships and which of them suit the voyage. The way back finds everything as it was.</summary>
    private void NavigateToShipyard()
    {
        var snapshot = CreateSnapshot();
        // Both lambdas share this variable: the collection writes a new choice into it, and the
        // way back reads it only when it runs, so the latest ship replaces the one in the
        // snapshot.
        var chosen = SelectedShip;
        var context = new VoyageContext(_description!.voyageType, _bonusCalculator, chosen, ship => chosen = ship);
        ShipDetailsPanel.OpenWith(() => OpenAsync(snapshot, chosen).Forget(), voyageContext: context);
    }

    private void GoToNameState()
    {
        if (!IsReady) return;
        crewPicker.Entered = false;
        ShowSelection(false);
        pier.Approach();
        captainImg.ImageRef = Character.Get.crewAvatar?.fullBody;
        errorTxt.Value = "";
        nameEntry.Value = "";
        nameEntry.Hint = SelectedShip!.name;
        nameEntry.Focus();
        foreach (var (i, figure) in figures.Index())
        {
            Tweens.Kill(figure.Transform);
            figure.Transform.LocalScale = Vector3.Zero;
            figure.Transform.TweenScale(1, 0.3).Delay(0.5 + i * FigureInterval).Ease(Ease.OutBack);
        }
    }

    /// <summary>Shows either the preparations or the ship's name.</summary>
    private void ShowSelection(bool isWanted)
    {
        // Must come before _isNaming is overwritten: the pier retreats only if it had approached
        // for the name.
        if (isWanted && _isNaming) pier.Retreat();
        _isNaming = !isWanted;
        selectionGroup.Object.SetActive(isWanted);
        nameGroup.Object.SetActive(!isWanted);
        quay.Rect.AnchoredPosition = quay.Rect.AnchoredPosition with { X = isWanted ? QuayAt : QuayBesideCaptain };
        var arriving = isWanted ? selectionGroup : nameGroup;
        arriving.Alpha = 0;
        arriving.TweenAlpha(1, 0.25);
    }

    private void EndName(EditEnd end)
    {
        if (end.ByEnter) CommissionVoyage();
    }

    private async void CommissionVoyage()
    {
        if (_description?.symbol is not { } symbol || !IsReady) return;
        errorTxt.Value = "";
        // An empty name is sent as it is; the summary shows the ship's own name for a voyage
        // without one.
        var voyageId = await VoyageService.Begin(symbol, SelectedShip!.id, _posts.Select(post => post.Crew!), nameEntry.Value.Trim(),
            reason => errorTxt.SetPlain(string.IsNullOrEmpty(reason) ? LanguageManager.Get("VoyageNotStarted") : reason));
        if (voyageId is not { } id || VoyageService.Instance.FindVoyageById(id) is not { } voyage) return;
        // There is nothing more to prepare.
        UIMgr.Instance.Forget(this);
        VoyageDetailsPanel.Open(voyage);
    }
}
