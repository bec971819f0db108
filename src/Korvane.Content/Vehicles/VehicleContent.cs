/*
 * Hands the game what its vehicles need: texts, goods, screens, settings, templates and the
 * finishing of built objects. It holds no state and does little itself: its members list rows and
 * settings, or pass on to classes such as VehicleTexts, GameVehicles and VehicleObject.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.PaintColor;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.VehiclePassport;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Assets;
using static Korvane.Game.UI.ViewService.EViewSortingOrder;

namespace Korvane.Content.Vehicles;

/// <summary>Everything that has wheels.</summary>
public sealed class VehicleContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => VehicleTexts.All;

    public override IEnumerable<Item> Items => CarSupplies.All;

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<VehicleDriverViewProvider, VehicleView>(Bottom, new() { IsAlwaysCached = true }),
        Screen<VehiclePassportViewProvider, VehiclePassportView>(Center, Window),
        Screen<CarControlsViewProvider, CarControlsView>(Center, Form),
        Screen<RadioInputViewProvider, RadioInputView>(Bottom),
    ];

    /// <summary>
    /// Builds new objects on each read, so a change to one result does not show in the next.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        new VehicleInteractionServiceConfig(),
        new VehiclePaintServiceConfig(),
    ];

    public override IEnumerable<object> ProjectTuning => [GameVehicles.CopyForClient()];

    public override void AddTemplates(AssetSystem assets, Stock? stock) => GameVehicles.AddTo(assets, stock);

    public override void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
        // Objects of other kinds are left as they are. A new kind of vehicle has to be named here
        // too, or it is never dressed.
        if (kind is ENetworkObject.Car or ENetworkObject.PartialCar or ENetworkObject.Motorcycle or ENetworkObject.JointMotorcycle)
            VehicleObject.Dress(built);
    }
}
