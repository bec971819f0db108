/*
 * Drives ConfigService through loading and releasing the game scope, and AssetCacheService through
 * shared ownership of an asset. Log entries, delivered values and service starts all go into the
 * one list _happened, so a test can compare their order as well as their presence. The constructor
 * registers a container that refers to a single Prices asset and initializes the service;
 * BuildScope then adds the subscriber and the services of a scope before it is loaded.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.GameStateService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Scope;
using Quillon;
using Quillon.Messaging;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class ConfigServiceTests : IDisposable
{
    /// <summary>
    /// Failures are provoked here, so they must reach the log instead of being thrown out of the
    /// host's frames.
    /// </summary>
    private readonly TestHost _test = new(static options => options with { ThrowOnFault = false });
    private readonly List<string> _happened = [];
    private readonly AssetProvider _assets;
    private readonly ConfigService _configs;

    public ConfigServiceTests()
    {
        var host = _test.Host;
        // Only the text before the first colon is kept, which leaves out the details of an
        // exception.
        host.Log.Written += entry => _happened.Add(entry.Text.Split(':')[0]);
        host.Assets.Register(AssetKeys.Of<Prices>().Id, static () => new Prices(), labels: Constants.AddressableLabelNames.InventoryItem);
        host.Assets.Register(AssetKeys.Of<ConfigsContainer>().Id,
            static () => new ConfigsContainer { GameScopeConfigsRefs = [AssetKeys.Of<Prices>()] });
        _assets = new AssetProvider(host.Assets, host.Tasks, null!, new AudioBanks(host, host.Assets), new Broker<ApplicationQuitMessage>());
        _assets.MarkAddressableReady();
        _configs = new ConfigService(_assets, host.Tasks, AssetKeys.Of<ConfigsContainer>());
        _test.Finish(_configs.InitializeAsync());
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Services_get_their_values_and_then_start_and_one_that_fails_is_named()
    {
        // The container offers no string, so this request can't be met. It is made before the one
        // for Prices and is therefore reported first.
        _configs.GetOnGameScopeLoaded<string>(_ => _happened.Add("never"));
        BuildScope(new Shop(static () => throw new InvalidOperationException()), new Shop(() => _happened.Add("started")));
        _test.Finish(_configs.LoadGameScopeAsync());
        Assert.Equal(["A service did not get its String", "prices", "Shop did not start", "started"], _happened);
    }

    [Fact]
    public void Values_that_are_at_hand_still_wait_for_the_rest_of_the_scope()
    {
        // The asset is loaded beforehand and no frame runs after LoadGameScopeAsync, so anything
        // in the list would have been delivered during the call itself.
        _test.Finish(_assets.Load<Prices>(AssetKeys.Of<Prices>()));
        BuildScope();
        _configs.LoadGameScopeAsync().Forget();
        Assert.Empty(_happened);
    }

    [Fact]
    public void A_scope_that_ends_while_it_loads_leaves_nothing_to_the_next_one()
    {
        BuildScope(new Shop(() => _happened.Add("the first")));
        var first = _configs.LoadGameScopeAsync();
        _configs.ReleaseGameScope();
        // RunUntil asks only whether the task is completed, which also holds for one that was
        // cancelled or failed by the release.
        _test.RunUntil(() => first.IsCompleted);

        BuildScope(new Shop(() => _happened.Add("the second")));
        _test.Finish(_configs.LoadGameScopeAsync());
        // A single "prices" shows that the release dropped the first subscriber too, not just the
        // first Shop.
        Assert.Equal(["prices", "the second"], _happened);
    }

    [Fact]
    public void An_asset_goes_with_its_last_owner()
    {
        var (cache, reference) = (new AssetCacheService(_assets), AssetKeys.Of<Prices>());
        var loading = cache.AcquireAsync<Prices>("farm", reference);
        _test.Finish(loading);
        // The farm now holds the asset twice, yet one Release lets go of it: owners are counted,
        // not acquisitions. The same goes for the shop below.
        Assert.True(cache.TryAcquire<Prices>("farm", reference, out _));
        Assert.True(cache.TryAcquire<Prices>("shop", reference, out var shared));
        Assert.Same(loading.Result, shared);
        // A request for the wrong type fails and makes no owner, or the asset would outlive the
        // shop's release.
        Assert.False(cache.TryAcquire<string>("thief", reference, out _));

        cache.Release("farm");
        Assert.True(cache.TryAcquire<Prices>("shop", reference, out _));
        cache.Release("shop");
        Assert.False(cache.TryAcquire<Prices>("shop", reference, out _));
    }

    private void BuildScope(params ICustomInitializable[] services)
    {
        _configs.GetOnGameScopeLoaded<Prices>(_ => _happened.Add("prices"));
        _configs.SetScopeInitializables(EScope.Game, services);
    }

    private sealed class Prices;

    private sealed class Shop(Action start) : IGameScopeInitializable
    {
        public void Initialize() => start();
    }
}
