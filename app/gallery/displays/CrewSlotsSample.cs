namespace App;

/// <summary>A seat that says what it wants, and one with somebody whom an event favours.</summary>
internal sealed class CrewSlotsSample : Sample
{
    protected override void Show()
    {
        Add<CrewSlot>("SpecialistCraftingCrewSlot").Set([["command_skill", "science_skill"]]);
        var taken = Add<CrewSlot>("SpecialistCraftingCrewSlot");
        taken.Set([["diplomacy_skill"], ["security_skill"]]);
        taken.SetCrew(Character.Get.crew.Find(crew => crew.IsImmortal));
        taken.BonusText?.Value = "x2";
        taken.ShowBonus();
    }
}
