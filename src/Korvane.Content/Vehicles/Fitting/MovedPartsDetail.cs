using System.Numerics;
using Korvane.Game.Core.Vehicle.Parts;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>
/// From some way off a car is drawn as one closed piece. One with an open door, a dent or a lost part would mend itself
/// there, so it keeps its parts until it is far away.
/// </summary>
internal sealed class MovedPartsDetail : Component
{
    private const float SecondsBetweenLooks = 0.2f;

    private (Transform Part, Vector3 Position, Quaternion Rotation, DentedPanel? Panel)[] _parts = [];
    private LodGroup _group = null!; // this and the next two are set when the car is created
    private LodLevel[] _whole = null!, _inParts = null!;

    protected override void OnCreated()
    {
        _group = Object.Get<LodGroup>();
        _whole = _group.Levels;
        _inParts = [_whole[0] with { RelativeHeight = _whole[1].RelativeHeight }, .. _whole[1..]];
        _parts = [.. Object.Get<Vehicle>().Parts.Values.Select(static part =>
            (part.Transform, part.Transform.LocalPosition, part.Transform.LocalRotation, part.Find<DentedPanel>()))];
        Host.Tasks.Every(SecondsBetweenLooks, Look, Object.LifeToken);
    }

    private void Look()
    {
        var levels = _whole;
        foreach (var (part, position, rotation, panel) in _parts)
        {
            if (part.LocalPosition != position || part.LocalRotation != rotation || panel is { Metal.IsWhole: false })
                levels = _inParts;
        }

        if (_group.Levels != levels)
            _group.Levels = levels;
    }
}
