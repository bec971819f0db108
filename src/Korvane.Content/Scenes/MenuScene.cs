using Korvane.Content.Delivery;
using Korvane.Content.Interface;
using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;

namespace Korvane.Content.Scenes;

/// <summary>What lies behind the menu's screens.</summary>
internal static class MenuScene
{
    public static void Build(Scene scene) => scene.Add(new Backdrop
    {
        Picture = new LivePicture(GameContent.Decode(scene.Host, CityPictures.Front.Read())),
    });
}
