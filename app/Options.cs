namespace App;

/// <summary>The options of the command line.</summary>
internal sealed record Options
{
    public const string Help = """
        ./run [options] [launch link]

          --gallery         show the gallery of all building blocks
          --play            press Play by itself
          --scene NAME      open a scene file by its name
          --size WxH        the size of the window
          --server ADDRESS  play on this game server, not on the one that the program starts itself
          --data FOLDER     where settings and saved things are kept
          --picture FILE    save the first complete picture and end
          --frames N        end after so many pictures
          --until PANEL     end as soon as that panel is shown; with 1 after an error or a minute
        """;

    public bool IsGallery { get; init; }
    public bool PressesPlay { get; init; }
    public string? Scene { get; init; }
    public (int Width, int Height)? Size { get; init; }
    public string? Server { get; init; }
    public string? Data { get; init; }
    public string? Picture { get; init; }
    public int? Frames { get; init; }
    public string? Until { get; init; }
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
            if (name is "--scene" or "--size" or "--server" or "--data" or "--picture" or "--frames" or "--until")
            {
                if (++i == arguments.Length)
                {
                    problem = $"{name} needs a value";
                    return null;
                }
                value = arguments[i];
            }
            var next = name switch
            {
                "--gallery" => options with { IsGallery = true },
                "--play" => options with { PressesPlay = true },
                "--scene" => options with { Scene = value },
                "--size" => ParseSize(value!) is { } size ? options with { Size = size } : null,
                "--server" => options with { Server = value },
                "--data" => options with { Data = value },
                "--picture" => options with { Picture = value },
                "--frames" => int.TryParse(value, out var frames) && frames > 0 ? options with { Frames = frames } : null,
                "--until" => options with { Until = value },
                _ => name.StartsWith('-') ? null : options with { Link = name },
            };
            if (next is null)
            {
                problem = $"'{name}{(value is null ? "" : " " + value)}' is not understood";
                return null;
            }
            options = next;
        }
        return options;
    }

    private static (int, int)? ParseSize(string text) =>
        text.Split('x') is [var w, var h] && int.TryParse(w, out var width) && int.TryParse(h, out var height) && width > 0 && height > 0
            ? (width, height) : null;
}
