/*
 * Paints faces for the appearance screen and remembers them at two levels. Finished pictures are
 * kept by face and skin for one combination of hair and hair colour, and dropped when that
 * changes. Shapes are kept by name for the painter's lifetime, since colour doesn't alter them.
 * PaintAsync does its bookkeeping on the caller's side and sends only the painting to a worker.
 */
using System.Collections.Concurrent;
using Korvane.Content.Catalogue;
using Korvane.Content.Items.Icons;
using Korvane.Content.People;
using Korvane.Content.People.Hair;
using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Shared;
using Quillon;
using Quillon.Interface;
using Quillon.Rendering;
using Quillon.Tasks;

namespace Korvane.Content.CharacterCustomization;

/// <summary>Paints on workers, and keeps the pictures of the last person until somebody else wants theirs.</summary>
internal sealed class PortraitPainter(FrameTasks tasks) : IPortraitPainter
{
    private readonly ConcurrentDictionary<string, Lazy<Mesh>> _shapes = new(); // a megabyte or two, so that another skin or hair colour is painted at once
    /// <summary>
    /// A plain dictionary, unlike the shapes, because only PaintAsync touches it and not the
    /// workers; so call that from one thread.
    /// </summary>
    private readonly Dictionary<(uint Face, uint Skin), Task<Picture>> _painted = [];
    private (uint? Hair, Color Color) _wearer;

    public Task<Picture> PaintAsync(ClothesInventoryItemConfig face, uint skin, ClothesInventoryItemConfig? hair, Color hairColor)
    {
        // The key leaves out the hair, so pictures with other hair would otherwise be returned as
        // matches.
        if (_wearer != (hair?.Id, hairColor))
            _painted.Clear();
        _wearer = (hair?.Id, hairColor);
        // A task still running is shared with the new caller; a failed one is painted again.
        if (_painted.TryGetValue((face.Id, skin), out var known) && !known.IsFaulted)
            return known;

        var look = LookOf(face, (int)skin, hair) with { HairColor = hairColor };
        return _painted[(face.Id, skin)] = tasks.Run<Picture>(() => new PixelPicture(Portraits.PaintFace(look, Keep)));
    }

    /// <summary>
    /// Workers may race for the same part, but one Lazy wins and builds the mesh once. Parts of
    /// different shape need different names.
    /// </summary>
    private Mesh Keep(PersonPart part) => _shapes.GetOrAdd(part.Name, _ => new(part.Build)).Value;

    private static PersonLook LookOf(ClothesInventoryItemConfig face, int skin, ClothesInventoryItemConfig? hair)
    {
        var head = ClothesOf(face);
        // A skin beyond the head's colours falls back to the last: 5 with three colours becomes 2.
        var look = new PersonLook { IsWoman = head.Wearer == Wearer.Women, Hair = HairStyle.None }.Wearing(head, Math.Min(skin, head.Colors.Count - 1));
        return hair is null ? look : look.Wearing(ClothesOf(hair));
    }

    private static Clothes ClothesOf(ClothesInventoryItemConfig item) => (Clothes)ItemCatalogue.Get((int)item.Id).Effect!;
}
