using Korvane.Game.Core.Money;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.Shared;
using Korvane.Game.UI.Notification;
using Quillon.Assets;

namespace Korvane.Game.Core.Vehicle.GasStation;

/// <summary>Stations that sell one kind of fuel.</summary>
public sealed record FuelTypeStationGroup(EVehicleFuelType FuelType, IReadOnlyList<string> StationIds);

public sealed record GasStationServiceConfig
{
    public AssetReference TriggerMarkerTemplateReference { get; init; }
    public IReadOnlyList<TriggerData> TriggerDataList { get; init; } = [];

    /// <summary>A station may sell several; the others have petrol only.</summary>
    public IReadOnlyList<FuelTypeStationGroup> FuelTypeGroups { get; init; } = [];

    public string TriggersParentName { get; init; } = "Gas Station";

    /// <summary>The step of a story that asks for some units. Until they are in the tank, nobody has to buy more.</summary>
    public string QuestStep { get; init; } = "";

    /// <summary>Dollars for a unit.</summary>
    public int Price { get; init; } = 20;

    /// <summary>Of factions that don't pay for fuel.</summary>
    public EFractionFeature GovernmentGasFeature { get; init; } = EFractionFeature.GovernmentGas;

    public NotificationConfig WrongFuelType { get; init; } = NotificationConfig.Warning("_notificationsWrongFuel");

    public bool Sells(string stationId, EVehicleFuelType type) =>
        FuelTypeGroups.Where(group => group.StationIds.Contains(stationId)).Select(static group => group.FuelType).DefaultIfEmpty(EVehicleFuelType.Gas).Contains(type);
}

/// <summary>Petrol stations: where they are, who may fill up there, and what the server is asked for.</summary>
public sealed class GasStationService(
    GameConfig<GasStationServiceConfig> config, IVehicleInteractionService vehicles, Own<ITriggerDetector> detector,
    Own<INetworkVehicleInteractionProvider> stations, Own<INetworkFractionProvider> fraction, Own<INetworkMoneyProvider> money,
    Own<INetworkQuestProvider> quests, ILoaderViewService loader, TriggersSpawner spawner)
    : IGameScopeInitializable
{
    /// <summary>On foot or at the wheel.</summary>
    public event Action? PlayerEnteredGasStation;

    /// <summary>The player has bought fuel, or charged.</summary>
    public event Action? Refuelled;

    public bool CanRefuel => vehicles is { InVehicle: true, Seat.IsDriver: true };

    /// <summary>One of the player's own faction, which pays for its fuel.</summary>
    public bool InGovernmentVehicle => vehicles is { InVehicle: true, Vehicle: { } vehicle } && fraction.Value is { Fraction.HasFraction: true } faction
        && faction.Fraction.Id == vehicle.NetworkVehicle.FractionId && faction.HasFeature(config.Value.GovernmentGasFeature);

    public EVehicleFuelType VehicleFuelType => vehicles is { InVehicle: true, Vehicle: { } vehicle } ? vehicle.Model.FuelType : EVehicleFuelType.Gas;

    /// <summary>What fits into the tank.</summary>
    public int MaxAmount => vehicles is { InVehicle: true, Vehicle: { } vehicle } ? vehicle.Model.MaxFuel - vehicle.Fuel.LabelAmount : 0;

    /// <summary>Nearly everybody fills up.</summary>
    public int UsualAmount => quests.Value?.Nodes.GetValueOrDefault(config.Value.QuestStep) is { State: EQuestState.InProgress } step
        ? (int)Math.Min(step.Target - step.Progress, MaxAmount) : MaxAmount;

    public int Price => config.Value.Price;
    public NotificationConfig WrongFuelTypeConfig => config.Value.WrongFuelType;

    public void Initialize()
    {
        stations.Follow(line => line.RefuelResponded += OnResponded, line => line.RefuelResponded -= OnResponded);
        detector.Follow(near => near.GetHandler(typeof(GasStationTriggerMarker)).Added += OnEntered, near => near.GetHandler(typeof(GasStationTriggerMarker)).Added -= OnEntered);
        spawner.SpawnTriggersAsync(spawner.CreateNewGroupTriggers(config.Value.TriggersParentName), config.Value.TriggerMarkerTemplateReference, config.Value.TriggerDataList).Forget();
    }

    public bool Sells(string stationId, EVehicleFuelType type) => config.Value.Sells(stationId, type);

    /// <summary>As much of what fits into the tank as that balance pays for.</summary>
    public int AmountFor(EBalanceType balance) => (int)Math.Min((ulong)MaxAmount, (money.Value?.GetMoney(balance) ?? 0) / (ulong)Price);

    public void Refuel(string stationId, int amount, EBalanceType balance)
    {
        if (!CanRefuel)
            return;

        loader.Show();
        stations.Value?.RequestRefuel(stationId, amount, balance);
    }

    public void RefuelGovernment(string stationId, int amount)
    {
        if (CanRefuel && InGovernmentVehicle)
            stations.Value?.RequestRefuelGovernment(stationId, amount);
    }

    public void RefuelElectric(string stationId)
    {
        if (CanRefuel && VehicleFuelType == EVehicleFuelType.Electric)
            stations.Value?.RequestRefuelElectric(stationId);
    }

    private void OnEntered(ITriggerMarker marker) => PlayerEnteredGasStation?.Invoke();

    private void OnResponded(bool isSuccess)
    {
        loader.Hide();
        if (isSuccess)
            Refuelled?.Invoke();
    }
}
