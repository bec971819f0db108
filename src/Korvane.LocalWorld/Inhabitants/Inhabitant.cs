using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Maths;
using Quillon.Network;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Somebody who lives here: a player like any other, whom the world itself moves.</summary>
public sealed class Inhabitant(NetworkObject networked)
{
    private const float FastestPlayer = 8; // metres a second, where a movement direction has the length 1
    private const float Steps = 48; // of a whole turn that are told to others

    private readonly SyncDataFromClient _shown = networked.Object.Get<SyncDataFromClient>();
    private readonly Transform _transform = networked.Object.Transform;
    private Appearance? _wanted; // the last one; null before anybody has asked for one

    public NetworkObject Networked => networked;
    public Vector3 Position { get; private set; }
    public Vector2 Place => new(Position.X, Position.Z);

    /// <summary>Degrees from north to the right.</summary>
    public float Heading { get; private set; }

    /// <summary>Something else has the body for a while. What is to be shown meanwhile is seen afterwards.</summary>
    public bool IsPaused
    {
        get;
        set
        {
            field = value;
            if (_wanted is { } wanted)
                Enter(wanted);
        }
    }

    public bool IsSeated => _wanted?.Animation.StartsWith("sit", StringComparison.Ordinal) ?? false;

    /// <summary>Somebody new moves to the city.</summary>
    /// <param name="who">Null for a stranger, who wears whatever clients think of.</param>
    public static NetworkObject Invite(NetworkServer server, WorldPlayers players, RandomSource random, Neighbour? who = null)
    {
        var isWoman = who?.IsWoman ?? random.Chance(0.5f);
        return server.Spawn((uint)(isWoman ? ENetworkObject.PlayerWoman : ENetworkObject.Player), built =>
        {
            var state = built.Object.Get<SyncDataFromServer>().Server;
            state.OrderedPlayerId = players.TakeNumber();
            state.Gender = isWoman ? CustomizationBehaviour.EGender.Female : CustomizationBehaviour.EGender.Male;
            state.HasMovement = true;
            built.Object.Get<SyncDataFromClient>().IsGrounded = true;
            var health = built.Object.Get<NetworkHealth>();
            health.Server.CurrentHealth = health.MaxHealth;
            who?.Dress(built.Object.Get<CustomizationBehaviour>());
        });
    }

    /// <summary>Somewhere else at once.</summary>
    public void Appear(Vector3 position, float heading)
    {
        (Position, Heading) = (position, heading);
        networked.Object.Get<ExtrapolatingNetworkTransform>().ServerTeleport(position, Rotations.FromEuler(0, heading, 0));
    }

    public void MoveTo(Vector3 position, float heading)
    {
        (Position, Heading) = (position, heading);
        _transform.SetPose(position, Rotations.FromEuler(0, heading, 0));
    }

    /// <summary>Still on the way there from an earlier place.</summary>
    /// <param name="left">The share that lies before them; 0 when they are there.</param>
    public void ShowOnTheWay(Vector3 from, float left) => _transform.Position = Vector3.Lerp(Position, from, left);

    public void ShowWalking(float direction, float speed)
    {
        // Few different values, since each new one is sent to all who see it.
        speed = MathF.Round(speed * 10) / 10;
        var (sin, cos) = MathF.SinCos(MathF.Round(direction / 360 * Steps) / Steps * MathF.Tau);
        Enter(new(EAnimationState.Locomotion, "", new Vector3(sin, 0, cos) * (speed / FastestPlayer), speed));
    }

    public void ShowStanding() => ShowResting(EAnimationState.Idle);

    /// <param name="animation">By the name that players choose it by.</param>
    public void ShowDoing(string animation) => ShowResting(EAnimationState.ScriptedAnimation, animation);

    /// <summary>With arms and head, whatever the legs do. Empty for nothing.</summary>
    public void ShowGesture(string animation)
    {
        if (_shown.AdditiveAnimationId != animation)
            _shown.AdditiveAnimationId = animation;
    }

    /// <summary>One blow with the fists. Each looks different from the one before.</summary>
    public void ShowBlow()
    {
        _shown.MeleeCombatAnimationId = (byte)((_shown.MeleeCombatAnimationId + 1) % 3);
        ShowResting(EAnimationState.MeleeCombat);
    }

    /// <summary>To all who see it: the body bleeds. What it does next is up to whoever moves it.</summary>
    public void ShowHit(NetworkHitData hit) => networked.Object.Get<NetworkHealth>().Server.RpcHit(hit with { Amount = -hit.Amount });

    /// <summary>Something that the body does by itself, such as reeling or lying.</summary>
    public void Show(EAnimationState state) => ShowResting(state);

    private void ShowResting(EAnimationState state, string animation = "") => Enter(new(state, animation, Vector3.Zero, 0));

    private void Enter(in Appearance wanted)
    {
        _wanted = wanted;
        if (IsPaused)
            return;

        var (state, animation, _, _) = wanted;
        (_shown.MovementDirection, _shown.ForwardSpeed) = (wanted.Direction, wanted.Speed);
        // The id first: whoever sees the state asks for it.
        if (_shown.ScriptedAnimationId != animation)
            _shown.ScriptedAnimationId = animation;
        if (_shown.AnimationState != state)
            _shown.AnimationState = state;
    }

    private readonly record struct Appearance(EAnimationState State, string Animation, Vector3 Direction, float Speed);
}
