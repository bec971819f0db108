/*
 * Draws folded clothes for the slots that lose their shape when laid down. Of picks the method,
 * and each method starts with Layers, which stacks the cloth and returns its height. Collars,
 * seams and buttons are then placed from that height, so they follow when the thickness changes.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items.Modelling;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Shirts, jackets and legwear as they lie on the ground: folded, with collar or waistband towards z.</summary>
internal static class FoldedClothes
{
    /// <summary>Null for what keeps its shape.</summary>
    public static Action<Modeller>? Of(ClothesSlot slot) => slot switch
    {
        ClothesSlot.Shirt => Shirt,
        ClothesSlot.Jacket => Jacket,
        ClothesSlot.Legs => Legwear,
        _ => null,
    };

    private static void Shirt(Modeller m)
    {
        var top = Layers(m, 25, 31, 2.2f);
        m.InCloth(tone: 0.55f).At(0, top, 10).Ball(0, 0, 0, 5.4f, 0.3f, 5.4f);
        m.InCloth(tone: 0.85f).Ring(5.6f, 0.9f);
    }

    private static void Jacket(Modeller m)
    {
        var top = Layers(m, 32, 38, 3.6f);
        m.InCloth(tone: 0.4f).At(0, top, 11.5f).Ball(0, 0, 0, 6.4f, 0.3f, 6.4f);
        m.InCloth(tone: 0.9f).At(0, top + 0.5f, 11.5f).Ring(6.6f, 1.4f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            m.InCloth(tone: 1.12f).At(side * 4.6f, top + 0.3f, 5, yaw: side * 38).Box(5, 1.8f, 10, 0.8f);
            m.InCloth(tone: 0.8f).At(side * 8.5f, top - 0.4f, -6).Box(8, 1.1f, 3.4f, 0.5f);
        }

        m.InCloth(tone: 0.6f).At(0, top - 0.4f, -7).Box(1.6f, 0.9f, 21, 0.4f);
    }

    private static void Legwear(Modeller m)
    {
        var top = Layers(m, 28, 35, 2.8f);
        m.InCloth(tone: 0.85f).At(0, top - 2.4f, 15).Box(28.4f, 2.9f, 4.6f, 1.2f);
        m.In("E2B04A", Finish.Metal).At(0, top + 0.5f, 15).Ball(0, 0, 0, 1.2f, 0.4f, 1.2f);
        m.InCloth(tone: 0.55f).At(0, top)
            .Bent(0.3f, 4, 3, (2.6f, 0, 12.6f), (2.6f, 0, 4), (0, 0, 1))
            .Tube(0.45f, 4, (0, 0, 12.6f), (0, 0, -16.5f));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.Bent(0.35f, 4, 3, (side * 6.5f, 0, 12.6f), (side * 8, 0, 7.5f), (side * 12.8f, 0, 6));
    }

    /// <summary>Three that don't quite meet, held by the fold at the near end.</summary>
    /// <returns>The height of the pile.</returns>
    private static float Layers(Modeller m, float width, float length, float thickness)
    {
        // A step shorter than the thickness sinks each layer 15% into the one below, leaving no
        // gaps. For a shirt of 2.2 the step is 1.87 and the pile 5.94 high.
        var step = thickness * 0.85f;
        for (var i = 0; i < 3; i++)
        {
            // The lower layers are turned by −4 and 3 degrees, but the top one by 0, so that
            // details laid on it line up.
            m.InCloth(tone: 0.8f + 0.1f * i).At(i == 1 ? 0.8f : 0, i * step, 0, yaw: (2 - i) * (i == 1 ? 3 : -2))
                .Box(width, thickness, length, thickness * 0.45f);
        }

        var height = 2 * step + thickness;
        // Reaches 1 beyond the −z end of the pile, hiding the layers' edges there.
        m.At(0, 0, (height - length) / 2 - 1).Box(width + 0.6f, height + 0.3f, height, height * 0.36f);
        return height;
    }
}
