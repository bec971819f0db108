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

    public required Motion Flinch { get; init; }
    public required Motion HitReaction { get; init; }
    public float ReactWeight { get; init; } = 0.2f;

    /// <summary>The share of the motion after which the player may walk off.</summary>
    public float TransitionStartTime { get; init; } = 0.5f;

    public bool CanPlayNextAnimation => _playback is { IsPlaying: true } && _playback.NormalizedTime > TransitionStartTime;

    public event Action? AnimationEnded;

    public void SetDirection(Vector3 direction) => _hitDirection = direction;

    public override void InitializeOnLocalPlayer() =>
        Animation.BaseLayer.Prepare(Flinch).Ended = () => AnimationEnded?.Invoke();

    public override void Enter()
    {
        _playback = Animation.BaseLayer.Play(Flinch);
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
            Animation.LayeredAnimationManager.PlayReact(HitReaction, ReactWeight);
        else if (hit.HitType == EHitType.Melee)
            _hitDirection = hit.Direction;
    }
}
