using System.Globalization;
using System.Numerics;
using Korvane.Content.City;
using Korvane.Excursions;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.Map.PathService;
using Quillon.Input;
using Quillon.Testing;

namespace Korvane;

/// <summary>
/// Plays by a script and takes pictures, for whoever looks after how the game feels. Steps are divided by commas: keys and
/// seconds ("w+leftShift 2"; or "hold w" until "release w"),
/// the mouse's way in pixels ("look 300 0"), "click _welcomePlay" as soon as that text is there,
/// "point 640 360" on whatever a picture shows there, "tap _popUpYes" with a finger, buttons of a gamepad ("pad dpadDown south"), its sticks and triggers, which stay as they are put
/// ("stick left 0 1", "trigger right 1"),
/// "type ada_lark", "wait 1", "shot run.png", and what the world's console understands ("say tp shop_1"). "where" prints
/// the place, "measure 100" what so many frames cost; "survey" the figures of the benchmarks, "race day" those of a race across
/// the city under that name ("race day 60 4000": so many seconds from that metre on), "peak" the most memory so far;
/// "hear drive.wav" saves what was heard since the last time, and tells how loud it was;
/// "quality low" and "lose-graphics" try the renderer; "ways on" shows where routes may lead.
/// "visit Old Quay 3" goes to one of a district's streets. From there "stroll quay 60 4" walks and "ride quay 60 4" drives for so many
/// seconds, takes so many pictures of that name, and tells what moved in view and what was in the way; "watch" does so on the spot.
/// "-" as the whole script reads lines of steps from the terminal while the game goes on.
/// </summary>
internal sealed class Rehearsal
{
    private readonly Display _display;
    private readonly Dictionary<string, Action<string[]>> _steps; // with all words of the step, its name first

    public Rehearsal(Display display, OwnWorld? world)
    {
        _display = display;
        _steps = new()
        {
            ["shot"] = words => display.SavePicture(words[1]),
            ["quality"] = words => display.World.FixedQuality = Display.QualityNamed(words[1]),
            ["measure"] = words => new FrameMeter(display).Print((int)Number(words[1])),
            ["hear"] = words => display.Host.Get<Tape>().Save(words[1]),
            ["peak"] = _ => Survey.TellPeak(),
            ["survey"] = _ => new Survey(display, this).Take(),
            ["race"] = words => new Survey(display, this).Race(words[1], Number(words, 2, or: 300), Number(words, 3, or: 0)),
            ["visit"] = words => new Excursion(display, this).Visit(Districts.Named(string.Join(' ', words[1..^1])), (int)Number(words[^1])),
            ["stroll"] = Look, ["ride"] = Look, ["watch"] = Look,
            ["lose-graphics"] = _ => LoseGraphics(),
            ["where"] = _ => TellPlace(),
            ["ways"] = words => display.Host.Scopes.Newest.Resolve<MapPathService>().ToggleNavMeshVisual(words[1] == "on"),
            ["say"] = words => Console.WriteLine(world?.Say(Rest(words))),
            ["wait"] = words => Wait(Number(words[1])),
            ["look"] = words => MoveMouse(new(Number(words[1]), Number(words[2]))),
            ["click"] = words => Click(words[1]),
            ["point"] = words => Point(Number(words[1]), Number(words[2])),
            ["tap"] = words => Tap(words[1]),
            ["type"] = words => Type(Rest(words)),
            ["hold"] = words => Press(words[1], true),
            ["release"] = words => Press(words[1], false),
            ["pad"] = words => Array.ForEach(words[1..], new TestPlayer(display.Host).Pad),
            ["stick"] = words => PutGamepad($"{words[1]}Stick", new(Number(words[2]), Number(words[3]))),
            ["trigger"] = words => PutGamepad($"{words[1]}Trigger", new(Number(words[2]), 0)),
        };

        void Look(string[] words) => new Excursion(display, this).Take(words[0], words[1], Number(words[2]), (int)Number(words, 3, or: 0));
    }

    private InputState Input => _display.Host.Get<InputSystem>().State;

    public void Play(string script)
    {
        if (script == "-")
        {
            PlayAlong();
            return;
        }

        foreach (var step in script.Split(',', StringSplitOptions.TrimEntries))
        {
            var words = step.Split(' ');
            if (_steps.TryGetValue(words[0], out var run))
                run(words);
            else
                Hold(words[0], Number(words, 1, or: 0));
        }
    }

    private void PlayAlong()
    {
        while (true)
        {
            var line = Task.Run(Console.ReadLine);
            _display.Run(until: () => line.IsCompleted);
            if (!line.IsCompleted || line.Result is not { } steps)
                return; // the window has closed, or the terminal has

            try
            {
                Play(steps);
                Console.WriteLine("Done");
            }
            catch (Exception e) when (e is ArgumentException or FormatException or IndexOutOfRangeException or InvalidOperationException) // mistyped
            {
                Console.WriteLine(e.Message);
            }
        }
    }

    private void LoseGraphics()
    {
        _display.Window.IsContextLost = true;
        _display.Frame(0);
    }

    private void TellPlace() => Console.WriteLine(_display.Host.Scopes.Newest.Resolve<ILocalPlayerProvider>().Player is { } player
        ? $"{player.Position:0.0} {player.SyncClientData.AnimationState} {player.SyncClientData.ForwardSpeed:0.0} m/s"
        : "nowhere");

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

    private void Tap(string key)
    {
        var finger = new TestPlayer(_display.Host);
        finger.Tap(finger.Find(key) ?? throw new ArgumentException($"No screen shows the text of '{key}'"));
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
