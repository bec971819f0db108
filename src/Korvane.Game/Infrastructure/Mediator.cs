namespace Korvane.Game.Infrastructure;

/// <summary>Carries messages between the parts of one feature. Who subscribes or leaves during a message counts from the next.</summary>
public sealed class Mediator
{
    private readonly Dictionary<Type, Delegate?> _events = [];

    public void Subscribe<T>(Action<T> callback) =>
        _events[typeof(T)] = Delegate.Combine(_events.GetValueOrDefault(typeof(T)), callback);

    public void Unsubscribe<T>(Action<T> callback) =>
        _events[typeof(T)] = Delegate.Remove(_events.GetValueOrDefault(typeof(T)), callback);

    public void Publish<T>(T message) => (_events.GetValueOrDefault(typeof(T)) as Action<T>)?.Invoke(message);
}
