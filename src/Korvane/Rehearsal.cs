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
internal sealed class Rehearsal(Display display, OwnWorld? world)
{
    private InputState Input => display.Host.Get<InputSystem>().State;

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
            switch (words[0])
            {
                case "shot":
                    display.SavePicture(words[1]);
                    break;
                case "quality":
                    display.World.FixedQuality = Display.QualityNamed(words[1]);
                    break;
                case "measure":
                    new FrameMeter(display).Print((int)Number(words[1]));
                    break;
                case "hear":
                    display.Host.Get<Tape>().Save(words[1]);
                    break;
                case "peak":
                    Survey.TellPeak();
                    break;
                case "survey":
                    new Survey(display, this).Take();
                    break;
                case "race":
                    new Survey(display, this).Race(words[1], words.Length > 2 ? Number(words[2]) : 300, words.Length > 3 ? Number(words[3]) : 0);
                    break;
                case "visit":
                    new Excursion(display, this).Visit(Districts.Named(string.Join(' ', words[1..^1])), (int)Number(words[^1]));
                    break;
                case "stroll" or "ride" or "watch":
                    new Excursion(display, this).Take(words[0], words[1], Number(words[2]), words.Length > 3 ? (int)Number(words[3]) : 0);
                    break;
                case "lose-graphics":
                    display.Window.IsContextLost = true;
                    display.Frame(0);
                    break;
                case "look":
                    Input.MoveMouse(default, new Vector2(Number(words[1]), Number(words[2])));
                    display.Frame(1 / 60.0);
                    break;
                case "where":
                    Console.WriteLine(display.Host.Scopes.Newest.Resolve<ILocalPlayerProvider>().Player is { } player
                        ? $"{player.Position:0.0} {player.SyncClientData.AnimationState} {player.SyncClientData.ForwardSpeed:0.0} m/s"
                        : "nowhere");
                    break;
                case "ways":
                    display.Host.Scopes.Newest.Resolve<MapPathService>().ToggleNavMeshVisual(words[1] == "on");
                    break;
                case "say":
                    Console.WriteLine(world?.Say(step[4..]));
                    break;
                case "click":
                    Click(words[1]);
                    break;
                case "point":
                    var mouse = new TestPlayer(display.Host);
                    mouse.Move(Number(words[1]), mouse.Interface.ScreenSize.Y - Number(words[2]));
                    mouse.Press(true);
                    mouse.Press(false);
                    break;
                case "tap":
                    var finger = new TestPlayer(display.Host);
                    finger.Tap(finger.Find(words[1]) ?? throw new ArgumentException($"No screen shows the text of '{words[1]}'"));
                    break;
                case "pad":
                    Array.ForEach(words[1..], new TestPlayer(display.Host).Pad);
                    break;
                case "stick":
                    Input.Device = InputDevice.Gamepad;
                    Input.Write($"gamepad/{words[1]}Stick", new Vector2(Number(words[2]), Number(words[3])));
                    break;
                case "trigger":
                    Input.Device = InputDevice.Gamepad;
                    Input.Write($"gamepad/{words[1]}Trigger", Number(words[2]));
                    break;
                case "type":
                    Input.Type(step["type ".Length..]);
                    display.Frame(1 / 60.0);
                    break;
                case "hold" or "release":
                    Array.ForEach(words[1].Split('+'), key => Input.Key(key, words[0] == "hold", default));
                    break;
                case "wait":
                    Wait(Number(words[1]));
                    break;
                default:
                    Hold(words[0].Split('+'), words.Length > 1 ? Number(words[1]) : 0);
                    break;
            }
        }
    }

    private void PlayAlong()
    {
        while (true)
        {
            var line = Task.Run(Console.ReadLine);
            display.Run(until: () => line.IsCompleted);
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

    private void Click(string key)
    {
        var hand = new TestPlayer(display.Host);
        display.IsDrawing = false;
        var patience = display.Host.Time.RealTime + 30;
        display.Run(until: () => hand.Find(key) is not null || display.Host.Time.RealTime > patience);
        Wait(0.5f); // screens come to rest
        hand.Click(key);
    }

    private void Hold(string[] keys, float seconds)
    {
        foreach (var key in keys)
            Input.Key(key, true, default);
        Wait(seconds);
        foreach (var key in keys)
            Input.Key(key, false, default);
    }

    /// <summary>In real time, like the world, and without drawing, which may take long.</summary>
    private void Wait(float seconds)
    {
        var end = display.Host.Time.RealTime + seconds;
        display.IsDrawing = false;
        display.Run(until: () => display.Host.Time.RealTime >= end);
        display.IsDrawing = true;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
