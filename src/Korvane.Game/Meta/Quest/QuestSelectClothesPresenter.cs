/*
 * Opens the clothes choice when QuestService raises ClothesOffered, and sends the chosen items
 * back through SelectClothes. Offer keeps the items and the money in fields before it shows the
 * screen, because Attach fills the view from those fields.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Game.UI;
using Korvane.Game.UI.QuestSelectClothes;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Quest;

/// <summary>Lets a newcomer choose among the clothes that the server offers. Who closes the screen has chosen nothing yet.</summary>
public sealed class QuestSelectClothesPresenter(QuestService quests, IViewService views, ILocalPlayerProvider players, IInventoryItemsConfigService items,
    IAssetProvider assets, GameConfig<ClothesCategoriesUIConfig> categories) : Presenter<QuestSelectClothesView>(views.GetViewProvider<QuestSelectClothesViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets);
    private ClothesItemMaterialIndex[] _selectableItems = [];
    private uint _moneyBonus;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        quests.ClothesOffered += Offer;
    }

    public override void Dispose()
    {
        base.Dispose();
        quests.ClothesOffered -= Offer;
    }

    protected override void Attach(QuestSelectClothesView view)
    {
        view.CloseRequested += Screen.Hide;
        view.Accepted += Accept;
        Fill(view);
    }

    protected override void Detach(QuestSelectClothesView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.Accepted -= Accept;
        // The icons go with the view, but the loader lives as long as the presenter and serves the
        // next showing.
        _icons.ReleaseAll();
    }

    private void Offer(QuestClothesOption[] options, uint money)
    {
        // Options whose config is missing or is not for clothes are dropped here. The type test
        // fails on null too, which is what makes the cast in the Select hold.
        _selectableItems =
        [
            .. options.Where(option => items.GetInventoryItemConfig(option.ItemId) is ClothesInventoryItemConfig)
                .Select(option => new ClothesItemMaterialIndex((ClothesInventoryItemConfig)items.GetInventoryItemConfig(option.ItemId)!, option.MaterialIndex)),
        ];
        _moneyBonus = money;
        // An offer that comes while the view is open replaces its content in place; otherwise
        // Attach does the filling once the screen opens.
        if (View is { } open)
            Fill(open);
        else
            Screen.Show();
    }

    /// <summary>
    /// Needs a local player by now, whose gender is read anew at each fill.
    /// </summary>
    private void Fill(QuestSelectClothesView view) =>
        view.Initialize(_selectableItems, _moneyBonus, players.Player!.Transform.Object.Get<SyncDataFromServer>().Gender, categories.Value, _icons);

    private void Accept(ClothesItemMaterialIndex[] chosen)
    {
        // Turns each item back into the pair of item id and material index that the offer came in.
        quests.SelectClothes(Array.ConvertAll(chosen, static item => new QuestClothesOption(item.Item.Id, item.Index)));
        Screen.Hide();
    }
}
