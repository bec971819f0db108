/*
 * Measures what the game's screens cost: opening windows, scrolling lists, chatting, moving maps
 * and running the heads-up display. Each measurement has a ScreenBench of its own with an
 * invisible window. Its scene method first calls Prepare, which ties the interface to the host,
 * then adds a screen and, where something has to move, an Update handler that moves it. Bench.Run
 * is given most of these methods and returns the figures; Open and ReadConversation build their
 * own host, because they time single events and not a steady run of frames.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Content.Chat;
using Korvane.Content.Interface;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Map;
using Korvane.Content.Texts;
using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Meta.Phone;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.VoiceChat;
using Quillon.Desktop;
using Quillon.Desktop.Graphics;
using Quillon.Desktop.Interface;
using Quillon.Interface;
using Quillon.Localization;
using Quillon.Rendering;
using Quillon.Testing;
using MessageView = Korvane.Game.UI.Phone.ScreenView.MessageView;
using MessagesView = Korvane.Game.UI.Phone.ScreenView.MessagesView;

namespace Quillon.Benchmarks;

/// <summary>The game's screens in a window. The driver hears everything except to draw.</summary>
internal sealed class ScreenBench : IDisposable
{
    private const int Openings = 15, Messages = 2_000, Crowd = 60;

    /// <summary>In the game the world lies behind a window, and no picture that has to be stretched first.</summary>
    private static readonly Picture Behind = new PixelPicture(new Texture("Behind", 1, 1, [90, 90, 90, 255]));

    private readonly DesktopWindow _window = new(new() { Width = 1280, Height = 720, Invisible = true, VerticalSync = false });
    private DesktopInterface? _screens; // null until there is a host

    public static void Run(Table table)
    {
        table.Section("Screens, 1280×720");
        // Each page gets a fresh window and host, but the process stays the same. Code that both
        // pages share is already compiled when the second one has its first opening.
        foreach (var page in (string[])["members", "settings"])
        {
            using var bench = new ScreenBench();
            var (first, later) = bench.Open(page);
            table.Add($"the window \"{page}\" opens, while the runtime compiles it", first, "ms");
            table.Add("  and later", later, "ms", 100);
        }

        using (var people = new ScreenBench())
            table.Add("a list of 2,000 people scrolls", Bench.Run(people.ScrollPeople, frameSeconds: 1 / 60.0).Milliseconds, "ms", 2);
        using (var map = new ScreenBench())
            table.Add("the big map is dragged about", Bench.Run(map.DragMap, frameSeconds: 1 / 60.0).Milliseconds, "ms", 1);
        using (var chat = new ScreenBench())
        using (var silence = new ScreenBench())
        {
            // The same open chat without new lines gives the base cost, which is subtracted below
            // so that only the added lines remain. Four lines in a frame at 60 frames a second
            // make the 240.
            var calm = Bench.Run(host => silence.Chat(host, linesInFrame: 0), frameSeconds: 1 / 60.0).Milliseconds;
            table.Add("240 lines a second into an open chat add to a frame", Bench.Run(host => chat.Chat(host, linesInFrame: 4), frameSeconds: 1 / 60.0).Milliseconds - calm, "ms", 0.5);
        }

        using (var phone = new ScreenBench())
        {
            var (opened, answered, scrolled, longest) = phone.ReadConversation();
            table.Add($"a conversation of {Messages:#,0} messages opens", opened, "ms", 50);
            table.Add("  and grows by an answer", answered, "ms", 16);
            table.Add("  and scrolls, a usual frame", scrolled, "ms", 1);
            table.Add("  and the longest", longest, "ms", 16);
        }

        using (var street = new ScreenBench())
        {
            var (milliseconds, bytes) = Bench.Run(street.StandInCrowd, frameSeconds: 1 / 60.0);
            table.Add($"{Crowd} names and signs of speakers above people who walk about", milliseconds, "ms", 0.3);
            table.Add($"  allocated in all {bytes.Length} frames together", bytes.Sum(), "bytes", 0);
        }

        MeasureMaps(table);
        MeasureHud(table, "on foot", "plan-walk");
        MeasureHud(table, "at the wheel", "plan-drive");
    }

    /// <summary>What lies on the ground of the city, and the way through it.</summary>
    public static void MeasureMaps(Table table)
    {
        // DragFullMap repeats the drag of the plain map with signs on top, so this figure can be
        // compared with the one for the big map alone.
        using (var map = new ScreenBench())
            table.Add("the big map is dragged about with 500 signs", Bench.Run(map.DragFullMap, frameSeconds: 1 / 60.0).Milliseconds, "ms", 2);
        using (var map = new ScreenBench())
        {
            var (milliseconds, bytes) = Bench.Run(map.MoveSmallMap, frameSeconds: 1 / 60.0);
            table.Add("the small map turns and moves with a way of a hundred corners", milliseconds, "ms", 0.3);
            table.Add("  allocated in all 300 frames together", bytes.Sum(), "bytes", 0);
        }

        RouteBench.Run(table);
    }

    public void Dispose()
    {
        // The interface paints through a device made on the window, so it has to go before the
        // window does.
        _screens?.Dispose();
        _window.Dispose();
    }

    private static void MeasureHud(Table table, string where, string page)
    {
        using var bench = new ScreenBench();
        var (milliseconds, bytes) = Bench.Run(host => bench.Move(host, page), frameSeconds: 1 / 60.0);
        table.Add($"a frame of the whole heads-up display, {where}", milliseconds, "ms", 0.3);
        table.Add($"  allocated in all {bytes.Length} of them together", bytes.Sum(), "bytes", 0);
    }

    /// <summary>
    /// Call this first in a scene method and once per ScreenBench: _screens holds one interface,
    /// and Dispose releases only that one. A language is selected here too, which Words relies on
    /// when it reads the current culture.
    /// </summary>
    private void Prepare(Host host)
    {
        GameTexts.AddTo(host.Texts);
        host.Texts.Select(GameTexts.English);
        _screens = new DesktopInterface(host, GameInput.Create(host), new InterfacePainter(new GlDevice(_window) { IsMuted = true }, new FontSet(InterFiles.Load())), new KorvaneTheme());
    }

    private (double First, double Later) Open(string page)
    {
        using var folder = new TempFolder();
        using var host = new Host(new HostOptions { DataFolder = folder.Path });
        using var entered = host.Enter();
        Prepare(host);
        // A frame before the clock starts keeps the host's own first frame out of the first
        // opening.
        host.Frame(0.02);
        var times = new double[Openings];
        for (var i = 0; i < Openings; i++)
        {
            // The time covers building the screen and two frames. Destroying it, and the frame
            // after that, lie outside, so each round starts without the previous screen.
            var start = ThreadClock.Milliseconds;
            var screen = Gallery.Build(page, Behind);
            host.Scenes.Persistent.Add(screen);
            host.Frame(0.02); // it is there
            host.Frame(0.02); // and what it has loaded
            times[i] = ThreadClock.Milliseconds - start;
            screen.Object.Destroy();
            host.Frame(0.02);
        }

        // The first opening is reported alone and left out of the rest. Of the 14 others, sorted,
        // index 15 / 2 = 7 is the upper of the two middle ones, so a single slow opening doesn't
        // shift the figure.
        return (times[0], times[1..].Order().ElementAt(Openings / 2));
    }

    private void ScrollPeople(Host host)
    {
        Prepare(host);
        host.Scenes.Persistent.Add(Gallery.Build("members"));
        var (list, down) = (host.Scenes.FindAll<ScrollView>().First(), 1f);
        // The list moves by 1/1,500 of its height in each frame, so one pass from end to end takes
        // 1,500 frames.
        host.Loop.Add(FramePhase.Update, () =>
        {
            var height = list.Position.Y - down / 1_500;
            // The direction flips when the next step would leave the range, and the clamp below
            // keeps the position inside it. From 0.0003 the step gives about -0.0004: the list
            // stops at 0, and the next frame goes back up.
            if (height is < 0 or > 1)
                down = -down;
            list.Position = new Vector2(0, Math.Clamp(height, 0, 1));
        });
    }

    private void Chat(Host host, int linesInFrame)
    {
        Prepare(host);
        host.Scenes.Persistent.Add(Gallery.Build("chat"));
        var (chat, count) = (host.Scenes.FindAll<ChatView>().First(), 0);
        // Words needs the texts that Prepare has loaded into the host, so the formatter can only
        // be made after it.
        var formatter = new BaseChatFormatter(ChatWords.Looks.Formatters[0], new Names(), new Words(host.Texts));
        formatter.EnableMessageTime(true);
        host.Loop.Add(FramePhase.Update, () =>
        {
            for (var i = 0; i < linesInFrame; i++)
            {
                // The running count makes each line different from the one before, so no text
                // repeats. Formatting happens inside the frame and is part of the measured cost.
                chat.AddMessageToChat(formatter.GetFormattedMessage(new(EChatType.LongDistance, DateTime.UtcNow, "_chatAloud",
                    [new(false, "@12"), new(false, $"{++count} people wait for the ferry, and the ferry waits for them")])));
            }
        });
    }

    /// <returns>Milliseconds of the main thread.</returns>
    private (double Opened, double Answered, double Scrolled, double Longest) ReadConversation()
    {
        using var folder = new TempFolder();
        using var host = new Host(new HostOptions { DataFolder = folder.Path });
        using var entered = host.Enter();
        Prepare(host);
        host.Scenes.Persistent.Add(Gallery.Build("phone-chat"));
        host.Frame(0.02);
        var screen = host.Scenes.FindAll<MessagesView>().First();
        var (opened, answered) = (new double[Openings], new double[Openings]);
        for (var i = 0; i < Openings; i++)
        {
            // The dialog of the previous round is closed, with a frame of its own, before the
            // clock starts. Each round thus measures a full opening and not a change to a dialog
            // that is still open.
            screen.TryCloseDialog();
            host.Frame(0.02);
            // Write runs inside the timed action, so making the 2,000 messages counts towards the
            // opening.
            opened[i] = Time(() => screen.ShowDialog(Write(Messages)));
            // Write derives each message from its index alone, so this dialog holds the same 2,000
            // messages and one more at the end.
            answered[i] = Time(() => screen.UpdateCurrentDialog(Write(Messages + 1)));
        }

        var list = host.Scenes.FindAll<FeedView<MessageView>>().First();
        // The position runs from 1 at i = 0 to 0 at i = 300, back to 1 at i = 600, and down again
        // to 1/300 at i = 899. Sorting first reads the whole sequence, so the frames still run in
        // the order of i; only their times are sorted.
        var scrolled = Enumerable.Range(0, 900).Select(i => Time(() => list.Position = new Vector2(0, Math.Abs(i % 600 - 300) / 300f))).Order().ToArray();
        // Openings and answers have 15 values each, so index 7 is the true median. The sorted
        // scroll times give the usual frame at index 450 and the longest at the end.
        return (opened.Order().ElementAt(Openings / 2), answered.Order().ElementAt(Openings / 2), scrolled[scrolled.Length / 2], scrolled[^1]);

        // Runs the action and one frame after it under the same clock, so work that the screen
        // puts off until the next frame is counted too.
        double Time(Action act)
        {
            var start = ThreadClock.Milliseconds;
            act();
            host.Frame(1 / 60.0);
            return ThreadClock.Milliseconds - start;
        }

        static DialogData Write(int count) => new(new ContactData("Vera", 555101, EContactType.Default),
        [
            .. Enumerable.Range(0, count).Select(static i => new DialogMessage(i % 3 == 0, new MessageData(1, 2,
                i % 5 == 0 ? $"{i}: soup's on, that's an order, and bring whoever stands beside you" : $"{i}: soup?", i * 3_600, false, null))),
        ]);
    }

    private void DragFullMap(Host host)
    {
        // DragMap prepares the host and adds the map that is looked up at the end, so it has to
        // come first.
        DragMap(host);
        var (kinds, signs) = (MapMarks.Config.IconConfigs.Where(static kind => kind.IsStatic).ToArray(), new List<IMapTarget>());
        for (var i = 0; i < 500; i++)
        {
            var marked = new GameObject("Sign");
            // The signs form a grid of 25 columns and 20 rows, 150 apart. X runs from -4490 to
            // -890 around -2690, the centre of the drag, and Z from -1500 to 1350, so signs keep
            // coming into view and leaving it.
            marked.Transform.Position = new(-2690 + (i % 25 - 12) * 150, 0, (i / 25 - 10) * 150);
            var sign = marked.Add<MarkerTarget>();
            sign.Initialize("", kinds[i % kinds.Length], "");
            signs.Add(sign);
        }

        host.Scenes.FindAll<MapView>().First().Map.Signs.Targets = signs;
    }

    private void MoveSmallMap(Host host)
    {
        Prepare(host);
        host.Scenes.Persistent.Add(HudScreens.Show(HudScreens.Map()));
        // Across runs frames of this host until the way exists, so the way is complete before the
        // Update handler is added. Its player stands at Start for good, and the map circles around
        // that same point.
        var (map, way) = (host.Scenes.FindAll<MiniMapView>().First().Map, RouteBench.Across(host, () => RouteBench.Start));
        map.Signs.Targets = MapGallery.MarkPlaces(host);
        map.Signs.Paths = [way];
        host.Loop.Add(FramePhase.Update, () =>
        {
            // The centre follows a circle of radius 30 once in about 6.3 seconds, while the angle
            // grows by 40 a second and starts over at 360, after 9 seconds. Position and rotation
            // therefore both change in each frame.
            var (sin, cos) = Math.SinCos(host.Time.RealTime);
            map.Look(new Vector2(RouteBench.Start.X + 30 * (float)sin, RouteBench.Start.Z + 30 * (float)cos), 0.8f, (float)host.Time.RealTime * 40 % 360);
        });
    }

    private void DragMap(Host host)
    {
        Prepare(host);
        host.Scenes.Persistent.Add(Gallery.Build("map"));
        var map = host.Scenes.FindAll<MapView>().First().Map;
        // The view circles around (-2690, 0) at a radius of 900, one round in about 6.3 seconds.
        // It follows the host's time, so a longer frame means a longer step.
        host.Loop.Add(FramePhase.Update, () =>
        {
            var (sin, cos) = Math.SinCos(host.Time.RealTime);
            map.Look(new Vector2(-2690 + 900 * (float)sin, 900 * (float)cos), 0.3f);
        });
    }

    /// <summary>All of them in view and in reach at once.</summary>
    private void StandInCrowd(Host host)
    {
        Prepare(host);
        // The size equals that of the window, so the world and the interface work with the same
        // screen.
        host.Add(new RenderWorld(host) { ScreenSize = new Vector2(1280, 720) });
        var (eye, names, voices) = (new GameObject("eye"), new NicknamesView(), new VoiceIndicatorsView());
        eye.Add(new Camera());
        names.Initialize(new NicknamesConfig { MaxDistance = 30 });
        host.Scenes.Persistent.Add(eye);
        host.Scenes.Persistent.Add(names);
        host.Scenes.Persistent.Add(voices);
        var heads = new Transform[Crowd];
        for (var i = 0; i < Crowd; i++)
        {
            var head = new GameObject("head");
            host.Scenes.Persistent.Add(head);
            heads[i] = head.Transform;
            names.AddNickname(new NicknameInfo((uint)i, $"Ada Lark ({i})", head.Transform));
            voices.AddSpeaker(head.Transform);
        }

        host.Loop.Add(FramePhase.Update, () =>
        {
            for (var i = 0; i < Crowd; i++)
            {
                var (sin, cos) = Math.SinCos(host.Time.RealTime + i);
                // The heads stand in ten columns, from -4.5 to 4.5, and six rows, from 6 to 11,
                // because i / 10 is a whole-number division. Each circles with a radius of 0.4,
                // shifted by its index so that they don't move in step. The farthest stays within
                // about 12.5 of the origin, well inside the MaxDistance of 30.
                heads[i].Position = new Vector3(i % 10 - 4.5f + (float)sin * 0.4f, 0, 6 + i / 10 + (float)cos * 0.4f);
            }
        });
    }

    /// <summary>Somebody who never stops turning and changes speed all the time.</summary>
    private void Move(Host host, string page)
    {
        Prepare(host);
        host.Scenes.Persistent.Add(Gallery.Build(page));
        var map = host.Scenes.FindAll<MiniMapView>().First();
        // A page may have no VehicleView. Then this is null, and the handler only moves the map.
        var wheel = host.Scenes.FindAll<VehicleView>().FirstOrDefault();
        host.Loop.Add(FramePhase.Update, () =>
        {
            var (sin, cos) = Math.SinCos(host.Time.RealTime);
            map.Map.Look(new Vector2(-2690 + 30 * (float)sin, -1640 + 30 * (float)cos), 0.8f, (float)host.Time.RealTime * 40 % 360);
            // The speed swings between 10 and 170, so the display has to be brought up to date
            // again and again.
            wheel?.ChangeSpeed(90 + 80 * (float)sin);
        });
    }

    private sealed class Names : INicknamesService
    {
        /// <summary>
        /// Every mention becomes the same name, so no lookup of people is part of the chat's cost.
        /// </summary>
        public string ReplaceMentionNicknames(string messageValue, bool forChat) => NicknameUtils.Mention.Replace(messageValue, "Nina Ash (12)");
    }

    /// <summary>The texts of a host, as the game reads them.</summary>
    private sealed class Words(Texts texts) : ILocalizationController
    {
        /// <summary>
        /// Handlers are accepted and dropped, because the language stays as Prepare has set it.
        /// </summary>
        public event Action? LanguageSwitched { add { } remove { } }
        public bool IsInitialized => true;
        public Task InitializeAsync() => Task.CompletedTask;
        public CultureInfo GetCurrentCultureInfo() => texts.Current!.Culture;
        public string[] GetLocalizedParams(Parameter[]? parameters) => [.. (parameters ?? []).Select(static parameter => parameter.Value)];
        public string GetLocalizedString(string key, Parameter[]? parameters) => GetFormattedLocalizedString(key, [.. GetLocalizedParams(parameters)]);
        /// <summary>
        /// The spread copies the strings into a new object array, so each becomes an argument of
        /// its own; null gives an empty array. Both overloads end in GetFormattedLocalizedString.
        /// </summary>
        public string GetLocalizedString(string key, string[]? parameters) => GetFormattedLocalizedString(key, [.. parameters ?? []]);
        public string GetFormattedLocalizedString(string key, params object[] arguments) => texts.Fill(texts.Get(key), arguments);
        public string GetLocalizedStringOrDefault(string key, string defaultText, params object[] arguments) => GetFormattedLocalizedString(key, arguments);
    }
}
