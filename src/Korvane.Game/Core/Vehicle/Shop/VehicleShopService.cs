/*
 * Keeps the state of the showroom the player is in: its stock, its room, the selected model and
 * whether a test drive is under way. EnterShop fills the stock and raises ShopEntered;
 * InteriorEnter then loads the room with a model for each item, or wakes the one kept from a test
 * drive, and raises InteriorLoaded. The stock must be there before the room loads, because the
 * models are made from its ids. ExitShop clears the stock and selection, while InteriorExit gives
 * up the room itself.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Parameters;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle.Shop;

/// <param name="InputMultiplier">Degrees for each unit that the pointer is dragged.</param>
public sealed record VehicleShopServiceConfig(float InputMultiplier)
{
    public VehicleShopServiceConfig() : this(0.1f) { }
}

/// <summary>One model on offer.</summary>
/// <param name="Name">A text key.</param>
public readonly record struct ShopItemData(uint Id, string Name, long Price, long HardCurrencyPrice, VehicleParameters Parameters);

/// <summary>The showroom that the player is in. It stays for as long as a test drive lasts.</summary>
public sealed class VehicleShopService(
    IVehicleConfigService configs, InteriorService interiors, ILocalPlayerProvider players, Own<INetworkVehicleOwnershipProvider> garage,
    VehicleVisualModelsService models, GameConfig<VehicleShopServiceConfig> config)
    : IInteriorHandler, IScopeStart
{
    /// <summary>
    /// By model id. An offer that repeats an id replaces the earlier one and keeps its place.
    /// </summary>
    private readonly OrderedDictionary<uint, ShopItemData> _items = [];
    /// <summary>
    /// Set by RequestTestDrive and cleared by EnterShop or ExitShop. While it is set, InteriorExit
    /// only hides the room.
    /// </summary>
    private bool _isTestDriving;

    public event Action? ShopEntered;

    /// <summary>For good, or for a test drive.</summary>
    public event Action? ShopExited;

    /// <summary>
    /// Raised for a room just loaded and for one that was kept, so a listener has to set the model
    /// both times.
    /// </summary>
    public event Action<VehicleShopInterior>? InteriorLoaded;

    /// <summary>In the order of the stock.</summary>
    public IReadOnlyDictionary<uint, ShopItemData> CurrentShopItemsData => _items;

    /// <summary>Null outside.</summary>
    public VehicleShopInterior? Interior { get; private set; }

    /// <summary>Empty outside.</summary>
    public string CurrentShopId { get; private set; } = "";

    /// <summary>0 for none.</summary>
    public uint SelectedModelId { get; private set; }

    public bool KeepLoadedOnExit => _isTestDriving;

    public void OnScopeStart()
    {
        interiors.RegisterHandler(EDimensionType.VehicleShop, this);
        garage.Follow(line => line.ShopEntered += EnterShop, line => line.ShopEntered -= EnterShop);
    }

    public void SetSelectedModel(uint modelId)
    {
        // Stored even if the room or the model is not there yet, so that the choice can be applied
        // once InteriorLoaded comes.
        SelectedModelId = modelId;
        // The Z size of the bounds serves as the length, from which the room sets its camera: 5 m
        // gives 48 degrees, and 3 m would give 28.8 but is held at 37.
        if (models.TryGetModel(modelId, out var model))
            Interior?.SetModel(model, configs.GetModelConfig(modelId).LocalBounds.Scale.Z);
    }

    public void SetModelColor(Color color) => models.SetModelColor(SelectedModelId, color);

    /// <summary>
    /// The minus turns the vehicle against the sign of the drag: with a multiplier of 0.1, 100
    /// units become -10 degrees.
    /// </summary>
    public void RotateModel(float x) => Interior?.Rotate(-config.Value.InputMultiplier * x);

    /// <summary>
    /// The state is cleared only in the callback, so until then the shop stays as it is.
    /// </summary>
    public void RequestExitShop() => garage.Value?.RequestExitShop(ExitShop);

    public void RequestTestDrive(uint modelId, Color color)
    {
        // Raises only the event and does not call ExitShop, because shop id, stock and selection
        // are still needed when the player comes back.
        garage.Value?.RequestTestDrive(CurrentShopId, modelId, color, () => ShopExited?.Invoke());
        _isTestDriving = true;
    }

    public void RequestBuy(uint modelId, EShopPayment payment, Color color, Action<bool, long> callback) =>
        garage.Value?.RequestBuy(CurrentShopId, modelId, payment, color, callback);

    /// <summary>
    /// The id is emptied before the event, so an InteriorExit that follows does not call this a
    /// second time. The room is left to InteriorExit.
    /// </summary>
    public void ExitShop()
    {
        (CurrentShopId, _isTestDriving, SelectedModelId) = ("", false, 0);
        _items.Clear();
        ShopExited?.Invoke();
    }

    public void InteriorEnter(InteriorData data)
    {
        // A destroyed room counts as none and is loaded again.
        if (Interior is not { IsDestroyed: false } kept)
        {
            LoadAsync(data).Forget();
            return;
        }

        // InteriorExit switched the root off for the test drive.
        kept.Object.Root.Active = true;
        interiors.ToggleMainLight(false);
        InteriorLoaded?.Invoke(kept);
    }

    public void InteriorExit()
    {
        if (_isTestDriving)
        {
            Interior?.Object.Root.Active = false;
            return;
        }

        // The models are given back together with the room; on a test drive the return above keeps
        // both.
        models.ReleaseModels();
        Interior = null;
        if (CurrentShopId.Length > 0) // somebody has taken the player elsewhere
            ExitShop();
    }

    private async Task LoadAsync(InteriorData data)
    {
        try
        {
            // The models are made inside the callback, under the room's ModelPlace, so they exist
            // before InteriorLoaded asks for one.
            Interior = await interiors.LoadInteriorAsync<VehicleShopInterior>(data.SceneName!, data.SpawnPosition,
                room => models.CreateModelsAsync([.. _items.Keys], room.ModelPlace.Object));
            InteriorLoaded?.Invoke(Interior);
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log.Error($"The showroom {data.SceneName} did not load", e);
            interiors.UnloadInterior();
            RequestExitShop(); // or the player would stand before an empty window
        }
    }

    private void EnterShop(string shopId, VehicleShopStockData[]? stock)
    {
        players.Player?.ActionStateMachine?.Enter<IdleState>();
        if (shopId != CurrentShopId) // the last test drive ended elsewhere, and another showroom was kept for it
            (Interior, SelectedModelId) = (null, 0);
        (_isTestDriving, CurrentShopId) = (false, shopId);
        _items.Clear();
        foreach (var offer in stock ?? [])
        {
            // Offers whose model has no config are left out, as there would be no name or
            // parameters to show.
            if (configs.TryGetModelConfig(offer.ModelId, out var model))
                _items[offer.ModelId] = new(offer.ModelId, model.Name, offer.Price, offer.HardCurrencyPrice, model.Parameters);
        }

        // Comes last, since listeners read the stock as soon as they hear of it.
        ShopEntered?.Invoke();
    }
}
