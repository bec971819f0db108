using Korvane.Game.Meta.DestinationPointer;

namespace Korvane.Game.UI.Map.PathService;

/// <summary>A feature leads the player there, so a sign stands over the place as well.</summary>
public sealed class NavigationPath : Path
{
    private readonly DestinationPointerService? _pointers;

    /// <param name="pointers">Null where the feature has a sign of its own.</param>
    internal NavigationPath(PathSurroundings around, Vector3 target, TargetHeightState heightState, DestinationPointerService? pointers)
        : base(around, target, heightState) => _pointers = pointers;

    public override int Priority => 1;

    public override void Begin()
    {
        base.Begin();
        _pointers?.SetPointers(typeof(NavigationPath), TargetPosition);
    }

    public override void Dispose()
    {
        _pointers?.RemovePointers(typeof(NavigationPath));
        base.Dispose();
    }
}
