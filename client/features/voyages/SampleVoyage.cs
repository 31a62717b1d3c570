using Game;
using ServerState.Voyage;

namespace Voyages;

/// <summary>A voyage for whoever only wants to see one: the samples of screens, and the console.</summary>
public static class SampleVoyage
{
    /// <summary>The captain's own, under way. Where another sample has brought it home, it is unloaded, and the next one begins.</summary>
    public static async Task<Voyage?> UnderWayAsync()
    {
        var service = VoyageService.Instance;
        if (service.FindActiveCommon() is { } running) return running;
        if (service.FindCompletedCommon() is { } home)
        {
            await VoyageMessages.Claim(home.id).SendAsync(lockUI: true);
            service.InvalidateVoyage(home);
        }
        return service.GetVoyageDescriptionCommon()?.symbol is { } offered ? await BeginAsync(offered) : null;
    }

    /// <summary>One that goes on: what it waits for is decided, which would come up in place of its log.</summary>
    public static async Task<Voyage?> SailingAsync()
    {
        var voyage = await UnderWayAsync();
        if (voyage is { dilemma: { state: Dilemma.State.unresolved } dilemma }) await VoyageMessages.ResolveDilemma(voyage.id, dilemma.id, dilemma.resolutions.FindIndex(static answer => !answer.locked)).SendAsync(lockUI: true);
        return voyage;
    }

    /// <summary>Sends the best who are free.</summary>
    public static async Task<Voyage?> BeginAsync(string symbol)
    {
        var crew = new List<Crew>();
        foreach (var slot in VoyageService.Instance.GetVoyageDescription(symbol)?.crewSlots ?? [])
            if (Character.Get.crew.Where(member => member.ActiveStatus == CrewActiveStatus.Idle && !crew.Contains(member)).MaxBy(member => member.GetSkill(slot.skill)?.range_max ?? 0) is { } best) crew.Add(best);
        var ship = Character.Get.ships.Find(static ship => !ship.IsOnVoyage);
        return await VoyageService.Begin(symbol, ship?.id ?? 0, crew, null, static _ => { }) is { } begun ? VoyageService.Instance.FindVoyageById(begun) : null;
    }
}
