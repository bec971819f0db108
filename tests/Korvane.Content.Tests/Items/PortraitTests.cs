/*
 * Paints a face in several skins and hairs and checks that the same request shares one task while
 * different ones give different pixels. All the tasks are started first and finished together, and
 * only then are their pixels read.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.CharacterCustomization;
using Korvane.Content.Delivery;
using Korvane.Game.Core.Inventory;
using Quillon;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Content.Tests.Items;

public sealed class PortraitTests
{
    [Fact]
    public void A_face_is_painted_in_ones_own_skin_below_ones_own_hair_and_only_once()
    {
        using var test = new TestHost();
        var painter = new PortraitPainter(test.Host.Tasks);
        var (face, waves, bun) = (Item(1206), Item(1306), Item(1307));

        var mine = painter.PaintAsync(face, 3, waves, Color.FromHex("1C1714"));
        // Asked again before the first has been waited for, so the same task must come back, not
        // just an equal picture.
        Assert.Same(mine, painter.PaintAsync(face, 3, waves, Color.FromHex("1C1714")));
        // Each of the first three changes one thing: the skin, the hair or its colour. The last
        // has no hair at all.
        Task<Picture>[] others =
        [
            painter.PaintAsync(face, 0, waves, Color.FromHex("1C1714")), painter.PaintAsync(face, 3, bun, Color.FromHex("1C1714")),
            painter.PaintAsync(face, 3, waves, Color.FromHex("D9BE8A")), painter.PaintAsync(face, 3, null, default),
        ];
        test.Finish(Task.WhenAll([mine, .. others]));

        // Each is compared with the first picture, not with one another.
        Assert.All(others, other => Assert.NotEqual(PixelsOf(mine), PixelsOf(other)));
    }

    private static ClothesInventoryItemConfig Item(int id) => (ClothesInventoryItemConfig)ItemCatalogue.Get(id).ToConfig();

    private static byte[] PixelsOf(Task<Picture> picture) => ((PixelPicture)picture.Result).Texture.Pixels;
}
