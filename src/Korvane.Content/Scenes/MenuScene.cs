using Korvane.Content.Delivery;
using Korvane.Content.Interface;
using Korvane.Content.Menu;
using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;

namespace Korvane.Content.Scenes;

/// <summary>What lies behind the menu's screens.</summary>
internal static class MenuScene
{
    public static void Build(Scene scene, CityStock city)
    {
        var picture = new Backdrop { Picture = new LivePicture(GameContent.Decode(scene.Host, CityPictures.Front.Read())) };
        scene.Add(picture);
        var stage = new GameObject("Stage");
        stage.Add(new MenuStage(city, picture));
        scene.Add(stage);
    }
}
