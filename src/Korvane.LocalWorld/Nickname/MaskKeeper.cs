using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Nickname;
using Korvane.LocalWorld.Players;
using Quillon.Network;

namespace Korvane.LocalWorld.Nickname;

/// <summary>Lets head administrators see how they look to others without a face.</summary>
public sealed class MaskKeeper : INetworkNicknameProviderCommands
{
    public void CmdToggleMaskCheat(NetworkNicknameProvider nickname, ClientConnection sender)
    {
        if (sender.Player().AdminLevel == EAdminLevel.HeadAdmin)
            nickname.Server.HasMask = !nickname.HasMask;
    }
}
