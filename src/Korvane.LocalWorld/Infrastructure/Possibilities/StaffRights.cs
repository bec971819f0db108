using Korvane.Game.Core.Admin;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Network;

namespace Korvane.LocalWorld.Infrastructure.Possibilities;

/// <summary>
/// For what the staff do by a request of its own instead of a word of the console, such as setting the clock: here it is
/// decided who may, and the record hears of it.
/// </summary>
public sealed class StaffRights
{
    /// <summary>Who, what, and the details.</summary>
    public event Action<WorldPlayer, string, string>? Used;

    /// <summary>To be asked last, when the request makes sense: what is allowed is written down as done.</summary>
    public bool TryUse(ClientConnection sender, string what, string details = "", EAdminLevel lowest = EAdminLevel.HeadAdmin)
    {
        var player = sender.Player();
        if (player.AdminLevel < lowest)
            return false;

        Used?.Invoke(player, what, details);
        return true;
    }
}
