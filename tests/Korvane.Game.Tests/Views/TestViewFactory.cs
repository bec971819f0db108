/*
 * Makes views without assets: each load waits a frame, then throws the fault or creates the class
 * and hangs it under the parent. Calls that the tests have no use for throw or do nothing.
 */
using Korvane.Game.Infrastructure.Factory;
using Quillon;
using Quillon.Assets;

namespace Korvane.Game.Tests.Views;

/// <summary>Makes views from their classes, a frame after they were asked for.</summary>
internal sealed class TestViewFactory(Host host) : IFactory
{
    public int Made { get; private set; }

    /// <summary>What the next load fails with.</summary>
    public Exception? Fault { get; set; }

    public async Task<T?> InstantiateAndInjectAsync<T>(AssetReference reference, GameObject? parent) where T : class
    {
        await host.Tasks.NextFrame();
        // Read only after the wait, so a fault set while a load is under way strikes it too; it
        // stays until it is cleared.
        if (Fault is { } fault)
            throw fault;

        // Failed loads are not counted.
        Made++;
        var view = Activator.CreateInstance<T>();
        // The view must be a component and the parent must be given, or this throws.
        parent!.Add((view as Component)!.Object);
        return view;
    }

    public void ReleaseInstance(GameObject? instance) => instance?.Destroy();
    public T InstantiateAndInject<T>(T component, GameObject? parent) where T : Component => throw new NotSupportedException();
    public Task<T?> InstantiateAsync<T>(AssetReference reference, GameObject? parent) where T : class => throw new NotSupportedException();
    public T Resolve<T>() where T : notnull => throw new NotSupportedException();
    public void TryResolve<T>(out T? service) where T : class => service = null;
    public void InjectGameObject(GameObject tree) { }
    public void InjectObject(object target) { }
}
