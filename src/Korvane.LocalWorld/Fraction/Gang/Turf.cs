/*
 * Keeps the list of territories with their owners and shows it on the map. At the start ShowAsync
 * builds the regions from the plan of the city and the saved owners; from then on HandOver changes
 * region, saved state and map together. The same list decides who gets a salary on payday and how
 * much each gang earns per hour.
 */
using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Content.Map;
using Korvane.Game.Core.MapData;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.LocalWorld.Experience;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Map;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Gang;

/// <summary>Whose territory is whose, on the maps and for good, and what it brings in.</summary>
public sealed class Turf(MapKeeper maps, Memberships memberships, WorldState state, WorldTime time, CitySurvey city, Deals deals, Purses purses,
    Duties duties, Payday payday, FrameTasks tasks) : IScopeStart
{
    private const double Hour = 3600;
    /// <summary>
    /// For each territory, not for each gang.
    /// </summary>
    private const ulong IncomePerHour = 4000;

    private readonly List<Region> _regions = [];
    private NetworkMapData? _map; // null until the plan of the city has been read

    /// <summary>None until the plan of the city has been read.</summary>
    public IReadOnlyList<Region> Regions => _regions;

    public void OnScopeStart()
    {
        // Not waited for, so until it is done Regions is empty, Find returns null and nobody is
        // paid.
        tasks.Detach(ShowAsync());
        payday.Due += player => tasks.Detach(PayAsync(player));
        time.Every("territories", Hour, PayOut);
    }

    public Region? Find(Vector3 position) => _regions.Find(region => region.IsInside(position));

    /// <summary>Maps know a territory's new owner by a new entry.</summary>
    public void HandOver(Region region, FractionConfig gang)
    {
        var old = _map?.Regions.FirstOrDefault(shown => shown.Id == region.Id);
        region.SetFraction(gang);
        state.World.Get<TerritoryOwners>().Gangs[region.Id] = gang.Code;
        state.Keep(Holder.City);
        // The owner is saved by now. If the map is still missing nothing is lost, because
        // ShowAsync makes its entries from the regions, which know the new owner.
        if (_map is null || old is null)
            return;

        _map.Regions.Remove(old);
        _map.Regions.Add(region.ToData());
    }

    public void ShowFight(Region region) => _map?.CaptureRegions.Add(new(region.Id));

    /// <summary>
    /// Removes by a newly made entry, so it counts on two entries with the same id being equal.
    /// </summary>
    public void HideFight(Region region) => _map?.CaptureRegions.Remove(new(region.Id));

    private async Task ShowAsync()
    {
        var land = (await city.GetPlanAsync()).Terrain;
        var owners = state.World.Get<TerritoryOwners>().Gangs;
        foreach (var territory in Territories.All)
        {
            // The centre is flat: its Y becomes Z here, and the height comes from the land at that
            // place.
            var region = new Region(territory.Id, new Vector3(territory.Centre.X, land.LandAt(territory.Centre), territory.Centre.Y), territory.Side, isProtected: false);
            // A saved owner goes before the one the territory starts with. If the table does not
            // know the gang, the region has no owner and brings in nothing.
            region.SetFraction(FactionTable.Find(owners.GetValueOrDefault(territory.Id, territory.Owner))?.Config);
            _regions.Add(region);
        }

        _map = await maps.Map;
        foreach (var region in _regions)
            _map.Regions.Add(region.ToData());
    }

    /// <summary>Members live on what their territories bring in.</summary>
    private async Task PayAsync(WorldPlayer player)
    {
        // One territory is enough for the salary, and more of them do not raise it.
        if (memberships.Of(player.CharacterId)?.Config is { } gang && _regions.Exists(region => region.Fraction == gang))
            await duties.PaySalaryAsync(player, gang);
    }

    private void PayOut()
    {
        foreach (var gang in _regions.Where(static region => region.Fraction is not null).GroupBy(static region => region.Fraction!.Code))
        {
            // A gang with three territories gets 3 * 4000 = 12000 in one deal, paid by the city.
            // Territories without an owner are left out above.
            var (amount, purse) = (IncomePerHour * (ulong)gang.Count(), Holder.Faction((uint)gang.Key));
            tasks.Detach(deals.InsistAsync(new(purse, Verb.Earned, "territories", Money: (long)amount), () => [purses.Pay(Holder.City, purse, amount)]));
        }
    }

    /// <summary>Only those that have changed hands.</summary>
    private sealed class TerritoryOwners
    {
        public Dictionary<uint, EFraction> Gangs { get; init; } = [];
    }
}
