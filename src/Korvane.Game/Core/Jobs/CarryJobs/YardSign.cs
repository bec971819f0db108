using Korvane.Game.Core.Player;
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Map.PathService;

namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>
/// Leads across the yard: the sign goes ahead round all that stands there, until it hangs over the goal. From far away, and where
/// the map shows no other way, its line leads there too.
/// </summary>
internal sealed class YardSign(DestinationPointerService pointers, MapPathService paths, Host host)
{
    private const float Stride = 2, Jump = 6, Near = 9; // metres: of the player before it looks again, and of the sign, unless the player is near it
    private const double LookSeconds = 0.6;

    private static readonly Type Owner = typeof(ClientCarryJobsSystem);

    private int _goals; // a way that is found too late is no longer wanted
    private NavigationPath? _line; // null until the map shows one to the goal

    public void LeadTo(IPlayer player, Vector3 goal)
    {
        RemoveLine();
        pointers.SetPointers(Owner, goal); // until the way is known
        host.Tasks.Detach(LeadAsync(player, goal, ++_goals));
    }

    public void Hide()
    {
        _goals++;
        RemoveLine();
        pointers.RemovePointers(Owner);
    }

    private void DrawLine(Vector3 goal)
    {
        if (paths.GetPath<NavigationPath>() is not null)
            return;

        paths.CreatePath<NavigationPath>(goal, hasSign: true);
        _line = paths.GetPath<NavigationPath>();
    }

    private void RemoveLine()
    {
        if (_line is not null)
            paths.RemovePath(_line);
        _line = null;
    }

    private async Task LeadAsync(IPlayer player, Vector3 goal, int number)
    {
        if (host.Scenes.Find<IMapWays>() is not { } ways)
            return;

        var (shown, seen) = (goal, new Vector3(float.MaxValue));
        for (; number == _goals; await host.Tasks.Delay(LookSeconds))
        {
            DrawLine(goal);
            if (Vector3.Distance(player.Position, seen) < Stride)
                continue;

            seen = player.Position;
            var next = await ways.FindNextAsync(seen, goal);
            if (number != _goals)
                return;
            if (next != shown && (next == goal || Vector3.Distance(next, shown) > Jump || Vector3.Distance(seen, shown) < Near))
                pointers.SetNext(Owner, shown = next, goal);
        }
    }
}
