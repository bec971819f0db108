/*
 * Checks the life of a minigame: loading, result, removal and the hiding and return of the other
 * screens. Start asks the service for a game and notes its outcome in _heard, and Wait runs the
 * frames in which loading and closing happen. The factory stub stands in for asset loading and
 * counts the games not yet destroyed, while the HUD, opened in the constructor, shows whether the
 * screens are hidden.
 */
using Korvane.Game.Core.Minigames.MinigamesService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Tests.Views;
using Quillon;
using Quillon.Assets;

namespace Korvane.Game.Tests.Minigames;

public sealed class MinigamesServiceTests : IDisposable
{
    /// <summary>
    /// Any reference will do, as the stub never looks at it.
    /// </summary>
    private static readonly AssetReference Prefab = new(Guid.NewGuid());

    private readonly TestScreens _screens = new(new() { [typeof(HudProvider)] = new() });
    private readonly GameFactoryStub _factory;
    private readonly MinigamesService _service;
    private readonly List<string> _heard = [];

    public MinigamesServiceTests()
    {
        _factory = new(_screens);
        _service = new(_screens.Views, _factory);
        _screens.Open(typeof(HudProvider));
    }

    public void Dispose() => _screens.Dispose();

    [Fact]
    public void Its_outcome_is_heard_while_it_stands_and_then_the_screens_come_back()
    {
        Start("first");
        Wait();
        Assert.False(TestScreens.IsSeen(_screens.Get<HudProvider>()));

        _factory.Games[0].Finish(true);
        Wait();
        // The count is taken inside the callback, so "1 there" means that the result was told
        // before the game was destroyed; the zero below is read afterwards.
        Assert.Equal(["first True, 1 there"], _heard);
        Assert.Equal(0, _factory.Standing);
        Assert.True(TestScreens.IsSeen(_screens.Get<HudProvider>()));
    }

    [Fact]
    public void A_game_stopped_while_it_loads_never_opens()
    {
        Start("first");
        // The stub needs a frame to load, so the stop comes before there is a game. One that
        // arrives later must not remain, and no outcome is told.
        _service.StopMinigame();
        Wait();
        Assert.Empty(_heard);
        Assert.Equal(0, _factory.Standing);
        Assert.True(TestScreens.IsSeen(_screens.Get<HudProvider>()));
    }

    [Fact]
    public void A_second_game_takes_the_place_of_the_first()
    {
        Start("first");
        Wait();
        Start("second");
        Wait();
        // The first game is told as lost while it still stands, and the second is not there yet,
        // hence 1 and not 2.
        Assert.Equal(["first False, 1 there"], _heard);
        Assert.Equal(1, _factory.Standing);
    }

    [Fact]
    public void A_game_that_cannot_be_loaded_is_lost()
    {
        // The factory then returns null. The player still gets a loss, and the HUD must come back
        // although no game ever opened.
        _factory.IsBroken = true;
        Start("first");
        Wait();
        Assert.Equal(["first False, 0 there"], _heard);
        Assert.True(TestScreens.IsSeen(_screens.Get<HudProvider>()));
    }

    private void Start(string name) => _service.StartMinigame(Prefab, win => _heard.Add($"{name} {win}, {_factory.Standing} there"));

    private void Wait()
    {
        // One frame would only cover the stub's loading; the others leave time for what the
        // service does after it.
        for (var i = 0; i < 3; i++)
            _screens.Frame();
    }

    private sealed class GameStub : MinigameBase
    {
        public override void StartMinigame(IMinigameParameters? parameters) { }
        public void Finish(bool win) => EndGame(win);
    }

    private sealed class GameFactoryStub(TestScreens screens) : IFactory
    {
        /// <summary>
        /// Destroyed games stay in the list, so Standing has to filter them out.
        /// </summary>
        public List<GameStub> Games { get; } = [];
        public bool IsBroken { get; set; }
        public int Standing => Games.Count(static game => !game.IsDestroyed);

        public async Task<T?> InstantiateAndInjectAsync<T>(AssetReference reference, GameObject? parent) where T : class
        {
            // Without this wait the game would exist as soon as it was asked for, and the test
            // that stops it during loading would prove nothing.
            await screens.Host.Tasks.NextFrame();
            if (IsBroken)
                return null;

            var game = new GameStub();
            var root = new GameObject("Game");
            root.Add(game);
            screens.Host.Scenes.Active.Add(root);
            Games.Add(game);
            return game as T;
        }

        /// <summary>
        /// Destroying the root takes the GameStub on it along, which is what lowers Standing.
        /// </summary>
        public void ReleaseInstance(GameObject? instance) => instance?.Destroy();
        public T InstantiateAndInject<T>(T component, GameObject? parent) where T : Component => throw new NotSupportedException();
        public Task<T?> InstantiateAsync<T>(AssetReference reference, GameObject? parent) where T : class => throw new NotSupportedException();
        public T Resolve<T>() where T : notnull => throw new NotSupportedException();
        public void TryResolve<T>(out T? service) where T : class => service = null;
        public void InjectGameObject(GameObject tree) { }
        public void InjectObject(object target) { }
    }
}
