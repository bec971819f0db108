using System.Globalization;
using System.Numerics;
using Autofac.Core;
using Korvane.Excursions;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.Map.PathService;
using Korvane.Measuring;
using Korvane.Plan;
using Korvane.Showing;
using Korvane.Worlds;
using Quillon.Desktop.Interface;
using Quillon.Input;
using Quillon.Testing;

namespace Korvane.Visitors;

/// <summary>
/// Plays by a script and takes pictures, for whoever looks after how the game feels. The steps are divided by commas; README.md
/// shows how to write them. "-" as the whole script reads lines of steps from the terminal while the game goes on.
/// </summary>
internal sealed class Rehearsal(Display display, OwnWorld? world)
{
    private static readonly Dictionary<string, Action<Rehearsal, string[]>> Steps = new() // with all words of the step, its name first
    {
        // What a player does.
        ["hold"] = (me, words) => me.Press(words[1], true),
        ["release"] = (me, words) => me.Press(words[1], false),
        ["look"] = (me, words) => me.MoveMouse(new(Number(words[1]), Number(words[2]))),
        ["click"] = (me, words) => me.Click(words[1]),
        ["point"] = (me, words) => me.Point(Number(words[1]), Number(words[2])),
        ["tap"] = (me, words) => me.Tap(words),
        ["type"] = (me, words) => me.Type(Rest(words)),
        ["pad"] = (me, words) => Array.ForEach(words[1..], new TestPlayer(me._display.Host).Pad),
        ["stick"] = (me, words) => me.PutGamepad($"{words[1]}Stick", new(Number(words[2]), Number(words[3]))),
        ["trigger"] = (me, words) => me.PutGamepad($"{words[1]}Trigger", new(Number(words[2]), 0)),
        ["wait"] = (me, words) => me.Wait(Number(words[1])),

        // What the world does, and what comes out of it.
        ["say"] = (me, words) => Console.WriteLine(me._world?.Say(Rest(words))),
        ["where"] = (me, _) => me.TellPlace(),
        ["way"] = (me, _) => me.TellWay(),
        ["shot"] = (me, words) => me._display.SavePicture(words[1]),
        ["hear"] = (me, words) => me._display.Host.Get<SoundRecorder>().Save(words[1]),
        ["ways"] = (me, words) => me._display.Host.Scopes.Newest.Resolve<MapPathService>().ToggleNavMeshVisual(words[1] == "on"),

        // "visit Old Quay 3": one of the district's streets. "stroll quay 60 4" and "ride quay 60 4" go on from there for so many
        // seconds, take so many pictures of that name, and tell what moved in view and what was in the way; "watch" does so on the spot.
        ["visit"] = (me, words) => new Excursion(me._display, me).Visit(Districts.Named(string.Join(' ', words[1..^1])), (int)Number(words[^1])),
        ["stroll"] = Explore, ["ride"] = Explore, ["watch"] = Explore,

        // What frames and memory cost. "race day 60 4000": across the city, for so many seconds from that metre on.
        ["measure"] = (me, words) => new FrameMeter(me._display).Print((int)Number(words[1])),
        ["survey"] = (me, _) => new GameMeter(me._display, me).Take(),
        ["race"] = (me, words) => new GameMeter(me._display, me).Race(words[1], Number(words, 2, or: 300), Number(words, 3, or: 0)),
        ["peak"] = (_, _) => GameMeter.TellPeak(),
        ["quality"] = (me, words) => me._display.World.FixedQuality = Display.QualityNamed(words[1]),
        ["lose-graphics"] = (me, _) => me.LoseGraphics(),
    };

    private static readonly string Known = $"there are only {string.Join(", ", Steps.Keys)}, and keys with seconds, such as w+leftShift 2";

    private readonly Display _display = display;
    private readonly OwnWorld? _world = world;

    private InputState Input => _display.Host.Get<InputSystem>().State;

    /// <summary>Complains about a step whose name is none, and no key's either. For the command line, since the way into the city is long.</summary>
    public static string Check(string script) => script == "-" || StepsOf(script).FirstOrDefault(static words => !IsKnown(words)) is not { } wrong
        ? script
        : throw new ArgumentException($"'{string.Join(' ', wrong)}' can't be played: {Known}");

    public void Play(string script)
    {
        foreach (var words in StepsOf(script))
            Play(words);
    }

    /// <summary>False after a word about the step that went wrong.</summary>
    public bool TryPlay(string script, TextWriter complaints)
    {
        foreach (var words in StepsOf(script))
        {
            try
            {
                Play(words);
            }
            catch (Exception e) when (e is ArgumentException or FormatException or IndexOutOfRangeException or InvalidOperationException or DependencyResolutionException)
            {
                complaints.WriteLine($"'{string.Join(' ', words)}' can't be played: " + e switch
                {
                    DependencyResolutionException => "it needs somebody in the city",
                    IndexOutOfRangeException => "it lacks a word",
                    _ => e.Message,
                });
                return false;
            }
        }

        return true;
    }

    /// <summary>Puts the player at the wheel, however long a busy machine takes for it.</summary>
    public Car TakeCar()
    {
        Play("say drive saffron");
        var vehicles = _display.Host.Scopes.Newest.Resolve<IVehicleInteractionService>();
        _display.Run(until: () => vehicles is { InVehicle: true, Vehicle: Car });
        Wait(2); // it comes to rest
        return (Car)vehicles.Vehicle!;
    }

    /// <summary>Steps from the terminal, while somebody may play as well.</summary>
    public void PlayAlong()
    {
        while (true)
        {
            var line = Task.Run(Console.ReadLine);
            _display.Run(until: () => line.IsCompleted);
            if (!line.IsCompleted || line.Result is not { } steps)
                return; // the window has closed, or the terminal has

            if (TryPlay(steps, Console.Out))
                Console.WriteLine("Done");
        }
    }

    private static void Explore(Rehearsal me, string[] words) => new Excursion(me._display, me).Take(words[0], words[1], Number(words[2]), (int)Number(words, 3, or: 0));

    private static IEnumerable<string[]> StepsOf(string script) =>
        script.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static step => step.Split(' '));

    private static bool IsKnown(string[] words) => Steps.ContainsKey(words[0])
        || words[0].Split('+').All(static key => KeyNames.UsageOf(key) is not null) && (words.Length == 1 || float.TryParse(words[1], CultureInfo.InvariantCulture, out _));

    private void Play(string[] words)
    {
        if (Steps.TryGetValue(words[0], out var run))
            run(this, words);
        else if (IsKnown(words))
            Hold(words[0], Number(words, 1, or: 0));
        else
            throw new ArgumentException(Known);
    }

    private void LoseGraphics()
    {
        _display.Window.IsContextLost = true;
        _display.Frame(0);
    }

    private void TellPlace() => Console.WriteLine(_display.Host.Scopes.Newest.TryResolve<ILocalPlayerProvider>(out var players) && players.Player is { } player
        ? $"{player.Position:0.0} {player.SyncClientData.AnimationState} {player.SyncClientData.ForwardSpeed:0.0} m/s, looking to {Heading:0}°, turned to {HeadingOf(player.Forward):0}°"
        : "nowhere");

    /// <summary>The corners of the line that leads the player, for hands that follow it.</summary>
    private void TellWay() => Console.WriteLine(_display.Host.Scopes.Newest.Resolve<MapPathService>().Paths is [.., var path]
        ? string.Join(" ", path.Points.Select(corner => $"{corner.X:0.0};{corner.Z:0.0}"))
        : "no way");

    /// <summary>Of the camera: 0 is along z, 90 along x.</summary>
    private float Heading => _display.Host.Scopes.Newest.Resolve<ICameraService>().Transform is { Forward: var ahead }
        ? HeadingOf(ahead) : 0;

    private static float HeadingOf(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));

    private void MoveMouse(Vector2 way)
    {
        Input.MoveMouse(default, way);
        _display.Frame(1 / 60.0);
    }

    private void Click(string key)
    {
        var hand = new TestPlayer(_display.Host);
        _display.IsDrawing = false;
        var patience = _display.Host.Time.RealTime + 30;
        _display.Run(until: () => hand.Find(key) is not null || _display.Host.Time.RealTime > patience);
        Wait(0.5f); // screens come to rest
        hand.Click(key);
    }

    /// <summary>In pixels from the upper left, as pictures are measured.</summary>
    private void Point(float x, float y)
    {
        var mouse = new TestPlayer(_display.Host);
        mouse.Move(x, mouse.Interface.ScreenSize.Y - y);
        mouse.Press(true);
        mouse.Press(false);
    }

    /// <summary>A text, or a place in a picture: there the finger stays for a while, after it has gone to a second place if one is named.</summary>
    private void Tap(string[] words)
    {
        var finger = new TestPlayer(_display.Host);
        if (words is [_, var key])
        {
            finger.Tap(finger.Find(key) ?? throw new ArgumentException($"No screen shows the text of '{key}'"));
            return;
        }

        Touch(FingerPhase.Began, words[1], words[2]);
        Touch(FingerPhase.Moved, words[^3], words[^2]);
        Wait(Number(words[^1]));
        Touch(FingerPhase.Ended, words[^3], words[^2]);

        void Touch(FingerPhase phase, string x, string y)
        {
            Input.Touch(1, phase, new(Number(x), finger.Interface.ScreenSize.Y - Number(y)));
            finger.Frame();
        }
    }

    private void Type(string text)
    {
        Input.Type(text);
        _display.Frame(1 / 60.0);
    }

    private void PutGamepad(string part, Vector2 value)
    {
        Input.Device = InputDevice.Gamepad;
        Input.Write($"gamepad/{part}", value);
    }

    private void Press(string keys, bool isDown) => Array.ForEach(keys.Split('+'), key => Input.Key(key, isDown, default));

    private void Hold(string keys, float seconds)
    {
        Press(keys, true);
        Wait(seconds);
        Press(keys, false);
    }

    /// <summary>In real time, like the world, and without drawing, which may take long.</summary>
    private void Wait(float seconds)
    {
        var end = _display.Host.Time.RealTime + seconds;
        _display.IsDrawing = false;
        _display.Run(until: () => _display.Host.Time.RealTime >= end);
        _display.IsDrawing = true;
    }

    private static string Rest(string[] words) => string.Join(' ', words[1..]);

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static float Number(string[] words, int place, float or) => words.Length > place ? Number(words[place]) : or;
}
