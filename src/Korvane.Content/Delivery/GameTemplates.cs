using Korvane.Content.Items;
using Korvane.Content.Storage;
using Korvane.Content.Triggers;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;

namespace Korvane.Content.Delivery;

/// <summary>Everything that the game makes by reference: people, vehicles, marks, screens. One line for each.</summary>
public static class GameTemplates
{
    public static void AddTo(AssetSystem assets, Stock? stock = null)
    {
        GameScreens.AddTo(assets);
        Add(assets, SafeZones.Template, SafeZones.Build);
        Add(assets, HospitalBeds.Template, () => HospitalBeds.Build(stock));
        GameVehicles.AddTo(assets, stock);
        new HandItems(stock).AddTo(assets);
        Loads.AddTo(assets, stock);
        Add(assets, "TriggerPoint", TriggerLook.Build);
        foreach (var feature in FeatureContents.All)
            feature.AddTemplates(assets, stock);
        foreach (var template in LocalTriggers.Templates.Values.Concat(Alerts.Config.Prefabs.Select(alert => alert.Prefab)))
            assets.Register(AssetKeys.Of(template.Name).Id, template);
    }

    /// <summary>Found by <see cref="AssetKeys.Of(string)"/>.</summary>
    private static void Add(AssetSystem assets, string name, Func<GameObject> build) =>
        assets.Register(AssetKeys.Of(name).Id, new Template(name, build));
}
