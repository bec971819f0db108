using System.Numerics;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Puts a moving part where its motion has it at this moment. All that is alike moves in step, and what nobody sees rests.</summary>
internal sealed class SimpleAnimatedObject : Component, IUpdate
{
    private const float UnseenSeconds = 0.25f, SolidWithin = 50, SolidUpTo = 70; // metres
    private const float Hull = 6; // square metres from which cameras keep out of it

    private readonly Mover _mover;
    private readonly Renderer _renderer;
    private RenderWorld? _world; // null until the first frame
    private GameObject? _solids; // null until somebody comes near

    public SimpleAnimatedObject(Mover mover, Renderer renderer)
    {
        (_mover, _renderer) = (mover, renderer);
        renderer.Appeared += Resume;
    }

    public void Update(float delta)
    {
        _world ??= Host.Get<RenderWorld>();
        var (offset, turn, size) = _mover.Motion(Host.Time.ScaledTime, _world.Sky.Time);
        Transform.SetPose(_mover.Place + Vector3.Transform(offset, _mover.Turn), _mover.Turn * turn);
        Transform.LocalScale = new(size);
        if (_mover.Solids.Count > 0)
            BeSolidNear(_world.MainCamera?.Transform.Position ?? Transform.Position);
        if (_renderer.IsUnseen && _solids is not { Active: true })
            Rest(UnseenSeconds);
    }

    private void BeSolidNear(Vector3 viewer)
    {
        var bounds = _mover.Mesh.Bounds;
        var distance = Vector3.Distance(viewer, Transform.ToWorldPoint(bounds.Center)) - bounds.Radius;
        if (distance > SolidUpTo)
            _solids?.Active = false;
        else if (distance < SolidWithin && (_solids is not null || Host.TryGet<PhysicsWorld>(out _)))
            (_solids ??= AddSolids()).Active = true;
    }

    private GameObject AddSolids()
    {
        var isLarge = _mover.Solids.Any(static solid => solid.Size.X * solid.Size.Z > Hull);
        var solids = new GameObject(Object.Name) { Layer = isLarge ? Layers.Map : Layers.Props };
        solids.Add(new Body { IsKinematic = true });
        foreach (var solid in _mover.Solids)
            solids.Add(new BoxCollider { Size = solid.Size, Center = solid.Foot + Vector3.UnitY * (solid.Size.Y / 2) });
        Object.Add(solids);
        return solids;
    }
}
