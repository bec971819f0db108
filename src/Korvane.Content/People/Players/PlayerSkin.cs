using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Meta.CharacterCustomization;
using Quillon;
using Quillon.Animation;
using Quillon.Rendering;
using Quillon.Tasks;

namespace Korvane.Content.People.Players;

/// <summary>
/// What can be seen of a player: what the server says they wear, or something at random. It is made on workers, so
/// somebody who comes into sight holds up no frame.
/// </summary>
public sealed class PlayerSkin(PlayerWardrobe wardrobe, bool isWoman) : Component
{
    private const float Glances = 4.5f, EyeHeight = 1.62f; // metres

    private GameObject? _figure; // null until the first clothes are ready
    private Task<PersonMesh>? _clothes; // held, or nobody else could share them
    private int _changes;

    private IPlayer Player => field ??= Object.Get<IPlayer>();
    private CustomizationBehaviour Worn => field ??= Object.Get<CustomizationBehaviour>();
    private SkeletonAnimator Animator => field ??= Object.Get<SkeletonAnimator>();

    protected override void OnStarted()
    {
        Animator.Constraints.Add(new Gaze(() => Host.Time.ScaledTime, Object.Id) { Weight = 1, Interest = FindInterest });
        Animator.Constraints.Add(new Expression(() => Host.Time.ScaledTime, FindMood, Object.Id) { Weight = 1 });
        Worn.LookChanged += Dress;
        Worn.HiddenChanged += Hide;
        Dress();
    }

    protected override void OnDestroyed()
    {
        Worn.LookChanged -= Dress;
        Worn.HiddenChanged -= Hide;
    }

    private Mood FindMood() => Player.SyncClientData switch
    {
        { AnimationState: EAnimationState.Flinch or EAnimationState.Ragdoll or EAnimationState.StandUp } => Mood.Hurt,
        { IsMicrophoneEnabled: true } => Mood.Speaking,
        { AnimationState: EAnimationState.MeleeCombat } => Mood.Angry,
        var shown => StreetAnimations.MoodOf(shown.AdditiveAnimationId) ?? StreetAnimations.MoodOf(shown.ScriptedAnimationId) ?? Mood.Calm,
    };

    /// <summary>Metres, of which those behind the camera count threefold.</summary>
    private float DistanceFromSight()
    {
        if (IsDestroyed || Host.Get<RenderWorld>().MainCamera is not { } camera)
            return float.MaxValue;

        var way = Transform.Position - camera.Transform.Position;
        return way.Length() * 2 - Vector3.Dot(way, camera.Transform.Forward);
    }

    /// <summary>People glance at the player who comes near, unless they have something else to look at.</summary>
    private Vector3? FindInterest() =>
        _figure is not null && Worn.NetworkObject.Client?.LocalPlayer?.Object is { } me && me != Object
        && Vector3.DistanceSquared(me.Transform.Position, Transform.Position) < Glances * Glances
        && Player.SyncClientData.AnimationState is EAnimationState.Idle or EAnimationState.Locomotion or EAnimationState.ScriptedAnimation
        && !StreetAnimations.IsAbsorbing(Player.SyncClientData.ScriptedAnimationId) && !StreetAnimations.IsAbsorbing(Player.SyncClientData.AdditiveAnimationId)
            ? me.Transform.Position + Vector3.UnitY * EyeHeight
            : null;

    private void Dress() => Host.Tasks.Detach(DressAsync(++_changes));

    private async Task DressAsync(int change)
    {
        // Several pieces change at once.
        if (!await Host.Tasks.NextFrame(token: Object.LifeToken).Quietly() || change != _changes)
            return;

        var look = Worn.Clothes.Count > 0 ? PersonLooks.Of(isWoman, Worn.Clothes.Values) : Crowd.Stranger(Player.OrderedPlayerId, isWoman);
        _clothes = wardrobe.DressAsync(look, Player.IsLocalPlayer ? null : DistanceFromSight);
        var mesh = await _clothes;
        if (IsDestroyed || change != _changes)
            return;

        _figure?.Destroy();
        _figure = new GameObject("Skin") { Active = !Worn.IsHidden };
        PersonBuilder.AddSkin(_figure, Animator, mesh);
        Object.Add(_figure);
    }

    private void Hide(bool isHidden) => _figure?.Active = !isHidden;
}
