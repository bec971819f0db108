/*
 * Keeps the health, satiety and armour of players. Spawning loads them from the character book and
 * the character's store, and changes made through SetHealth and Feed are written back to the book
 * at once. Hurt takes the armour into account and then raises Struck and Exhausted, through which
 * other classes learn of a hit. The players must have spawned first, because Restore creates the
 * armour that Hurt needs.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Armor;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Health;

/// <summary>How well everybody is, and what changes that.</summary>
public sealed class Bodies(WorldPlayers players, ICharacterBook characters, Stores stores) : IScopeStart
{
    /// <summary>
    /// Both health and satiety of somebody without an entry in the character book.
    /// </summary>
    private const int Newcomer = 100;

    /// <summary>By somebody else.</summary>
    public event Action<WorldPlayer, NetworkHitData>? Struck;

    /// <summary>Somebody's health has run out.</summary>
    public event Action<WorldPlayer, NetworkHitData>? Exhausted;

    public void OnScopeStart()
    {
        players.Spawning += Restore;
        players.Leaving += Leave;
    }

    /// <param name="hit">How much it takes away is its amount.</param>
    public void Hurt(WorldPlayer player, NetworkHitData hit)
    {
        var health = player.Get<NetworkHealth>();
        // Somebody already knocked out loses nothing more, and Exhausted is not raised again for
        // them.
        if (hit.Amount <= 0 || player.Get<SyncDataFromServer>().IsKnocked)
            return;

        // Hits carry a positive amount, but the armour reckons with negative ones, hence both
        // minus signs: a hit of 20 goes in as -20, and if -15 comes back the loss is 15.
        var loss = -ArmorOf(player).CalculateUnblockDamage(hit with { Amount = -hit.Amount });
        SetHealth(player, health.CurrentHealth - loss);
        // Sends the amount before armour, again as a negative number.
        health.Server.RpcHit(hit with { Amount = -hit.Amount });
        // Zero stands for no author, so hunger or a fall raises no Struck.
        if (hit.Instigator != 0)
            Struck?.Invoke(player, hit);
        // Read after SetHealth has clamped it, so a loss larger than what was left also ends at
        // exactly 0.
        if (health.CurrentHealth == 0)
            Exhausted?.Invoke(player, hit);
    }

    /// <summary>Something without an author, such as hunger or a fall.</summary>
    public void Hurt(WorldPlayer player, int amount, EHitType type) => Hurt(player,
        new NetworkHitData(0, player.Object!.NetId, EHitAction.Damage, type, amount, player.Position, Vector3.UnitZ));

    public void Heal(WorldPlayer player, int amount) => SetHealth(player, player.Get<NetworkHealth>().CurrentHealth + amount);

    public void SetHealth(WorldPlayer player, int amount)
    {
        var health = player.Get<NetworkHealth>();
        // Healing 2 at 99 of 100 ends at 100, and a loss beyond what is left ends at 0.
        health.Server.CurrentHealth = Math.Clamp(amount, 0, health.MaxHealth);
        Remember(player);
    }

    /// <summary>Less than nothing makes hungry.</summary>
    public void Feed(WorldPlayer player, int amount)
    {
        var health = player.Get<NetworkHealth>();
        health.Server.CurrentSatiety = Math.Clamp(health.CurrentSatiety + amount, 0, health.MaxSatiety);
        Remember(player);
    }

    /// <summary>
    /// Only for somebody who has spawned; before that there is no armour to return.
    /// </summary>
    public PlayerArmor ArmorOf(WorldPlayer player) => player.Visit<Protection>().Armor!;

    private void Restore(WorldPlayer player)
    {
        var character = characters.Find(player.CharacterId);
        var health = player.Get<NetworkHealth>().Server;
        // At least 1, so that somebody saved with 0 does not come back with their health already
        // run out.
        health.CurrentHealth = Math.Max(character?.Health ?? Newcomer, 1);
        health.CurrentSatiety = character?.Satiety ?? Newcomer;

        var armor = player.Visit<Protection>().Armor = new PlayerArmor(new ArmorConfig(), stores.OfCharacter(player.CharacterId));
        // Runs before the handler is attached, so a change found here is not sent to the client.
        armor.CheckArmor();
        armor.ArmorChanged += share =>
        {
            if (player.Object is { IsSpawned: true }) // who comes only now asks for it
                player.Get<NetworkHealth>().Server.TargetChangeArmor(share);
        };
    }

    private void Leave(WorldPlayer player)
    {
        if (player.Visit<Protection>().Armor is not { } armor)
            return; // they never reached the city

        armor.Dispose(); // the bag stays
        Remember(player);
    }

    /// <summary>At once, since nobody leaves a world that is killed.</summary>
    private void Remember(WorldPlayer player)
    {
        // Without an entry in the book there is nowhere to save to.
        if (characters.Find(player.CharacterId) is not { } character)
            return;

        var health = player.Get<NetworkHealth>();
        (character.Health, character.Satiety) = (health.CurrentHealth, health.CurrentSatiety);
        // Not set in this class, only copied along, so a knockout reaches the book with the next
        // change of health or food, or on leaving.
        character.IsKnocked = player.Get<SyncDataFromServer>().IsKnocked;
    }

    private sealed class Protection
    {
        public PlayerArmor? Armor { get; set; } // null until they are in the city
    }
}
