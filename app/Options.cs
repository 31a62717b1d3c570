/*
 * Turns the command line into one immutable record and holds the help text that describes it.
 * Parse goes through the arguments from left to right, and each one it understands replaces the
 * record with a changed copy. Which options go together is judged only after the last argument, so
 * their order on the line makes no difference to that. A line that can't be used gives null and a
 * reason, which the program prints above the help before it ends.
 */
namespace App;

/// <summary>The options of the command line.</summary>
internal sealed record Options
{
    public const string Help = """
        ./run [options] [launch link]

        Play
          --play            press Play by itself
          --veteran         play as a captain in the middle of the game, who is forgotten afterwards
          --captain FILE    play as one of those who rose in the tests, such as artifacts/captains/*/25.json,
                            who is forgotten afterwards
          --command "LINE"  first type this into the developer console; may be given several times
          --language CODE   play in this language, such as de

        See a screen
          --scene NAME      open a panel by its class; without --play or --veteran any scene file, without signing in
          --press CAPTION   then press what has this caption, icon or name; may be given several times
          --place NAME      begin in a place of the star map, such as map_pell_tide_market, without signing in
          --gallery         show the gallery of all building blocks
          --size WxH        the size of the window
          --picture FILE    save the first complete picture and end

        Such as: ./run --veteran --scene FleetHubPanel --press "Starbase" --picture starbase.png
        While the game runs, a change in content/ is seen at once: scenes, templates, theme and texts.

        Other
          --server ADDRESS  play on this game server, not on the one that the program starts itself
          --data FOLDER     where settings and saved things are kept
          --frames N        end after so many pictures, and say how long one takes
          --journeys N      fly to so many places, and say what that costs
          --road FILE       play what the file says, step by step; may be given several times.
                            Ends with 1 after an error, a missing text, or something that
                            the pointer should reach and doesn't
          --album FOLDER    save a picture of each screen on that road, or of every panel there is
                            with its tabs; looks for the same, and whether each can be left
          --until PANEL     end as soon as that panel is shown; with 1 after an error or a minute
          --sound FILE      write what is heard into a WAV file, on machines without a sound device, too,
                            and tell in the end how loud each screen was, and where nothing was heard
        """;

    public bool IsGallery { get; init; }
    /// <summary>
    /// Set by --play, and also by --veteran, --captain and --journeys, which need a game that has
    /// begun. --place takes it back, wherever it stands on the line.
    /// </summary>
    public bool PressesPlay { get; init; }
    public bool IsVeteran { get; init; }
    public string? Captain { get; init; }
    /// <summary>
    /// In the order of the line, as each --command appends to the list. Empty, not null, when there
    /// was none.
    /// </summary>
    public IReadOnlyList<string> Commands { get; init; } = [];
    public string? Language { get; init; }
    public IReadOnlyList<string> Presses { get; init; } = [];
    public string? Scene { get; init; }
    public string? Place { get; init; }
    /// <summary>
    /// Null when not given; otherwise both numbers are above zero, as ParseSize lets nothing else
    /// through.
    /// </summary>
    public (int Width, int Height)? Size { get; init; }
    public string? Server { get; init; }
    public string? Data { get; init; }
    public string? Picture { get; init; }
    public int? Frames { get; init; }
    public int? Journeys { get; init; }
    public string? Until { get; init; }
    public IReadOnlyList<string> Roads { get; init; } = [];
    public string? Album { get; init; }
    public string? Sound { get; init; }
    /// <summary>
    /// The argument that doesn't begin with a dash and isn't the value of an option. Of several,
    /// the last one stays.
    /// </summary>
    public string? Link { get; init; }

    /// <summary>Reads the options; null, and the reason, when the line cannot be understood.</summary>
    public static Options? Parse(string[] arguments, out string problem)
    {
        var options = new Options();
        problem = "";
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            string? value = null;
            // Whatever takes a value has to be named here as well as in the switch below.
            // Otherwise its value stays null, and the word after it is read as an argument of its
            // own, such as a launch link.
            if (name is "--captain" or "--scene" or "--press" or "--command" or "--language" or "--size" or "--server" or "--data" or "--picture" or "--frames" or "--journeys" or "--place" or "--until" or "--road" or "--album" or "--sound")
            {
                // Moves on to the value, so that the loop doesn't read it again as a name. The
                // value is taken as it is, even with a dash in front: after "--scene --play" the
                // scene is "--play".
                if (++i == arguments.Length)
                {
                    problem = $"{name} needs a value";
                    return null;
                }
                value = arguments[i];
            }
            // Null stands for an argument that is not understood: an unknown option, a captain's
            // file that doesn't exist, a size or number that can't be read or isn't above zero.
            // When an option is repeated, --press, --command and --road collect their values, and
            // the others keep the last.
            var next = name switch
            {
                "--gallery" => options with { IsGallery = true },
                "--play" => options with { PressesPlay = true },
                "--veteran" => options with { IsVeteran = true, PressesPlay = true },
                "--captain" => File.Exists(value) ? options with { Captain = value, PressesPlay = true } : null,
                "--language" => options with { Language = value },
                "--scene" => options with { Scene = value },
                "--press" => options with { Presses = [.. options.Presses, value!] },
                "--command" => options with { Commands = [.. options.Commands, value!] },
                "--size" => ParseSize(value!) is { } size ? options with { Size = size } : null,
                "--place" => options with { Place = value },
                "--server" => options with { Server = value },
                "--data" => options with { Data = value },
                "--picture" => options with { Picture = value },
                "--frames" => int.TryParse(value, out var frames) && frames > 0 ? options with { Frames = frames } : null,
                "--journeys" => int.TryParse(value, out var journeys) && journeys > 0 ? options with { Journeys = journeys, PressesPlay = true } : null,
                "--until" => options with { Until = value },
                "--road" => options with { Roads = [.. options.Roads, value!] },
                "--album" => options with { Album = value },
                "--sound" => options with { Sound = value },
                _ => name.StartsWith('-') ? null : options with { Link = name },
            };
            if (next is null)
            {
                // Names the value too, where there is one: '--size 0x600' is not understood.
                problem = $"'{name}{(value is null ? "" : " " + value)}' is not understood";
                return null;
            }
            options = next;
        }
        // Nobody signs in.
        if (options.Place is not null) options = options with { PressesPlay = false };
        // Either of the two with --server is refused. When both were given, the message names
        // --veteran.
        if (options is { IsVeteran: true, Server: not null } or { Captain: not null, Server: not null })
        {
            problem = $"{(options.IsVeteran ? "--veteran" : "--captain")} plays on the program's own server, not on another";
            return null;
        }
        // Has to come after --place has taken back the sign-in: "--veteran --place X --scene Y
        // --command Z" is refused here, although --veteran was given. Commands without a scene or
        // the gallery pass, even without --play.
        if (options is { Commands.Count: > 0, PressesPlay: false } and ({ Scene: not null } or { IsGallery: true }))
        {
            problem = "--command needs a captain who has signed in: add --veteran or --play";
            return null;
        }
        return options;
    }

    /// <summary>
    /// "1280x720" gives (1280, 720). "1280", "1280x" and "1280x720x2" give null, as there must be
    /// exactly two parts and both must be whole numbers above zero.
    /// </summary>
    private static (int, int)? ParseSize(string text) =>
        text.Split('x') is [var w, var h] && int.TryParse(w, out var width) && int.TryParse(h, out var height) && width > 0 && height > 0
            ? (width, height) : null;
}
