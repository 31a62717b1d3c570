/// <remarks>Whoever is chosen is seen on the way from the picker into the seat.</remarks>
public sealed partial class ShuttlePanel
{
    private const double WayToSeat = 0.22;

    private void FlyToSeat(ShuttleCrewSlot seat, Crew crew)
    {
        // The flight needs an open picker whose selected card shows this very member. Crew seated
        // in another way, for instance by Resumer, simply appear.
        if (!crewPicker.isEntered || crewPicker.SelectedCard is not { Portrait: { } row } card || card.crew != crew || seat.Portrait is not { } place) return;
        // A copy of the portrait travels, starting with the pivot, size and position of the one on
        // the card, so that it seems to lift off from there.
        var face = new SceneObject("face", Object, isRect: true).Add<WebSprite>();
        (face.fadesIn, face.CatchesPointer, face.ImageRef) = (false, false, crew.portrait);
        (face.Rect.Pivot, face.Rect.Size, face.Rect.Position) = (row.Rect.Pivot, row.Rect.Size, row.Rect.Position);
        place.Alpha = 0;
        face.Rect.TweenSize(place.Rect.Size, WayToSeat).Ease(Ease.OutCubic);
        // The portrait of the seat is hidden during the flight. This callback removes the copy and
        // brings the portrait back, without which the seat would look empty.
        face.Rect.TweenPosition(place.Rect.Position, WayToSeat).Ease(Ease.OutCubic).OnKill(() =>
        {
            face.Object.Destroy();
            place.Alpha = 1;
            seat.Flash();
        });
    }
}
