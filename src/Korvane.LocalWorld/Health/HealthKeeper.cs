/*
 * Turns health commands and requests into calls on Bodies and Knockdowns. The Cmd methods act on
 * the sender's own player, and those that change anything first ask StaffRights. The others get a
 * NetworkHealth, look up its player through With, and do nothing when its NetId belongs to no
 * player.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon.Network;

namespace Korvane.LocalWorld.Health;

/// <summary>Shows players their armour, and lets administrators hurt and heal themselves.</summary>
public sealed class HealthKeeper(WorldPlayers players, Bodies bodies, Knockdowns knockdowns, StaffRights rights)
    : INetworkHealthCommands, INetworkHealthRequests
{
    private const int MostCheatDamage = 1000;

    public void CmdCheckArmor(NetworkHealth health, ClientConnection sender) => bodies.ArmorOf(sender.Player()).CheckArmor();

    public void CmdHealMaxAmount(NetworkHealth health, ClientConnection sender)
    {
        if (rights.TryUse(sender, "heal"))
            bodies.SetHealth(sender.Player(), health.MaxHealth);
    }

    public void CmdSelfHit(NetworkHealth health, int amount, EHitType hitType, ClientConnection sender)
    {
        // An undefined hit type is turned away before the right is used. The text handed to rights
        // holds the amount as asked for, while the damage is capped: 5000 is reported as 5000 but
        // hurts for 1000.
        if (Enum.IsDefined(hitType) && rights.TryUse(sender, "hit", $"{amount} {hitType}"))
            bodies.Hurt(sender.Player(), Math.Min(amount, MostCheatDamage), hitType);
    }

    public void CmdRevive(NetworkHealth health, ClientConnection sender)
    {
        if (rights.TryUse(sender, "revive"))
            knockdowns.Revive(sender.Player());
    }

    public void Hit(NetworkHealth health, NetworkHitData hitData) => With(health, player => bodies.Hurt(player, hitData));

    public void SetHealth(NetworkHealth health, int amount) => With(health, player => bodies.SetHealth(player, amount));

    public void Heal(NetworkHealth health, int amount) => With(health, player => bodies.Heal(player, amount));

    /// <summary>
    /// Bodies only knows how to add, so the wanted level becomes a difference: 80 wanted with 30
    /// there feeds 50, and 10 wanted feeds -20.
    /// </summary>
    public void SetSatiety(NetworkHealth health, int satiety) => AddSatiety(health, satiety - health.CurrentSatiety);

    public void AddSatiety(NetworkHealth health, int satiety) => With(health, player => bodies.Feed(player, satiety));

    public void Revive(NetworkHealth health, int amount, bool isInstant) => With(health, player =>
    {
        // Getting up sets a health of its own, so the wanted amount has to come second or it would
        // be overwritten.
        knockdowns.Revive(player, isInstant);
        bodies.SetHealth(player, amount);
    });

    /// <summary>Those who live here are never weak.</summary>
    private void With(NetworkHealth health, Action<WorldPlayer> act)
    {
        if (players.FindObject(health.NetId) is { } player)
            act(player);
    }
}
