using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Quillon.Physics.Solver;

/// <summary>A collider in the tree of triggers: its pieces at their places in the world, in boxes with some slack.</summary>
internal sealed class OverlapVolume
{
    private readonly List<(Piece Piece, Vector3 Offset, Quaternion Turn)> _parts = [];

    /// <summary>Another one at each entrance.</summary>
    public int Id { get; private set; }

    public Collider Collider { get; private set; } = null!; // from its entrance on

    /// <summary>Hit boxes and the camera's walls are for queries only.</summary>
    public bool Detects { get; private set; }

    /// <summary>It may have new neighbours.</summary>
    public bool HasNewBox { get; set; }

    public bool HasMoved { get; set; }

    public void Enter(Collider collider, DynamicTree tree, int id)
    {
        (Collider, Id, Detects, HasNewBox, HasMoved) = (collider, id, collider.IsTrigger || !collider.IsGhost, true, false);
        CollectionsMarshal.SetCount(_parts, collider.Pieces.Count);
        for (var i = 0; i < _parts.Count; i++)
        {
            var (piece, offset, turn) = _parts[i] = PartOf(collider.Pieces[i], _parts[i].Piece);
            piece.Volume = this;
            piece.Carry(collider.Transform.Position + Vector3.Transform(offset, collider.Transform.Rotation), collider.Transform.Rotation * turn);
            tree.AddProxy(piece, active: false);
        }
    }

    public void Follow(DynamicTree tree, Vector3 position, Quaternion rotation)
    {
        foreach (var (piece, offset, turn) in _parts)
        {
            if (!piece.Carry(position + Vector3.Transform(offset, rotation), rotation * turn))
                continue;

            tree.Update(piece);
            HasNewBox = true;
        }
    }

    public void Leave(DynamicTree tree)
    {
        foreach (var part in _parts)
            tree.RemoveProxy(part.Piece);
    }

    /// <summary>So that it keeps nothing alive until another collider needs it.</summary>
    public void Clear()
    {
        Collider = null!;
        _parts.Clear();
    }

    public void FindNeighbours(DynamicTree tree, List<IDynamicTreeProxy> found)
    {
        var sink = new PhysicsWorld.Sink(found);
        foreach (var part in _parts)
            tree.Query(ref sink, part.Piece.WorldBoundingBox);
    }

    /// <summary>They can't come to touch without one of them getting a new box, unless this is true.</summary>
    public bool IsNear(OverlapVolume other) =>
        Any(other, static (a, b) => !JBoundingBox.Disjoint(a.WorldBoundingBox, b.WorldBoundingBox));

    public bool Touches(OverlapVolume other) => Any(other, static (a, b) => NarrowPhase.Overlap(a, b, Quaternion.Identity, Vector3.Zero));

    private bool Any(OverlapVolume other, Func<Piece, Piece, bool> holds)
    {
        foreach (ref readonly var own in CollectionsMarshal.AsSpan(_parts))
        {
            foreach (ref readonly var foreign in CollectionsMarshal.AsSpan(other._parts))
            {
                if (holds(own.Piece, foreign.Piece))
                    return true;
            }
        }

        return false;
    }

    /// <summary>The solver keeps the pieces of what is solid, and they lie about the centre of mass; copies lie about the object.</summary>
    /// <param name="before">At that place when it was last here; null at first.</param>
    private (Piece Piece, Vector3 Offset, Quaternion Turn) PartOf(Piece piece, Piece? before)
    {
        if (Collider is not { IsGhost: false, Body: { } body, Transform: var transform })
            return (piece, piece.Position, piece.Rotation);

        var back = Quaternion.Conjugate(transform.Rotation);
        var position = body.WorldCenterOfMass + Vector3.Transform(piece.Position, body.Rotation);
        var copy = before is null || before == piece ? new Piece(Collider, piece.Part) : before;
        copy.Become(piece.Form, piece.Material, default, Quaternion.Identity);
        return (copy, Vector3.Transform(position - transform.Position, back), back * body.Rotation * piece.Rotation);
    }
}
