using Korvane.Game.Core.Data;
using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.ParkingLot;

/// <summary>A parking whose places are let. Each has a label that says whether it is free.</summary>
public sealed partial class NetworkRentableParking : NetworkComponent, IRentablePointsProvider
{
    /// <summary>The server changes places where they are, and never adds or removes one later.</summary>
    public readonly SyncList<RentablePointData> Lots = new();

    private RentableParkingService? _service; // null where nobody looks

    [SyncVar] public partial string Id { get; private set; } = "";

    public event Action<string, int, RentablePointData>? RentableChanged;

    public IReadOnlyList<RentablePointData> Points => Lots;

    public void Construct(RentableParkingService? service = null) => _service = service;

    /// <summary>False for a place that there isn't.</summary>
    public bool TryGetLot(int index, out RentablePointData targetLot)
    {
        targetLot = index >= 0 && index < Lots.Count ? Lots[index] : default;
        return !targetLot.IdDefault;
    }

    protected override void OnStartClient()
    {
        RequestInjectUtils.RequestInject(this);
        _service?.AddNetworkParking(this);
        Lots.Changed += OnLotChanged;
    }

    protected override void OnStopClient()
    {
        _service?.RemoveNetworkParking(this);
        Lots.Changed -= OnLotChanged;
    }

    private void OnLotChanged(SyncListOperation operation, int index, RentablePointData before, RentablePointData after)
    {
        if (index < Lots.Count)
            RentableChanged?.Invoke(Id, index, Lots[index]);
    }
}
