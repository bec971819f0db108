/*
 * Declares one sealed record for each kind of marker, nearly all without members of their own. The
 * class itself is the key: MapSystemConfig.GetConfig compares the exact type, and the JSON
 * discriminators on MapTargetConfig choose which class to create. A new kind therefore needs a
 * record here and a JsonDerivedType line on the base, or the content can't name it.
 */
using System.Text.Json.Serialization;
using Quillon.Interface;

namespace Korvane.Game.UI.Map.Configs;

// The kinds of marker. They differ only in their class, by which the game finds them, and in what the content says of each.

public sealed record PlayerMapConfig : MapTargetConfig;

/// <summary>
/// The one kind that draws its own picture on the map instead of taking it from Sign.
/// </summary>
public sealed record CompassTargetConfig : MapTargetConfig
{
    /// <summary>The letters among the signs are too small for the small map.</summary>
    private static readonly IconPicture North = new("M4 21V3H8.5L15.5 14V3H20V21H15.5L8.5 10V21Z");

    /// <summary>
    /// Only the map picture is replaced; DescriptionIcon still comes from Sign, so the list may
    /// show another one.
    /// </summary>
    [JsonIgnore] public override Picture MapIcon => North;
}

/// <summary>
/// Records compare their type too, so two kinds with equal values are still unequal.
/// </summary>
public sealed record CaptureGangMapTargetConfig : MapTargetConfig;
public sealed record CommonTriggerMapTargetConfig : MapTargetConfig;
public sealed record FishingZoneMapIconConfig : MapTargetConfig;
public sealed record OwnedRealEstateTargetConfig : MapTargetConfig;
public sealed record TruckMapTargetConfig : MapTargetConfig;
public sealed record AmortizatorsMapTargetConfig : MapTargetConfig;
public sealed record BankMapTargetConfig : MapTargetConfig;
public sealed record BarbershopMapIconConfig : MapTargetConfig;
public sealed record BulletMapTargetConfig : MapTargetConfig;
public sealed record BusinessAuctionMapIconConfig : MapTargetConfig;
public sealed record TestCarMapTargetConfig : MapTargetConfig;
public sealed record CashMachineMapTargetConfig : MapTargetConfig;
public sealed record ClothShopMapIconConfig : MapTargetConfig;
public sealed record FractionSpawnMapTargetConfig : MapTargetConfig;
public sealed record GangsterMapTargetConfig : MapTargetConfig;
public sealed record GasStationMapTargetConfig : MapTargetConfig;
public sealed record GunShopMapTargetConfig : MapTargetConfig;
public sealed record TestHospitalMapTargetConfig : MapTargetConfig;
public sealed record KnobMapTargetConfig : MapTargetConfig;
public sealed record NpcMapTargetConfig : MapTargetConfig;
public sealed record RealtorNavigationTargetConfig : MapTargetConfig;
public sealed record RealtorTargetConfig : MapTargetConfig;
public sealed record TestShieldMapTargetConfig : MapTargetConfig;
public sealed record ShopMapIconConfig : MapTargetConfig;
public sealed record StandardRedPointTargetConfig : MapTargetConfig;
public sealed record VehicleShopMapTargetConfig : MapTargetConfig;
