/*
 * Describes the movable HUD buttons in one Config and supplies the screen and words for arranging
 * them. The same Config object goes out as tuning and into the gallery page, so a button added to
 * it shows up in both. Some places are worked out here; the others come from HudPlaces.
 */
using System.Numerics;
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.ItemViewManagement;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Content.ItemViewManagement;

/// <summary>What players can put elsewhere on the HUD, and where it stands until then.</summary>
public sealed class ItemViewManagementContent : FeatureContent
{
    /// <summary>
    /// These must stay above Config: static fields are set in the order they are written, and below
    /// it they would still be zero when Config reads them. The width of 190 goes with the steps of
    /// 200 in Config: offers at -200, 0 and 200 have 10 between them.
    /// </summary>
    private static readonly Vector2 Bottom = new(0.5f, 0), Offer = new(190, 44);

    /// <summary>
    /// "interaction" and "vehicleInteraction" have the same place and size, but one belongs to the
    /// player's map and the other to the vehicle's. "boarding" and "special" stand to the left and
    /// right of that place, so moving the middle one means checking its neighbours.
    /// </summary>
    private static readonly ItemViewManagementConfig Config = new()
    {
        Creators =
        [
            new(new("interaction", Bottom, new(0, 50), Offer), MaterialIconKind.GestureTap, EViewMap.Player),
            new(new("vehicleInteraction", Bottom, new(0, 50), Offer), MaterialIconKind.GestureTap, EViewMap.Vehicle),
            new(new("boarding", Bottom, new(-200, 50), Offer), MaterialIconKind.CarDoor),
            new(new("special", Bottom, new(200, 50), Offer), MaterialIconKind.AccountVoice),
            new(new("radio", HudPlaces.Radio), MaterialIconKind.Radio, EViewMap.Vehicle),
            new(new("jump", HudPlaces.Jump), MaterialIconKind.ArrowUpBold, EViewMap.Player, true),
            new(new("action", HudPlaces.Action), MaterialIconKind.HandBackRight, EViewMap.Player, true),
            new(new("aim", HudPlaces.Aim), MaterialIconKind.Crosshairs, EViewMap.Player, true),
            new(new("reload", HudPlaces.Reload), MaterialIconKind.Reload, EViewMap.Player, true),
            new(new("gas", HudPlaces.Gas), MaterialIconKind.ArrowUpBold, EViewMap.Vehicle, true),
            new(new("brake", HudPlaces.Brake), MaterialIconKind.ArrowDownBold, EViewMap.Vehicle, true),
            new(new("handbrake", HudPlaces.HandBrake), MaterialIconKind.CarBrakeParking, EViewMap.Vehicle, true),
            new(new("engine", HudPlaces.Engine), MaterialIconKind.Engine, EViewMap.Vehicle, true),
            new(new("ring", HudPlaces.Ring), MaterialIconKind.DotsCircle, null, true),
            new(new("voice", HudPlaces.Voice), MaterialIconKind.Microphone, null, true),
        ],
    };

    /// <summary>
    /// The editor's instructions speak of dragging, the mouse wheel, a click and the bin. When
    /// ItemManagementView is operated differently, both languages of "_hudEditorInfo" have to
    /// follow.
    /// </summary>
    public override IEnumerable<GameText> Texts =>
    [
        new("_optionHud", "Buttons on the screen", "Кнопки на экране"),
        new("_optionHudInfo", "Move them, change their size or take them away.", "Их можно передвинуть, изменить или убрать."),
        new("_optionHudOpen", "Arrange", "Расставить"),
        new("_hudEditorInfo", "Drag the buttons where you like. The wheel changes their size, a click shows more. The bin takes what you don't need.",
            "Перетащите кнопки куда удобно. Колесо мыши меняет размер, щелчок покажет остальное. Лишнее бросайте в корзину."),
        new("_hudEditorExit", "Back", "Назад"),
        new("_hudEditorReset", "As it was", "Как было"),
        new("_hudEditorUndo", "Undo", "Отменить"),
        new("_hudEditorDrive", "At the wheel", "За рулём"),
        new("_hudEditorWalk", "On foot", "Пешком"),
        new("_hudEditorApply", "Apply", "Применить"),
        new("_hudEditorLarger", "Larger", "Больше"),
        new("_hudEditorSmaller", "Smaller", "Меньше"),
        new("_hudEditorRemove", "Remove", "Убрать"),
        new("_hudEditorResetTitle", "Everything back to its place?", "Вернуть всё на место?"),
        new("_hudEditorResetText", "Your own arrangement will be lost.", "Ваша расстановка пропадёт."),
    ];

    /// <summary>
    /// Takes the whole screen, since the buttons are arranged at the places where they will stand.
    /// </summary>
    public override IEnumerable<ScreenRow> Screens =>
        [Screen<ItemManagementViewProvider, ItemManagementView>(EViewSortingOrder.Center, new() { IsFullscreen = true })];

    public override IEnumerable<object> Tuning => [Config];

    /// <summary>
    /// The view is built only when the page is asked for.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery => [("hud-editor", static () =>
    {
        var view = new ItemManagementView();
        // The second argument is a new list with the Default of each creator, so the page shows
        // the arrangement before a player has changed anything.
        view.Initialize(Config, [.. Config.Creators.Select(static creator => creator.Default)]);
        return view;
    })];
}
