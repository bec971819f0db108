using Quillon.Network;

namespace Korvane.Game.Core.Player.Network;

/// <summary>Something that can be hurt and healed.</summary>
public interface IHitable
{
    event Action<NetworkHitData>? HitReceived;

    NetworkObject NetIdentity { get; }

    void Hit(NetworkHitData hitData);
}
