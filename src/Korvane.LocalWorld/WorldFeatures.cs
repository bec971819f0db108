/*
 * Holds the list of WorldFeature objects that make up the local world, each of which registers its
 * own services when its Register is called with a container builder.
 */
namespace Korvane.LocalWorld;

/// <summary>Every feature of the local world, one line each, in any order.</summary>
public static class WorldFeatures
{
    /// <summary>
    /// The initializer runs once for the process, so each reader gets the same feature objects.
    /// State kept in a feature would therefore be shared by all containers it registers into; what
    /// belongs to one world should live in the registered services. The names are found relative to
    /// this namespace, which is why each line carries its folder and no using directive is needed.
    /// </summary>
    public static IReadOnlyList<WorldFeature> All { get; } =
    [
        new Army.ArmyFeature(),
        new Accounts.AccountsFeature(),
        new Admin.AdminFeature(),
        new AnimationPlaying.AnimationPlayingFeature(),
        new Connections.ConnectionsFeature(),
        new Content.ContentFeature(),
        new Dressing.DressingFeature(),
        new ExitMarker.ExitMarkerFeature(),
        new Extras.ExtrasFeature(),
        new Fair.FairFeature(),
        new Furniture.FurnitureFeature(),
        new Health.HealthFeature(),
        new Inhabitants.InhabitantsFeature(),
        new Lobby.LobbyFeature(),
        new Money.MoneyFeature(),
        new Nickname.NicknameFeature(),
        new Notices.NoticesFeature(),
        new PlayerEffects.PlayerEffectsFeature(),
        new PlayerSpawn.PlayerSpawnFeature(),
        new Penalties.PenaltiesFeature(),
        new Phone.PhoneFeature(),
        new Players.PlayersFeature(),
        new Police.PoliceFeature(),
        new Rooms.RoomsFeature(),
        new Site.SiteFeature(),
        new Friendship.FriendshipFeature(),
        new TimeSynchronization.TimeSynchronizationFeature(),
        new Traffic.TrafficFeature(),
        new Travel.TravelFeature(),
        new Triggers.TriggersFeature(),
        new Vehicles.VehiclesFeature(),
        new Goods.GoodsFeature(),
        new MapPoints.MapPointsFeature(),
        new Shop.ShopFeature(),
        new Voices.VoicesFeature(),
        new OwnedCars.OwnedCarsFeature(),
        new Trading.TradingFeature(),
        new RealEstate.RealEstateFeature(),
        new Enterprise.EnterpriseFeature(),
        new Chat.ChatFeature(),
    ];
}
