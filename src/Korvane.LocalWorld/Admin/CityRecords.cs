/*
 * Writes audit log entries for knock-outs and closed deals. On scope start it subscribes to both
 * events: a knock-out goes to WriteKill, while each step of a deal is split into balance changes
 * for WriteMoney and items for WriteMove. Both of those write only where a character is involved,
 * so a movement between two other holders leaves no entry. Names are looked up at the moment of
 * writing.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Texts;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Logging;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Weapon.System;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>Writes down for the staff what people do among themselves: who has knocked whom out, and where each thing and dollar went. A deal that was refused leaves no line.</summary>
public sealed class CityRecords(AuditLog log, Deals deals, Bodies bodies, WorldPlayers players, Subjects subjects) : IScopeStart
{
    private static readonly IReadOnlyDictionary<string, string> Names = GameTexts.In(GameTexts.English);

    public void OnScopeStart()
    {
        bodies.Exhausted += WriteKill;
        deals.Closed += (fact, steps) =>
        {
            foreach (var step in steps)
            {
                // A step without a name of its own is described by the fact; TrimEnd takes off the
                // space that remains when At prints as nothing.
                foreach (var change in step.Balances)
                    WriteMoney(step.Name ?? $"{fact.Verb} {fact.Of} {fact.At}".TrimEnd(), change);
                foreach (var item in step.Items)
                    WriteMove(fact, step.From, step.To, item);
                // Returned things travel against the step, so the two ends are swapped.
                foreach (var item in step.Returned)
                    WriteMove(fact, step.To, step.From, item);
            }
        };
    }

    private void WriteKill(WorldPlayer victim, NetworkHitData hit)
    {
        // No entry when the instigator isn't a player, or when the victim did it to themselves.
        if (players.FindObject(hit.Instigator) is not { } player || player == victim)
            return;

        // Read from the instigator as the event is handled, not from the hit. With 0 the hit type
        // takes the place of the weapon's name.
        var weapon = player.Get<NetworkWeaponSystem>().WeaponId;
        log.Write(new KillLogEntry(player.CharacterId, player.Nickname, victim.CharacterId, victim.Nickname, weapon, weapon == 0 ? $"{hit.HitType}" : NameOf(weapon)));
    }

    private void WriteMoney(string what, BalanceChange change)
    {
        if (change.Who.Kind == HolderKind.Character)
            log.Write(new MoneyLogEntry(change.Who.Id, subjects.NameOf(change.Who.Id), change.Type, (long)change.Before, (long)change.After, what));
    }

    private void WriteMove(Fact fact, Holder from, Holder to, ItemData item)
    {
        // The entry is told from the character's side. From a house to a character, who is the
        // receiver and the entry says "took"; the other way round it says "put". Between two
        // characters, who is the giver.
        var (who, other) = from.Kind == HolderKind.Character ? (from, to) : (to, from);
        if (who.Kind != HolderKind.Character)
            return;

        var (name, thing) = (subjects.NameOf(who.Id), NameOf(item.Id));
        var container = other.Kind switch
        {
            HolderKind.House => LogTypes.HouseInventory,
            HolderKind.Vehicle => LogTypes.VehicleInventory,
            HolderKind.Faction => LogTypes.FractionInventory,
            _ => null,
        };
        // A trade carries the money of the whole fact, so a deal of several items repeats the same
        // sum in each entry.
        log.Write(container is not null ? new ContainerInventoryLogEntry(container, other.Id, who.Id, name, who == from ? "put" : "took", item.Id, thing, item.Count)
            : other.Kind == HolderKind.Character ? new TradeLogEntry(who.Id, name, other.Id, subjects.NameOf(other.Id), item.Id, thing, item.Count, fact.Money)
            : new PlayerInventoryLogEntry(who.Id, name, $"{fact.Verb}", item.Id, thing, item.Count));
    }

    private static string NameOf(uint item) => Names.GetValueOrDefault(Item.NameKeyOf((int)item), "");
}
