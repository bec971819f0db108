/*
 * Carries out what players do in an opened boot or store and keeps their screens in step with it.
 * Stores.Open notes in a player's OpenStore what they look into, and the commands reach it through
 * FindOpen, which closes it once access has ended. Changes within a store go straight to Stores,
 * while a move to or from the bag runs as a deal. Stores.Changed gathers holders in _news, and the
 * next Update sends their contents to whoever looks in.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>Lets players move things in and out of boots and stores, and shows all who look into one what changes there.</summary>
public sealed class StoreKeeper(WorldPlayers players, Stores stores, Deals deals, Situations situations, FrameTasks tasks, Clock time)
    : INetworkExternalInventoryProviderCommands, IScopeStart, IUpdate
{
    private const float SecondsBetweenLooks = 0.5f;

    /// <summary>
    /// A set, so several changes to one store between two updates cost one refresh for each player.
    /// </summary>
    private readonly HashSet<Holder> _news = [];
    private float _nextLook;

    /// <summary>
    /// Changed also comes after a refusal, so a store whose change failed is sent again too.
    /// </summary>
    public void OnScopeStart() => stores.Changed += (holder, _) =>
    {
        if (holder.Kind != HolderKind.Character)
            _news.Add(holder);
    };

    public void Update(float delta)
    {
        if ((_nextLook -= delta) <= 0)
        {
            _nextLook = SecondsBetweenLooks;
            CloseWhatHasGone();
        }

        if (_news.Count == 0)
            return;

        foreach (var player in players.All)
        {
            // FindOpen comes last because it has effects: a player who has lost access gets the
            // store closed here instead of refreshed.
            if (player.Object is null || !_news.Contains(player.Visit<OpenStore>().Holder) || FindOpen(player) is not { } open)
                continue;

            player.Get<NetworkExternalInventoryProvider>().Server.TargetRefreshInventory(stores.Of(open).Data);
            player.Visit<OpenStore>().Show(stores.Of(open).Data.Cells!, time.WallTime);
        }

        _news.Clear();
    }

    public void CmdRequestMerge(NetworkExternalInventoryProvider provider, int indexFrom, int indexTo, ClientConnection sender) =>
        Change(sender, store => store.TryMergeCells(indexFrom, indexTo));

    public void CmdRequestSplit(NetworkExternalInventoryProvider provider, int index, uint count, ClientConnection sender) =>
        Change(sender, store => store.TrySplitCell(index, count));

    public void CmdRequestSwapCells(NetworkExternalInventoryProvider provider, int indexFrom, int indexTo, ClientConnection sender) =>
        Change(sender, store =>
        {
            // The swap's outcome isn't read, so the indexes are checked first; InvalidIndex makes
            // Stores.Change show the store again.
            if (!store.IsValidIndex(indexFrom) || !store.IsValidIndex(indexTo))
                return InvalidIndex;

            store.SwapCells(indexFrom, indexTo);
            return Success;
        });

    public void CmdRequestMoveBetweenInventories(
        NetworkExternalInventoryProvider provider, MoveBetweenInventoriesData data, ClientConnection sender)
    {
        if (FindOpen(sender.Player()) is not { } holder)
            return;

        // After a sort, a bag index may mean another thing. HasSeenOrder has then shown the bag
        // again itself, which leaves only the store.
        if (stores.HasSeenOrder(sender.Player()))
            tasks.Detach(MoveAsync(sender.Player(), holder, data));
        else
            stores.ShowAgain(holder);
    }

    public void CmdCloseInventory(NetworkExternalInventoryProvider provider, ClientConnection sender) =>
        sender.Player().Visit<OpenStore>().Holder = Holder.City;

    private async Task MoveAsync(WorldPlayer player, Holder store, MoveBetweenInventoriesData data)
    {
        // Say five pieces go from bag cell 2 to store cell 7, where something else landed a moment
        // ago: HasSeen is false, so Move adds the five to the store and nothing comes back from
        // cell 7. An empty source cell gives a count of 0, which Move refuses.
        var isOut = data.InventoryFrom == EInventoryType.External;
        var (from, to) = isOut ? (store, player.Holder) : (player.Holder, store);

        // Where a friend's thing has just come, nobody means to exchange it: theirs goes beside it.
        var step = isOut || player.Visit<OpenStore>().HasSeen(stores.Of(store).Data.Cells!, data.CellIndexTo, player)
            ? stores.MoveCell(from, data.CellIndexFrom, to, data.CellIndexTo)
            : stores.Move(from, data.CellIndexFrom, stores.CellOf(from, data.CellIndexFrom).Count, to);
        var refusal = await deals.CloseAsync(new(player.Holder, isOut ? Verb.PickedUp : Verb.Stored, With: store), step);
        player.Answer(refusal);
        if (refusal is null)
            return;

        // The client has shown the move already, so both sides must be sent as they really are.
        stores.ShowAgain(from);
        stores.ShowAgain(to);
    }

    private void Change(ClientConnection sender, Func<IInventory, EInventoryChangeResult> change)
    {
        // The result can be dropped, since Stores.Change raises Changed itself on a refusal.
        if (FindOpen(sender.Player()) is { } holder)
            stores.Change(holder, change);
    }

    /// <summary>A boot drives off, and its owner locks it, while others look into it.</summary>
    private void CloseWhatHasGone()
    {
        foreach (var player in players.All)
        {
            // FindOpen is called for its effect alone. Without the check for the city it would
            // send a close to players with nothing open, at each look.
            if (player.Object is not null && player.Visit<OpenStore>().Holder != Holder.City)
                FindOpen(player);
        }
    }

    /// <summary>Null, and the truth for the client, when the player may no longer reach into it.</summary>
    private Holder? FindOpen(WorldPlayer player)
    {
        var open = player.Visit<OpenStore>();
        if (open.Holder != Holder.City && situations.Check(player, EPossibility.UseInventory) is null && open.MayStay())
            return open.Holder;

        stores.ShowAgain(player.Holder);
        open.Holder = Holder.City;
        player.Get<NetworkExternalInventoryProvider>().Server.TargetServerClose();
        return null;
    }
}

/// <summary>What a player looks into; the city is nothing.</summary>
internal sealed class OpenStore
{
    /// <summary>
    /// Parallel to the store's cells. A cell that stays the same keeps its time: if only cell 3
    /// changes at 12.0, it alone gets 12.0. HasSeen reads by the same index, so Show must have run
    /// before, as it does in Stores.Open.
    /// </summary>
    private (InventoryCell Cell, double Since)[] _shown = [];

    public Holder Holder { get; set; }
    public Func<bool> MayStay { get; set; } = static () => true;

    /// <summary>To be told of all that the player is sent.</summary>
    public void Show(InventoryCell[] cells, double now) =>
        _shown = [.. cells.Select((cell, i) => i < _shown.Length && _shown[i].Cell == cell ? _shown[i] : (cell, now))];

    /// <summary>What lies there now, if anything does, was on the player's screen for long enough when they asked for what is done now.</summary>
    public bool HasSeen(InventoryCell[] cells, int index, WorldPlayer player) => index < 0 || index >= cells.Length || cells[index].IsEmpty
        || (_shown[index].Cell == cells[index] && player.HasSeen(_shown[index].Since));
}
