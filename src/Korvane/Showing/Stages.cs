/*
 * Turns the parsed options into something to look at, and hands back a function that tells when a
 * picture may be taken. Check vets a scene's name; Open tries its cases from top to bottom, so a
 * gallery page wins over the game, and the game over a scene's name. For the game, PrepareGame has
 * to run before Play, because it puts the content, the network and the scenes on the host that
 * Play then starts. The other scenes fill the active scene themselves and share AddSystems for
 * physics, sound and input, and CreateEye for the camera and the sky.
 */
using System.Numerics;
using Korvane.CameraFly;
using Korvane.CommandLine;
using Korvane.Content.Audio;
using Korvane.Content.City;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Menu;
using Korvane.Content.People;
using Korvane.Content.People.Players;
using Korvane.Content.Scenes;
using Korvane.Content.Texts;
using Korvane.Content.Traffic;
using Korvane.Game;
using Korvane.Game.API;
using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.Bootstrap.Benchmark;
using Korvane.Game.Infrastructure.Bootstrap.Loader;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Measuring;
using Korvane.Running;
using Korvane.Sheets;
using Korvane.Street;
using Korvane.Worlds;
using Quillon;
using Quillon.Audio;
using Quillon.Audio.Voice;
using Quillon.Desktop.Audio;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Rendering;
using Quillon.Streaming;

namespace Korvane.Showing;

/// <summary>What the window can show.</summary>
internal static class Stages
{
    /// <summary>Before the names of movements, divided by commas.</summary>
    public const string Clips = "clips:", Looks = "looks:";

    /// <summary>A world that unfolds its city is slow to answer, and some players leave the menu at once.</summary>
    private const double SecondsToComeIn = 0.6;

    /// <summary>Throws, with all names, unless there is such a scene.</summary>
    public static string Check(string scene)
    {
        // The names of the views are spread in, so a new view is accepted here, and found by Look,
        // without a change to this list.
        string[] names = ["game", "city", "menu", "benchmark", "bootstrap", "shaders", .. View.All.Select(static view => view.Name)];
        return names.Contains(scene) || scene.StartsWith(Clips, StringComparison.Ordinal) || scene.StartsWith(Looks, StringComparison.Ordinal)
            ? scene
            : throw new ArgumentException($"No scene is called {scene}. There are: {string.Join(", ", names)}, {Clips}NAME, {Looks}NAME");
    }

    /// <returns>Tells when a picture may be taken; null when that is at once.</returns>
    public static Func<bool>? Open(Display display, ProgramOptions options, OwnWorld? world) => options switch
    {
        { Gallery: { } page } => ShowGallery(display, options, page),
        { IsGame: true } => Play(display, options, world),
        { Scene: "benchmark" } => Benchmark(display, options),
        { Scene: "sheets" } => null,
        { Scene: "menu" } => Menu(display, options),
        { Scene: "city" } => FlyOverCity(display, options),
        _ when options.Scene.StartsWith(Clips, StringComparison.Ordinal) => ShowClips(display, options),
        _ when options.Scene.StartsWith(Looks, StringComparison.Ordinal) => ShowLooks(display, options),
        _ => Look(display, options),
    };

    /// <summary>All of <see cref="Play"/> that needs no window.</summary>
    public static void PrepareGame(Host host, ProgramOptions options, OwnWorld? world)
    {
        // AddSystems looks for this physics world later and takes it over, so the game's content
        // and the window's systems work with the same one.
        host.Add(new PhysicsWorld(host));
        host.Add(new ProjectConfig { Data = new() { UseTutorial = options.IsTaught } });
        GameContent.AddTo(host);
        JsonWarmUp.TakeAsync(host).Forget(); // no earlier: it closes the form that the content adds a converter to
        // A world of our own brings its own line, and then the faults from the options are not put
        // on a UDP transport.
        GameNetwork.AddTo(host, world?.CreateLine() ?? new UdpTransport(faults: Faults.LineOf(options.Faults)));
        // Without a world of our own, Services must be given and be at least as long as
        // WorldAddress.End, whose length is cut from its end. The "with" binds tighter than "??",
        // so LoginWorld goes only into addresses made from the options, not into those of our own
        // world.
        GameScenes.Define(host, world?.Services ?? ServiceAddresses.At(options.Services![..^WorldAddress.End.Length]) with { World = options.LoginWorld });
        if (world is null)
            return;

        host.Add(new HomeWorld(world.Started, world.Folder)); // the loading screen tells it to the player,
        world.Started.Forget(); // and the log to us
    }

    /// <summary>
    /// Nothing here waits: the start-up runs on in detached tasks, and the returned function looks
    /// only at the clock. A picture is therefore due once the real time has passed options.After,
    /// whatever scene is shown by then.
    /// </summary>
    private static Func<bool> Play(Display display, ProgramOptions options, OwnWorld? world)
    {
        var host = display.Host;
        AddSystems(host, options);
        if (options.Film is { } encoder)
            CameraFlyTool.AddTo(host, encoder);
        // The street is passed as a lambda, so it is not built here but when the shaders scene
        // asks for it.
        ShadersSceneHost.Define(host, () => AddStreet(display, options, View.All[0]));
        Faults.StayOfflineAsync(host, options.Faults).Forget();
        StartReport.WriteAsync(host).Forget();
        // Started before the loader scene is loaded, so its first step is to wait until that scene
        // is the active one.
        PlanCityAsync().Forget();
        host.Scenes.Load(Constants.Scene.Loader);
        return () => host.Time.RealTime > options.After;

        // Holds the heavy work back until the player has had a chance to come in. If the stock
        // arrives at 12.0 s, planning starts as soon as the client is authenticated, say at 12.2,
        // and otherwise just after 12.6. Without a world of our own, the last step does nothing.
        async Task PlanCityAsync()
        {
            await host.Tasks.Until(() => host.Scenes.Active.Name == Constants.Scene.Loader);
            await host.Tasks.NextFrame(); // its picture is there
            var arrival = DeliveredStock.Of(host).Arrival; // behind the menu, and with the plan in it
            display.ExpectSceneAsync(arrival).Forget(); // the loading screen waits for its first answers
            await arrival;
            var latest = host.Time.RealTime + SecondsToComeIn;
            await host.Tasks.Until(() => host.Time.RealTime > latest || host.Get<NetworkClient>().IsAuthenticated);
            world?.PlanCity();
        }
    }

    private static Func<bool> ShowGallery(Display display, ProgramOptions options, string page)
    {
        var host = display.Host;
        AddTexts(host);
        // A null output is passed for pictures, so no sound device is opened for them.
        var audio = host.Add(new AudioSystem(host, options.IsPicture ? null : SdlAudioOutput.Open()));
        if (!options.IsPicture)
            host.Tasks.Detach(HearControlsAsync());
        (display.World.Sky.Time, display.World.Sky.Clouds) = (options.Time ?? 0.42f, 0.3f);
        var hall = new GalleryHall(page, options.Over is { } view ? Display.ReadPicture(view) : null);
        host.Scenes.Active.Add(hall.Object);
        return () => hall.IsComplete;

        // The bank is loaded on a task and put into the library before the handler is attached, so
        // a tone is not asked for before its sounds are there. Controls used earlier stay silent.
        async Task HearControlsAsync()
        {
            audio.Library.Add((await host.Tasks.Run(() => SoundBank.Load(SoundBank.Menu))).Events);
            host.Get<InterfaceSystem>().ControlUsed += (control, kind) =>
            {
                if (InterfaceSounds.ToneOf(control, kind) is { } tone)
                    audio.PlayOnce(tone);
            };
        }
    }

    /// <summary>The city without anybody in it, from anywhere.</summary>
    private static Func<bool> FlyOverCity(Display display, ProgramOptions options)
    {
        AddSystems(display.Host, options);
        var eye = CreateEye(display, options, new View("city", new(-2690, 60, -2500), -20, -8, 0.35f));
        // Shared by the two closures below: BuildAsync fills it late, and until then the returned
        // function sees null and answers no.
        StreamingManager? streaming = null;

        async Task BuildAsync()
        {
            var plan = await SharedCity.GetPlanAsync();
            // CreateEye has already put the eye at View.EyeHeight for a place of two numbers.
            // Adding the height of the ground there, say 4, keeps it that far above the street.
            // Five numbers carry their own height and are left alone.
            if (options.At is [var x, var z])
                eye.Transform.LocalPosition += Vector3.UnitY * plan.ArrivalAt(new(x, z)).Y;
            var art = await CityArt.CreateAsync(plan);
            var city = CityWorld.Build(plan, art);
            display.World.Sky.Profile = art.Sky;
            display.Host.Scenes.Active.Add(city);
            streaming = city.Get<StreamingManager>();
            // The eye is set before Begin, so that streaming knows from its start whose
            // surroundings to load.
            streaming.Tracked = eye.Transform;
            streaming.Begin();
        }

        display.Host.Tasks.Detach(BuildAsync());
        return () =>
        {
            var isReady = streaming is { IsInitialized: true, IsBusy: false };
            // The drift starts from within this question, so the eye stays put until the city
            // around it is loaded, and moves only if somebody keeps asking.
            if (isReady)
                eye.Get<FreeFlight>().Drift = options.Speed;
            return isReady;
        };
    }

    /// <summary>Movements of people side by side. The first number of "at" turns them.</summary>
    private static Func<bool> ShowClips(Display display, ProgramOptions options)
    {
        display.World.Sky.Time = options.Time ?? 0.4f;
        // "clips:walk,run" becomes "walk" and "run". Without "at", the people are turned by 60.
        var names = options.Scene[Clips.Length..].Split(',');
        display.Host.Scenes.Active.Add(ClipSheet.Build(display.Host.Time, names, options.At?[0] ?? 60));
        return () => true;
    }

    private static Func<bool> ShowLooks(Display display, ProgramOptions options)
    {
        display.World.Sky.Time = options.Time ?? 0.4f;
        // The rest of the name goes on uncut, commas included, so "looks:crowd" passes "crowd".
        display.Host.Scenes.Active.Add(LookSheet.Build(display.Host, options.Scene[Looks.Length..], options.At?[0] ?? 165));
        return () => true;
    }

    /// <summary>What lies behind the menu, with somebody on the quay.</summary>
    private static Func<bool> Menu(Display display, ProgramOptions options)
    {
        AddSystems(display.Host, options);
        // The first number of "at" picks the shot. The cast drops its fraction, so 2.7 gives shot
        // 2; without "at" it is shot 1.
        var stage = new MenuStage(new CityStock(isSeen: true), new PlayerWardrobe(display.Host.Tasks)) { Shot = (MenuShot)(int)(options.At?[0] ?? 1) };
        // The fixed seed gives the same random numbers in each run, so pictures can be compared.
        stage.Person.Wear(Crowd.Invent(new Random(3)));
        var objects = new GameObject("Stage");
        objects.Add(stage);
        display.Host.Scenes.Active.Add(objects);
        // Stage and person finish apart from each other, and a picture needs both.
        return () => stage.IsComplete && stage.Person.IsComplete;
    }

    /// <summary>A test street of the renderer.</summary>
    private static Func<bool> Look(Display display, ProgramOptions options)
    {
        // First throws when no view has this name, so the name must have passed Check.
        AddStreet(display, options, View.All.First(view => view.Name == options.Scene));
        return () => true;
    }

    /// <summary>Finds the graphics preset that suits this machine, in the test street.</summary>
    private static Func<bool> Benchmark(Display display, ProgramOptions options)
    {
        var host = display.Host;
        AddTexts(host);
        var saved = new SaveSettingsService(host.Preferences);
        // The game's scopes do not run here, so the services are started by hand. The saved
        // settings come first, because the graphics settings are built on them.
        saved.OnScopeStart();
        var graphics = new GraphicsSettingsService(saved, new OtherSettingsService(saved, host.Scenes), host);
        graphics.OnScopeStart();
        CreateEye(display, options, View.All[0]);
        host.Scenes.Active.Add(new BenchmarkPanel(graphics, saved, new BenchmarkConfig
        {
            Environment = new("Street", () => CreateStreet(display, View.All[0])),
            GraphicsView = new("Graphics", () => new GraphicsPresetBadge(graphics).Object),
        }));
        return () => host.Time.RealTime > options.After;
    }

    /// <summary>For what comes without the game's start-up, in the system's language.</summary>
    public static void AddTexts(Host host)
    {
        // The texts are added before one of them is selected. Russian is taken when the system's
        // two-letter code is that of GameTexts.Russian; German, like the rest, gets English.
        GameTexts.AddTo(host.Texts);
        host.Texts.Select(host.App.SystemLanguage.TwoLetterISOLanguageName == GameTexts.Russian.Code ? GameTexts.Russian : GameTexts.English);
    }

    private static void AddStreet(Display display, ProgramOptions options, View view)
    {
        display.Host.Scenes.Active.Add(CreateStreet(display, view));
        CreateEye(display, options, view);
    }

    /// <summary>
    /// Returns the street without adding it to a scene: AddStreet does that at once, while the
    /// benchmark hands this method over as a factory for its environment.
    /// </summary>
    private static GameObject CreateStreet(Display display, View view)
    {
        var street = StreetScene.Create();
        Passers.Add(street, display.Host.Time, 40, view.Position);
        return street;
    }

    private static void AddSystems(Host host, ProgramOptions options)
    {
        // The game comes with a physics world from PrepareGame; the menu and the flight do not,
        // and get theirs here.
        var physics = host.TryGet<PhysicsWorld>(out var prepared) ? prepared : host.Add(new PhysicsWorld(host));
        host.Get<InterfaceSystem>().IsSightBlocked = (from, to) => physics.IsBlocked(from, to, LayerMask.World);
        // The order of the cases matters. A listening run records its sound even if it is also a
        // picture, an unhurried picture has no output, and what is left, a hurried picture
        // included, opens the device.
        var audio = host.Add(new AudioSystem(host, options switch
        {
            { Listens: true } => new SilentOutput(host.Add(new SoundRecorder()).Hear),
            { IsPicture: true, IsHurried: false } => null,
            _ => SdlAudioOutput.Open(),
        }));
        // Sound is stopped by the default, map and door layers, while the sight of the interface
        // above asks for the World mask. A change to one does not reach the other.
        audio.Walls = (from, to) => physics.IsBlocked(from, to, LayerMask.Of(Layers.Default, Layers.Map, Layers.Doors));
        // Where no Opus library is found, no speech codec is registered, and the rest of the sound
        // still works.
        if (SystemOpus.Find() is { } opus)
            host.Add<ISpeechCodec>(opus);
        if (options is { IsPicture: false })
            host.Add<IMicrophone>(new SdlMicrophone());
        if (!options.IsPicture)
            host.Add(new CursorRule(host));
    }

    private static GameObject CreateEye(Display display, ProgramOptions options, View view)
    {
        // The patterns fit by length. Five numbers set place and direction; two set only the
        // place, so [100, 200] stands at x 100, z 200 at eye height, with the view's own yaw and a
        // pitch of 2. Other lengths leave the view as it is.
        if (options.At is [var x, var y, var z, var yaw, var pitch])
            view = view with { Position = new Vector3(x, y, z), Yaw = yaw, Pitch = pitch };
        if (options.At is [var east, var north])
            view = view with { Position = new Vector3(east, View.EyeHeight, north), Pitch = 2 };
        // A time from the options wins over the view's, but wetness and clouds come from the view.
        var sky = display.World.Sky;
        (sky.Time, sky.Wetness, sky.Clouds) = (options.Time ?? view.Time, view.Wetness, view.Clouds);
        var eye = new GameObject("Viewer");
        eye.Transform.LocalPosition = view.Position;
        eye.Add(new Camera { FieldOfView = 55, Far = 8000 });
        eye.Add(new FreeFlight(display.Window) { Yaw = view.Yaw, Pitch = view.Pitch, MetresPerSecond = 15 });
        display.Host.Scenes.Active.Add(eye);
        return eye;
    }
}
