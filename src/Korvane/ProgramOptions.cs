using System.Diagnostics;
using System.Globalization;
using Korvane.Game;
using Korvane.Game.Infrastructure.DeepLink;
using Quillon;

namespace Korvane;

/// <summary>What the command line asks for.</summary>
public sealed record ProgramOptions
{
    /// <summary>"game", or one of the places to look at without playing.</summary>
    public string Scene { get; init; } = "game";

    /// <summary>The key of a scene for developers that comes after the game's start-up, or else null.</summary>
    public string? AfterStart => Scene switch
    {
        "bootstrap" => Constants.Scene.Bootstrap,
        "shaders" => ShadersSceneHost.Scene,
        _ => null,
    };

    /// <summary>Shows a screen of the gallery instead.</summary>
    public string? Gallery { get; init; }

    /// <summary>A picture file that lies behind the gallery's screen.</summary>
    public string? Over { get; init; }

    /// <summary>Address of the services of a shared world; without one the program starts a world of its own.</summary>
    public string? Services { get; init; }

    /// <summary>One that belongs to the game. The system hands it over without a name before it.</summary>
    public string? Link { get; init; }

    /// <summary>No window: only the world, for players on this machine.</summary>
    public bool IsWorldOnly { get; init; }

    /// <summary>The local world forgets everybody and all that they own.</summary>
    public bool IsFresh { get; init; }

    /// <summary>Straight into the city, as somebody new.</summary>
    public bool SkipsMenu { get; init; }

    /// <summary>Into the city through the menu, as a <see cref="HastyVisitor"/>.</summary>
    public bool IsHurried { get; init; }

    /// <summary>Plays a <see cref="FirstVisit"/> by itself, with data of its own.</summary>
    public bool IsWatched { get; init; }

    /// <summary>What goes wrong in the local world, see <see cref="Faults"/>.</summary>
    public IReadOnlyList<string> Faults { get; init; } = [];

    /// <summary>Writes the bundles for a content network into this folder and ends.</summary>
    public string? Content { get; init; }

    /// <summary>Instead of the folder among the user's data, for a start like the first one.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Instead of the one among the data, so that new data needn't mean a slow start.</summary>
    public string? CacheFolder { get; init; }

    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>Looks from elsewhere: x and z at eye height, or x, y, z, yaw and pitch.</summary>
    public float[]? At { get; init; }

    /// <summary>Metres per second at which a view flies on, to see what streaming costs.</summary>
    public float Speed { get; init; }

    /// <summary>A fraction of the day.</summary>
    public float? Time { get; init; }

    /// <summary>low, medium, high or ultra; otherwise what suits the machine.</summary>
    public string? Quality { get; init; }

    /// <summary>Draws one picture into this file and ends.</summary>
    public string? Shot { get; init; }

    /// <summary>What to do in the game before the picture, see <see cref="Rehearsal"/>.</summary>
    public string? Script { get; init; }

    /// <summary>Fills this folder with pictures of every district.</summary>
    public string? TourFolder { get; init; }

    /// <summary>A file with other stops for the tour, see <see cref="Tour.Take"/>.</summary>
    public string? TourStops { get; init; }

    /// <summary>Fills this folder with contact sheets of people and vehicles.</summary>
    public string? SheetFolder { get; init; }

    /// <summary>Names of the sheets that are wanted; none is all.</summary>
    public string[] OnlySheets { get; init; } = [];

    /// <summary>Seconds that the game runs before its picture is taken.</summary>
    public float After { get; init; } = 5;

    /// <summary>Measures this many frames and ends.</summary>
    public int Frames { get; init; }

    /// <summary>Nobody plays: the window stays hidden.</summary>
    public bool IsPicture => TourFolder is not null || SheetFolder is not null || Shot is not null || Frames > 0 || Script is not null;

    /// <summary>Of the host with the window.</summary>
    public HostOptions ForHost()
    {
        var settings = new HostOptions { Name = Constants.ProjectTitle, ThrowOnFault = Debugger.IsAttached, RandomSeed = Environment.TickCount };
        if (DataFolder is not null)
            settings = settings with { DataFolder = DataFolder };
        return CacheFolder is null ? settings : settings with { CacheFolder = CacheFolder };
    }

    /// <summary>Null after a word about what is wrong.</summary>
    public static ProgramOptions? TryParse(string[] arguments, TextWriter complaints)
    {
        try
        {
            var options = Parse(arguments);
            Korvane.Faults.Parse(options.Faults);
            return options;
        }
        catch (Exception e) when (e is ArgumentException or FormatException or OverflowException)
        {
            complaints.WriteLine(e.Message);
            return null;
        }
    }

    private static ProgramOptions Parse(string[] arguments)
    {
        var options = new ProgramOptions();
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            if (name.StartsWith($"{DeepLinkParser.Scheme}:", StringComparison.OrdinalIgnoreCase))
                options = options with { Link = name };
            else if (name == "--world-only")
                options = options with { IsWorldOnly = true };
            else if (name == "--fresh")
                options = options with { IsFresh = true };
            else if (name == "--watch")
                options = options with { IsWatched = true };
            else if (name == "--hurry")
                options = options with { IsHurried = true };
            else if (name == "--enter")
                options = options with { SkipsMenu = true };
            else if (++i < arguments.Length)
                options = options.With(name, arguments[i]);
            else
                throw new ArgumentException($"{name} needs a value");
        }

        return options;
    }

    private ProgramOptions With(string name, string value) => name switch
    {
        "--scene" => this with { Scene = Stages.Check(value) },
        "--gallery" => this with { Gallery = Korvane.Content.Interface.Gallery.Gallery.Check(value) },
        "--over" => this with { Over = value },
        "--services" => this with { Services = value },
        "--fault" => this with { Faults = value.Split(',') },
        "--content" => this with { Content = value },
        "--data" => this with { DataFolder = value },
        "--speed" => this with { Speed = Number(value) },
        "--time" => this with { Time = Number(value) },
        "--at" when value.Split(',') is { Length: 2 or 5 } numbers => this with { At = Array.ConvertAll(numbers, Number) },
        "--quality" when Display.QualityNamed(value) is not null => this with { Quality = value },
        "--play" => this with { Script = value },
        "--tour" => this with { TourFolder = value, Scene = "city" },
        "--sheets" => this with { SheetFolder = value, Scene = "sheets" },
        "--only" => this with { OnlySheets = value.Split(',') },
        "--stops" => this with { TourStops = value },
        "--shot" => this with { Shot = InKnownFolder(value) },
        "--after" => this with { After = Number(value) },
        "--frames" => this with { Frames = int.Parse(value, CultureInfo.InvariantCulture) },
        "--size" when value.Split('x') is [var width, var height] => this with { Width = Pixels(width), Height = Pixels(height) },
        _ => throw new ArgumentException($"Unknown: {name} {value}"),
    };

    private static int Pixels(string text) => int.Parse(text, CultureInfo.InvariantCulture) is var pixels and >= 16 and <= 8192
        ? pixels
        : throw new ArgumentException($"A picture has 16 to 8192 pixels a side, not {text}");

    private static string InKnownFolder(string file) => Directory.Exists(Path.GetDirectoryName(Path.GetFullPath(file)))
        ? file
        : throw new ArgumentException($"There is no folder for {file}");

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
