/*
 * Checks which pieces OutfitAssembler leaves visible when some cover others and one place is
 * previewed. Each test sets PreviewedGeometry, puts pieces on through UpdateOutfit and reads
 * VisibleOutfits. The id of an item is the number of its place, so the results can be read back as
 * places.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Meta.CharacterCustomization;
using static Korvane.Game.Meta.CharacterCustomization.EGeometry;

namespace Korvane.Game.Tests.CharacterCustomization;

public sealed class OutfitAssemblerTests
{
    [Theory]
    [InlineData(None, new[] { Hair, Hat }, Label = "hair has a shape for hats")]
    [InlineData(Hair, new[] { Hair }, Label = "who looks at hair sees it without the hat")]
    [InlineData(None, new[] { Hat, Mask }, true, Label = "there is none for a mask above it")]
    public void Hair_below_a_hat(EGeometry previewed, EGeometry[] expected, bool isMasked = false)
    {
        var outfit = new OutfitAssembler { PreviewedGeometry = previewed };
        Wear(Hair, new() { GeometryVariants = [new(Hat, AssetKeys.Of("hair below a hat"))] });
        // The hat covers hair but allows variants, and the hair has one for Hat, so both stay
        // visible.
        Wear(Hat, new() { UnneededGeometryParts = [Hair], AllowsGeometryVariants = true });
        if (isMasked)
            Wear(Mask, new() { UnneededGeometryParts = [Hair] });

        // Only the expected side is sorted, so VisibleOutfits itself has to come in the order of
        // the places.
        Assert.Equal(expected.Order(), outfit.VisibleOutfits.Select(static item => (EGeometry)item.Id));

        void Wear(EGeometry place, OutfitContainer container) => outfit.UpdateOutfit(place, container, new ItemData((uint)place, 1, default, null));
    }

    [Theory]
    [InlineData(None, new[] { Tors, Hat }, Label = "a helmet hides hair and glasses, a coat the shirt")]
    [InlineData(Hair, new[] { Hair, Tors }, Label = "who looks at hair sees it without the helmet")]
    [InlineData(Shirt, new[] { Shirt, Hat }, Label = "the coat is out of the way of the shirt")]
    [InlineData(Tors, new[] { Tors, Hat }, Label = "what covers nothing there stays")]
    public void What_is_seen(EGeometry previewed, EGeometry[] expected)
    {
        var outfit = new OutfitAssembler { PreviewedGeometry = previewed };
        // Nothing is previewed in the first case: Hat hides Hair and Glasses, and Tors hides
        // Shirt. With Hair previewed the hat gives way, yet the glasses stay hidden. With Shirt
        // previewed only Tors gives way, as Hat does not cover the shirt.
        Wear(Hair);
        Wear(Glasses);
        Wear(Shirt);
        Wear(Tors, Shirt);
        Wear(Hat, Hair, Glasses);

        Assert.Equal(expected.Order(), outfit.VisibleOutfits.Select(static item => (EGeometry)item.Id));

        void Wear(EGeometry place, params EGeometry[] covered) =>
            outfit.UpdateOutfit(place, new OutfitContainer { UnneededGeometryParts = covered }, new ItemData((uint)place, 1, default, null));
    }
}
