using System.Text.Json.Serialization;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Map.Configs;

/// <summary>How one kind of marker looks and behaves. Content lists one object of each class that the game marks with.</summary>
[JsonDerivedType(typeof(PlayerMapConfig), "Player")]
[JsonDerivedType(typeof(CompassTargetConfig), "Compass")]
[JsonDerivedType(typeof(CaptureGangMapTargetConfig), "CaptureGang")]
[JsonDerivedType(typeof(CommonTriggerMapTargetConfig), "CommonTrigger")]
[JsonDerivedType(typeof(FishingZoneMapIconConfig), "FishingZone")]
[JsonDerivedType(typeof(OwnedRealEstateTargetConfig), "OwnedRealEstate")]
[JsonDerivedType(typeof(TruckMapTargetConfig), "Truck")]
[JsonDerivedType(typeof(AmortizatorsMapTargetConfig), "Amortizators")]
[JsonDerivedType(typeof(BankMapTargetConfig), "Bank")]
[JsonDerivedType(typeof(BarbershopMapIconConfig), "Barbershop")]
[JsonDerivedType(typeof(BulletMapTargetConfig), "Bullet")]
[JsonDerivedType(typeof(BusinessAuctionMapIconConfig), "BusinessAuction")]
[JsonDerivedType(typeof(TestCarMapTargetConfig), "TestCar")]
[JsonDerivedType(typeof(CashMachineMapTargetConfig), "CashMachine")]
[JsonDerivedType(typeof(ClothShopMapIconConfig), "ClothShop")]
[JsonDerivedType(typeof(FractionSpawnMapTargetConfig), "FractionSpawn")]
[JsonDerivedType(typeof(GangsterMapTargetConfig), "Gangster")]
[JsonDerivedType(typeof(GasStationMapTargetConfig), "GasStation")]
[JsonDerivedType(typeof(GunShopMapTargetConfig), "GunShop")]
[JsonDerivedType(typeof(TestHospitalMapTargetConfig), "TestHospital")]
[JsonDerivedType(typeof(KnobMapTargetConfig), "Knob")]
[JsonDerivedType(typeof(NpcMapTargetConfig), "Npc")]
[JsonDerivedType(typeof(RealtorNavigationTargetConfig), "RealtorNavigation")]
[JsonDerivedType(typeof(RealtorTargetConfig), "Realtor")]
[JsonDerivedType(typeof(TestShieldMapTargetConfig), "TestShield")]
[JsonDerivedType(typeof(ShopMapIconConfig), "Shop")]
[JsonDerivedType(typeof(StandardRedPointTargetConfig), "StandardRedPoint")]
[JsonDerivedType(typeof(VehicleShopMapTargetConfig), "VehicleShop")]
public abstract record MapTargetConfig
{
    /// <summary>By this the server names the kind of its points.</summary>
    public string ID { get; init; } = "";

    /// <summary>Stays at the rim of the small map when it lies beyond.</summary>
    public bool IsImportant { get; init; }

    /// <summary>Has a row in the large map's list.</summary>
    public bool UseDescription { get; init; } = true;

    public string LocalizationDescriptionKey { get; init; } = "";
    public MaterialIconKind Sign { get; init; } = MaterialIconKind.MapMarker;

    /// <summary>On the map and in the list; the sign itself is drawn in it or on it.</summary>
    public Quillon.Color Color { get; init; } = Quillon.Color.White;

    /// <summary>Width and height on the map.</summary>
    public float IconScale { get; init; } = 30;

    public string? UnBoughtStateName { get; init; }

    /// <summary>Signs of a server point's states, by their names.</summary>
    public IReadOnlyDictionary<string, MaterialIconKind> MapIconStates { get; init; } = new Dictionary<string, MaterialIconKind>();

    /// <summary>What is marked doesn't move.</summary>
    public bool IsStatic { get; init; } = true;

    public bool IsDisplayed { get; init; } = true;
    public bool UseInPhone { get; init; }

    /// <summary>The phone shows only the nearest of several.</summary>
    public bool IsStackableInNavigatorByDistance { get; init; }

    [JsonIgnore] public virtual Picture MapIcon => Icons.Get(Sign);
    [JsonIgnore] public Picture DescriptionIcon => Icons.Get(Sign);

    /// <summary>Null when the kind has no such state.</summary>
    public Picture? GetStateIcon(string? state) =>
        state is not null && MapIconStates.TryGetValue(state, out var sign) ? Icons.Get(sign) : null;
}
