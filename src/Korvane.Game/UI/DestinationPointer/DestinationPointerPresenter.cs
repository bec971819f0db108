/*
 * Brings the pointers of the service onto the screen and takes them off again. The screen is shown
 * when the local player spawns and hidden when that player stops. Pointers that arrive while there
 * is no view are kept by owner, and Attach hands them over as soon as there is one.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.DestinationPointer;

public sealed class DestinationPointerPresenter(IViewService views, DestinationPointerService service, ILocalPlayerProvider players)
    : Presenter<DestinationPointerView>(views.GetViewProvider<DestinationPointerViewProvider>())
{
    private readonly Dictionary<Type, Pointer[]> _pendingPointers = []; // wait for the screen

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.PointersCreated += OnPointersCreated;
        service.PointersRemoving += OnPointersRemoving;
        players.GetPlayerOnSpawned(OnSpawned);
    }

    public override void Dispose()
    {
        service.PointersCreated -= OnPointersCreated;
        service.PointersRemoving -= OnPointersRemoving;
        base.Dispose();
    }

    protected override void Attach(DestinationPointerView view)
    {
        foreach (var (owner, pointers) in _pendingPointers)
            view.AddPointers(owner, pointers);
        _pendingPointers.Clear();
    }

    protected override void Detach(DestinationPointerView view) { }

    private void OnSpawned(IPlayer player)
    {
        player.LocalPlayerStopped += Stop;
        Screen.Show();

        void Stop()
        {
            player.LocalPlayerStopped -= Stop;
            // What still waits belongs to the stay that ends here; left in place, it would turn up
            // on the next view.
            _pendingPointers.Clear();
            Screen.Hide();
        }
    }

    private void OnPointersCreated(Type owner, Pointer[] pointers)
    {
        // While waiting, a newer array replaces the owner's older one; a view that already knows
        // the owner keeps its first signs instead.
        if (View is { } view)
            view.AddPointers(owner, pointers);
        else
            _pendingPointers[owner] = pointers;
    }

    private void OnPointersRemoving(Type owner)
    {
        // The owner may be in either place, and removing one that is absent does nothing.
        _pendingPointers.Remove(owner);
        View?.RemovePointers(owner);
    }
}
