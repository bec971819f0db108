using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon.Network;

namespace Korvane.Game.Core.Nickname;

/// <summary>What the name above a player's head depends on.</summary>
public interface INetworkNicknameProvider : INetworkProvider
{
    /// <summary>Nobody knows who it is.</summary>
    bool HasMask { get; }

    bool IsAdmin { get; }

    /// <summary>Names and speaker signs hang above it.</summary>
    Transform FollowTransform { get; }

    /// <summary>For developers.</summary>
    void ToggleMaskCheat();
}

public sealed partial class NetworkNicknameProvider : NetworkComponent, INetworkNicknameProvider
{
    private NicknamesService? _nicknames; // null for the local player, who has no label

    [SyncVar(nameof(OnFactChanged))] public partial bool HasMask { get; private set; }
    [SyncVar(nameof(OnFactChanged))] public partial bool IsAdmin { get; private set; }

    public Transform FollowTransform => field ??= Object.FindChild(PlayerBody.NamePlace)?.Transform ?? Transform;

    public void Construct(NicknamesService nicknames) => _nicknames = IsLocalPlayer ? null : nicknames;

    public void ToggleMaskCheat()
    {
        if (ClientActive())
            CmdToggleMaskCheat();
    }

    protected override void OnStartClient()
    {
        if (IsLocalPlayer || Object.FindChild(PlayerBody.CameraTarget) is null) // the second: nobody looks on here
            return;

        RequestInjectUtils.RequestInject(this);
        _nicknames!.AddNickname(Object.Get<IPlayer>(), FollowTransform);
    }

    protected override void OnStopClient() => _nicknames?.RemoveNickname(NetId);

    [Command] private partial void CmdToggleMaskCheat();

    private void OnFactChanged(bool old, bool value) => _nicknames?.UpdateNickname(NetId);
}
