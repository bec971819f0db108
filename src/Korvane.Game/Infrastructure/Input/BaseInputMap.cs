using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>Turns the actions of one map into events and values that speak the game's language.</summary>
public abstract class BaseInputMap(InputMap actionMap) : IInputMap, IDisposable
{
    private readonly List<(InputAction Action, Action<InputEvent> Handler)> _listeners = [];

    public bool IsActive => actionMap.Enabled;

    public virtual void SetActive(bool isActive) => actionMap.Enabled = isActive;

    public virtual void Dispose()
    {
        foreach (var (action, handler) in _listeners)
        {
            action.Performed -= handler;
            action.Canceled -= handler;
        }

        _listeners.Clear();
    }

    protected InputAction Get(string name) => actionMap[name];

    /// <summary>Held keys are heard twice: when they go down and when they come up.</summary>
    protected InputAction Hear(string name, Action<InputEvent> handler)
    {
        var action = Get(name);
        action.Performed += handler;
        action.Canceled += handler;
        _listeners.Add((action, handler));
        return action;
    }
}
