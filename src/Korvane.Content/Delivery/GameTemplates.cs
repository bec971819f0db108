using Korvane.Content.Storage;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;

namespace Korvane.Content.Delivery;

/// <summary>Everything that the game makes by reference: people, vehicles, marks, screens. Each feature adds its own.</summary>
public static class GameTemplates
{
    public static void AddTo(AssetSystem assets, Stock? stock = null)
    {
        GameScreens.AddTo(assets);
        foreach (var feature in FeatureContents.All)
            feature.AddTemplates(assets, stock);
        foreach (var template in Alerts.Config.Prefabs.Select(alert => alert.Prefab))
            assets.Register(AssetKeys.Of(template.Name).Id, template);
    }
}
