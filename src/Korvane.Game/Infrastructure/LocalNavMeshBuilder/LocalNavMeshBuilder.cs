using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Physics;
using Quillon.Physics.Navigation;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.LocalNavMeshBuilder;

/// <summary>
/// Knows where people can stand in one box around a place of interest, whatever was built there. Each update forgets the
/// box before.
/// </summary>
public sealed class LocalNavMeshBuilder(GameConfig<LocalNavMeshBuilderConfig> config, PhysicsWorld world, FrameTasks tasks)
{
    private const int MostFloors = 8;

    private readonly Hit[] _floors = new Hit[MostFloors];
    private NavigationMesh? _mesh; // null where nobody can stand

    public void UpdateNavMesh(Vector3 center, Vector3 size) => _mesh = Collect(center, size)?.Build();

    /// <summary>Looks at the world now and works it out on another thread.</summary>
    public async Task UpdateNavMeshAsync(Vector3 center, Vector3 size) =>
        _mesh = Collect(center, size) is { } builder ? await tasks.Run(builder.Build) : null;

    /// <summary>The nearest place to stand, heights included.</summary>
    public bool Sample(Vector3 position, float maxDistance, out Vector3 point)
    {
        point = default;
        return _mesh?.Sample(position, maxDistance, out point) == true;
    }

    /// <summary>Null when the box holds no ground.</summary>
    private NavigationMeshBuilder? Collect(Vector3 center, Vector3 size)
    {
        var builder = new NavigationMeshBuilder();
        var (columns, rows) = ((int)(size.X / config.Value.CellSize), (int)(size.Z / config.Value.CellSize));
        var (corner, isEmpty) = (center - size / 2, true);
        for (var i = 0; i < columns * rows; i++)
        {
            var top = corner + new Vector3((i % columns + 0.5f) * config.Value.CellSize, size.Y, (i / columns + 0.5f) * config.Value.CellSize);
            var count = world.RayAll(top, -Vector3.UnitY, _floors, size.Y, config.Value.Ground);
            foreach (ref readonly var floor in _floors.AsSpan(0, count))
                isEmpty &= !TryAdd(builder, floor);
        }

        return isEmpty ? null : builder;
    }

    private bool TryAdd(NavigationMeshBuilder builder, in Hit floor)
    {
        var normal = floor.Normal;
        if (normal.Y < MathF.Cos(config.Value.MaxSlope * MathF.PI / 180))
            return false;

        var half = config.Value.CellSize / 2;
        var (riseX, riseZ) = (-normal.X / normal.Y * half, -normal.Z / normal.Y * half);
        builder.Add([
            floor.Point + new Vector3(-half, -riseX - riseZ, -half),
            floor.Point + new Vector3(-half, -riseX + riseZ, half),
            floor.Point + new Vector3(half, riseX + riseZ, half),
            floor.Point + new Vector3(half, riseX - riseZ, -half),
        ]);
        return true;
    }
}
