/*
 * Builds one WorldPin with a painted text plate for each label and keeps it in _pins by id.
 * LabelsPresenter decides which labels are here. RemoveLabel destroys a pin, and Clear does so for
 * all.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.Core.Labels;

/// <summary>Floats words above their places, unless a wall is in between.</summary>
public sealed class LabelsView : BaseView
{
    private const float Reach = 30, AboveGround = 2.7f; // metres

    private static readonly Surface Plate = new() { Fill = Palette.Night.WithAlpha(0.72f), Corners = 10 };

    private readonly Dictionary<int, WorldPin> _pins = [];

    public void AddLabel(int id, LabelData label)
    {
        var text = new Quillon.Interface.Label { Role = TextRole.Strong, TextAlign = 0.5f };
        text.SetKey(label.LocalizeKey, [.. label.Parameters.Select(object (parameter) =>
            label.IsParamsLocalized ? Host.Texts.Get(parameter) : parameter)]);
        var plate = new Row(padding: new Edges(12, 6)) { text }.Painted(Plate).At(Place.Center());
        // A place at height 10 gets its words at 12.7.
        var pin = new WorldPin { Offset = label.Position + Vector3.UnitY * AboveGround, Reach = Reach, HidesBehindWalls = true, Words = plate };
        pin.Add(plate);
        Add(pin);
        // Throws on an id that is already here.
        _pins.Add(id, pin);
    }

    public void RemoveLabel(int id)
    {
        if (_pins.Remove(id, out var pin))
            pin.Object.Destroy();
    }

    public void Clear()
    {
        // Walks a copy of the keys, as RemoveLabel changes _pins.
        foreach (var id in _pins.Keys.ToArray())
            RemoveLabel(id);
    }
}
