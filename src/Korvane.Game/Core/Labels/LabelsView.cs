using System.Numerics;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon;
using Quillon.Interface;

namespace Korvane.Game.Core.Labels;

/// <summary>Floats words above their places, unless a wall is in between.</summary>
public sealed class LabelsView : BaseView
{
    private const float Reach = 25, AboveGround = 1.9f; // metres

    private readonly Dictionary<int, WorldPin> _pins = [];

    public void AddLabel(int id, LabelData label)
    {
        var text = new Quillon.Interface.Label { Role = TextRole.Strong, Glow = Color.Black.WithAlpha(0.7f), Place = Place.Center() };
        text.SetKey(label.LocalizeKey, [.. label.Parameters.Select(object (parameter) =>
            label.IsParamsLocalized ? Host.Texts.Get(parameter) : parameter)]);
        var pin = new WorldPin { Offset = label.Position + Vector3.UnitY * AboveGround, Reach = Reach, HidesBehindWalls = true };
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
}
