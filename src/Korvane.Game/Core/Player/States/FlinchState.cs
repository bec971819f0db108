using Korvane.Game.Core.Player.Network;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>
/// Reels from a blow. The motion blends over the side (to the right) and the front from which it came. A shot only makes
/// the body twitch, whatever it does.
/// </summary>
public sealed class FlinchState : CharacterState
{
    private Vector3 _hitDirection;
    private Playback? _playback;
    private INetworkHealth? _health; // null on a body that can't be hurt

    public override EAnimationState Type => EAnimationState.Flinch;

    public required FlinchStateConfig Config { get; init; }

    /// <summary>The share of the motion after which the player may walk off.</summary>
    public float TransitionStartTime { get; init; } = 0.5f;

    public bool CanPlayNextAnimation => _playback is { IsPlaying: true } && _playback.NormalizedTime > TransitionStartTime;

    public event Action? AnimationEnded;

    public void SetDirection(Vector3 direction) => _hitDirection = direction;

    public override void InitializeOnLocalPlayer() =>
        Animation.BaseLayer.Prepare(Config.Flinch).Ended = () => AnimationEnded?.Invoke();

    public override void Enter()
    {
        _playback = Animation.BaseLayer.Play(Config.Flinch);
        _playback.Parameters = new Vector2(
            Vector3.Dot(Transform.Right, _hitDirection), Vector3.Dot(Transform.Forward, _hitDirection));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _health = Player.NetworkSystems.Get<INetworkHealth>();
        _health?.HitReceived += OnHit;
    }

    protected override void OnDestroyed() => _health?.HitReceived -= OnHit;

    private void OnHit(NetworkHitData hit)
    {
        if (hit.HitType == EHitType.Firearm)
            Animation.LayeredAnimationManager.PlayReact(Config.HitReaction, Config.ReactWeight);
        else if (hit.HitType == EHitType.Melee)
            _hitDirection = hit.Direction;
    }
}

/// <param name="Flinch">From which side a blow came.</param>
/// <param name="HitReaction">The twitch of a shot.</param>
public sealed record FlinchStateConfig(Motion Flinch, Motion HitReaction)
{
    /// <summary>How much of the twitch is seen, 0 to 1.</summary>
    public float ReactWeight { get; init; } = 0.2f;
}
