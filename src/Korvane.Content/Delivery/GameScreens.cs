using Korvane.Game.UI.Alert;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.Progress;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Assets;
using static Korvane.Game.UI.ViewService.EViewSortingOrder;

namespace Korvane.Content.Delivery;

/// <summary>Every screen with its layer and its manners, one line for each, in the list of the scope that opens it.</summary>
public static class GameScreens
{
    /// <summary>Closes the window before it, and hides the HUD and the forms until it closes.</summary>
    public static readonly ViewProviderConfig Window = new() { IsFullscreen = true, IsAnimated = true };

    /// <summary>A small one beside the HUD or over a window. It closes nothing but the menu, and a driver goes on steering.</summary>
    public static readonly ViewProviderConfig Form = new() { IsAnimated = true, ClosesMenus = true };

    /// <summary>The menu and what belongs to it: they close when a window or a form opens, or their player falls.</summary>
    public static readonly ViewProviderConfig Menus = new() { IsAnimated = true, GivesWay = true };

    /// <summary>A window that others neither close nor hide. It goes when the next stage opens, or when its player falls.</summary>
    public static readonly ViewProviderConfig Stage = Window with { IsDisplayIgnore = true, ClosesStages = true };

    /// <summary>What stays in sight when somebody lies on the ground.</summary>
    public static readonly Type[] StaysWhenDown = [typeof(LookInputViewProvider), typeof(MiniMapViewProvider), typeof(ChatViewProvider)];

    private static readonly ScreenRow[] MenuRows =
    [
        ScreenRow.Of<NotificationViewProvider, NotificationView>(UpperTop, new() { IsDisplayIgnore = true }),
        ScreenRow.Of<ColorPickerViewProvider, ColorPickerView>(UpperCenter, new() { IsAnimated = true, IsAlwaysCached = true }),
    ];

    private static readonly ScreenRow[] GameRows =
    [
        ScreenRow.Of<NotificationViewProvider, NotificationView>(UpperTop, new() { IsAlwaysCached = true, IsDisplayIgnore = true }),
        ScreenRow.Of<PopUpViewProvider, PopUpView>(Top, new() { IsAlwaysCached = true, IsDisplayIgnore = true }),
        ScreenRow.Of<LookInputViewProvider, LookInputView>(LowerBackground, new() { IsAlwaysCached = true }),
        ScreenRow.Of<MiniMapViewProvider, MiniMapView>(Background, new() { IsAlwaysCached = true }),
        ScreenRow.Of<DestinationPointerViewProvider, DestinationPointerView>(UpperBackground),
        ScreenRow.Of<ProgressViewProvider, ProgressView>(UpperBottom, new() { IsAnimated = true }),
        ScreenRow.Of<AlertViewProvider, AlertView>(Bottom, new() { IsAlwaysCached = true }),
        ScreenRow.Of<EffectViewProvider, EffectView>(LowerForeground, new() { IsAlwaysCached = true, IsDisplayIgnore = true }),
        ScreenRow.Of<ContextMenuViewProvider, ContextMenuView>(UpperCenter, new() { IsAnimated = true, IsAlwaysCached = true, IsDisplayIgnore = true }),
        ScreenRow.Of<ColorPickerViewProvider, ColorPickerView>(UpperCenter, new() { IsAnimated = true, IsAlwaysCached = true }),
    ];

    private static readonly ScreenRow[] AllMenuRows = [.. MenuRows, .. FeatureContents.All.SelectMany(feature => feature.MenuScreens)];
    private static readonly ScreenRow[] AllGameRows = [.. GameRows, .. FeatureContents.All.SelectMany(feature => feature.Screens)];

    public static ViewProviderFactoryConfig Menu { get; } = ConfigOf(AllMenuRows);
    public static ViewProviderFactoryConfig Game { get; } = ConfigOf(AllGameRows);

    public static void AddTo(AssetSystem assets)
    {
        foreach (var row in AllMenuRows.Concat(AllGameRows).DistinctBy(row => row.Config.ViewReference))
            assets.Register(row.Config.ViewReference.Id, row.Template);
    }

    private static ViewProviderFactoryConfig ConfigOf(ScreenRow[] rows) =>
        new() { Configs = rows.ToDictionary(row => row.Provider, row => row.Config) };
}
