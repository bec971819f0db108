using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.Demorgan;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Introduction;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.MainMenu.View.Welcome;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.Spawn;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Assets;
using static Korvane.Game.UI.ViewService.EViewSortingOrder;

namespace Korvane.Content.Delivery;

/// <summary>Every screen with its layer and its manners, one line for each, in the list of the scope that opens it.</summary>
public static class GameScreens
{
    private static readonly ScreenRow[] MenuRows =
    [
        Row<NotificationViewProvider, NotificationView>(UpperTop),
        Row<IntroductionViewProvider, IntroductionView>(Center, new() { IsFullscreen = true, IsAlwaysRelease = true }),
        Row<WelcomeViewProvider, WelcomeView>(Center, new() { IsFullscreen = true }),
        Row<AuthorizationViewProvider, AuthorizationView>(Center, new() { IsFullscreen = true }),
        Row<LobbyViewProvider, LobbyView>(Center, new() { IsFullscreen = true }),
        Row<CreationRoomViewProvider, CreationRoomView>(Center, new() { IsFullscreen = true, IsAlwaysRelease = true }),
    ];

    private static readonly ScreenRow[] GameRows =
    [
        Row<NotificationViewProvider, NotificationView>(UpperTop, new() { IsAlwaysCached = true }),
        Row<PopUpViewProvider, PopUpView>(Top, new() { IsAlwaysCached = true }),
        Row<RagdollViewProvider, BaseView>(Center),
        Row<LabelsViewProvider, LabelsView>(LowerBackground),
        Row<ActionInputViewProvider, ActionInputView>(Bottom),
        Row<SharedInputViewProvider, SharedInputView>(Bottom),
        Row<VehicleDriverViewProvider, VehicleView>(Bottom),
        Row<DemorganViewProvider, DemorganView>(Bottom, new() { IsAnimated = true }),
        Row<SpawnViewProvider, SpawnView>(Center, new() { IsFullscreen = true }),
    ];

    public static ViewProviderFactoryConfig Menu { get; } = ConfigOf(MenuRows);
    public static ViewProviderFactoryConfig Game { get; } = ConfigOf(GameRows);

    public static void AddTo(AssetSystem assets)
    {
        foreach (var row in MenuRows.Concat(GameRows).DistinctBy(row => row.Config.ViewReference))
            assets.Register(row.Config.ViewReference.Id, row.Template);
    }

    private static ScreenRow Row<TProvider, TView>(EViewSortingOrder order, ViewProviderConfig? manners = null)
        where TProvider : BaseViewProvider<TView> where TView : BaseView, new()
    {
        // By the provider, because several may show the plain view.
        var config = (manners ?? new()) with { ViewReference = AssetKeys.Of<TProvider>(), SortOrder = order };
        return new(typeof(TProvider), config, new Template(typeof(TView).Name, () => new TView().Object));
    }

    private static ViewProviderFactoryConfig ConfigOf(ScreenRow[] rows) =>
        new() { Configs = rows.ToDictionary(row => row.Provider, row => row.Config) };

    private sealed record ScreenRow(Type Provider, ViewProviderConfig Config, Template Template);
}
