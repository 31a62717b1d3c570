using ServerState.Voyage;

namespace Voyages;

/// <summary>A place for one thing that helps in a contest: with a skill that the chosen one has, or with a critical.</summary>
public sealed class ContestItemSlotControl : ItemSlotControl
{
    private readonly Text gainTxt = null!;

    private EncounterCrewInfo? _crew;

    // The values change with each choice, so the player may go on choosing.
    protected override bool CloseSelectorToConfirm => false;

    public void SetSelectedCrew(EncounterCrewInfo? crew)
    {
        var isOther = crew?.crew_id != _crew?.crew_id;
        _crew = crew;
        if (isOther) DropUseless();
    }

    public void Clear()
    {
        SetSelectedItem(null);
        ShowGain(null);
        if (selectItemPanel?.isEntered == true) selectItemPanel.OnCloseClick();
    }

    /// <summary>Says in a word what the item does.</summary>
    public void ShowGain(string? gain) => gainTxt.Value = gain ?? "";

    protected override void OnCreated()
    {
        base.OnCreated();
        Helps = HelpsChosen;
    }

    protected override bool ValidateItem(Item item) => item.Type switch
    {
        ItemType.ShuttleConsumable => base.ValidateItem(item),
        ItemType.VoyageConsumable => item.HasCritBonus,
        _ => false,
    };

    private bool HelpsChosen(Item item) => item.HasCritBonus
        || _crew?.skills.Exists(known => item.voyageBonuses?.ContainsKey(known.skill) == true && contestSkills?.Contains(known.skill) != false) == true;
}
