/*
 * Gathers what the character's pages read. CharacterProperties looks up its providers once, when
 * it is made, but asks them anew at each access, so names and counts are current without any
 * subscription. A missing provider counts as owning nothing.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Service;
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Achievements;
using Korvane.Game.Meta.Gifts;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>What the pages about the character show.</summary>
public sealed record CharacterInfo(CharacterProperties Properties, AchievementsService? Achievements, GiftsService? Gifts);

/// <summary>What the character owns that doesn't fit into a bag.</summary>
public sealed class CharacterProperties(IPlayer player, ILocalizationController texts, VehicleOwnershipService? ownership)
{
    private readonly INetworkRealEstateProvider? _houses = player.NetworkProviders.Get<INetworkRealEstateProvider>();
    private readonly INetworkBusinessProvider? _businesses = player.NetworkProviders.Get<INetworkBusinessProvider>();
    private readonly INetworkVehicleOwnershipProvider? _vehicles = player.NetworkProviders.Get<INetworkVehicleOwnershipProvider>();

    /// <summary>
    /// False for Id 0 and for a missing provider alike, since null &gt; 0 is false.
    /// </summary>
    public bool IsHomeExist => _houses?.OwnedRealEstate.Id > 0;
    public bool IsBusinessExist => _businesses?.OwnedBusiness.Id > 0;
    public uint VehiclesCount => (uint)(_vehicles?.VehiclesSyncData.Count ?? 0);

    /// <summary>
    /// One house and one business at most, so 0 to 2; with both and three vehicles, GetTotalCount
    /// gives 5.
    /// </summary>
    public uint GetRealEstateCount() => (IsHomeExist ? 1u : 0) + (IsBusinessExist ? 1u : 0);

    public uint GetTotalCount() => GetRealEstateCount() + VehiclesCount;

    /// <summary>As its door and the map call it.</summary>
    public string GetHomeName() => texts.GetFormattedLocalizedString($"_place_house_{_houses?.OwnedRealEstate.Id}");

    /// <summary>
    /// Has a meaning only while IsBusinessExist is true; without a provider an empty key is looked
    /// up.
    /// </summary>
    public string GetBusinessName() => texts.GetFormattedLocalizedString(_businesses?.OwnedBusiness.NameKey ?? "");

    /// <summary>
    /// Without the ownership service the callback isn't called at all, so nobody should wait for
    /// it.
    /// </summary>
    public void LoadVehicles(Action<VehicleViewItemData[]> loaded) => ownership?.CreateMyVehiclesViewData(loaded);
}
