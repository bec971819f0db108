using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Maths;

namespace Korvane.Game.Meta.CharacterCustomization;

/// <summary>What a player has on, as the mirror shows it.</summary>
/// <param name="HairColor">The usual one for whoever has no hair.</param>
public readonly record struct WornClothes(Dictionary<EGeometry, (ClothesInventoryItemConfig Item, uint MaterialIndex)> Pieces, Color HairColor);

/// <summary>
/// Puts somebody who looks like the player before a mirror. The player's own body and the rest of the screen are out of sight
/// until the visit ends.
/// </summary>
public sealed class FittingRoomService(
    IFactory factory, ILocalPlayerProvider players, IPlayerInventoryService bags, IInventoryItemsConfigService items, IViewService views,
    PreviewMessages preview, SceneManager scenes, GameConfig<FittingRoomServiceConfig> config)
{
    /// <summary>Not the chat, which is out of sight like all that a window hides. Closed, it would open again with the next line.</summary>
    private static readonly Type[] HiddenProviders =
    [
        typeof(LabelsViewProvider), typeof(NicknamesViewProvider), typeof(VoiceIndicatorsViewProvider), typeof(PlayerIndicatorsViewProvider),
        typeof(VoiceInputViewProvider),
    ];

    private GameObject? _room; // null until it has loaded
    private int _visits;
    private bool _isOpen;

    public CustomizationBehaviour.EGender Gender => players.Player?.SyncDataFromServer.Gender ?? default;

    private ICustomizationBehaviour? Body => players.Player?.NetworkSystems.Get<ICustomizationBehaviour>();

    /// <param name="loaded">Dress whoever stands there now.</param>
    public void Enter(Action loaded)
    {
        _isOpen = true;
        views.HideProviders(HiddenProviders);
        LoadAsync(++_visits, loaded).Forget();
    }

    public void Leave()
    {
        if (!_isOpen)
            return;

        _isOpen = false;
        _visits++;
        factory.ReleaseInstance(_room);
        _room = null;
        if (players.Player is not { Transform.Object.IsDestroyed: false })
            return; // the city has been left, and nothing opens there any more

        Body?.SetLocalModelHidden(false);
        views.ShowProviders(HiddenProviders);
    }

    /// <summary>From the player's bag, since a uniform may hide it from the others.</summary>
    public WornClothes CollectWorn()
    {
        var worn = new WornClothes([], PlayerSkinExtensions.DefaultHairColor);
        foreach (var slot in bags.PlayerInventory?.EquipData.ClothesData ?? [])
        {
            if (slot.IsEmpty || items.GetInventoryItemConfig(slot.ItemId) is not ClothesInventoryItemConfig item)
                continue;

            worn.Pieces[item.ClothesType] = (item, slot.Metadata.GetMaterialIndex());
            if (item.ClothesType == EGeometry.Hair && slot.Metadata.Type == EInventoryMetadataType.Color)
                worn = worn with { HairColor = slot.Metadata.Get<ColorCellMetadata>()?.ToColor() ?? Color.White };
        }

        return worn;
    }

    public void Dress(WornClothes clothes) => preview.Dress(Gender, Body?.BodySkinId ?? "",
        clothes.Pieces.Select(static piece => new VariantShopMessage(piece.Key, piece.Value.Item, piece.Value.MaterialIndex)), clothes.HairColor);

    private async Task LoadAsync(int visit, Action loaded)
    {
        var room = await factory.InstantiateAndInjectAsync<GameObject>(config.Value.FittingRoomReference, parent: null);
        if (visit != _visits)
        {
            factory.ReleaseInstance(room);
            return;
        }

        _room = room;
        var place = scenes.Find<FittingPoint>()?.Transform ?? players.Player!.Transform;
        room?.Transform.SetPose(place.Position, Rotations.FromEuler(0, place.Euler.Y, 0));
        Body?.SetLocalModelHidden(true);
        loaded();
    }
}
