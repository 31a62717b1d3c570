/*
 * Registers console commands that choose the place the game shows. SetPlace only stores a place
 * for the next start, while LoadPlace and LoadNext show it at once if IsOn and otherwise just
 * store it. The choice lives in the preferences, written by StorePlace and read again by LoadNext.
 * Each handler returns the text of its answer.
 */
using Utility.Cheats;

namespace Fenwold.Test;

public static partial class SpaceViewer
{
    /// <summary>The way from place to place.</summary>
    public sealed class SpaceViewCheats : CheatRegistrar
    {
        private const string SetName = "spaceview-set", ListName = "spaceview-list", LoadName = "spaceview-load", NextName = "spaceview-load-next";

        public override void RegisterCommands()
        {
            CommandDatabase.Register([SetName], "Set the scene to load on restart", SetName + " bundle", SetPlace);
            CommandDatabase.Register([ListName], "List available space scenes", ListName, List);
            CommandDatabase.Register([LoadName], $"Load a space scene by bundle name (use {ListName} for options)", LoadName + " bundle", LoadPlace);
            CommandDatabase.Register([NextName], "Load the next space scene", NextName, LoadNext);
        }

        private static string SetPlace(IReadOnlyList<string> arguments)
        {
            // Without a name the stored place is deleted, which makes IsWanted false.
            if (arguments.Count == 0)
            {
                StorePlace(null);
                return "Will return to normal gameplay on restart";
            }
            return Find(arguments, out var place) ? Keep(place) : Refuse(place);
        }

        private static string List(IReadOnlyList<string> arguments)
        {
            foreach (var place in ALL_PLACES) ConsoleLog.Print(place);
            return "";
        }

        private static string LoadPlace(IReadOnlyList<string> arguments)
        {
            if (arguments.Count == 0) return Help([LoadName]);
            return Find(arguments, out var place) ? Load(place) : Refuse(place);
        }

        private static string LoadNext(IReadOnlyList<string> arguments)
        {
            if (!IsWanted) return ConsoleController.Refuse("This cheat is only valid in SpaceView");
            // Held in a local because the property filters and sorts all bundle names anew on each
            // access.
            var places = ALL_PLACES;
            // The last place leads round to the first: with 3 places, (2 + 1) % 3 is 0. A stored
            // name that isn't in the list has index -1 and so leads to the first, too.
            return Load(places[(Array.IndexOf(places, Preferences.GetText(PlaceKey)) + 1) % places.Length]);
        }

        private static string Load(string place)
        {
            // The world around a captain who has signed in is his own place.
            if (!IsOn) return Keep(place);
            // Stored before it is shown, so that a further LoadNext counts from here even while
            // this place is loading. If another is still on its way, Show only notes this one to
            // follow it.
            StorePlace(place);
            Show(place);
            return "Loading " + place;
        }

        private static string Keep(string place)
        {
            StorePlace(place);
            return $"Will load place {place} on restart";
        }

        private static bool Find(IReadOnlyList<string> arguments, out string place)
        {
            // Needs at least one argument, which both callers check first. Case and outer blanks
            // don't matter, but the rest has to be the whole bundle name. The name is set on
            // failure as well, so that Refuse can show it.
            place = arguments[0].Trim().ToLowerInvariant();
            return ALL_PLACES.Contains(place);
        }

        private static string Refuse(string place) => ConsoleController.Refuse("Invalid place " + place);
    }
}
