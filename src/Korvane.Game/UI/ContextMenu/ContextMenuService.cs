using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.ContextMenu;

/// <summary>
/// Shows what can be done with something on the screen. Another request replaces the menu, and whoever presses beside it
/// chooses nothing.
/// </summary>
public sealed class ContextMenuService(IViewService views, IAssetProvider assets)
    : Presenter<ContextMenuView>(views.GetViewProvider<ContextMenuViewProvider>()), ILateUpdate
{
    private readonly ItemIconsLoader _icons = new(assets);
    private IReadOnlyList<(ContextMenuAction Action, Action? Callback)> _actions = [];
    private Vector3 _position;
    private string? _title;
    private ContextMenuItemData? _item; // null for a menu that isn't about an item
    private Func<bool>? _isThere; // null where nothing can go away

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        views.ViewHided += CloseWith;
    }

    public override void Dispose()
    {
        views.ViewHided -= CloseWith;
        base.Dispose();
        _icons.ReleaseAll();
    }

    /// <param name="position">In the world of the interface, such as the position of a widget's transform.</param>
    /// <param name="title">Shown as it is; none for null.</param>
    public void Show(Vector3 position, IReadOnlyList<(ContextMenuAction Action, Action? Callback)> actions, string? title = null) =>
        Show(position, actions, title, null, null);

    /// <param name="isThere">The menu closes once the item isn't.</param>
    public void Show(
        Vector3 position, IReadOnlyList<(ContextMenuAction Action, Action? Callback)> actions, ContextMenuItemData item, Func<bool>? isThere = null) =>
        Show(position, actions, null, item, isThere);

    public void LateUpdate(float delta)
    {
        if (_isThere?.Invoke() == false)
            Close();
    }

    protected override void Attach(ContextMenuView view)
    {
        view.ActionSelected += OnActionSelected;
        view.CloseRequested += Close;
        Fill(view);
    }

    protected override void Detach(ContextMenuView view)
    {
        view.ActionSelected -= OnActionSelected;
        view.CloseRequested -= Close;
        _icons.ReleaseAll();
    }

    private void Show(
        Vector3 position, IReadOnlyList<(ContextMenuAction Action, Action? Callback)> actions, string? title, ContextMenuItemData? item, Func<bool>? isThere)
    {
        (_position, _actions, _title, _item, _isThere) = (position, actions, title, item, isThere);
        if (View is { } view)
            Fill(view);
        Screen.Show();
    }

    private void Fill(ContextMenuView view)
    {
        var actions = _actions.Select(static entry => entry.Action);
        if (_item is null)
        {
            view.Fill(_position, actions, _title);
            return;
        }

        view.Fill(_position, actions, _item);
        ShowPictureAsync(view, _item).Forget();
    }

    private async Task ShowPictureAsync(ContextMenuView view, ContextMenuItemData item)
    {
        var picture = await _icons.LoadIconAsync(item.Item, item.MaterialIndex);
        if (View == view && _item == item)
            view.SetPicture(picture);
    }

    private void OnActionSelected(ContextMenuAction action)
    {
        var callback = _actions.FirstOrDefault(entry => ReferenceEquals(entry.Action, action)).Callback;
        Close(); // first, since the answer may show the next menu
        callback?.Invoke();
    }

    private void Close()
    {
        _isThere = null;
        Screen.Hide();
    }

    /// <summary>What it is about has gone with its window, maybe without the player's doing.</summary>
    private void CloseWith(IViewProvider closed)
    {
        if (closed.IsFullscreen)
            Close();
    }
}
