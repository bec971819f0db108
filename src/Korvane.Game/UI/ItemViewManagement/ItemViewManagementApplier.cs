/*
 * Carries the saved arrangement over to the live HUD. Each watched screen gets its own Apply,
 * which runs when the screen is ready and when the storage changes, and hands every element its
 * entries and its usual place.
 */
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Scopes;

namespace Korvane.Game.UI.ItemViewManagement;

/// <summary>Puts the elements of the HUD where the player wants them, each time their screens come up and after each change.</summary>
public sealed class ItemViewManagementApplier(IViewService views, ItemViewManagementStorage storage) : IScopeStart, IDisposable
{
    /// <summary>
    /// Each Watch has an Apply of its own, which only a closure made there can unsubscribe.
    /// </summary>
    private readonly List<Action> _forget = [];

    public void OnScopeStart()
    {
        Watch(views.GetViewProvider<SharedInputViewProvider>());
        Watch(views.GetViewProvider<VoiceInputViewProvider>());
        Watch(views.GetViewProvider<VehicleDriverViewProvider>());
        Watch(views.GetViewProvider<RadioInputViewProvider>());
        Watch(views.GetViewProvider<ActionInputViewProvider>());
    }

    public void Dispose() => _forget.ForEach(static forget => forget());

    private void Watch<T>(BaseViewProvider<T> screen) where T : BaseView, IItemViewManagement, new()
    {
        screen.Ready += Apply;
        storage.Changed += Apply;
        _forget.Add(() =>
        {
            screen.Ready -= Apply;
            storage.Changed -= Apply;
        });

        void Apply()
        {
            // A change can come while the screen has no view; then there is nothing to do until
            // Ready.
            foreach (var item in screen.View?.Items ?? [])
            {
                // Without a saved arrangement elements stay untouched; with one, a removed element
                // gets an empty list.
                if (storage.TryGetDataForItem(item.Id, out var entries))
                    item.Apply(entries, storage.GetUsual(item.Id));
            }
        }
    }
}
