using Engine;
using Game.Archetype;

namespace App;

/// <summary>Chosen, tired and frozen crew, and somebody who has a seat already.</summary>
internal sealed class CrewCardStatesSample : Sample
{
    protected override void Show()
    {
        var free = Character.Get.crew.FindAll(c => c is { ActiveStatus: CrewActiveStatus.Idle, InOverFlow: false, inBuyBackState: false, IsImmortal: false });
        Add<CrewCard>("CrewGridCard").crew = free[0];
        var chosen = Add<CrewCard>("CrewGridCard");
        (chosen.crew, chosen.selected) = (free[1], true);
        var seated = Add<CrewCard>("CrewGridCard");
        (seated.crew, seated.Equipped) = (free[2], true);
        ShowFrozen(Add<CrewCard>("CrewGridCard")).Forget();
    }

    private static async Task ShowFrozen(CrewCard card)
    {
        var archetype = await ArchetypeCache.Get.FetchByIdAsync<CrewArchetype>(Character.Get.storedImmortals[0].id);
        if (!card.IsDestroyed && archetype is not null) card.crew = ImmortalService.CreateFakeFrozenCrew(archetype);
    }
}
