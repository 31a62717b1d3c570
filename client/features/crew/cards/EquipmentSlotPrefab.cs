/// <summary>One equipment slot of a crew card.</summary>
public sealed class EquipmentSlotPrefab : Component
{
    public void SetSlot(Crew crew, int index) { }
    public void PlayUnlock() { }
    public void ToggleSelectedOutline(bool on) { }
}
