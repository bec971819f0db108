/*
 * Turns each shot into a streak that travels from start to end over several frames. Initialize
 * loads the template and then builds the pool; Play takes a trail from it and adds a Flight;
 * Update moves the flights on and gives back the trails that have faded. A Flight is an immutable
 * value, so each step is written back into the list. Shots played before the pool exists leave no
 * streak.
 */
using Korvane.Game.Core.Weapon.Configs;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Collections;
using Quillon.Rendering;

namespace Korvane.Game.Core.Weapon;

/// <summary>Shows the way of each bullet as a streak that flies along it.</summary>
public sealed class TrailService(GameConfig<WeaponTrailConfig> config, IAssetProvider assets, SceneManager scenes)
    : IGameScopeInitializable, IUpdate, IDisposable
{
    private readonly List<Flight> _flights = new(32);
    private readonly CancellationTokenSource _end = new();
    private GameObject? _parent; // null until the template has arrived, like the pool
    private Pool<Trail>? _pool;

    /// <summary>Streaks in the air or fading.</summary>
    public int Count => _flights.Count;

    public void Initialize() => PrepareAsync().Forget();

    public void Play(Vector3 start, Vector3 end)
    {
        if (_pool is null)
            return;

        var trail = _pool.Take();
        trail.Transform.Position = start;
        // Drops the points of the trail's last flight, and only after the move, so that no line
        // runs from its old place to the new start.
        trail.Clear();
        _flights.Add(new(trail, start, end, Vector3.Distance(start, end)));
    }

    public void Update(float delta)
    {
        // Backwards, because RemoveAt shifts the later entries, and those have had their turn.
        for (var i = _flights.Count - 1; i >= 0; i--)
        {
            var flight = _flights[i];
            // Duration is also the Lifetime that Create gives the trail, so the last points have
            // had time to fade before it goes back.
            if (flight.Left <= -config.Value.Duration)
            {
                _flights.RemoveAt(i);
                _pool!.Return(flight.Trail);
                continue;
            }

            _flights[i] = Move(flight, delta);
        }
    }

    public void Dispose()
    {
        // A load that is still under way sees this and builds no pool.
        _end.Cancel();
        _end.Dispose();
        _flights.Clear();
        // The trails are spawned under the parent and go with it.
        if (_parent is { IsDestroyed: false })
            _parent.Destroy();
    }

    /// <summary>In its first frame it stays where it is, so that the streak begins at the muzzle.</summary>
    private Flight Move(Flight flight, float delta)
    {
        var trail = flight.Trail;
        if (!flight.HasBegun)
        {
            trail.IsEmitting = true;
            return flight with { HasBegun = true };
        }

        if (flight.Left <= 0)
        {
            trail.IsEmitting = false; // the rest fades where it is
            return flight with { Left = flight.Left - delta };
        }

        // At a speed of 100, with a delta of 0.02 and 20 metres to fly, Left falls from 20 to 18
        // and the trail stands at 1 - 18 / 20 = 0.1 of the way. A Length of 0 doesn't reach this
        // division, since its Left starts at 0.
        var left = flight.Left - config.Value.SimulationSpeed * delta;
        trail.Transform.Position = Vector3.Lerp(flight.Start, flight.End, Math.Clamp(1 - left / flight.Length, 0, 1));
        return flight with { Left = Math.Max(left, 0) };
    }

    private async Task PrepareAsync()
    {
        // Taken before the wait, since a disposed source throws when it is asked for its Token.
        var token = _end.Token;
        if (await assets.Load<Template>(config.Value.ShootTrailPrefab) is not { } template || token.IsCancellationRequested)
            return;

        _parent = new GameObject("TrailPool");
        scenes.Active.Add(_parent);
        _pool = new Pool<Trail>(() => Create(template), static trail => trail.Object.Active = true, static trail => trail.Object.Active = false,
            static trail => trail.Object.Destroy(), config.Value.PoolInitialSize, config.Value.PoolMaxSize);
    }

    private Trail Create(Template template)
    {
        var trail = template.Spawn(_parent).Get<Trail>();
        (trail.Lifetime, trail.MinDistance, trail.IsEmitting) = (config.Value.Duration, config.Value.MinVertexDistance, false);
        trail.Object.Active = false;
        return trail;
    }

    /// <param name="Left">Metres to its end; below 0 the seconds since then.</param>
    private readonly record struct Flight(Trail Trail, Vector3 Start, Vector3 End, float Length)
    {
        public float Left { get; init; } = Length;
        public bool HasBegun { get; init; }
    }
}
