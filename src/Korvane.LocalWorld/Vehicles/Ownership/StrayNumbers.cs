using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Older saves remember each number that somebody has taken for a vehicle's, be it millions. They are forgotten at the start.</summary>
public sealed class StrayNumbers(WorldState state, Titles titles) : IScopeStart
{
    public void OnScopeStart()
    {
        foreach (var vehicle in state.All(HolderKind.Vehicle))
        {
            if (titles.OwnerOf(vehicle) == Holder.City && IsEmpty(state.Of(vehicle)))
                state.Erase(vehicle);
        }
    }

    private static bool IsEmpty(Records records) => records.HasOnly(Titles.Record, nameof(OwnedVehicle), nameof(StoredThings))
        && records.Find<OwnedVehicle>() is null or { ModelId: 0 } && records.Find<StoredThings>() is null or { IsEmpty: true };
}
