using Korvane.Content.Delivery;
using Korvane.Game;
using Korvane.Game.API;
using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.Scope;
using Quillon;
using Quillon.Interface;

namespace Korvane.Content.Scenes;

/// <summary>The scenes of the game by their keys. A scene's services stand before its first object does.</summary>
public static class GameScenes
{
    /// <summary>The program starts by loading <see cref="Constants.Scene.Loader"/>.</summary>
    /// <param name="isSeen">Without a picture, as in tests, there is nothing to paint.</param>
    public static void Define(Host host, ServiceAddresses services, bool isSeen = true)
    {
        Quillon.Scopes.Scope? project = null; // lives from the loader to the end of the host
        var stock = isSeen ? DeliveredStock.Of(host) : null;
        var city = new CityStock(isSeen, stock);
        var front = new FrontPicture(host);
        host.Add(new SoundAssets(host, stock));

        host.Scenes.Define(Constants.Scene.Loader, scene =>
        {
            var loader = new LoaderScene(scene, front);
            var config = host.TryGet<ProjectConfig>(out var own) ? own : new();
            project = new ProjectScope(GameContent.References with { Services = services, Project = config }).Build(host);
            loader.Start(project);
        });
        host.Scenes.Define(Constants.Scene.Menu, scene =>
        {
            var menu = new MenuScope().Build(host, project);
            scene.Scope = menu;
            if (isSeen)
                MenuScene.Build(scene, menu, city, front);
        });
        host.Scenes.Define(Constants.Scene.Game, async (scene, _) =>
        {
            scene.Scope = new GameScope().Build(host, project);
            await CityScene.BuildAsync(scene, city);
        });
        host.Scenes.Define(Constants.Scene.Bootstrap, scene =>
        {
            if (isSeen)
                scene.Add(front.ShowOn(new Backdrop()));
            scene.Add(new ClientStarter().Object, project!.Inject);
        });
        InteriorScenes.Define(host, city);
        Vehicles.Ownership.DealerScenes.Define(host, city);
        Donation.CaseStageScene.Define(host);
    }
}
