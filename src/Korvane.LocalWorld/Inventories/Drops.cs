/*
 * Keeps the things that players drop, each in a numbered place of its own with one store cell, a
 * Lying record in the world state and a network object in _seen. DropAsync and CollectAsync move
 * items between bag and place through deals, while ClearUp empties places that are too old. All of
 * them finish with Show, which makes the network object match the cell and removes the place once
 * it is empty. OnScopeStart has to run first: it sets the size and limit of places, shows those
 * already in the state and starts the regular clearing.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.Network;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Inventories;

/// <summary>What lies on the ground: each thing is a holder with one cell, and stays for an hour, or until somebody picks it up.</summary>
public sealed class Drops(
    NetworkServer server, WorldState state, WorldTime time, Stores stores, Titles titles, Deals deals, CitySurvey city, RandomSource random, FrameTasks tasks) : IScopeStart
{
    private const int MostOfOne = 36;
    private const double StaysSeconds = 3600, SecondsBetweenLooks = 60;
    private const float Ahead = 0.7f, AtFeet = 0.2f, Reach = 5; // metres
    private const float Spread = 40; // degrees to each side, so that things don't lie in each other

    /// <summary>From a swimmer's feet up to the surface.</summary>
    private static readonly float Afloat = new SwimmingServiceConfig().SwimDeep;

    private static readonly InventoryDataConfig OneCell = new() { CellCount = 1, WeightCapacity = float.MaxValue };

    /// <summary>
    /// Holds the places that are shown now. CollectAsync and ClearUp look for places only here, so
    /// a place without an entry can neither be picked up nor cleared.
    /// </summary>
    private readonly Dictionary<Holder, NetworkObject> _seen = [];
    /// <summary>
    /// The highest place number in use or given out. OnScopeStart raises it to the highest stored
    /// number, so that a new drop doesn't take the place of an old one.
    /// </summary>
    private uint _last;

    public void OnScopeStart()
    {
        stores.Measure(HolderKind.Thing, static _ => OneCell);
        // With 35 things lying about somebody may drop another, with 36 they are refused.
        titles.Allow(HolderKind.Thing, who => titles.Of(who, HolderKind.Thing).Count() < MostOfOne ? null : new("_bagTooMuchAbout"), static _ => 0);
        foreach (var place in state.All(HolderKind.Thing))
        {
            _last = Math.Max(_last, place.Id);
            state.Of(place).Get<Lying>().Since ??= time.Now; // worlds from before the hour don't know
            Show(place);
        }

        time.Every("dropped things", SecondsBetweenLooks, ClearUp);
    }

    public void Drop(WorldPlayer player, int index, uint count) => tasks.Detach(DropAsync(player, index, count));

    public void Collect(WorldPlayer player, uint dropNetId) => tasks.Detach(CollectAsync(player, dropNetId));

    private async Task DropAsync(WorldPlayer player, int index, uint count)
    {
        // The number is taken before the first await, so two drops under way at once get different
        // places. A refused drop just leaves a gap in the numbers.
        var place = new Holder(HolderKind.Thing, ++_last);
        var refusal = await deals.CloseAsync(
            new(player.Holder, Verb.Dropped, Count: count),
            [Lay(place, player), stores.Move(player.Holder, index, count, place), .. titles.HandOver(place, Holder.City, player.Holder)]);
        player.Answer(refusal);
        if (refusal is null)
            Show(place);
    }

    /// <summary>For deals: begins a new place before somebody.</summary>
    private Step Lay(Holder place, WorldPlayer player) => new(place, Holder.City, () => () => state.Erase(place), static () => null, static () => null)
    {
        Finish = () =>
        {
            // The body's heading is turned by up to 40 degrees either way, and FindPlace uses the
            // result, so it decides both where the thing lies and how it is turned.
            var (lying, body) = (state.Of(place).Get<Lying>(), player.Object!.Object.Transform);
            (lying.Heading, lying.Since) = (body.Euler.Y + random.Range(-Spread, Spread), time.Now);
            lying.Position = FindPlace(player.Position, lying.Heading);
            if (player.Get<SyncDataFromClient>().IsSwimming)
                lying.Position += Vector3.UnitY * Afloat;
        },
    };

    private async Task CollectAsync(WorldPlayer player, uint dropNetId)
    {
        // When nothing matches, the key is a default Holder. Numbers given out here begin at 1, so
        // it can't be mistaken for a real place.
        var place = _seen.FirstOrDefault(drop => drop.Value.NetId == dropNetId).Key;
        if (place == default)
        {
            stores.ShowAgain(player.Holder); // somebody else was faster
            return;
        }

        var refusal = player.CheckReach(state.Of(place).Get<Lying>().Position, Reach);
        if (refusal is null)
        {
            var item = stores.Of(place).Data.Cells![0].ToItemData();
            // Only as much as fits is taken: if 10 lie there and 4 fit, 4 move and Show leaves 6
            // on the ground. A cell that is already empty goes on to the deal, because lack of
            // space would be the wrong reason to give.
            var fits = stores.Of(player.Holder).CalculateAddLimit(item);
            refusal = item.Count > 0 && fits.Count == 0
                ? stores.ExplainNoSpace(player.Holder, item with { Count = 1 })
                : await deals.CloseAsync(new(player.Holder, Verb.PickedUp, $"item {item.Id}", fits.Count), stores.Move(place, 0, fits.Count, player.Holder));
        }

        player.Answer(refusal);
        if (refusal is not null)
            stores.ShowAgain(player.Holder);
        // Also needed after a refusal, since the cell may have changed meanwhile.
        Show(place);
    }

    private void ClearUp()
    {
        // The keys are copied first, because Show takes entries out of _seen during the loop. A
        // comparison with a null Since is false, so such a place would stay for good if
        // OnScopeStart didn't fill it in.
        foreach (var place in _seen.Keys.Where(place => time.Now - state.Of(place).Get<Lying>().Since >= StaysSeconds).ToArray())
        {
            // Whoever is picking it up right now has emptied it, and gets it as soon as that is saved.
            if (stores.Of(place).Data.Cells![0] is not { IsEmpty: false, Count: var count })
                continue;

            stores.Change(place, thing => thing.TryRemoveItem(0, count, out _));
            Show(place);
        }
    }

    /// <summary>Whoever stands before a wall, as on each doorstep, would put it into the house.</summary>
    private Vector3 FindPlace(Vector3 player, float heading)
    {
        // Heading 0 points along +Z and 90 along +X.
        var ahead = Vector3.Transform(Vector3.UnitZ, Turned(heading));
        var place = new Vector2(player.X + ahead.X * Ahead, player.Z + ahead.Z * Ahead);
        // Indoors, or without a street plan, there is nothing to check and the place counts as
        // free. Otherwise a blocked place brings the thing back from 0.7 to 0.2 metres before the
        // player.
        var isFree = InteriorService.IsIndoors(player) || city.Streets?.Plan is not { } plan || new StandingRoom(plan, place, Ahead).IsFree(place);
        return player + ahead * (isFree ? Ahead : AtFeet);
    }

    private static Quaternion Turned(float heading) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(heading));

    /// <summary>Lets everybody see what lies there now.</summary>
    private void Show(Holder place)
    {
        var (item, lying) = (stores.Of(place).Data.Cells![0], state.Of(place).Get<Lying>());
        if (item.IsEmpty)
        {
            if (_seen.Remove(place, out var gone))
                gone.Object.Destroy();
            state.Remove(place);
        }
        else if (_seen.TryGetValue(place, out var seen))
        {
            seen.Object.Get<NetworkInventoryDropItem>().Server.Data = item.ToItemData();
        }
        else
        {
            _seen[place] = server.Spawn((uint)NetworkedKind.NumberOf<NetworkInventoryDropItem>(), built =>
            {
                (built.Object.Transform.Position, built.Object.Transform.Rotation) = (lying.Position, Turned(lying.Heading));
                built.Object.Get<NetworkInventoryDropItem>().Server.Data = item.ToItemData();
            });
        }
    }

    /// <summary>
    /// Stored with the place in the world state, so OnScopeStart can show the thing again where it
    /// lay.
    /// </summary>
    private sealed class Lying
    {
        public Vector3 Position { get; set; }

        /// <summary>Degrees.</summary>
        public float Heading { get; set; }

        /// <summary>By the world's own time, which stands still while it is off.</summary>
        public double? Since { get; set; }
    }
}
