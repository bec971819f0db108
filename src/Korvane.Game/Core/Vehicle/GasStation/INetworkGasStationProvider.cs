/*
 * Sends refuel requests by station id and reports back through one event, whose bool doesn't tell
 * which request it answers.
 */
using Korvane.Game.Core.Money;

namespace Korvane.Game.Core.Vehicle.GasStation;

public interface INetworkGasStationProvider
{
    event Action<bool>? RefuelResponded;

    void RequestRefuel(string stationId, int amount, EBalanceType balanceType);

    /// <summary>The faction pays.</summary>
    void RequestRefuelGovernment(string stationId, int amount);

    void RequestRefuelElectric(string stationId);
}
