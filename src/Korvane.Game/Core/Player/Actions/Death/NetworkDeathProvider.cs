using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Player.Actions.Death;

/// <summary>Being knocked down, and what follows.</summary>
public interface INetworkDeathProvider : INetworkProvider
{
    /// <summary>The push, the short number of who did it, the seconds until the player may give up, and the kind of hit.</summary>
    event Action<Vector3, uint, int, EHitType>? Knocked;

    /// <summary>Seconds that are left.</summary>
    event Action<int>? LeftTimeSet;

    /// <summary>True when the player is up at once, elsewhere; otherwise they get up here.</summary>
    event Action<bool>? Revived;

    void SetLeftTime(int time);
    void RequestLeftTime();
    void PassedOut();
    void CallAmbulance();
}

/// <inheritdoc cref="INetworkDeathProvider"/>
public sealed partial class NetworkDeathProvider : NetworkComponent, INetworkDeathProvider
{
    public event Action<Vector3, uint, int, EHitType>? Knocked;
    public event Action<int>? LeftTimeSet;
    public event Action<bool>? Revived;

    [ServerOnly] public partial void SetLeftTime(int time);

    public void RequestLeftTime() => CmdRequestLeftTime();
    public void PassedOut() => CmdPassedOut();
    public void CallAmbulance() => CmdCallAmbulance();

    [Command] private partial void CmdRequestLeftTime();
    [Command] private partial void CmdPassedOut();
    [Command] private partial void CmdCallAmbulance();

    [TargetRpc] private void TargetKnockdown(Vector3 impulse, uint instigator, int timeToPassOut, EHitType hitType) =>
        Knocked?.Invoke(impulse, instigator, timeToPassOut, hitType);

    [TargetRpc] private void TargetSetLeftTime(int time) => LeftTimeSet?.Invoke(time);
    [TargetRpc] private void TargetOnRevive(bool instantly) => Revived?.Invoke(instantly);
}
