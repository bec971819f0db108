namespace Korvane.Game.Core.Player;

/// <summary>
/// Finds the parts of a player by what they can do. Its members are the components of the player's tree that have the
/// group's interface, and those that join later.
/// </summary>
public abstract class BasePlayerComponentsContainer<TInterface> : Component where TInterface : class
{
    private readonly Dictionary<Type, TInterface?> _found = [];
    private List<TInterface>? _components;

    protected IReadOnlyList<TInterface> Components => _components ??= Object.FindAllInChildren<TInterface>(includeInactive: true);

    /// <summary>The first member that is a T; null when there is none.</summary>
    public T? Get<T>() where T : class
    {
        if (_found.TryGetValue(typeof(T), out var known))
            return known as T;

        var found = Components.FirstOrDefault(static component => component is T);
        _found.Add(typeof(T), found);
        return found as T;
    }

    public void AddComponent(TInterface component)
    {
        if (Components.Contains(component))
            return;

        _components!.Add(component);
        _found.Clear();
    }

    public void RemoveComponent(TInterface component)
    {
        if (Components.Contains(component) && _components!.Remove(component))
            _found.Clear();
    }
}
