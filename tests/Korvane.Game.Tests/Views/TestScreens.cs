/*
 * Builds the view system around a test host and a player's input, with views made by
 * TestViewFactory. The tests get a provider, show or hide it and run frames to let loads and
 * slides go on. Small views and providers for them to open stand below.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Views;

/// <summary>The screens of a scope in front of a player.</summary>
internal sealed class TestScreens : TestPlayer, IDisposable
{
    private readonly TestHost _test;

    /// <param name="manners">How each screen behaves, by the class of its provider.</param>
    public TestScreens(Dictionary<Type, ViewProviderConfig> manners, int cacheSize = 12, bool isConfigured = true)
        : this(new TestHost(), manners, cacheSize, isConfigured) { }

    /// <summary>
    /// A base call cannot set a field, so the host comes in as a parameter: the base class needs
    /// it, and Dispose must end the same one.
    /// </summary>
    private TestScreens(TestHost test, Dictionary<Type, ViewProviderConfig> manners, int cacheSize, bool isConfigured)
        : base(test.Host, GameInput.Create)
    {
        _test = test;
        // Held back until Deliver, so that the factories below can ask first; with isConfigured
        // false the test itself delivers.
        Configs = new ReadyConfigs(new ViewProviderFactoryConfig { Configs = manners }, new ViewCacheFactoryConfig { CacheSize = cacheSize })
        {
            IsHeldBack = true,
        };
        InputService = new InputService(Input, Host.Time);
        InputService.Initialize();
        Factory = new TestViewFactory(Host);
        Cache = new ViewCacheFactory(Factory, new(Configs), Host.Scenes, Interface);
        Views = new ViewService(new ViewProviderFactory(Configs, InputService, Cache, EScope.Game));
        if (isConfigured)
            Configs.Deliver();
    }

    public ReadyConfigs Configs { get; }
    public InputService InputService { get; }
    public TestViewFactory Factory { get; }
    public ViewCacheFactory Cache { get; }
    public ViewService Views { get; }

    public T Get<T>() where T : class, IViewProvider => Views.GetViewProvider<T>();

    /// <summary>Opens screens and waits until they are there.</summary>
    public void Open(params Type[] providers)
    {
        foreach (var provider in providers)
        {
            Views.ShowProviders(provider);
            // The first frame lets TestViewFactory make the view, the second leaves time for it to
            // be shown.
            Frame();
            Frame();
        }
    }

    /// <summary>
    /// False as well when there is no view, or while its alpha is still below 1.
    /// </summary>
    public static bool IsSeen(IViewProvider provider) => provider.GetBaseView() is { IsOn: true, Alpha: 1 };

    public void Dispose()
    {
        // Users go before what they use: the views before the cache, and the host last.
        Views.Dispose();
        Cache.Dispose();
        _test.Dispose();
    }
}

internal sealed class HudView : BaseView;
internal sealed class MapView : BaseView;
internal sealed class PhoneView : BaseView;

internal sealed class ShopView : BaseView
{
    /// <summary>
    /// Pay is set already, since property initialisers run before the constructor's body.
    /// </summary>
    public ShopView() => Add(Pay);

    public Button Pay { get; } = new("_shopPay");
}

internal sealed class StageView : BaseView;
internal sealed class MenuView : BaseView;
internal sealed class FallView : BaseView;
internal sealed class TicketView : BaseView;

/// <summary>
/// A provider can be fetched only if the manners list its class.
/// </summary>
internal sealed class StageProvider : BaseViewProvider<StageView>;
internal sealed class MenuProvider : BaseViewProvider<MenuView>;
internal sealed class FallProvider : BaseViewProvider<FallView>;
internal sealed class TicketProvider : BaseViewProvider<TicketView>;
internal sealed class HudProvider : BaseViewProvider<HudView>;
internal sealed class MapProvider : BaseViewProvider<MapView>;
internal sealed class ShopProvider : BaseViewProvider<ShopView>;
internal sealed class PhoneProvider : BaseViewProvider<PhoneView>;
