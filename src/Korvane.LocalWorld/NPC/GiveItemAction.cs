/*
 * Answers the hosts' GiveItemActionAsset with a deal that moves the item, in the asset's count,
 * from the city to the player. A refusal goes back to Hosts, which passes it to the player.
 */
using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.NPC;

/// <summary>Hosts who hand something over.</summary>
public sealed class GiveItemAction(Hosts hosts, Deals deals, Stores stores) : IScopeStart
{
    public void OnScopeStart() => hosts.Answer<GiveItemActionAsset>((player, gift, _) => deals.CloseAsync(
        new(player.Holder, Verb.Given, $"item {gift.Item.Id}", gift.Count), stores.Move(Holder.City, player.Holder, gift.Item.Id, gift.Count)));
}
