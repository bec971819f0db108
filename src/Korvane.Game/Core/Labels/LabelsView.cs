using System.Numerics;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon;
using Quillon.Interface;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Game.Core.Labels;

/// <summary>Floats words above their places, unless a wall is in between.</summary>
public sealed class LabelsView : BaseView, IUpdate
{
    private const float Reach = 25, AboveGround = 1.9f; // metres
    private const int FramesBetweenLooks = 5;

    private readonly Dictionary<int, WorldPin> _pins = [];

    public void AddLabel(int id, LabelData label)
    {
        var text = new Quillon.Interface.Label { Role = TextRole.Strong, Glow = Color.Black.WithAlpha(0.7f), Place = Place.Center() };
        text.SetKey(label.LocalizeKey, [.. label.Parameters.Select(object (parameter) =>
            label.IsParamsLocalized ? Host.Texts.Get(parameter) : parameter)]);
        var pin = new WorldPin { Offset = label.Position + Vector3.UnitY * AboveGround, Reach = Reach };
        pin.Add(text);
        Add(pin);
        _pins.Add(id, pin);
    }

    public void RemoveLabel(int id)
    {
        if (_pins.Remove(id, out var pin))
            pin.Object.Destroy();
    }

    public void Clear()
    {
        foreach (var id in _pins.Keys.ToArray())
            RemoveLabel(id);
    }

    public void Update(float delta)
    {
        if (Host.Time.FrameCount % FramesBetweenLooks != 0 || Host.Get<RenderWorld>().MainCamera is not { } camera)
            return;

        var (world, eye) = (Host.Get<PhysicsWorld>(), camera.Transform.Position);
        foreach (var pin in _pins.Values)
            pin.Visible = Vector3.DistanceSquared(eye, pin.Offset) < Reach * Reach && !world.IsBlocked(eye, pin.Offset, LayerMask.World);
    }
}
