using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Nickname;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Nickname;

/// <summary>Marks the staff, and lets head administrators see how they look to others without a face.</summary>
public sealed class MaskKeeper(WorldPlayers players, StaffRights rights) : INetworkNicknameProviderCommands, IScopeStart
{
    public void OnScopeStart() => players.Spawning += static player =>
        player.Get<NetworkNicknameProvider>().Server.IsAdmin = player.AdminLevel > EAdminLevel.None;

    public void CmdToggleMaskCheat(NetworkNicknameProvider nickname, ClientConnection sender)
    {
        if (rights.TryUse(sender, "mask"))
            nickname.Server.HasMask = !nickname.HasMask;
    }
}
