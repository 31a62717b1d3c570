/*
 * Shows the training popup for the crew member 33, who is looked up only when Later runs the
 * callback.
 */
using Game.CrewQuarters;

namespace App;

internal sealed class TrainingPopupSample : Sample
{
    protected override void Show()
    {
        var popup = Add<TrainingPopUpPanel>("TrainingPopup", width: 980, height: 660);
        Later(() => popup.Open(Character.Get.FindCrew(33)!));
    }
}
