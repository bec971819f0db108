using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Scopes;

namespace Korvane.Game.Core.Farm;

public sealed record FarmServiceConfig
{
    public RentablePointsLabelData RentablePointsLabelData { get; init; } = new(-0.6f, "_farmOccupied", "_farmVacant", "_farmOwn");
}

/// <summary>
/// All farms that this client knows. One is active while the player is on its land: only then its plants are seen, and a label
/// over each field says whether it is free.
/// </summary>
public sealed class FarmService(RentablePointsLabelPresenter labelPresenter, FarmPresenceService presence, GameConfig<FarmServiceConfig> config)
    : IScopeStart, IGameScopeInitializable, IDisposable
{
    private readonly Dictionary<string, NetworkFarm> _networkFarmsMap = [];
    private readonly HashSet<string> _activeFarmIds = [];
    private (string Farm, int Field)? _own; // null while this player rents none

    public event Action<NetworkFarm>? FarmActivated;
    public event Action<NetworkFarm>? FarmDeactivated;

    public IEnumerable<NetworkFarm> ActiveFarms => _activeFarmIds.Select(id => _networkFarmsMap[id]);

    public void OnScopeStart()
    {
        presence.FarmEntered += TryActivate;
        presence.FarmExited += OnFarmExited;
        labelPresenter.IsOwn = (farm, field) => _own == (farm, field);
    }

    public void Initialize() => labelPresenter.SetData(config.Value.RentablePointsLabelData);

    public void Dispose()
    {
        presence.FarmEntered -= TryActivate;
        presence.FarmExited -= OnFarmExited;
    }

    public void AddNetworkFarm(NetworkFarm farm)
    {
        _networkFarmsMap[farm.Id] = farm;
        TryActivate(farm.Id);
    }

    public void RemoveNetworkFarm(NetworkFarm farm)
    {
        Deactivate(farm);
        _networkFarmsMap.Remove(farm.Id);
    }

    public void SetOwnField(NetworkFarm farm, int field) => SetOwn((farm.Id, field));

    /// <summary>The rent is over, perhaps so far away that this client no longer sees the farm.</summary>
    public void ForgetOwnField() => SetOwn(null);

    /// <summary>False for what is no plant of any farm.</summary>
    public bool TryGetPointVisualData(string pointId, out FarmPointVisualData data)
    {
        foreach (var farm in _networkFarmsMap.Values)
        {
            if (farm.PointVisuals.TryGetValue(pointId, out data))
                return true;
        }

        data = default;
        return false;
    }

    private void SetOwn((string Farm, int Field)? own)
    {
        _own = own;
        labelPresenter.ShowAll();
    }

    private void OnFarmExited(string id)
    {
        if (_networkFarmsMap.TryGetValue(id, out var farm))
            Deactivate(farm);
    }

    private void TryActivate(string id)
    {
        if (presence.CurrentFarmId != id || !_networkFarmsMap.TryGetValue(id, out var farm) || !_activeFarmIds.Add(id))
            return;

        labelPresenter.AddPointsProvider(farm);
        FarmActivated?.Invoke(farm);
    }

    private void Deactivate(NetworkFarm farm)
    {
        if (!_activeFarmIds.Remove(farm.Id))
            return;

        FarmDeactivated?.Invoke(farm);
        labelPresenter.RemovePointsProvider(farm);
    }
}
