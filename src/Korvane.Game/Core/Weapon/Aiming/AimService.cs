using Korvane.Game.Core.Player.HitBox;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Update;
using Quillon.Physics;

namespace Korvane.Game.Core.Weapon.Aiming;

public sealed record AimServiceConfig
{
    /// <summary>Metres from the player beyond which nothing is gained by turning the weapon.</summary>
    public float AimTargetDistanceOffset { get; init; } = 5;

    /// <summary>From the feet to where a far aim is seen from.</summary>
    public Vector3 PlayerYOffset { get; init; } = new(0, 1.5f, 0);

    /// <summary>Share of the way to the aim that the weapon makes in a second.</summary>
    public float LerpSpeed { get; init; } = 8;

    /// <summary>Metres.</summary>
    public float RaycastDistance { get; init; } = 100;

    /// <summary>Metres past the player's chest at which the look begins to count.</summary>
    public float RaycastPlayerOffset { get; init; } = 0.6f;
}

/// <summary>Knows what lies under the crosshair, and leads the weapon there.</summary>
/// <param name="aimTarget">What the body points its weapon at.</param>
public sealed class AimService(AimServiceConfig config, RaycastConfig bullets, ICameraService camera, Transform player, Transform aimTarget) : IUpdatable
{
    private const float FaceToFace = 0.3f; // metres by which people are met nearer than anything else
    private const float UnderSkin = 0.05f; // metres, or bullets that come from beside the eye would only graze it

    private static readonly LayerMask People = LayerMask.Of(Layers.HitBox);

    private Vector3 _targetLerpPoint;

    /// <summary>Somebody has come under the crosshair, or is no longer there.</summary>
    public event Action<bool>? EnemySpotted;

    /// <summary>Where the weapon points: a little behind the look.</summary>
    public Vector3 LerpTargetPoint { get; private set; }

    /// <summary>Where bullets go.</summary>
    public Vector3 RaycastTargetPoint { get; private set; }

    public bool IsEnemySpotted
    {
        get;
        private set
        {
            if (field == value)
                return;

            field = value;
            EnemySpotted?.Invoke(value);
        }
    }

    /// <summary>Who is under the crosshair, by network id; 0 while nobody is.</summary>
    public uint SpottedId { get; private set; }

    /// <summary>With each step of physics.</summary>
    public void BatchedFixedUpdate()
    {
        if (camera.Transform is not { } eye)
            return;

        var seen = Look(eye);
        if (Vector3.Distance(player.Position, seen) <= config.AimTargetDistanceOffset)
        {
            _targetLerpPoint = seen;
            return;
        }

        var origin = player.Position + config.PlayerYOffset;
        _targetLerpPoint = origin + WayTo(seen, origin) * config.AimTargetDistanceOffset;
    }

    /// <summary>Once a frame.</summary>
    public void BatchedUpdate()
    {
        LerpTargetPoint = Vector3.Lerp(LerpTargetPoint, _targetLerpPoint, Math.Clamp(Host.Current.Time.Delta * config.LerpSpeed, 0, 1));
        aimTarget.Position = LerpTargetPoint;
    }

    internal static Vector3 WayTo(Vector3 target, Vector3 origin)
    {
        var way = target - origin;
        var length = way.Length();
        return length > 1e-5f ? way / length : Vector3.Zero;
    }

    /// <summary>From behind the player nothing but the player would be hit, so it begins past them.</summary>
    /// <returns>Where the weapon has to point. It would swing as the look passes over a car if it followed whoever sits in there.</returns>
    private Vector3 Look(Transform eye)
    {
        var (world, way) = (Host.Current.Get<PhysicsWorld>(), eye.Forward);
        var origin = eye.Position + way * (Vector3.Dot(player.Position + config.PlayerYOffset - eye.Position, way) + config.RaycastPlayerOffset);
        var isMet = world.Ray(origin - way * FaceToFace, way, out var hit, FaceToFace, People) || world.Ray(origin, way, out hit, config.RaycastDistance, bullets.FireMask);
        var seen = isMet ? hit.Point : origin + way * config.RaycastDistance;
        var isSomebody = isMet && FindsSomebody(world, way, ref hit);
        RaycastTargetPoint = isSomebody ? hit.Point + way * UnderSkin : seen;
        SpottedId = isSomebody ? hit.Object.Get<HitBox>().NetId : 0;
        IsEnemySpotted = isSomebody;
        return seen;
    }

    /// <summary>Also behind what bullets pass. They come from beside the eye, so one that is sent to the door of a car misses who sits there.</summary>
    private bool FindsSomebody(PhysicsWorld world, Vector3 way, ref Hit hit)
    {
        var (origin, distance) = (hit.Point, config.RaycastDistance);
        while (hit.Layer != Layers.HitBox)
        {
            var target = hit.Object.Find<HitTargetMarker>() ?? hit.Body?.Object.Find<HitTargetMarker>(); // others would feel a bullet
            if (target?.ProcessHit(new(hit, way, Damage: 0)).TryPass(hit, way, ref origin, ref distance) != true
                || !world.Ray(origin, way, out hit, distance, bullets.FireMask))
                return false;
        }

        return true;
    }
}
