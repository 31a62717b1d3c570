namespace App;

/// <summary>What is the matter with a slot: who is in it will not do, or it is locked.</summary>
internal sealed class SlotNoticeSample : Sample
{
    protected override void Show()
    {
        var refused = Add<CrewSlot>("SpecialistCraftingCrewSlot");
        refused.Set([["medicine_skill"]]);
        refused.SetCrew(Character.Get.crew.Find(crew => crew.HasSkill(Skill.medicine_skill)));
        refused.notice!.ShowRefused("CrewCardTired");
        var locked = Add<CrewSlot>("SpecialistCraftingCrewSlot");
        locked.Set([["security_skill"]]);
        locked.notice!.ShowLocked("CaptainLevel", 30);
        Classes.Add(nameof(SlotNotice));
    }
}
