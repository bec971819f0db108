using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Map.MapPresenters;

/// <summary>Changes between the street with its small map, the menu and the big map.</summary>
public sealed class MapPresenter(IViewService views)
{
    private readonly MenuViewProvider _menu = views.GetViewProvider<MenuViewProvider>();
    private readonly MapViewProvider _map = views.GetViewProvider<MapViewProvider>();
    private bool _isFromMenu;

    /// <typeparam name="T">The provider of the menu or the big map. That of the small map leads back to the street.</typeparam>
    public void Open<T>() where T : IViewProvider
    {
        _isFromMenu = typeof(T) == typeof(MapViewProvider) && _menu.IsReady;
        if (typeof(T) != typeof(MenuViewProvider))
            _menu.Hide();
        if (typeof(T) != typeof(MapViewProvider))
            _map.Hide();
        if (typeof(T) == typeof(MenuViewProvider))
            _menu.Show();
        else if (typeof(T) == typeof(MapViewProvider))
            _map.Show();
    }

    public void Close() => Open<MiniMapViewProvider>();

    /// <summary>From the big map to where it was opened: the menu or the street.</summary>
    public void GoBack()
    {
        if (_isFromMenu)
            Open<MenuViewProvider>();
        else
            Close();
    }
}
