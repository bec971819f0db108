using System.Diagnostics.CodeAnalysis;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld;

public sealed record LocalWorldOptions
{
    /// <summary>Where the world keeps what its people own; by default a folder among the user's data.</summary>
    [AllowNull] public string DataFolder
    {
        get => field ?? new HostOptions { Name = LocalWorldHost.Name }.DataFolder;
        init;
    }

    /// <summary>Of the back end and the content host; by default one at any free port.</summary>
    public WebDoor? Door { get; init; }

    /// <summary>Of the game server; 0 = any free one.</summary>
    public int GamePort { get; init; }

    /// <summary>Instead of UDP, for tests in memory. It gets encrypted like any other.</summary>
    public ITransport? GameTransport { get; init; }

    /// <summary>Forgets what earlier runs have saved.</summary>
    public bool IsFresh { get; init; }

    /// <summary>Whoever comes after so many players has to wait.</summary>
    public int MostPlayers { get; init; } = 100;

    /// <summary>People walk the streets who are no players.</summary>
    public bool IsInhabited { get; init; } = true;

    /// <summary>As tests want it. A world with players in it goes on after an error.</summary>
    public bool EndsOnError { get; init; } = true;

    /// <summary>For tests: with the same one the world takes the same course, on a quick machine as on a busy one.</summary>
    public int? Seed { get; init; }

    /// <summary>Gets the world's host before anything happens in it, such as to listen to its log.</summary>
    public Action<Host>? Prepare { get; init; }

    /// <summary>Gets a line for each who comes, with the numbers by which the terminal's words know them.</summary>
    public Action<string>? Announce { get; init; }

    /// <summary>
    /// Called on the world's thread in the end, whenever the disk refuses it, with the time after which it is worth another try.
    /// False gives up what has changed since the last save.
    /// </summary>
    public Func<TimeSpan, bool> WaitForRoom { get; init; } = static _ => false;

    /// <summary>Its only player keeps the bundles that were fetched, so they needn't lie on the disk twice.</summary>
    public bool GivesContentAway { get; init; }

    /// <summary>Planning the city takes all processors for seconds, so it waits for this.</summary>
    public Task Leisure { get; init; } = Task.CompletedTask;

    public WorldFaults Faults { get; init; } = new();
}
