using System.Collections.Concurrent;
using Korvane.CommandLine;
using Korvane.Game.API;
using Korvane.LocalWorld;
using Korvane.LocalWorld.API.Web;
using Korvane.Running;
using Quillon;
using Quillon.Desktop;
using Quillon.Network;

namespace Korvane.Worlds;

/// <summary>The world that the program starts when no other one is named.</summary>
public sealed class OwnWorld : IDisposable
{
    private readonly HostOptions _settings;
    private readonly Task<LocalWorldHost> _starting;
    private readonly TaskCompletionSource _leisure = new();
    private readonly WebDoor _door;
    private readonly MemoryNetwork? _line; // null when the world is reached through UDP
    private readonly BlockingCollection<TaskCompletionSource<bool>> _refusals = []; // of the disk; the world waits for each answer

    private ProgramLog? _log; // null until the world has started

    /// <param name="isHeld">Another world has the data folder, so this one can't start.</param>
    public OwnWorld(ProgramOptions options, WebDoor? door = null, bool isHeld = false)
    {
        (_settings, _door) = (options.ForHost(), door ?? new WebDoor(options.Port));
        if (options is { IsWorldOnly: false, Port: 0 } && CommandLine.Faults.LineOf(options.Faults) == LinkFaults.None)
            _line = new(); // nobody else knows the way here
        var settings = OptionsFor(options, _door, host => _log = new ProgramLog(host)) with
        {
            GameTransport = _line?.CreateTransport(), Leisure = _leisure.Task, GivesContentAway = !options.IsWorldOnly,
            WaitForRoom = options.IsWorldOnly ? WaitForKeeper : options is { IsPicture: false, IsWatched: false } ? WaitForPlayer : static _ => false,
        };
        Folder = Path.GetFullPath(settings.DataFolder);
        _starting = Task.Run(() => isHeld ? throw new IOException("Another world has this data folder") : LocalWorldHost.Start(settings));
        Started = HasLostSaveAsync();
    }

    /// <summary>Nothing more urgent needs the processors any more.</summary>
    public void PlanCity() => _leisure.TrySetResult();

    /// <summary>Known at once; the first answers come when the world has started.</summary>
    public ServiceAddresses Services => _door.OwnerServices;

    /// <summary>Tells whether it is empty since its save couldn't be read, see <see cref="LocalWorldHost.HasLostSave"/>.</summary>
    public Task<bool> Started { get; }

    /// <summary>Where it is saved.</summary>
    public string Folder { get; }

    /// <summary>Of its only player. A program that stands still for a while stops both ends of it; a socket's would give each other up.</summary>
    public ITransport? CreateLine() => _line?.CreateTransport();

    public void Dispose()
    {
        if (_starting.ContinueWith(static world => world.IsFaulted).Result)
            return; // whoever shows the start has told it

        var end = Task.Run(() =>
        {
            try
            {
                _starting.Result.Dispose();
            }
            finally
            {
                _refusals.CompleteAdding();
            }
        });
        foreach (var refusal in _refusals.GetConsumingEnumerable())
            refusal.SetResult(StartTrouble.AskForRoom(Folder, _settings)); // here, since macOS shows windows only to a program's first thread
        end.GetAwaiter().GetResult();
        _log?.Dispose();
    }

    /// <summary>Types a line into the world's terminal, see <see cref="LocalWorldHost.Say"/>. What went wrong is an answer, too.</summary>
    public string Say(string line)
    {
        try
        {
            return _starting.Result.Say(line).Result;
        }
        catch (AggregateException e) // such as for somebody who is still on the way; the next line may work
        {
            return e.InnerException!.Message;
        }
    }

    /// <summary>Until somebody presses Ctrl+C. What is typed meanwhile happens to those who play.</summary>
    public static void RunAlone(ProgramOptions options)
    {
        SystemMessage.SharpenClock();
        using var end = new EndSignal(options.ForHost().DataFolder) { IsEarly = true };
        using var folder = new WorldFolder(options.ForHost());
        if (folder.IsTaken)
        {
            Environment.ExitCode = 1;
            Console.WriteLine(folder switch
            {
                { IsEnding: true } => "The last world with these data is still being saved. Start this one when it has ended.",
                { Address: { } first } => $"These data have a world already. Players join it with: --services {first}",
                _ => "A game plays with these data. Close it first, or name another folder with --data.",
            });
            return;
        }

        var key = options.IsOpenToHouse ? HouseKey.Open(Directory.CreateDirectory(options.ForHost().DataFolder).FullName) : null;
        using var world = new OwnWorld(options, RememberedPort.Open(options.ForHost(), options.Port, key));
        var address = world._door.Services.ApiUrl + (key is null ? "" : $"#{key.Mark}");
        folder.Publish(address);
        world.PlanCity();
        var isLost = world.Started.Result;
        end.IsEarly = false;
        if (isLost)
            Console.WriteLine($"The saved world can't be read, so an empty one begins. Nothing was deleted: the old files lie in {world.Folder}, with \"broken\" in their names.");
        var isAlone = new Uri(address).IsLoopback;
        Console.WriteLine($"The world is open. Players {(isAlone ? "on this machine" : "in your house")} join with: --services {address}");
        if (isAlone && key is not null)
            Console.WriteLine("This machine is in no network, so nobody else in your house can join. Connect it, then open the world again.");
        world._starting.Result.Host.Tasks.Detach(Task.Run(() =>
        {
            while (Console.ReadLine() is { } line)
                Console.WriteLine(world.Say(line));
        }));
        end.Wait();
        Terminal.Tell("The world is closing. It ends as soon as everything is saved.");
        folder.Leave();
    }

    private bool WaitForPlayer(TimeSpan _)
    {
        if (!_starting.IsCompleted)
            return false; // it couldn't open, so nothing is new, and nobody would hear the question

        var refusal = new TaskCompletionSource<bool>();
        _refusals.Add(refusal);
        return refusal.Task.Result;
    }

    private bool WaitForKeeper(TimeSpan pause)
    {
        Terminal.Tell($"The world can't be saved in {Folder}: the disk is full, or closed to the game. It ends as soon as it is saved there.");
        Thread.Sleep(pause);
        return true;
    }

    private async Task<bool> HasLostSaveAsync() => (await _starting).HasLostSave;

    private static LocalWorldOptions OptionsFor(ProgramOptions options, WebDoor door, Action<Host> prepare) => new()
    {
        Door = door,
        DataFolder = options.DataFolder is { } folder ? Path.Combine(folder, "world") : null,
        Faults = Faults.Parse(options.Faults),
        IsFresh = options.IsFresh,
        GamePort = options.IsWorldOnly ? RememberedPort.ForGame(door, options.Port) : options.Port,
        Announce = options.IsWorldOnly ? Terminal.Tell : null,
        EndsOnError = false,
        Prepare = prepare,
    };
}
