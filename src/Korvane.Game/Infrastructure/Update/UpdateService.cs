namespace Korvane.Game.Infrastructure.Update;

/// <summary>
/// Calls whoever has added itself, in the order of adding. Additions wait for the next pass; who is removed is not
/// called again. Nobody is removed by the end of a scope: whoever adds itself also removes itself.
/// </summary>
public sealed class UpdateService : IUpdate, ILateUpdate, IFixedUpdate, IDisposable
{
    private readonly UpdateList<IUpdatable> _updatable = new();
    private readonly UpdateList<ILateUpdatable> _lateUpdatable = new();
    private readonly UpdateList<IFixedUpdatable> _fixedUpdatable = new();

    public void AddUpdatable(IUpdatable item) => _updatable.Add(item);
    public void AddLateUpdatable(ILateUpdatable item) => _lateUpdatable.Add(item);
    public void AddFixedUpdatable(IFixedUpdatable item) => _fixedUpdatable.Add(item);

    public void RemoveUpdatable(IUpdatable item) => _updatable.Remove(item);
    public void RemoveLateUpdatable(ILateUpdatable item) => _lateUpdatable.Remove(item);
    public void RemoveFixedUpdatable(IFixedUpdatable item) => _fixedUpdatable.Remove(item);

    void IUpdate.Update(float delta) => _updatable.Run(static item => item.BatchedUpdate());
    void ILateUpdate.LateUpdate(float delta) => _lateUpdatable.Run(static item => item.BatchedLateUpdate());
    void IFixedUpdate.FixedUpdate(float delta) => _fixedUpdatable.Run(static item => item.BatchedFixedUpdate());

    public void Dispose()
    {
        _updatable.Clear();
        _lateUpdatable.Clear();
        _fixedUpdatable.Clear();
    }
}
