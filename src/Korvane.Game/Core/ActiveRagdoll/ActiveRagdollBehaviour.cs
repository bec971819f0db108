using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Quillon.Animation;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Physics.Joints;

namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>
/// Lets a body fall by the laws of physics, while its muscles try to hold a pose. On while it falls. Its limbs are then
/// objects of their own beside the player, so that the player can be taken along to where the body has come.
/// </summary>
public sealed class ActiveRagdollBehaviour : Component, IFixedUpdate, ILateUpdate
{
    private const float SettlingSpeed = 2.5f; // metres a second
    private const float ThrownSeconds = 0.5f, RunOverSeconds = 3; // after these two a vehicle passes over who it has hit, and the next one can hit them
    private const float HipsOfSwimmer = 0.95f; // metres above the player
    private const float DiveSeconds = 1, WaveSpeed = 0.1f; // a floating body that has had time to come up sinks no faster than a wave

    private readonly Ragdoll _ragdoll = new();
    private IPlayer _player = null!; // the six are set when the body is created
    private SkeletonAnimator _animator = null!;
    private RagdollPose _pose = null!;
    private RagdollGrip _grip = null!;
    private RagdollLead _lead = null!;
    private RagdollBuoyancy _buoyancy = null!;
    private long _createdIn; // frame
    private bool _hasLanded;
    private float _floatSeconds;
    private float _hitSeconds; // since a vehicle has run the local player over

    public ActiveRagdollBehaviour() => Enabled = false;

    public required IReadOnlyList<RagdollBone> Bones { get; init; }

    /// <summary>What the muscles try to hold; that of a limp body with little strength, or it would stay as it has fallen.</summary>
    public required IReadOnlyDictionary<EActiveRagdollAnimation, AnimationClip> Poses { get; init; }

    /// <summary>Names of bones that carry cloth. It lies on the limbs while the body falls, whatever it did before.</summary>
    public IReadOnlyList<string> Cloth { get; init; } = [];

    public ActiveRagdollConfig Config { get; init; } = new();

    /// <summary>Where the hips are while the body falls; otherwise about there.</summary>
    public Transform Hips => _ragdoll.Limbs[0].Bone.Transform;

    /// <summary>
    /// Of the hips from the player. Who stands is where their feet are, and a limp body soon where its hips are. At once would be
    /// a leap, which throws the body into the air for all who see the player through the network.
    /// </summary>
    public Vector3 Offset { get; private set; }

    /// <summary>Of the player, as soon as a body that floats or has floated swims; minus infinity before.</summary>
    public float SwimmingHeight { get; private set; } = float.NegativeInfinity;

    /// <summary>Null while the body doesn't fall.</summary>
    public Body? HipsRigidbody => _ragdoll.Hips;

    /// <summary>Something has run the local player over: the force and what it was.</summary>
    public event Action<Vector3, Collider>? Impacted;

    /// <summary>The hips have met the ground for the first time in this fall.</summary>
    public event Action? Landed;

    private PlayerTriggerMarker? Marker => field ??= Object.FindInChildren<PlayerTriggerMarker>(includeInactive: true);

    public float PlayerMass => _player.ImpactDetector.Config.PlayerMass;

    public void Enable(EActiveRagdollAnimation animation)
    {
        if (!Enabled)
        {
            _player.ImpactDetector.Disable();
            _player.Controller.Enabled = false;
            _player.ToggleCollider(false);
            Marker?.SetLying(true);
            Hips.Object.SetParent(null);
            _pose.TakeFrom(_animator);
            Offset = Hips.Position - Transform.Position;
            if (_createdIn == Host.Time.FrameCount)
                LayDown(); // somebody who comes into sight has fallen before
            _ragdoll.Fall(Vector3.Zero);
            foreach (var limb in _ragdoll.Limbs)
                limb.Bone.Get<Body>().Interpolate = true;
            if (!_player.IsLocalPlayer)
                _lead.Begin();
            (_hasLanded, _floatSeconds, _hitSeconds) = (false, 0, RunOverSeconds);
            HipsRigidbody!.ContactStarted += OnContact;
            Enabled = true;
        }

        SetRagdollAnimation(animation);
    }

    /// <summary>For a body that has fallen before: at once it lies where and how it has come to rest.</summary>
    public void LayDown()
    {
        _lead.LayDown(floats: _player.SyncClientData.IsSwimming);
        Offset = Hips.Position - Transform.Position;
    }

    public void Disable()
    {
        if (!Enabled)
            return;

        Enabled = false;
        _pose.ShowOn(_animator); // the player may just have been moved to where the body lies
        _ragdoll.Stop();
        Object.Add(Hips.Object);
        Hips.SetLocalPose(_animator.Skeleton.BindPositions[0], Quaternion.Identity);
        _player.ToggleCollider(true);
        Marker?.SetLying(false);
        _player.Controller.Enabled = true;
        _player.ImpactDetector.Enable();
    }

    public void SetRagdollAnimation(EActiveRagdollAnimation animation)
    {
        _pose.Clip = Poses.GetValueOrDefault(animation);
        var muscle = animation == EActiveRagdollAnimation.None ? Config.DefaultDriveData : Config.ActiveDriveData;
        foreach (var limb in _ragdoll.Limbs)
            limb.Bone.Find<BallJoint>()?.Muscle = muscle;
    }

    /// <summary>An impulse in newton seconds.</summary>
    public void AddForce(Vector3 force) => HipsRigidbody?.AddImpulse(force);

    public void SetVelocityToBones(Vector3 velocity)
    {
        foreach (var limb in _ragdoll.Limbs)
            limb.Bone.Find<Body>()?.Velocity = velocity;
    }

    public void SetActiveImpactDetector(bool isActive)
    {
        if (isActive)
            _player.ImpactDetector.Enable();
        else
            _player.ImpactDetector.Disable();
    }

    public void FixedUpdate(float delta)
    {
        if (!HipsRigidbody!.IsKinematic)
            _buoyancy.Update(Host.Get<PhysicsWorld>());
    }

    public void LateUpdate(float delta)
    {
        if (HipsRigidbody!.IsKinematic)
            Float(Transform.Position + Offset, delta);
        else if (!_player.IsLocalPlayer)
            _lead.Update(Transform.Position + Offset, delta);
        else
            LetPass(delta);
        Offset = Smooth.MoveTowards(Offset, Vector3.Zero, SettlingSpeed * delta);
        _grip.Update();
        _pose.Hold(Host.Time.Now);
        _pose.ShowOn(_animator);
    }

    protected override void OnCreated()
    {
        _createdIn = Host.Time.FrameCount;
        _player = Object.Get<IPlayer>();
        _animator = Object.Get<SkeletonAnimator>();
        _pose = new RagdollPose(_animator.Skeleton, Bones, Cloth);
        _ragdoll.Limbs = _pose.Limbs;
        _grip = new RagdollGrip(_pose.Limbs);
        _lead = new RagdollLead(_pose.Limbs, Transform);
        _buoyancy = new RagdollBuoyancy(_pose.Limbs);
        Hips.Object.Add(_ragdoll);
        Object.Add(Hips.Object);
        _player.ImpactDetector.Collision += ActivateOnCollision;
    }

    protected override void OnDestroyed()
    {
        _player.ImpactDetector.Collision -= ActivateOnCollision;
        Hips.Object.Destroy();
    }

    /// <summary>Or a car that rolls on would carry its victim along below it, as far as it goes.</summary>
    private void LetPass(float delta)
    {
        if (_hitSeconds >= RunOverSeconds)
            return;

        _hitSeconds += delta;
        foreach (var limb in _ragdoll.Limbs)
            limb.Bone.Get<Body>().LetsTrafficPass = _hitSeconds is > ThrownSeconds and < RunOverSeconds;
    }

    /// <summary>Who comes to in the water sinks to a swimmer's depth. Others may see that before they hear why, and no head goes under.</summary>
    private void Float(Vector3 place, float delta)
    {
        _floatSeconds += delta;
        if (!_player.IsLocalPlayer && _floatSeconds > DiveSeconds)
            place.Y = MathF.Max(place.Y, Hips.Position.Y - WaveSpeed * delta);
        Hips.Position = place;
        SwimmingHeight = place.Y - HipsOfSwimmer;
    }

    private void OnContact(in Contact contact)
    {
        if (_hasLanded || contact.Other.Layer == Layers.Ragdoll)
            return;

        _hasLanded = true;
        Landed?.Invoke();
    }

    private void ActivateOnCollision(Vector3 force, Collider other)
    {
        // Others fall when their own machine says so.
        if (_player.ActionStateMachine is not { } actions || actions.CurrentStateIs(typeof(RagdollState)) || !actions.CanEnter<RagdollState>())
            return;

        actions.Enter<RagdollState, RagdollStateData>(
            new RagdollStateData(true, true, EActiveRagdollAnimation.Protect, force, UseSetVelocity: false));
        if (other.Layer == Layers.Vehicles)
            _hitSeconds = 0;
        Impacted?.Invoke(force, other);
    }
}
