/*
 * Builds each state with Make, which sets what the slot wants before who sits in it, and then adds
 * the bonus or the notice. At least two idle crew members are needed, for the favoured and the
 * refused slot.
 */
namespace App;

/// <summary>What a slot looks like everywhere: empty with what it wants, filled, refused and locked.</summary>
internal sealed class SlotStatesSample : Sample
{
    protected override void Show()
    {
        var crew = Character.Get.crew.FindAll(c => c.ActiveStatus == CrewActiveStatus.Idle);
        Make(["command_skill", "science_skill"]);
        var favoured = Make(["diplomacy_skill"], crew[0]);
        favoured.BonusText?.Value = "x2";
        favoured.ShowBonus();
        Make(["security_skill"], crew[1]).notice?.ShowRefused("CrewCardTired");
        Make(["medicine_skill"]).notice?.ShowLocked("CaptainLevel", 20);
    }

    /// <summary>
    /// Without a crew member SetCrew gets null, as for the empty and the locked slot.
    /// </summary>
    private CrewSlot Make(string[] skills, Crew? crew = null)
    {
        var slot = Add<CrewSlot>("CrewSlot", width: 196);
        slot.Set([skills]);
        slot.SetCrew(crew);
        return slot;
    }
}
