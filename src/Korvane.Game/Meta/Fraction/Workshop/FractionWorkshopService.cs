/*
 * Opens the workshop window when the network provider announces a faction, and sends the player's
 * choice back through the same provider. The faction code is stored before the window is shown,
 * because Attach picks the workshop by it and Create sends it with each request. Icons loaded for
 * the window are released when it detaches.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Workshop;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Shop;

namespace Korvane.Game.Meta.Fraction.Workshop;

/// <summary>Shows what a faction's workshop can make, and asks for it.</summary>
public sealed class FractionWorkshopService(
    IViewService views, Own<IPlayer> own, Own<INetworkFractionProvider> fraction, IInventoryItemsConfigService items, IAssetProvider assets,
    GameConfig<WorkshopsConfig> config)
    : Presenter<FractionWorkshopView>(views.GetViewProvider<FractionWorkshopViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets);
    private EFraction _fractionCode;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        fraction.Follow(line => line.WorkshopOpened += OnWorkshopOpened, line => line.WorkshopOpened -= OnWorkshopOpened);
    }

    protected override void Attach(FractionWorkshopView view)
    {
        view.CloseRequested += Screen.Hide;
        view.CreateRequested += Create;
        view.Initialize(config.Value.Workshops[_fractionCode], config.Value.Categories, own.Value!.SyncDataFromServer.Gender,
            items.GetInventoryItemConfig, (item, material) => _icons.LoadIconAsync(item, material));
    }

    protected override void Detach(FractionWorkshopView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.CreateRequested -= Create;
        _icons.ReleaseAll();
    }

    private void OnWorkshopOpened(EFraction code)
    {
        // Attach indexes the dictionary with this code and would throw for a faction without a
        // workshop, so such a code opens nothing.
        if (!config.Value.Workshops.ContainsKey(code))
            return;

        _fractionCode = code;
        Screen.Show();
    }

    /// <summary>
    /// Nothing is sent while there is no provider. The window isn't closed here, so several things
    /// can be asked for in a row.
    /// </summary>
    private void Create(bool isSelf, string categoryId, uint itemId) => fraction.Value?.WorkshopCreateRequest(_fractionCode, isSelf, categoryId, itemId);
}
