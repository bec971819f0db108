/*
 * Checks that ClothesOptions shows the picture of its latest Fill even when an older one is
 * finished later. Paint notes each request and hands out a task that the test completes by hand,
 * which puts the order of arrival under its control.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Shared;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.CharacterCustomization;

public sealed class ClothesOptionsTests
{
    [Theory]
    [InlineData(3, 1, Label = "with another skin")]
    [InlineData(3, 3, Label = "or below other hair, which only the painter knows")]
    public void Faces_show_who_one_is_now_however_late_older_pictures_come(uint before, uint now)
    {
        using var test = new TestHost();
        _ = new TestPlayer(test.Host); // whoever sees screens
        var (canvas, options, asked) = (new Canvas(), ClothesOptions.ForFaces(), new List<(uint Skin, TaskCompletionSource<Picture?> Picture)>());
        canvas.Add(options);
        test.Host.Scenes.Persistent.Add(canvas);
        ClothesInventoryItemConfig[] faces = [new() { Id = 1 }];
        // Both have the same content; Assert.Same tells them apart by reference.
        var (old, latest) = (new IconPicture("M0 0"), new IconPicture("M0 0"));

        options.Fill(faces, faces[0], Paint, before);
        // The second Fill has to ask again even for an unchanged skin, as in the case 3, 3.
        options.Fill(faces, faces[0], Paint, now);
        Assert.Equal([before, now], asked.Select(static one => one.Skin));
        // The newer picture arrives first, so an older one applied on arrival would replace it and
        // fail the test.
        asked[1].Picture.SetResult(latest);
        asked[0].Picture.SetResult(old);
        test.Frames(2);

        Assert.Same(latest, options.Object.FindInChildren<Image>()!.Picture);

        Task<Picture?> Paint(InventoryItemConfig item, uint color)
        {
            asked.Add((color, new()));
            return asked[^1].Picture.Task;
        }
    }
}
