/*
 * Builds the menu's backdrop and the stage behind it, then takes the backdrop away once the stage
 * is complete. Build returns at once, while the waiting goes on in tasks of its own.
 */
using Korvane.Content.Menu;
using Korvane.Content.People.Players;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI.GameViews;
using Quillon;
using Quillon.Interface;

namespace Korvane.Content.Scenes;

/// <summary>What lies behind the menu's screens: a picture of the city until the city itself stands.</summary>
internal static class MenuScene
{
    private const float FadeSeconds = 2;

    public static void Build(Scene scene, Quillon.Scopes.Scope services, CityStock city, FrontPicture front)
    {
        var picture = front.ShowOn(new Backdrop());
        scene.Add(picture);
        // The prelude is already running when the stage receives it.
        var stage = new MenuStage(city, scene.Host.Get<PlayerWardrobe>()) { Prelude = ShowScreensFirstAsync(scene.Host) };
        var objects = new GameObject("Stage");
        objects.Add(stage);
        var preview = objects.Add(new CreatePlayerOutfitBehaviour());
        objects.Add(new StageDirector(stage, preview));
        objects.Add(stage.Mirror);
        scene.Add(objects, services.Inject);
        LiftAsync(picture, stage).Forget();
    }

    private static async Task ShowScreensFirstAsync(Host host)
    {
        // Waits for the first view to exist and then one frame more, so that it has a frame to
        // itself before the heavy work.
        await host.Tasks.Until(() => host.Scenes.Find<BaseView>() is not null);
        await host.Tasks.NextFrame();
    }

    private static async Task LiftAsync(Backdrop picture, MenuStage stage)
    {
        // The token ends the wait if the stage goes before it is complete.
        await stage.Host.Tasks.Until(() => stage.IsComplete, token: stage.Object.LifeToken);
        picture.FadeTo(0, FadeSeconds).OnEnd(picture.Object.Destroy);
    }
}
