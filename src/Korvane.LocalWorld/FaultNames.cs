/*
 * Ties names to switches on WorldFaults, each of which takes the faults and whether to turn on or
 * off. TrySwitchOn turns on a single one by name, while the console word fault goes through the
 * whole table, with off for the names left out. Several names write to the same property, so the
 * order in which the console applies them matters.
 */
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.LocalWorld.Infrastructure.Console;
using Quillon.Scopes;

namespace Korvane.LocalWorld;

/// <summary>Switches faults by their names, before the world starts or from its console.</summary>
public sealed class FaultNames(ConsoleWords words, WorldFaults faults) : IScopeStart
{
    /// <summary>
    /// The normal value for old-version comes from a new WorldFaults, so a changed default need not
    /// be repeated here.
    /// </summary>
    private static readonly Dictionary<string, Action<WorldFaults, bool>> Switches = new()
    {
        ["old-version"] = static (faults, on) => faults.MinimumVersion = on ? "99.0.0" : new WorldFaults().MinimumVersion,
        ["silent"] = static (faults, on) => faults.IsSilent = on,
        ["refuse-next"] = static (faults, on) => faults.FailedRequests = on ? 1 : 0,
        ["expired"] = static (faults, on) => faults.ExpiredLogins = on ? 1 : 0,
        ["no-sources"] = static (faults, on) => faults.HasNoSources = on,
        ["bad-catalogue"] = static (faults, on) => faults.UnreadableCatalogues = on ? 3 : 0,
        ["no-catalogue"] = static (faults, on) => faults.UnreadableCatalogues = on ? int.MaxValue : 0,
        ["newer-content"] = static (faults, on) => faults.ContentEdition += on ? 1 : 0,
        ["slow"] = static (faults, on) => faults.BytesPerSecond = on ? 200_000 : 0,
        ["broken"] = static (faults, on) => faults.BrokenDownloads = on ? 6 : 0,
        ["full"] = static (faults, on) => faults.Refusal = on ? EDisconnectReason.ServerFull : null,
        ["wrong-token"] = static (faults, on) => faults.Refusal = on ? EDisconnectReason.AuthFailed : null,
        ["accept-soon"] = static (faults, on) => faults.AcceptDelaySeconds = on ? 1 : 0,
        ["accept-late"] = static (faults, on) => faults.AcceptDelaySeconds = on ? 25 : 0,
        ["rubbish"] = static (faults, on) => faults.SendsRubbish = on,
        ["many-worlds"] = static (faults, on) => faults.HasManyWorlds = on,
        ["late-list"] = static (faults, on) => faults.ListsLate = on,
        ["no-offer"] = static (faults, on) => faults.WithholdsSpawnOffers = on,
    };

    public static IEnumerable<string> All => Switches.Keys;

    /// <summary>False for a name that no fault has.</summary>
    public static bool TrySwitchOn(WorldFaults faults, string name)
    {
        // An unknown name gives a null switch, so nothing is changed and the result is false.
        Switches.GetValueOrDefault(name)?.Invoke(faults, true);
        return Switches.ContainsKey(name);
    }

    public void OnScopeStart() => words.Add("fault", $"fault [{string.Join(", ", All)}]: only these go wrong from now on", call =>
    {
        // False sorts before true, so the named switches run last. For full, wrong-token first
        // sets Refusal to null and full then sets ServerFull; in the other order the null would
        // remain.
        foreach (var (name, turn) in Switches.OrderBy(fault => call.Arguments.Contains(fault.Key)))
            turn(faults, call.Arguments.Contains(name));
    });
}
