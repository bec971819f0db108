using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.PlayerEffects;

/// <summary>What a blow or a shock does to a player. The server says when; see <see cref="ShockEffectConfig"/>.</summary>
public interface INetworkPlayerEffectProvider : INetworkProvider
{
    void SendStartShock();
    void SendStopShock();
    void SendFlinch(Vector3 direction);
}

public sealed partial class NetworkPlayerEffectProvider : NetworkComponent, INetworkPlayerEffectProvider
{
    private IPlayer Player => field ??= Object.Get<IPlayer>();

    [ServerOnly] public partial void SendStartShock();
    [ServerOnly] public partial void SendStopShock();
    [ServerOnly] public partial void SendFlinch(Vector3 direction);

    /// <param name="direction">From the body to where the blow came from.</param>
    [TargetRpc]
    private void TargetFlinch(Vector3 direction)
    {
        if (Player.ActionStateMachine is not { } actions)
            return;

        // Kept for the next blow even if the player can't reel now.
        Player.Animation.GetState<Core.Player.States.FlinchState>().SetDirection(direction);
        if (actions.CanEnter<FlinchState>())
            actions.Enter<FlinchState>();
    }

    [TargetRpc]
    private void TargetStartShock()
    {
        if (Player.ActionStateMachine is { } actions && actions.CanEnter<RagdollState>())
            actions.Enter<RagdollState, RagdollStateData>(new RagdollStateData(false, false, EActiveRagdollAnimation.Taser, default, false));
    }

    [TargetRpc]
    private void TargetStopShock()
    {
        if (Player.ActionStateMachine is not { } actions)
            return;

        if (actions.CanEnter<StandUpState>())
            actions.Enter<StandUpState>();
        else
            actions.TryEnterMotionStates();
    }
}
