using System.Numerics;
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.UI.ItemViewManagement;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Content.ItemViewManagement;

/// <summary>What players can put elsewhere on the HUD, and where it stands until then.</summary>
public sealed class ItemViewManagementContent : FeatureContent
{
    private static readonly Vector2 Round = new(54, 70), Offer = new(190, 44);
    private static readonly Vector2 Bottom = new(0.5f, 0), Corner = new(1, 0);

    private static readonly ItemViewManagementConfig Config = new()
    {
        Creators =
        [
            new(new("interaction", Bottom, new(0, 50), Offer), MaterialIconKind.GestureTap, EViewMap.Player),
            new(new("vehicleInteraction", Bottom, new(0, 50), Offer), MaterialIconKind.GestureTap, EViewMap.Vehicle),
            new(new("boarding", Bottom, new(-200, 50), Offer), MaterialIconKind.CarDoor),
            new(new("special", Bottom, new(200, 50), Offer), MaterialIconKind.AccountVoice),
            new(new("radio", Corner, new(-48, 266), new(40, 40)), MaterialIconKind.Radio, EViewMap.Vehicle),
            new(new("jump", Corner, new(-61, 65), Round), MaterialIconKind.ArrowUpBold, EViewMap.Player, true),
            new(new("action", Corner, new(-127, 65), Round), MaterialIconKind.HandBackRight, EViewMap.Player, true),
            new(new("aim", Corner, new(-193, 65), Round), MaterialIconKind.Crosshairs, EViewMap.Player, true),
            new(new("reload", Corner, new(-259, 65), Round), MaterialIconKind.Reload, EViewMap.Player, true),
            new(new("gas", Corner, new(-297, 75), Round), MaterialIconKind.ArrowUpBold, EViewMap.Vehicle, true),
            new(new("brake", Corner, new(-365, 75), Round), MaterialIconKind.ArrowDownBold, EViewMap.Vehicle, true),
            new(new("handbrake", Corner, new(-433, 75), Round), MaterialIconKind.CarBrakeParking, EViewMap.Vehicle, true),
            new(new("engine", Corner, new(-117, 281), Round), MaterialIconKind.Engine, EViewMap.Vehicle, true),
            new(new("ring", new(1, 0.5f), new(-55, 60), Round), MaterialIconKind.DotsCircle, null, true),
            new(new("voice", new(0, 0.5f), new(53, 40), Round), MaterialIconKind.Microphone, null, true),
        ],
    };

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
        new("_hudEditorResetText", "Your own arrangement is lost.", "Ваша расстановка пропадёт."),
    ];

    public override IEnumerable<ScreenRow> Screens =>
        [Screen<ItemManagementViewProvider, ItemManagementView>(EViewSortingOrder.Center, new() { IsFullscreen = true })];

    public override IEnumerable<object> Tuning => [Config];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery => [("hud-editor", static () =>
    {
        var view = new ItemManagementView();
        view.Initialize(Config, [.. Config.Creators.Select(static creator => creator.Default)]);
        return view;
    })];
}
