using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>What can be seen of one animal.</summary>
internal sealed class Creature
{
    private readonly MeshRenderer _renderer;
    private Flip _shown;

    /// <param name="phase">0 to 1, so that no two move alike.</param>
    public Creature(GameObject home, Flip first, float phase)
    {
        var body = new GameObject(first.Mesh.Name);
        (_shown, _renderer) = (first, body.Add(new MeshRenderer(first.Mesh, first.Material) { Properties = new() { FlipbookPhase = phase } }));
        home.Add(body);
    }

    /// <param name="ahead">Need not be level, nor of length 1.</param>
    /// <param name="bank">Radians that it leans to the left.</param>
    public void Show(Flip doing, Vector3 position, Vector3 ahead, float bank = 0)
    {
        if (!ReferenceEquals(doing, _shown))
        {
            (_shown, _renderer.Mesh) = (doing, doing.Mesh);
            _renderer.SetMaterial(0, doing.Material);
        }

        var climb = MathF.Atan2(ahead.Y, new Vector2(ahead.X, ahead.Z).Length());
        _renderer.Transform.SetPose(position, Quaternion.CreateFromYawPitchRoll(MathF.Atan2(ahead.X, ahead.Z), -climb, bank));
    }
}
