/*
 * Finds what somebody carries against the law, and takes it away. Find reads a player's real bag
 * and equipment, but for townsfolk invents the contents at the first search and keeps them in
 * Pocket, so that later searches agree. Any find proves guilt through Wanted. Seize starts with
 * Find, so it proves guilt too, then removes the goods, writes them into the chronicle and tells
 * both sides.
 */
using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction.Mechanics.SearchIllegal;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Maths;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>Contraband, and weapons without a licence.</summary>
public sealed class Searches(Stores stores, Wanted wanted, WorldState state, Chronicle chronicle, RandomSource random)
{
    private const uint Pistol = 201;
    private const float Smugglers = 0.1f, Armed = 0.2f; // of all who live here, and of those

    private static readonly uint[] Pockets = [334, 335, 336]; // coffee, cheese, fireworks

    /// <summary>Whoever has something is guilty, also when it has been taken away.</summary>
    public IllegalData Find(Person citizen)
    {
        // The overload follows the type known here, so player and not citizen must be passed to
        // reach the real bag.
        var found = citizen is WorldPlayer player ? FindOn(player) : FindOn(citizen);
        // The patterns are also false for null arrays, which the empty result for townsfolk has.
        if (found is { Items.Length: > 0 } or { WeaponId.Length: > 0 })
            wanted.Prove(citizen);
        return found;
    }

    /// <summary>All that <see cref="Find"/> has found.</summary>
    public void Seize(Person officer, Person citizen)
    {
        var found = Find(citizen);
        // Kinds, not amounts: two stacks of the same item give one id, and so one chronicle entry.
        var ids = (found.Items ?? []).Select(static item => item.Id).Concat(found.WeaponId ?? []).Distinct().ToArray();
        if (ids.Length == 0)
            return;

        if (citizen is WorldPlayer player)
        {
            // Stays false for holders of a gun licence, as FindOn lists no weapons for them, so
            // they keep theirs while contraband goes.
            var includesWeapons = found.WeaponId is { Length: > 0 };
            stores.Change(player, bag =>
            {
                bag.RemoveIllegalInInventory(includesWeapons);
                if (includesWeapons)
                    bag.RemoveIllegalInEquip(includeWeaponCategory: true);
                return EInventoryChangeResult.Success;
            });
            state.Keep(player.Holder);
        }
        else
            citizen.Visit<Pocket>().Found = default(IllegalData);

        foreach (var id in ids)
            chronicle.Tell(new(officer.Holder, Verb.Seized, $"item {id}", With: citizen.Holder));
        const int Named = 2;
        // At most two are named and the rest counted. Five ids give two names and "3", three
        // entries, and so the text _policeSeized3; a single id gives _policeSeized1.
        string[] what = [.. ids.Take(Named).Select(static id => $"_item{id}"), .. ids.Length > Named ? [$"{ids.Length - Named}"] : Array.Empty<string>()];
        NotificationData note = new(ENotificationType.Log, 0, $"_policeSeized{what.Length}", true, what, true, 0b011);
        officer.Notify(note);
        citizen.Notify(note);
    }

    private IllegalData FindOn(WorldPlayer player)
    {
        var bag = stores.OfCharacter(player.CharacterId);
        // With the licence the weapon list stays empty. Without it, weapons in the bag and in hand
        // both count, while contraband is looked for in the bag alone.
        var mayShoot = player.Get<IPlayer>().Info.Licenses.Contains(ELicense.Gun);
        var cells = bag.Data.Cells!.Where(static cell => !cell.IsEmpty).Select(static cell => cell.ToItemData()).ToArray();
        return new([.. cells.Where(static item => ItemCatalogue.Find((int)item.Id) is { IsContraband: true })],
            mayShoot ? [] : [.. cells.Select(static item => item.Id).Concat((bag.EquipData.WeaponsData ?? []).Select(static weapon => weapon.ItemId)).Where(IsWeapon)]);
    }

    /// <summary>Whoever lives here and is wanted has something in the pockets; of the others only few do, or every passer-by would be worth an arrest.</summary>
    private IllegalData FindOn(Person citizen) => citizen.Visit<Pocket>().Found ??= wanted.IsGuilty(citizen) || random.Chance(Smugglers)
        ? new([new ItemData(random.Pick(Pockets), 1, default, null)], random.Chance(Armed) ? [Pistol] : []) : default(IllegalData);

    private static bool IsWeapon(uint item) => ItemCatalogue.Find((int)item) is { Kind: ItemKind.Weapon };

    private sealed class Pocket
    {
        /// <summary>
        /// Null means never searched; an empty value means searched or seized, and isn't drawn
        /// again. Of 1000 who aren't guilty about 100 carry something, and about 20 of these a
        /// pistol too.
        /// </summary>
        public IllegalData? Found { get; set; }
    }
}
