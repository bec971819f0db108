/*
 * Turns material from a faction's store into items at a workshop point near the door of its base.
 * On scope start PlaceAsync stocks each store, works out the points and registers their triggers,
 * while an hourly timer tops the stores up. Opening a workshop and ordering an item both pass
 * through Check, so an order is judged anew when it arrives. Material and finished items move only
 * as steps of a deal, with Holder.City as the other side.
 */
using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Triggers;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction;

/// <summary>Where members make things of the material in their store. A crate of the garrison holds some as well, whoever brought it.</summary>
public sealed class Workshops(Memberships memberships, Situations situations, FactionStores access, Stores stores, Deals deals, WorldState state, WorldTime time,
    TriggerPointsManager points, CitySurvey city, FrameTasks tasks) : IScopeStart
{
    /// <summary>The id goes on with that of the base.</summary>
    public const string PointStart = "faction_workshop_";

    /// <summary>
    /// Stock is both the first filling and the ceiling for the hourly delivery. GarrisonCrate is an
    /// item id; the other three count pieces.
    /// </summary>
    private const uint GarrisonCrate = 332, MaterialInCrate = 20, Stock = 60, HourlyStock = 10;
    private const float BesideDoor = 3.2f, BeforeDoor = 0.8f, Reach = 6; // metres

    /// <summary>
    /// Filled by PlaceAsync and read by Check; a faction whose base has no door in the plan gets no
    /// entry.
    /// </summary>
    private readonly Dictionary<EFraction, Vector3> _places = [];

    public void OnScopeStart()
    {
        // Runs on its own because it awaits the city plan; the timer below is set up without
        // waiting for it.
        tasks.Detach(PlaceAsync());
        time.Every("workshop material", 3600, () =>
        {
            foreach (var store in FactionTable.All.Select(static faction => FactionStores.HolderOf(faction.Config.Code)))
            {
                // Tops up to 60 and no further: 20 left brings 10, 55 left brings 5, and 60 or
                // more brings nothing. Crates are not counted here.
                if (Left(store) is var left and < Stock) // more is up to the members: it would fill the whole store
                    Give(Holder.City, store, Math.Min(Stock - left, HourlyStock));
            }
        });
    }

    public void Create(WorldPlayer player, EFraction code, bool isSelf, string? category, uint item) => tasks.Detach(CreateAsync(player, code, isSelf, category, item));

    private async Task PlaceAsync()
    {
        var plan = await city.GetPlanAsync();
        foreach (var faction in FactionTable.All)
        {
            var code = faction.Config.Code;
            // Comes before the door is looked up, so a faction without one still gets its stock.
            Prepare(FactionStores.HolderOf(code));
            if (plan.FindDoor(faction.Base) is not { } door)
                continue;

            // Facing is flat, so its Y becomes the world's Z. The first offset runs sideways along
            // the wall, the second straight out: a facing of (0, 1) puts the point at the step
            // plus (3.2, 0, 0.8).
            _places[code] = door.Step + new Vector3(door.Facing.Y, 0, -door.Facing.X) * BesideDoor + new Vector3(door.Facing.X, 0, door.Facing.Y) * BeforeDoor;
            points.Add(PointStart + faction.Base.Id, "_workshopPoint", _places[code], player =>
            {
                if (player.Answer(Check(player, code)) == EResult.Success)
                    player.Get<NetworkFractionProvider>().Server.TargetWorkshopOpen(code);
            });
        }
    }

    private void Prepare(Holder store)
    {
        var stock = state.Of(store).Get<WorkshopStock>();
        // Both flags are read before they are set, so each branch below runs at most once for a
        // store whose state is kept.
        var (isNew, isUnlimited) = (!stock.IsFilled, !stock.IsLimited);
        (stock.IsFilled, stock.IsLimited) = (true, true);
        if (isNew)
            Give(Holder.City, store, Stock);
        else if (isUnlimited && Math.Min(Left(store) - Stock, (long)(time.Now / 3600) * HourlyStock) is var surplus and > 0)
            Give(store, Holder.City, surplus);
    }

    /// <summary>
    /// Pieces must be above zero, since the cast would turn a negative number into a huge one; the
    /// callers see to that. Nobody waits for the deal, so the store may still hold the old amount
    /// when this returns.
    /// </summary>
    private void Give(Holder from, Holder to, long pieces) => tasks.Detach(deals.CloseAsync(new(from, Verb.Given, "material", pieces),
        stores.Move(from, to, WorkshopTable.Material, (uint)pieces)));

    /// <summary>
    /// Null means allowed. Somebody without a faction fails the first test too, because null
    /// differs from every code. The place is looked up only once membership is settled.
    /// </summary>
    private Refusal? Check(WorldPlayer player, EFraction code) => memberships.Of(player.CharacterId)?.Config.Code != code ? new("_factionOwnOnly")
        : !FractionPermissions.CanCraftFromFractionMaterials(player.Get<IPlayer>(), access.IsOpen(code)) ? new("_workshopClosed")
        : player.CheckReach(_places[code], Reach) ?? situations.Check(player, EPossibility.UseInventory);

    private async Task CreateAsync(WorldPlayer player, EFraction code, bool isSelf, string? category, uint item)
    {
        // Category and item come with the request, so they count only if this faction's own table
        // lists them; anything unknown leaves craft null and is refused below.
        var craft = WorkshopTable.Config.Workshops.GetValueOrDefault(code)?.Categories.FirstOrDefault(known => known.CategoryId == category)?.Data
            .FirstOrDefault(known => known.ItemId == item);
        if (player.Answer(craft is null ? new("_notAllowed") : Check(player, code)) != EResult.Success)
            return;

        var store = FactionStores.HolderOf(code);
        // Loose pieces and closed crates count together: 5 loose and 2 crates cover a price of up
        // to 45. Material and item share one deal, so if the item finds no room the material stays
        // where it was.
        var refusal = Left(store) + stores.Of(store).GetCount(GarrisonCrate) * MaterialInCrate < craft!.Price ? new Refusal("_workshopNoMaterial") : await deals.CloseAsync(
            new(player.Holder, Verb.Given, $"item {item}", craft.Count, With: store),
            [.. Use(store, craft.Price), stores.Move(Holder.City, isSelf ? player.Holder : store, item, craft.Count)]);
        // The number in the notice is the loose material only, without what closed crates still
        // hold.
        if (player.Answer(refusal) == EResult.Success)
            player.Notify(ENotificationType.Success, "_workshopMade", $"{Left(store)}");
    }

    /// <summary>Loose pieces first. Only as many crates are opened as it takes, since a closed one can be sold; what is left of the last stays in the store.</summary>
    private IEnumerable<Step> Use(Holder store, uint pieces)
    {
        // For a price of 30 with 5 loose pieces: loose is 5, crates are (25 + 19) / 20 = 2, and
        // rest is 5 + 40 - 30 = 15. If the loose pieces suffice, crates and rest are both 0. The
        // caller spreads the steps into a list before the deal begins, so the amounts are reckoned
        // before anything moves.
        var loose = (uint)Math.Min(Left(store), pieces);
        var crates = (pieces - loose + MaterialInCrate - 1) / MaterialInCrate;
        var rest = loose + crates * MaterialInCrate - pieces;
        if (loose > 0)
            yield return stores.Move(store, Holder.City, WorkshopTable.Material, loose);
        if (crates > 0)
            yield return stores.Move(store, Holder.City, GarrisonCrate, crates);
        if (rest > 0)
            yield return stores.Move(Holder.City, store, WorkshopTable.Material, rest);
    }

    /// <summary>
    /// Adds up the cells, since the material may lie in more than one of them.
    /// </summary>
    private long Left(Holder store) => stores.Of(store).Data.Cells!.Where(static cell => cell.MatchesId(WorkshopTable.Material)).Sum(static cell => cell.Count);

    /// <summary>
    /// Kept in the world state under the holder of each store.
    /// </summary>
    private sealed class WorkshopStock
    {
        public bool IsFilled { get; set; }

        /// <summary>In older worlds the city brought more each hour, until nothing else found room. It takes that back.</summary>
        public bool IsLimited { get; set; }
    }
}
