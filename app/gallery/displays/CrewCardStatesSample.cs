/*
 * Shows three crew cards. The first two are filled at once, while the third is filled by
 * ShowFrozen after its archetype has been fetched; Show does not wait for that.
 */
using Engine;
using Game.Archetype;

namespace App;

/// <summary>Somebody who is chosen, somebody who is lent and has a seat already, and somebody who is frozen.</summary>
internal sealed class CrewCardStatesSample : Sample
{
    protected override void Show()
    {
        var chosen = Add<CrewCard>("CrewGridCard");
        (chosen.crew, chosen.selected) = (Character.Get.crew.Find(c => c is { ActiveStatus: CrewActiveStatus.Idle, InOverFlow: false, IsImmortal: false }), true);
        var lent = new UnownedCrew();
        // Writes the first crew member to JSON and reads it into an UnownedCrew, so the lent one
        // has the same data but is an object of its own.
        JsonSerializable.Deserialize(lent, JsonSerializable.Serialize(Character.Get.crew[0]), JsonSerializable.ListMode.kReplace);
        var seated = Add<CrewCard>("CrewGridCard");
        (seated.crew, seated.Equipped) = (lent, true);
        ShowFrozen(Add<CrewCard>("CrewGridCard")).Forget();
    }

    private static async Task ShowFrozen(CrewCard card)
    {
        // Needs at least one stored immortal.
        var archetype = await ArchetypeCache.Get.FetchByIdAsync<CrewArchetype>(Character.Get.storedImmortals[0].id);
        // The card may have been destroyed during the wait, or no archetype found; in either case
        // nothing is set.
        if (!card.IsDestroyed && archetype is not null) card.crew = ImmortalService.CreateFakeFrozenCrew(archetype);
    }
}
