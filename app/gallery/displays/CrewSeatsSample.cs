namespace App;

/// <summary>The crew card for a seat: taken by somebody who is tired, and free.</summary>
internal sealed class CrewSeatsSample : Sample
{
    protected override void Show()
    {
        var tired = Add<CrewCard>("CrewSeatCard");
        tired.crew = Character.Get.crew.Find(c => c.ActiveStatus == CrewActiveStatus.InConflict);
        tired.crew?.Tired = true;
        Add<CrewCard>("CrewSeatCard").crew = null;
    }
}
