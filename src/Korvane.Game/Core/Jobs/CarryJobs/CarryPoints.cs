/*
 * Keeps a set of carry job triggers together with their map marks and switches each pair on and
 * off as one. The constructor prepares them and leaves them off. Activate first turns all off,
 * then shows either one random point or all of them, and returns the position to head for.
 * RemoveMarks takes the marks off the map at the end.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Quillon.Maths;

namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>The points of one kind: seen in the world and on the maps while they can be used.</summary>
internal sealed class CarryPoints
{
    private const float Beside = 5; // metres

    private readonly List<(CarryJobTrigger Trigger, IMapTarget? Mark)> _points = [];
    private readonly MapSystem _mapSystem;
    private readonly bool _oneAtATime;

    public CarryPoints(IReadOnlyList<ITriggerMarker> markers, ECarryTriggerType type, bool oneAtATime, MapSystem mapSystem)
    {
        (_mapSystem, _oneAtATime) = (mapSystem, oneAtATime);
        for (var i = 0; i < markers.Count; i++)
        {
            if (markers[i] is not CarryJobTrigger trigger)
                continue;

            // Skipped markers still count: with triggers at 0 and 2 and something else at 1, the
            // triggers get 0 and 2, their places in the given list.
            trigger.Initialize(type, i);
            trigger.SetActive(false);
            _points.Add((trigger, mapSystem.AddMarker<CommonTriggerMapTargetConfig>(trigger.Object)));
            Display(_points[^1], false);
        }
    }

    /// <returns>Where to go.</returns>
    public Vector3? Activate(Vector3 from, RandomSource random)
    {
        Deactivate();
        if (_points.Count == 0)
            return null;

        if (_oneAtATime)
        {
            var index = random.Range(0, _points.Count);
            // With 3 points, index 2 moves on to 0; a single point stays chosen, as (0 + 1) % 1 is
            // 0.
            if (Vector3.Distance(_points[index].Trigger.Position, from) < Beside)
                index = (index + 1) % _points.Count; // or whoever has just lost a load there would have the next one at once
            var chosen = _points[index];
            Display(chosen, true);
            return chosen.Trigger.Position;
        }

        _points.ForEach(point => Display(point, true));
        // All points are active, but only the nearest is returned. Squared distances order them
        // just as plain ones would, without the square root.
        return _points.MinBy(point => Vector3.DistanceSquared(point.Trigger.Position, from)).Trigger.Position;
    }

    public void Deactivate() => _points.ForEach(point => Display(point, false));

    /// <summary>The points themselves go with their group.</summary>
    public void RemoveMarks()
    {
        foreach (var (_, mark) in _points)
        {
            if (mark is not null)
                _mapSystem.RemoveMarker(mark);
        }
    }

    private void Display((CarryJobTrigger Trigger, IMapTarget? Mark) point, bool isActive)
    {
        point.Trigger.SetActive(isActive);
        if (point.Mark is not null)
            _mapSystem.DisplayMarker(point.Mark, isActive);
    }
}
