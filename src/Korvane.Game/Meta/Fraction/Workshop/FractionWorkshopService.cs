using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Workshop;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction.Workshop;

/// <summary>Shows what a faction's workshop can make, and asks for it.</summary>
public sealed class FractionWorkshopService(IViewService views, ILocalPlayerProvider players, IInventoryItemsConfigService items, IAssetProvider assets,
    GameConfig<WorkshopsConfig> config) : Presenter<FractionWorkshopView>(views.GetViewProvider<FractionWorkshopViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets);
    private INetworkFractionProvider? _fraction; // null before the spawn
    private EFraction _fractionCode;
    private CustomizationBehaviour.EGender _gender;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(player =>
        {
            _gender = player.SyncDataFromServer.Gender;
            _fraction = player.NetworkProviders.Get<INetworkFractionProvider>();
            _fraction?.WorkshopOpened += OnWorkshopOpened;
        });
    }

    protected override void Attach(FractionWorkshopView view)
    {
        view.CloseRequested += Screen.Hide;
        view.CreateRequested += Create;
        view.Initialize(config.Value.Workshops[_fractionCode], config.Value.Categories, _gender, items.GetInventoryItemConfig, (item, material) => _icons.LoadIconAsync(item, material));
    }

    protected override void Detach(FractionWorkshopView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.CreateRequested -= Create;
        _icons.ReleaseAll();
    }

    private void OnWorkshopOpened(EFraction code)
    {
        if (!config.Value.Workshops.ContainsKey(code))
            return;

        _fractionCode = code;
        Screen.Show();
    }

    private void Create(bool isSelf, string categoryId, uint itemId) => _fraction?.WorkshopCreateRequest(_fractionCode, isSelf, categoryId, itemId);
}
