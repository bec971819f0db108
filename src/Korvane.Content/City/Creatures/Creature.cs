using System.Numerics;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>What can be seen of one animal.</summary>
internal sealed class Creature
{
    private readonly Flip[] _flips;
    private readonly MeshRenderer[] _renderers; // one for each, since changing a mesh would be garbage
    private MeshRenderer? _shown; // null while it hides
    private bool _isSolid;

    /// <param name="phase">0 to 1, so that no two move alike.</param>
    /// <param name="flips">All that it can do.</param>
    public Creature(GameObject home, float phase, params Flip[] flips)
    {
        var (body, own) = (new GameObject("Creature"), new PropertyBlock { FlipbookPhase = phase });
        (_flips, _renderers) = (flips, Array.ConvertAll(flips,
            flip => body.Add(new MeshRenderer(flip.Mesh, flip.Material) { Properties = own, Visible = false })));
        home.Add(body);
    }

    public Vector3 Position => _renderers[0].Transform.Position;

    public bool IsUnseen => _shown is { IsUnseen: true };

    public void OnAppearing(Action appeared)
    {
        foreach (var renderer in _renderers)
            renderer.Appeared += appeared;
    }

    /// <summary>From now on nobody walks through it. Until somebody comes near, physics needn't know of it.</summary>
    public void MakeSolid(Vector3 size)
    {
        var body = _renderers[0].Object;
        if (_isSolid)
            return;

        (_isSolid, body.Layer) = (true, Layers.Props);
        body.Add(new Body { IsKinematic = true });
        body.Add(new BoxCollider { Size = size, Center = new(0, size.Y / 2, size.Z * 0.06f) });
    }

    /// <param name="doing">Null hides it.</param>
    /// <param name="ahead">Need not be level, nor of length 1.</param>
    /// <param name="bank">Radians that it leans to the left.</param>
    public void Show(Flip? doing, Vector3 position, Vector3 ahead, float bank = 0)
    {
        var before = _shown;
        _shown = null;
        for (var i = 0; i < _flips.Length; i++)
            _shown = ReferenceEquals(_flips[i], doing) ? _renderers[i] : _shown;
        before?.Visible = before == _shown;
        _shown?.Visible = true;

        var climb = MathF.Atan2(ahead.Y, new Vector2(ahead.X, ahead.Z).Length());
        _renderers[0].Transform.SetPose(position, Quaternion.CreateFromYawPitchRoll(MathF.Atan2(ahead.X, ahead.Z), -climb, bank));
    }
}
