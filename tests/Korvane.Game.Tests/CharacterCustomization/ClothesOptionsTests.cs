using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Shared;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.CharacterCustomization;

public sealed class ClothesOptionsTests
{
    [Fact]
    public void Faces_are_shown_in_ones_own_skin_and_anew_when_it_has_changed()
    {
        using var test = new TestHost();
        var (canvas, options, asked) = (new Canvas(), new ClothesOptions(columns: 2), new List<(uint, uint)>());
        canvas.Add(options);
        test.Host.Scenes.Persistent.Add(canvas);
        ClothesInventoryItemConfig[] faces = [new() { Id = 1 }, new() { Id = 2 }];

        foreach (var skin in (uint[])[3, 3, 1])
            options.Fill(faces, faces[0], Paint, skin);

        Assert.Equal([(1, 3), (2, 3), (1, 1), (2, 1)], asked);

        Task<Picture?> Paint(InventoryItemConfig item, uint color)
        {
            asked.Add((item.Id, color));
            return Task.FromResult<Picture?>(null);
        }
    }
}
