/// <remarks>Cadet challenges on other days than their own.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("SET-CADET SETC", "sets cadet challenge to given cadet challenge", "SET-CADET <index>")]
    public string SetCadetChallenge(IReadOnlyList<string> arguments)
    {
        // Without a schedule the list is empty, so any index is refused before cadetSchedule is
        // dereferenced below.
        var (captain, missions) = (Character.Get, Character.Get.cadetSchedule?.missions ?? []);
        if (arguments.Count == 0) return "Cadet Challenges:\n-----------------\n" + string.Concat(missions.Select((mission, index) => $"{index}. {mission.title}\n"));
        var chosen = arguments.RequireInt(0);
        if (missions.ElementAtOrDefault(chosen) is not { } challenge) return ConsoleController.Refuse($"unknown cadet challenge index: {chosen}");
        // The argument is a position counted from 0, but current holds a mission id: index 2
        // stores the id of the third mission. The end time stays as it was.
        captain.cadetSchedule!.current = challenge.id;
        captain.cadetOverridden = true;
        return $"Set cadet challenge to {challenge.title}";
    }
}
