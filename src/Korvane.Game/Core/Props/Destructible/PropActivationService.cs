namespace Korvane.Game.Core.Props.Destructible;

/// <summary>Ages what was knocked over, until it sinks into the ground. What stands costs nothing.</summary>
public sealed class PropActivationService(PropSystemConfig? config = null) : Component, IFixedUpdate
{
    private readonly List<PropDynamicBody> _knocked = new(64);

    public PropSystemConfig Config { get; } = config ?? new();

    public int KnockedCount => _knocked.Count;

    /// <summary>From the last to the first, since the oldest leave the list meanwhile.</summary>
    public void FixedUpdate(float delta)
    {
        for (var i = _knocked.Count - 1; i >= 0; i--)
            _knocked[i].Age(delta);
    }

    internal void Register(PropDynamicBody body) => _knocked.Add(body);
    internal void Forget(PropDynamicBody body) => _knocked.Remove(body);
}
