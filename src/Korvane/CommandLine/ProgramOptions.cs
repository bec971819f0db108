using System.Diagnostics;
using System.Globalization;
using Korvane.Game;
using Korvane.Game.Infrastructure.DeepLink;
using Korvane.Sheets;
using Korvane.Showing;
using Korvane.Visitors;
using Korvane.Worlds;
using Quillon;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.CommandLine;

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

    /// <summary>Not only something to look at.</summary>
    public bool IsGame => Gallery is null && (Scene == "game" || AfterStart is not null);

    /// <summary>Shows a screen of the gallery instead.</summary>
    public string? Gallery { get; init; }

    /// <summary>A picture file that lies behind the gallery's screen.</summary>
    public string? Over { get; init; }

    /// <summary>Address of the services of a shared world; without one the program starts a world of its own.</summary>
    public string? Services { get; init; }

    /// <summary>Behind the address of a world in the same house, which has no certificate that others know.</summary>
    public string? ServicesMark { get; init; }

    /// <summary>The world for which the login of this folder counts, see <see cref="GuestLogins"/>. Null: there is only one.</summary>
    public string? LoginWorld { get; init; }

    /// <summary>One that belongs to the game. The system hands it over without a name before it.</summary>
    public string? Link { get; init; }

    /// <summary>No window: only the world, for players on this machine.</summary>
    public bool IsWorldOnly { get; init; }

    /// <summary>Not only players on this machine can join that world.</summary>
    public bool IsOpenToHouse { get; init; }

    /// <summary>Of the local world's services and of its game server; 0 = any free ones.</summary>
    public int Port { get; init; }

    /// <summary>The local world forgets everybody and all that they own.</summary>
    public bool IsFresh { get; init; }

    /// <summary>Straight into the city, as somebody new.</summary>
    public bool SkipsMenu { get; init; }

    /// <summary>Into the city through the menu, as a <see cref="HastyVisitor"/>.</summary>
    public bool IsHurried { get; init; }

    /// <summary>Whoever goes by themselves knows the HUD already.</summary>
    public bool IsTaught { get => field || !(SkipsMenu || IsHurried || IsWatched); init; }

    /// <summary>Plays a <see cref="FirstVisit"/> by itself, with data of its own.</summary>
    public bool IsWatched { get; init; }

    /// <summary>What goes wrong in the local world, see <see cref="Faults"/>.</summary>
    public IReadOnlyList<string> Faults { get; init; } = [];

    /// <summary>Writes the bundles for a content network into this folder and ends.</summary>
    public string? Content { get; init; }

    /// <summary>Puts what players get with the program into this folder and ends, as a Release build does.</summary>
    public string? Shipment { get; init; }

    /// <summary>Instead of the folder among the user's data, for a start like the first one.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Instead of the one among the data, so that new data needn't mean a slow start.</summary>
    public string? CacheFolder { get; init; }

    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>Otherwise the window suits the display.</summary>
    public bool HasSize { get; init; }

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

    /// <summary>For developers: a camera that flies, and the encoder of its films.</summary>
    public string? Film { get; init; }

    /// <summary>Seconds that the game runs before its picture is taken.</summary>
    public float After { get; init; } = 5;

    /// <summary>Measures this many frames and ends.</summary>
    public int Frames { get; init; }

    /// <summary>The script asks for a recording, or may do so later.</summary>
    public bool Listens => PlaysAlong || (Script?.Contains("hear ", StringComparison.Ordinal) ?? false);

    /// <summary>Steps come from the terminal while somebody watches, and may play as well.</summary>
    public bool PlaysAlong => Script is "-";

    private bool PlaysBeforeEntering => this is { IsGame: true, AfterStart: null, SkipsMenu: false, IsHurried: false, PlaysAlong: false, Script: { } script }
        && !script.Split(',', StringSplitOptions.TrimEntries).Any(static step => step.Split(' ')[0] is "click" or "tap" or "point" or "pad");

    /// <summary>Nobody plays: the window stays hidden.</summary>
    public bool IsPicture => Shipment is not null || TourFolder is not null || SheetFolder is not null || Shot is not null || Frames > 0 || (Script is not null && !PlaysAlong);

    /// <param name="world">As a world tells it to its players: the address of its services, and with "#" after it the mark of its key.</param>
    public ProgramOptions Joining(string world) => world.Split('#', 2) is [var address, var mark]
        ? this with { Services = WorldAddress.Complete(address, isSealed: true), ServicesMark = HouseHttp.Check(mark) }
        : this with { Services = WorldAddress.Complete(world) };

    public ProgramOptions AsGuest(GuestFolder folder) => this with { DataFolder = folder.Path, LoginWorld = ServicesMark ?? new Uri(Services!).Authority };

    /// <summary>Nothing that happens is kept, but what was built once needn't be built again.</summary>
    public ProgramOptions KeptIn(TempFolder folder) => this with { DataFolder = folder.Path, CacheFolder = ForHost().CacheFolder };

    /// <summary>Of the host with the window.</summary>
    public HostOptions ForHost()
    {
        var settings = new HostOptions
        {
            Name = Constants.ProjectTitle, ThrowOnFault = Debugger.IsAttached, RandomSeed = Environment.TickCount,
            MachineFolder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify),
                ".config", Constants.ProjectTitle), // on every system apart from the data
        };
        if (DataFolder is not null)
            settings = settings with { DataFolder = DataFolder };
        if (LoginWorld is not null)
            settings = settings with { Credentials = new GuestLogins(new CredentialFile(settings.DataFolder, settings.MachineFolder), LoginWorld) };
        if (ServicesMark is not null)
            settings = settings with { Http = HouseHttp.To(ServicesMark) };
        return CacheFolder is null ? settings : settings with { CacheFolder = CacheFolder };
    }

    /// <summary>All that can stand on the command line, as --help shows it.</summary>
    private static readonly ProgramFlag[] Flags =
    [
        new("--enter", "straight into the city, as somebody new", options => options with { SkipsMenu = true }),
        new("--tutorial", "with the lessons for newcomers, which all these ways leave out", options => options with { IsTaught = true }),
        new("--hurry", "into the city through the menu, clicking at once", options => options with { IsHurried = true }),
        new("--watch", "a newcomer's first day plays by itself", options => options with { IsWatched = true }),
        new("--fresh", "the local world forgets everybody and all that they own", options => options with { IsFresh = true }),
        new("--world-only", "no window, only a world for players on this machine", options => options with { IsWorldOnly = true }),
        new("--house", "the same for everybody in your house", options => options with { IsWorldOnly = true, IsOpenToHouse = true }),
        new("--port", "NUMBER", "of the world that starts, for its services and its game server",
            (options, value) => ushort.TryParse(value, CultureInfo.InvariantCulture, out var port)
                ? options with { Port = port }
                : throw new ArgumentException($"--port can't be {value}. It takes a number up to {ushort.MaxValue}")),
        new("--services", "URL", "plays in the world there", (options, value) => options.Joining(value)),
        new("--data", "FOLDER", "keeps everything there instead of among the user's data", (options, value) => options with { DataFolder = value }),
        new("--fault", "NAMES", "goes wrong on purpose; a wrong name lists all", (options, value) => options with { Faults = value.Split(',') }),
        new("--quality", "PRESET", "low, medium, high or ultra", (options, value) => Display.QualityNamed(value) is not null
            ? options with { Quality = value }
            : throw new ArgumentException($"No preset is called {value}, only low, medium, high and ultra")),
        new("--gallery", "PAGE", "a screen, person, vehicle, item or sound; \"all\" lists them",
            (options, value) => options with { Gallery = Korvane.Content.Interface.Gallery.Gallery.Check(value) }),
        new("--over", "FILE", "a picture behind the gallery's page", (options, value) => options with { Over = value }),
        new("--scene", "NAME", "a place to look at without playing; a wrong name lists all", (options, value) => options with { Scene = Stages.Check(value) }),
        new("--at", "X,Z", "looks from there, or from X,Y,Z,YAW,PITCH", (options, value) => value.Split(',') is { Length: 2 or 5 } numbers
            ? options with { At = Array.ConvertAll(numbers, Number) }
            : throw new ArgumentException($"--at takes two numbers or five, not {value}")),
        new("--time", "FRACTION", "of the day: 0.5 is noon", (options, value) => options with { Time = Number(value) }),
        new("--speed", "METRES", "flies on, so many each second", (options, value) => options with { Speed = Number(value) }),
        new("--play", "SCRIPT", "plays by itself, such as \"w 2,shot run.png\"; all words stand in Rehearsal", (options, value) => options with { Script = Rehearsal.Check(value) }),
        new("--film", "ENCODER", "Alt+U flies a second camera through the city; that program, such as ffmpeg, makes its films", (options, value) => options with { Film = value }),
        new("--shot", "FILE", "one picture, then the end", (options, value) => options with { Shot = InKnownFolder(value) }),
        new("--size", "WxH", "of window and pictures, such as 1920x1080", (options, value) => value.Split('x') is [var width, var height]
            ? options with { Width = Pixels(width), Height = Pixels(height), HasSize = true }
            : throw new ArgumentException($"--size looks like 1280x720, not {value}")),
        new("--after", "SECONDS", "how long the game runs before its picture is taken", (options, value) => options with { After = Number(value) }),
        new("--frames", "COUNT", "measures so many frames, then the end",
            (options, value) => options with { Frames = int.Parse(value, CultureInfo.InvariantCulture) }),
        new("--tour", "FOLDER", "pictures of every district", (options, value) => options with { TourFolder = value, Scene = "city" }),
        new("--stops", "FILE", "other stops for the tour", (options, value) => options with { TourStops = value }),
        new("--sheets", "FOLDER", "contact sheets of clothes, faces, vehicles and items", (options, value) => options with { SheetFolder = value, Scene = "sheets" }),
        new("--only", "NAMES", "of the sheets that are wanted", (options, value) => options with { OnlySheets = value.Split(',') }),
        new("--content", "FOLDER", "writes the bundles for a content network", (options, value) => options with { Content = value }),
        new("--shipment", "FOLDER", "writes the bundles that come with the program, as a Release build does", (options, value) => options with { Shipment = value }),
    ];

    public static string Help => string.Join(Environment.NewLine, [$"{Constants.ProjectTitle} plays without any of these:", .. Flags.Select(static flag => flag.ToString())]);

    /// <summary>Null after a word about what is wrong.</summary>
    public static ProgramOptions? TryParse(string[] arguments, TextWriter complaints)
    {
        try
        {
            var options = Parse(arguments);
            CommandLine.Faults.Parse(options.Faults);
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
            else if (Array.Find(Flags, flag => flag.Name == name) is not { } flag)
                throw new ArgumentException($"There is no {name}. Did you mean {ProgramFlag.Nearest(Flags, name).Name}? --help lists all.");
            else if (flag.Value.Length == 0)
                options = flag.Apply(options, "");
            else if (++i < arguments.Length)
                options = Apply(flag, options, arguments[i]);
            else
                throw new ArgumentException($"{name} needs a value: {flag.Value}");
        }

        return options is { IsHurried: true, Services: not null } ? throw new ArgumentException("--hurry goes only into the game's own world, so not with --services")
            : options.PlaysBeforeEntering ? throw new ArgumentException("A script needs somebody in the city: add --enter, or let it click its way through the menu")
            : options;
    }

    private static ProgramOptions Apply(ProgramFlag flag, ProgramOptions options, string value)
    {
        try
        {
            return flag.Apply(options, value);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw new ArgumentException($"{flag.Name} can't be {value}. It takes: {flag.Value}");
        }
    }

    private static int Pixels(string text) => int.Parse(text, CultureInfo.InvariantCulture) is var pixels and >= 16 and <= 8192
        ? pixels
        : throw new ArgumentException($"--size takes 16 to 8192 pixels a side, not {text}");

    private static string InKnownFolder(string file) => Directory.Exists(Path.GetDirectoryName(Path.GetFullPath(file)))
        ? file
        : throw new ArgumentException($"There is no folder for {file}");

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
