using Autofac;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.NPC;
using Korvane.LocalWorld.Premium;
using Quillon.Scopes;

namespace Korvane.LocalWorld;

/// <summary>
/// Who answers the game. Here stand only those whom keepers of many features ask: what the world remembers, the players, the
/// clock, the words of the console, and the owners of money, things and situations. Each feature names its own keepers.
/// </summary>
public static class Keepers
{
    public static void Register(ContainerBuilder builder)
    {
        builder.RegisterService<WorldState>();
        builder.RegisterService<WorldPlayers>();
        builder.RegisterService<ConsoleWords>();
        builder.RegisterService<CitySurvey>();
        builder.RegisterService<CityClock>();
        builder.RegisterService<FaultNames>();
        builder.RegisterService<Permissions>();
        builder.RegisterService<Purses>();
        builder.RegisterService<GiftLimits>();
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
        builder.RegisterService<GiveItemAction>();
        builder.RegisterService<ProcessStealPartsAction>();
        foreach (var feature in WorldFeatures.All)
            feature.Register(builder);
    }
}
