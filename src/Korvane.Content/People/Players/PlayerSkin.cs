using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Meta.CharacterCustomization;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.People.Players;

/// <summary>
/// What can be seen of a player: what the server says they wear, or something at random. It is made on workers, so
/// somebody who comes into sight holds up no frame.
/// </summary>
public sealed class PlayerSkin(PlayerWardrobe wardrobe, bool isWoman) : Component, IUpdate
{
    private const float Glances = 4.5f, EyeHeight = 1.62f; // metres
    private const float Growth = 0.08f; // of the size in a second

    private readonly GameObject _stature = new("Stature"); // of the skin and what the hands hold
    private Sway? _sway; // null until the start
    private float _size = 1;
    private GameObject? _figure; // null until the first clothes are ready
    private Task<PersonMesh>? _clothes; // held, or nobody else could share them
    private int _changes;

    private IPlayer Player => field ??= Object.Get<IPlayer>();
    private CustomizationBehaviour Worn => field ??= Object.Get<CustomizationBehaviour>();
    private SkeletonAnimator Animator => field ??= Object.Get<SkeletonAnimator>();

    /// <summary>Vehicles are made for one size, and so are the bodies of who falls.</summary>
    public void Update(float delta)
    {
        var wanted = Player.SyncClientData.AnimationState is EAnimationState.Vehicle or EAnimationState.Ragdoll ? 1 : _size;
        if (_stature.Transform.LocalScale.X == wanted)
            Rest();
        else
            _stature.Transform.LocalScale = new(Smooth.MoveTowards(_stature.Transform.LocalScale.X, wanted, Growth * delta));
    }

    protected override void OnStarted()
    {
        Object.Add(_stature);
        foreach (var hold in (ReadOnlySpan<Transform>)
            [Animator.BoneTransform(HumanRig.Prefix + "LeftHand"), Animator.BoneTransform(HumanRig.Prefix + "RightHand"), Object.Get<CarryState>().HoldItemPoint.Transform])
            hold.Object.SetParent(_stature, keepWorldPose: false);
        Animator.Constraints.Add(new Gaze(() => Host.Time.ScaledTime, Object.Id) { Weight = 1, Interest = FindInterest });
        Animator.Constraints.Add(new Expression(() => Host.Time.ScaledTime, FindMood, Object.Id) { Weight = 1 });
        Animator.Constraints.Add(_sway = new Sway(() => Host.Time.ScaledTime));
        Worn.LookChanged += Dress;
        Worn.HiddenChanged += Hide;
        Player.SyncClientData.AnimationStateChanged += OnStateChanged;
        Hide(Worn.IsHidden);
        Dress();
    }

    protected override void OnDestroyed()
    {
        Worn.LookChanged -= Dress;
        Worn.HiddenChanged -= Hide;
        Player.SyncClientData.AnimationStateChanged -= OnStateChanged;
    }

    private void OnStateChanged(EAnimationState old, EAnimationState state) => Resume();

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
        if (!await Host.Tasks.Next(FramePhase.AfterUpdate, Object.LifeToken).Quietly() || change != _changes)
            return;

        var look = Worn.Clothes.Count > 0 ? PersonLooks.Of(isWoman, Worn.Clothes.Values, Worn.BodySkinId) : Crowd.Stranger(Player.OrderedPlayerId, isWoman);
        _clothes = wardrobe.DressAsync(look, Player.IsLocalPlayer ? null : DistanceFromSight);
        var mesh = await _clothes;
        if (IsDestroyed || change != _changes)
            return;

        // Players reach for things with their hands, so they keep the skeleton's size.
        (_size, _sway!.Weight) = (Player.IsLocalPlayer ? 1 : look.Size, look.Swings ? 1 : 0);
        _stature.Transform.LocalScale = new(Player.SyncClientData.AnimationState == EAnimationState.Vehicle ? 1 : _size);
        Resume();
        _figure?.Destroy();
        _figure = new GameObject("Skin");
        PersonBuilder.AddSkin(_figure, Animator, mesh).MovesEachFrame = Player.IsLocalPlayer;
        _stature.Add(_figure);
    }

    private void Hide(bool isHidden) => _stature.Active = !isHidden;
}
