/*
 * Puts a trigger point for a common store beside the door of each base that the city plan knows,
 * and decides who may open the store or change its access. The goods and the open flag belong to
 * the same Holder, made from the faction's code. OnScopeStart begins the placing, which waits for
 * the plan; a used point leads to Open, while FactionKeeper reads and changes the access through
 * StateFor and Change.
 */
using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Game.Core.Player;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Triggers;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction;

/// <summary>The common store beside the door of each base. While it is closed, only those with a higher rank get in.</summary>
public sealed class FactionStores(Stores stores, WorldState state, Memberships memberships, TriggerPointsManager points, CitySurvey city, FrameTasks tasks) : IScopeStart
{
    /// <summary>The id goes on with that of the base.</summary>
    public const string PointStart = "faction_store_";

    private const float BesideDoor = -3.2f, BeforeDoor = 0.8f, Reach = 5; // metres

    public void OnScopeStart() => tasks.Detach(PlaceAsync());

    /// <summary>
    /// Access begins with false, so a store counts as closed until somebody opens it.
    /// </summary>
    public bool IsOpen(EFraction code) => state.Of(HolderOf(code)).Get<Access>().IsOpen;

    public static Holder HolderOf(EFraction code) => Holder.Faction((uint)code);

    /// <summary>None for those who have no say about it.</summary>
    public EFractionInventoryState StateFor(WorldPlayer player) => memberships.Of(player.CharacterId) is not { Config: var faction }
        || !FractionPermissions.CanToggleInventory(player.Get<IPlayer>()) ? EFractionInventoryState.None
        : IsOpen(faction.Code) ? EFractionInventoryState.Open : EFractionInventoryState.Close;

    public EFractionInventoryState Change(WorldPlayer player, bool isOpen)
    {
        // None also covers those without a faction, which is why the membership can be read below
        // without another test.
        if (StateFor(player) == EFractionInventoryState.None)
        {
            player.Answer(new("_notAllowed"));
            return EFractionInventoryState.None;
        }

        var holder = HolderOf(memberships.Of(player.CharacterId)!.Config.Code);
        state.Of(holder).Get<Access>().IsOpen = isOpen;
        // Comes after the flag is set, so that the new value is what gets kept.
        state.Keep(holder);
        return StateFor(player);
    }

    private async Task PlaceAsync()
    {
        var plan = await city.GetPlanAsync();
        foreach (var faction in FactionTable.All)
        {
            // A base without a door in the plan gets no store point.
            if (plan.FindDoor(faction.Base) is not { } door)
                continue;

            // The facing turned by a quarter, along the wall. For a door facing (0, 1) this gives
            // (-3.2, 0, 0), and the next line adds (0, 0, 0.8), so the point lies beside the door
            // and a little before it.
            var aside = new Vector3(door.Facing.Y, 0, -door.Facing.X) * BesideDoor;
            var place = door.Step + aside + new Vector3(door.Facing.X, 0, door.Facing.Y) * BeforeDoor;
            points.Add(PointStart + faction.Base.Id, "_factionStore", place, player => Open(player, faction.Config, place));
        }
    }

    private void Open(WorldPlayer player, FractionConfig faction, Vector3 place)
    {
        // The condition given to stores.Open repeats this check and adds presence and reach. It
        // turns false once the player has gone, walked off, left the faction or lost access.
        if (Check() is { } refusal)
            player.Answer(refusal);
        else
            stores.Open(player, HolderOf(faction.Code), () => player.Object is not null && (Check() ?? player.CheckReach(place, Reach)) is null);

        // Somebody without a faction gives null, which differs from the store's faction, so they
        // are refused here too.
        Refusal? Check() => memberships.Of(player.CharacterId)?.Config != faction ? new("_factionOwnOnly")
            : FractionPermissions.CanAccessInventory(player.Get<IPlayer>(), faction, IsOpen(faction.Code)) ? null : new("_factionStoreClosed");
    }

    private sealed class Access
    {
        public bool IsOpen { get; set; }
    }
}
