/*
 * Makes one CarTraces for each config when it is first asked for, so that cars with the same
 * config share its pools, and destroys them all on disposal.
 */
namespace Korvane.Game.Core.Vehicle.CarPhysics;

/// <summary>Keeps what cars leave behind, once for each look.</summary>
public sealed class CarTracesService : IDisposable
{
    /// <summary>
    /// By reference, because the config is a record and would otherwise be hashed and compared by
    /// its values.
    /// </summary>
    private readonly Dictionary<CarTracesConfig, CarTraces> _traces = new(ReferenceEqualityComparer.Instance);

    public CarTraces Get(CarTracesConfig config)
    {
        if (_traces.TryGetValue(config, out var known))
            return known;

        var holder = new GameObject("Car traces");
        var traces = _traces[config] = holder.Add(new CarTraces(config));
        Host.Current.Scenes.Persistent.Add(holder);
        return traces;
    }

    public void Dispose()
    {
        foreach (var traces in _traces.Values)
            traces.Object.Destroy();
    }
}
