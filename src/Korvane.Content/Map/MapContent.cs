/*
 * Gathers what the map feature brings along: texts, the map screen, tuning objects and a gallery
 * picture. Marker names and sign settings come from MapMarks and gang settings from Territories,
 * while the notices are made here. Texts and notices are tied together only by their string keys,
 * so a renamed key has to change in both places.
 */
using Korvane.Content.City.Maps;
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapPresenters;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Content.Map;

public sealed class MapContent : FeatureContent
{
    /// <summary>
    /// Fills all three distances of the path service, so the line length, the distance for
    /// calculating a path and the offset to the target change together.
    /// </summary>
    private const float Near = 15; // metres on which nobody needs a line; behind a house one does

    /// <summary>
    /// A text with {0} needs the placeholder in both languages, or the number would be missing in
    /// one of them.
    /// </summary>
    public override IEnumerable<GameText> Texts =>
    [
        .. MapMarks.Texts,
        .. MapNames.Texts,
        new("_mapTitle", "Map", "Карта"),
        new("_pauseLevel", "LVL {0}", "УР. {0}"),
        new("_pausePayday", "Next payday", "До зарплаты"),
        new("_mapStreet", "Back to the street", "Назад на улицу"),
        new("_mapPlace", "In the middle of the map", "Место в середине карты"),
        new("_mapHint", "A double click sets the route", "Двойной щелчок проложит путь"),
        new("_mapMove", "Move the map (LT, RT: zoom)", "Двигать карту (LT, RT: масштаб)"),
        new("_mapRoute", "Set route", "Проложить путь"),
        new("_mapRouteEnd", "Clear route", "Убрать путь"),
        new("_mapChoose", "Choose this place", "Выбрать место"),
        new("_mapChooseHint", "A double click chooses the place", "Двойной щелчок выберет место"),
        new("_mapSetPoint", "Find the place on the map and choose it.", "Найдите место на карте и выберите его."),
        new("_mapSafe", "Safe zone: nobody can hurt you here.", "Безопасная зона: здесь вас никто не тронет."),
        new("_mapUnsafe", "You have left the safe zone.", "Вы вышли из безопасной зоны."),
    ];

    public override IEnumerable<ScreenRow> Screens => [Screen<MapViewProvider, MapView>(EViewSortingOrder.Center, Window)];

    /// <summary>
    /// Territories.Gangs is the same object from which MapMarks takes the colours and signs of the
    /// gang markers, so a gang looks alike in both.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        MapMarks.Config,
        Territories.Gangs,
        new BaseMapViewConfig(),
        new MapViewConfig(),
        new MiniMapViewConfig(),
        new MapPathServiceConfig { MaxLineLength = Near, MaxDistanceToCalculatePath = Near, OffsetToTarget = Near },
        new SetMapPointServiceConfig { SetPoint = Notice(ENotificationType.Log, "_mapSetPoint") },
        new MiniMapViewPresenterConfig
        {
            EntranceToSafeZone = Notice(ENotificationType.Log, "_mapSafe"), ExitingSafeZone = Notice(ENotificationType.Log, "_mapUnsafe"),
        },
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery => [("map", MapGallery.Build)];

    /// <summary>
    /// The key is not checked here: it has to match an entry in Texts letter for letter, as
    /// "_mapSafe" does.
    /// </summary>
    private static NotificationConfig Notice(ENotificationType type, string key) => new() { NotificationType = type, LocalizationKey = key };
}
