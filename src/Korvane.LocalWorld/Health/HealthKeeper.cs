using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Players;
using Quillon.Network;

namespace Korvane.LocalWorld.Health;

/// <summary>Shows players their armour, and lets administrators hurt and heal themselves.</summary>
public sealed class HealthKeeper(Bodies bodies, Knockdowns knockdowns) : INetworkHealthCommands
{
    private const int MostCheatDamage = 1000;

    public void CmdCheckArmor(NetworkHealth health, ClientConnection sender) => bodies.ArmorOf(sender.Player()).CheckArmor();

    public void CmdHealMaxAmount(NetworkHealth health, ClientConnection sender)
    {
        if (IsAdmin(sender))
            bodies.SetHealth(sender.Player(), health.MaxHealth);
    }

    public void CmdSelfHit(NetworkHealth health, int amount, EHitType hitType, ClientConnection sender)
    {
        if (IsAdmin(sender) && Enum.IsDefined(hitType))
            bodies.Hurt(sender.Player(), Math.Min(amount, MostCheatDamage), hitType);
    }

    public void CmdRevive(NetworkHealth health, ClientConnection sender)
    {
        if (IsAdmin(sender))
            knockdowns.Revive(sender.Player());
    }

    private static bool IsAdmin(ClientConnection sender) => sender.Player().AdminLevel > EAdminLevel.None;
}
