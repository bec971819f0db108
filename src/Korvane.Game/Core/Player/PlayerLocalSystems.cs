using Korvane.Game.Infrastructure.Update;

namespace Korvane.Game.Core.Player;

/// <summary>The systems that only the local player has. Those that are <see cref="IUpdatable"/> run every frame.</summary>
public sealed class PlayerLocalSystems : BasePlayerComponentsContainer<ILocalSystem>, IUpdatable
{
    private UpdateList<IUpdatable>? _updatable;

    private UpdateList<IUpdatable> Updatable
    {
        get
        {
            if (_updatable is not null)
                return _updatable;

            _updatable = new UpdateList<IUpdatable>();
            foreach (var system in Components.OfType<IUpdatable>())
                _updatable.Add(system);
            return _updatable;
        }
    }

    /// <summary>From the next frame on; a local system can be found as well.</summary>
    public void AddUpdatable(IUpdatable updatable)
    {
        Updatable.Add(updatable);
        if (updatable is ILocalSystem system)
            AddComponent(system);
    }

    public void RemoveUpdatable(IUpdatable updatable)
    {
        Updatable.Remove(updatable);
        if (updatable is ILocalSystem system)
            RemoveComponent(system);
    }

    public void BatchedUpdate() => Updatable.Run(static item => item.BatchedUpdate());
}
