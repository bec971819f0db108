/*
 * Notes which kinds of moving things the main camera has seen, and the second at which each was
 * first seen. Look gathers candidates from Living (people, vehicles, particles) and Scenery
 * (meshes), each with a kind, a place and the distance to which it can be seen, and keeps those
 * that pass IsInView. Movement is found by comparing a pose with the one stored at an earlier
 * look, so Look has to be called again and again. ToString tells the result.
 */
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Excursions;

/// <summary>
/// The kinds of things that have moved in view: in the picture, behind nothing solid, and large enough to be noticed. The player,
/// their car, clouds and rain don't count; all plants are one kind, and so is each animal, whatever it does.
/// </summary>
internal sealed class Sightings(Host host)
{
    /// <summary>Metres away for each metre of size: six pixels of 720.</summary>
    private const float Noticed = 100;

    /// <summary>Metres within which wind in cloth and leaves is seen, and waves.</summary>
    private const float WindSight = 45, WaveSight = 150;

    private readonly Dictionary<string, double> _seconds = [];
    private readonly Dictionary<Component, Matrix4x4> _poses = [];
    private readonly Dictionary<Mesh, (string Kind, Vector3 Place, float Sight)[]> _stirred = [];
    private readonly Camera _eye = host.Get<RenderWorld>().MainCamera!;

    /// <param name="seconds">Since the beginning.</param>
    public void Look(double seconds)
    {
        foreach (var (kind, place, sight) in Living().Concat(host.Scenes.FindAll<MeshRenderer>().SelectMany(Scenery)))
        {
            // A known kind skips the costly view test, but its candidates are still produced,
            // which keeps their stored poses current.
            if (!_seconds.ContainsKey(kind) && IsInView(place, sight))
                _seconds.Add(kind, seconds);
        }
    }

    public override string ToString() => $"{_seconds.Count} kinds moved: {string.Join(", ", _seconds.Select(static kind => $"{kind.Key} {kind.Value:0}"))}";

    private IEnumerable<(string Kind, Vector3 Place, float Sight)> Living()
    {
        foreach (var person in host.Scenes.FindAll<IPlayer>().Where(static person => !person.IsLocalPlayer && person.Transform.Parent is null))
        {
            // A walker counts up to 100 m away, a gesture made while standing only up to 50.
            if (HasMoved((Component)person))
                yield return ("walkers", person.Position + Vector3.UnitY, Noticed);
            else if (person.SyncClientData.ScriptedAnimationId is not "")
                yield return ("gestures", person.Position + Vector3.UnitY, Noticed / 2);
        }

        // A car whose inputs are overridden is the one a Chauffeur drives. HasMoved comes last, so
        // no pose is stored for it.
        foreach (var vehicle in host.Scenes.FindAll<BaseVehicle>().Where(vehicle => vehicle is not Car { Controller.OverridesInputs: true } && HasMoved(vehicle)))
            yield return ("traffic", vehicle.Transform.Position + Vector3.UnitY, 2 * Noticed);
        // The middle particle stands for the whole cloud. Sizes below 0.2 count as 0.2, which
        // gives at least 20 m of sight.
        foreach (var particles in host.Scenes.FindAll<ParticleSystem>().Where(static particles => particles is { IsOn: true, Count: > 0, Style.Name: not null }))
            yield return (particles.Style.Name!, particles.PositionOf(particles.Count / 2), Math.Max(particles.Style.Size.Max, 0.2f) * Noticed);
    }

    private IEnumerable<(string Kind, Vector3 Place, float Sight)> Scenery(MeshRenderer part)
    {
        if (part is not { IsOn: true, Visible: true, Mesh: { } mesh })
            return [];

        var (bounds, eye, bias) = (part.Bounds, _eye.Transform.Position, host.Get<RenderWorld>().Quality.DetailBias);
        // A draw distance of zero means no limit.
        var drawn = part.DrawDistance > 0 ? part.DrawDistance * bias : float.PositiveInfinity;
        if (part.IsStatic)
        {
            // Clamping the eye to the box gives the box's nearest point, so the distance is 0 from
            // inside. Far meshes are dropped before their vertices are read.
            return Vector3.Distance(Vector3.Clamp(eye, bounds.Min, bounds.Max), eye) > Math.Min(drawn, WindSight) ? []
                : StirredOf(part, mesh).Select(point => point with { Sight = Math.Min(point.Sight, drawn) });
        }

        var size = Math.Max(bounds.Size.X, Math.Max(bounds.Size.Y, bounds.Size.Z));
        // The kind is the last word of the mesh's name. The point aimed at is half the size nearer
        // to the eye than the centre, so that the thing doesn't hide itself: with a size of 2 m at
        // 10 m, it is 1 m nearer.
        return part.Object.FindInParent<Quillon.Network.NetworkObject>() is null && (mesh.Poses > 1 || HasMoved(part))
            ? [(mesh.Name.Split(' ')[^1].ToLowerInvariant(), Vector3.Lerp(bounds.Center, eye, size / 2 / Vector3.Distance(bounds.Center, eye)), Math.Min(size * Noticed, drawn))]
            : [];
    }

    /// <summary>What the graphics card moves of a mesh that stands still, a point every few metres.</summary>
    private (string Kind, Vector3 Place, float Sight)[] StirredOf(MeshRenderer part, Mesh mesh)
    {
        // Reading vertices is slow, so it is done once for each mesh, and an empty result is kept
        // as well.
        if (_stirred.TryGetValue(mesh, out var known))
            return known;

        // One kind for each material slot, null for what stands still. The order matters: names
        // are looked at only once water, other surfaces and foliage without sway are ruled out.
        var kinds = Array.ConvertAll(part.Materials.ToArray(), static material => material switch
        {
            { Kind: SurfaceKind.Water } => "waves",
            { Kind: not SurfaceKind.Foliage } or { Sway: 0 } => null,
            { Name: "Cloth" or "Awnings" } => "flags",
            { Name: "Emblems" } => "signs",
            { Name: "Laundry" or "Nets" } => "laundry",
            _ => "leaves",
        });
        var (vertices, world) = (new MeshVertex[mesh.VertexCount], part.Transform.WorldMatrix);
        mesh.CopyTo(vertices, new uint[mesh.IndexCount]);
        mesh.ForgetVertices();
        // Keeps one vertex of each kind in every cell of 3 units: x = 4 rounds to cell 1, x = 5 to
        // cell 2.
        return _stirred[mesh] = [.. vertices.Where(vertex => vertex.Slot < kinds.Length && kinds[vertex.Slot] is not null)
            .DistinctBy(vertex => (kinds[vertex.Slot], Vector3.Round(vertex.Position / 3)))
            .Select(vertex => (kinds[vertex.Slot]!, Vector3.Transform(vertex.Position, world), kinds[vertex.Slot] == "waves" ? WaveSight : WindSight))];
    }

    /// <summary>
    /// False at the first meeting, when there is nothing to compare. Each call replaces the stored
    /// pose, so slow drift doesn't add up. Without scaling, a turn of a little over 1 degree about
    /// the upright axis is enough.
    /// </summary>
    private bool HasMoved(Component thing)
    {
        var (isKnown, now) = (_poses.TryGetValue(thing, out var before), thing.Transform.WorldMatrix);
        _poses[thing] = now;
        return isKnown && (Vector3.Distance(before.Translation, now.Translation) > 0.1f || (before.X - now.X).Length() + (before.Y - now.Y).Length() > 0.02f);
    }

    private bool IsInView(Vector3 place, float sight)
    {
        var eye = _eye.Transform.Position;
        // The ray stops 0.3 m short of the place, or the surface there would block it. Vehicles
        // don't hide anything.
        return Vector3.Distance(place, eye) < sight && _eye.WorldToViewport(place) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }
            && !host.Get<PhysicsWorld>().IsBlocked(eye, place + Vector3.Normalize(eye - place) * 0.3f, LayerMask.World & ~LayerMask.Of(Layers.Vehicles));
    }
}
