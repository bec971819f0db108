using Autofac;
using Korvane.Content.Interiors;
using Korvane.Game.Infrastructure.Factory;
using Korvane.LocalWorld.Accounts;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.AnimationPlaying;
using Korvane.LocalWorld.Chronicles;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Dressing;
using Korvane.LocalWorld.Connections;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Content;
using Korvane.LocalWorld.ExitMarker;
using Korvane.LocalWorld.Extras;
using Korvane.LocalWorld.Fair;
using Korvane.LocalWorld.Friendship;
using Korvane.LocalWorld.Furniture;
using Korvane.LocalWorld.Goods;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Lobby;
using Korvane.LocalWorld.Money;
using Korvane.LocalWorld.Nickname;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.PlayerEffects;
using Korvane.LocalWorld.People;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.PlayerSpawn;
using Korvane.LocalWorld.Police;
using Korvane.LocalWorld.Possibilities;
using Korvane.LocalWorld.Premium;
using Korvane.LocalWorld.Rooms;
using Korvane.LocalWorld.Site;
using Korvane.LocalWorld.Storage;
using Korvane.LocalWorld.TimeSynchronization;
using Korvane.LocalWorld.Traffic;
using Korvane.LocalWorld.Travel;
using Korvane.LocalWorld.Triggers;
using Korvane.LocalWorld.Vehicles;
using Quillon.Scopes;

namespace Korvane.LocalWorld;

/// <summary>
/// Who answers the game, in order of their start. Each feature adds its own, which asks in its constructor for what it
/// needs: what the world remembers, the players, the clock, the words of the console.
/// </summary>
public static class Keepers
{
    public static void Register(ContainerBuilder builder)
    {
        RegisterMessages(builder);
        builder.RegisterService<WorldState>();
        builder.RegisterService<WorldPlayers>();
        builder.RegisterService<ConsoleWords>();
        builder.RegisterService<CitySurvey>();
        builder.RegisterService<CityClock>();
        builder.RegisterService<SpawnPlaces>();
        builder.RegisterInstance(new AccountRules());
        builder.RegisterService<Sessions>();
        builder.RegisterService<AccountBook>();

        builder.RegisterService<LoginKeeper>();
        builder.RegisterService<PasswordKeeper>();
        builder.RegisterService<CharacterKeeper>();
        builder.RegisterService<ServerKeeper>();
        builder.RegisterService<NewsKeeper>();
        builder.RegisterService<ClientKeeper>();
        builder.RegisterService<ContentKeeper>();
        builder.RegisterService<SiteKeeper>();
        builder.RegisterService<ConnectionKeeper>();
        builder.RegisterService<DismissalWords>();
        builder.RegisterService<FaultNames>();
        builder.RegisterService<SpawnKeeper>();
        builder.RegisterService<TimeKeeper>();
        builder.RegisterService<ExitMarkerKeeper>();
        builder.RegisterService<Onlookers>();
        builder.RegisterService<Townsfolk>();
        builder.RegisterService<Roadway>();
        builder.RegisterService<StreetLife>();
        builder.RegisterService<MaskKeeper>();
        builder.RegisterService<FirstState>();
        builder.RegisterService<Outfits>();
        builder.RegisterService<Permissions>();
        builder.RegisterService<Purses>();
        builder.RegisterService<Chronicle>();
        builder.RegisterService<Stores>();
        builder.RegisterService<Deals>();
        builder.RegisterService<Situations>();
        builder.RegisterService<Titles>();
        builder.RegisterService<Gifts>();
        builder.RegisterService<WorldTime>();
        builder.RegisterService<Businesses>();
        builder.RegisterService<Perks>();
        builder.RegisterService<Hosts>();
        builder.RegisterService<MoneyKeeper>();
        builder.RegisterService<Bodies>();
        builder.RegisterService<BodyEffects>();
        builder.RegisterService<HitKeeper>();
        builder.RegisterService<Hunger>();
        builder.RegisterService<FavoriteKeeper>();
        builder.RegisterService<SkyKeeper>();
        builder.RegisterService<WeatherWords>();
        builder.RegisterService<ArrivalCheck>();
        builder.RegisterService<TriggerPoints>();
        builder.RegisterService<PlayerTriggers>();
        builder.RegisterService<Travels>();
        builder.RegisterService<Jail>();
        builder.RegisterService<CommonKeeper>();
        builder.RegisterService<TravelWords>();
        builder.RegisterService<Errands>();
        builder.RegisterService<Ambulance>();
        builder.RegisterService<Casualties>();
        builder.RegisterService<Knockdowns>();
        builder.RegisterService<FirstAid>();
        builder.RegisterService<Arrests>();
        builder.RegisterService<AdminKeeper>();
        builder.RegisterService<HandWords>();
        builder.RegisterService<PaceKeeper>();
        builder.RegisterService<HealthKeeper>();
        builder.RegisterService<BodyWords>();
        builder.RegisterInstance(new InteriorTemplates());
        builder.RegisterService<RoomLife>();
        builder.RegisterService<DoorKeeper>();
        builder.RegisterService<BedKeeper>();
        builder.RegisterService<CrateRun>();
        builder.RegisterService<FairCar>();
        builder.RegisterService<FairShows>();
        builder.RegisterService<FairKeeper>();
        builder.RegisterService<PopUpKeeper>();
        builder.RegisterService<FriendshipKeeper>();
        builder.RegisterService<NoticeWords>();
        builder.RegisterService<NoticeRequests>();
        builder.RegisterService<SaveWarnings>();
        builder.RegisterService<Greetings>();
        builder.RegisterService<WorldVehicles>();
        builder.RegisterService<Seating>();
        builder.RegisterService<VehicleLocks>();
        builder.RegisterService<Pumps>();
        builder.RegisterService<VehicleKeeper>();
        builder.RegisterService<VehicleBodyKeeper>();
        builder.RegisterService<FuelTanks>();
        builder.RegisterService<ParkedVehicles>();
        builder.RegisterService<CityTraffic>();
        builder.RegisterService<VehicleWords>();
        foreach (var feature in WorldFeatures.All)
            feature.Register(builder);
    }

    private static void RegisterMessages(ContainerBuilder builder)
    {
        builder.RegisterBroker<PlayerDisconnectedMessage>();
    }
}
