/*
 * Sets up a small scope with only the services that deals need, and loads each frame with trades
 * between random characters. Prepare first hands out money and goods from the city, then adds a
 * step to the host's loop, which does the work whenever the host runs a frame. Deals aren't
 * awaited: they are detached to the host's tasks.
 */
using Korvane.Game.API.Response;
using Korvane.LocalWorld;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inventories;
using Quillon.Scopes;

namespace Quillon.Benchmarks;

/// <summary>A thousand characters with full bags, of whom ten buy something of each other in each frame.</summary>
internal static class DealBench
{
    public const int DealsInFrame = 10;

    private const uint Characters = 1_000, Torch = 306, Cells = 40;

    public static void Prepare(Host host)
    {
        host.Add(new LocalWorldOptions());
        var scope = host.Scopes.Build("World", static services =>
        {
            services.RegisterService<WorldState>();
            services.RegisterService<WorldPlayers>();
            services.RegisterService<WorldItems>();
            services.RegisterService<NoBackEnd>();
            services.RegisterService<Chronicle>();
            services.RegisterService<Purses>();
            services.RegisterService<Stores>();
            services.RegisterService<Deals>();
        });
        var (deals, purses, stores) = (scope.Resolve<Deals>(), scope.Resolve<Purses>(), scope.Resolve<Stores>());
        // Numbers start at 1 and end at 1,000, the same range that the trades draw from. Each
        // character gets a million and 39 torches, so at 5 a deal money lasts for very long.
        for (var i = 1u; i <= Characters; i++)
        {
            var who = Holder.Character(i);
            host.Tasks.Detach(deals.CloseAsync(new(who, Verb.Given), purses.Pay(Holder.City, who, 1_000_000), stores.Move(Holder.City, who, Torch, Cells - 1)));
        }

        // A fixed seed, so each run trades between the same characters in the same order.
        var random = new Random(1);
        host.Loop.Add(FramePhase.Update, () =>
        {
            for (var i = 0; i < DealsInFrame; i++)
            {
                // The upper bound of Next is exclusive, so 1001 still allows character 1,000.
                var (buyer, seller) = (Holder.Character((uint)random.Next(1, 1001)), Holder.Character((uint)random.Next(1, 1001)));
                // Money goes one way and the torch the other, in one deal. As buyers and sellers
                // are drawn alike, purses and bags stay about as full as they began.
                host.Tasks.Detach(deals.CloseAsync(new(buyer, Verb.Bought, "item 306", With: seller), purses.Pay(buyer, seller, 5), stores.Move(seller, buyer, Torch)));
            }
        });
    }

    /// <summary>
    /// Stands in where the services ask for a book of characters. It knows nobody and keeps
    /// nothing, so no time goes into it.
    /// </summary>
    private sealed class NoBackEnd : ICharacterBook
    {
        public bool IsNameTaken(PlayerResponseBase character, string firstName, string lastName) => false;
        public PlayerResponseBase? Admit(string token, uint characterId, int serverId) => null;
        public IReadOnlyCollection<PlayerResponseBase> Characters => [];
        public PlayerResponseBase? Find(uint characterId) => null;
        public void ReportOnline(int serverId, int players) { }
        public bool IsOwner(string token) => false;
    }
}
