/*
 * Plays the blow whose index stands in the player's synced data and turns marks in the clips into
 * events. Enter plays the current index, then follows its changes until Exit; CombatType picks the
 * list that the index counts in. The marks are attached only in InitializeOnLocalPlayer.
 */
using Korvane.Game.Core.Player.Actions.MeleeCombat;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>Blows with the fists or something in them. The action state chooses which; others only see it.</summary>
public sealed class MeleeCombatState : CharacterState
{
    private Playback? _attack;

    public override EAnimationState Type => EAnimationState.MeleeCombat;

    public MeleeCombatConfig MeleeCombatConfig { get; init; } = new();
    public required IReadOnlyDictionary<EMeleeCombat, Motion[]> Attacks { get; init; }
    /// <summary>Changes with what is in the hand.</summary>
    public EMeleeCombat CombatType { get; set; } = EMeleeCombat.Fists;

    public int ClipsCount => Clips.Length;

    /// <summary>
    /// With no blow playing the next may start at once.
    /// </summary>
    public bool CanPlayNextAnimation =>
        _attack is not { IsPlaying: true } || _attack.NormalizedTime > MeleeCombatConfig.NormalizedLengthToNextAttack;

    private Motion[] Clips => Attacks.GetValueOrDefault(CombatType) ?? [];

    /// <summary>From here to the blow the body turns towards its target.</summary>
    public event Action? MotionWarpingStarted;

    public event Action? MotionWarpingEnded;
    public event Action? RightHandAttackStarted;
    public event Action? LeftHandAttackStarted;
    public event Action? AttackEnded;
    public event Action? AnimationEnded;

    public override void InitializeOnLocalPlayer()
    {
        // Covers the clips of all combat types, since CombatType can change later without this
        // running again.
        foreach (var clip in Attacks.Values.SelectMany(static clips => clips))
        {
            var playback = Animation.BaseLayer.Prepare(clip);
            playback.OnMark("MotionWarping", () => MotionWarpingStarted?.Invoke());
            playback.OnMark("RightHandAttackStart", () =>
            {
                // Turning ends before the blow is announced, so its listeners find the warping
                // already over.
                MotionWarpingEnded?.Invoke();
                RightHandAttackStarted?.Invoke();
            });
            playback.OnMark("LeftHandAttackStart", () =>
            {
                MotionWarpingEnded?.Invoke();
                LeftHandAttackStarted?.Invoke();
            });
            playback.OnMark("AttackEnd", () => AttackEnded?.Invoke());
            playback.Ended = () => AnimationEnded?.Invoke();
        }
    }

    public override void Enter()
    {
        Player.SyncClientData.MeleeCombatChanged += PlayAnimation;
        PlayAnimation(Player.SyncClientData.MeleeCombatAnimationId);
    }

    public override void Exit()
    {
        // Otherwise a new index would play a blow over whatever state came next.
        Player.SyncClientData.MeleeCombatChanged -= PlayAnimation;
        _attack = null;
    }

    public void PlayAnimation(byte index)
    {
        // An index past the end plays the first clip: 7 among 3 becomes 0. Without clips nothing
        // plays and _attack stays as it was.
        if (ClipsCount > 0)
            _attack = Animation.BaseLayer.Play(Clips[index < ClipsCount ? index : 0]);
    }
}
