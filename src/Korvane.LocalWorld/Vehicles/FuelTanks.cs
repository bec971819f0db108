using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Running engines burn fuel, and stop without it.</summary>
public sealed class FuelTanks(WorldVehicles vehicles, WorldPlayers players) : IUpdate
{
    /// <summary>Hours go by so much faster that a tank can be seen to empty.</summary>
    private const float HourSeconds = 60;

    private const float SecondsBetweenLooks = 0.2f;

    private float _seconds;

    public void Update(float delta)
    {
        if ((_seconds += delta) < SecondsBetweenLooks)
            return;

        foreach (var vehicle in vehicles.All)
        {
            if (!vehicle.State.IsEngineRunning)
                continue;

            vehicle.Fuel -= vehicle.BurntPerHour * _seconds / HourSeconds;
            if (vehicle.WhySilentKey is not { } whyNot)
                continue;

            vehicle.TurnEngine(false);
            if (vehicle.DriverId is { } driver)
                players.FindObject(driver)?.Notify(ENotificationType.Warning, whyNot);
        }

        _seconds = 0;
    }
}
