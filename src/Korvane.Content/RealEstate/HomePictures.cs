/*
 * Models three homes from simple solids and paints each into a picture. Orders and AddTo both lead
 * to Get, the first for a stock to be filled and the second for the asset system, and all use the
 * same address for a kind. Get hands the stock a callback that runs the matching Draw method and
 * paints the result. In the models y points up, the front faces negative z, and a colour set with
 * In holds until the next In.
 */
using Korvane.Content.Items;
using Korvane.Content.Items.Icons;
using Korvane.Content.Items.Modelling;
using Korvane.Content.Storage;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;
using Quillon.Interface;
using static Korvane.Content.Items.Modelling.Finish;
using Place = Korvane.Content.Items.Modelling.Place;

namespace Korvane.Content.RealEstate;

/// <summary>A small model of each kind of home, photographed for the realtor. Slow, so ask on a worker.</summary>
internal static class HomePictures
{
    private const string Stone = "CFC3AC", Cream = "F4EAD6", Leaves = "5F8F4A", Glass = "86BCCF";

    /// <summary>
    /// The position gives the kind, counted from 1: the nook is 1, the garden house 2, the villa 3.
    /// Adding a model at the end extends Kinds by itself, while reordering changes which home a
    /// number shows.
    /// </summary>
    private static readonly Action<Modeller>[] Models = [DrawNook, DrawGardenHouse, DrawVilla];

    public static IEnumerable<StockOrder> Orders => Kinds.Select(static kind => new StockOrder(AddressOf(kind), stock => Get(kind, stock)));

    /// <summary>Counted here, since whoever reads the table of homes is made anew with each price.</summary>
    private static IEnumerable<uint> Kinds => Enumerable.Range(1, Models.Length).Select(static kind => (uint)kind);

    public static AssetReference ReferenceOf(uint kind) => AssetKeys.Of($"HomePicture/{kind}");

    public static void AddTo(AssetSystem assets, Stock? stock)
    {
        // Each pass has its own kind variable, so every registered callback draws its own home.
        foreach (var kind in Kinds)
            assets.Register<Picture>(ReferenceOf(kind).Id, () => Get(kind, stock), onWorker: true);
    }

    public static PixelPicture Get(uint kind, Stock? stock = null) => new((stock ?? Stock.None).Get(AddressOf(kind), () =>
    {
        var model = new Modeller();
        // Kinds start at 1 and the array at 0. A kind of 0 or above 3 has no model, and drawing it
        // throws.
        Models[kind - 1](model);
        // The painter is given back when the callback ends, even if painting fails.
        using var painter = IconPainter.Take();
        return painter.Paint(model.ToMesh($"Home {kind}"), ItemMaterials.Create(), new(-30, 18));
    }));

    private static string AddressOf(uint kind) => Stock.OnOrder("icons", $"home {kind}");

    /// <summary>One room below a steep roof, squeezed in between two lanes.</summary>
    private static void DrawNook(Modeller m)
    {
        m.At().In(Stone).Box(24, 1.6f, 22, 0.5f).In("E58F72").Box(15, 19, 14, 0.3f, y: 1.6f);
        // Still in the wall colour. The walls end at 20.6, so the gable starts slightly inside
        // them and leaves no gap.
        m.At(0, 20.4f).Slab(Outline.Of((-7.5f, 0), (7.5f, 0), (0, 8)), 14);
        Roof(m, "7C4436", 20, 15.4f, 17, 8.6f);
        m.In("B5674F").At(4.4f, 21, 2.5f).Box(2.6f, 9, 2.6f);
        Door(m, "2F6F73", -3.2f, 1.6f, -7);
        Window(m, 3.4f, 5, -7, 3.6f, 4.6f);
        Window(m, -3.2f, 13, -7, 3.4f, 4.4f);
        Window(m, 3.4f, 13, -7, 3.4f, 4.4f);
        // The last colour is for the flowers in the loop below.
        m.In("8A5A3A").At(3.4f, 3.4f, -8).Box(5.6f, 1.4f, 1.6f).In("F2C14E");
        foreach (var x in (ReadOnlySpan<float>)[1.4f, 3.4f, 5.4f])
            m.At(x, 5.1f, -8).Ball(0, 0, 0, 0.8f);
        m.In(Glass, Gloss).At(0, 24, -7.2f).Slab(Outline.Circle(1.5f), 0.6f);
    }

    /// <summary>Low and wide, with a fence and an orange tree.</summary>
    private static void DrawGardenHouse(Modeller m)
    {
        m.At().In("86AA62").Box(44, 1.4f, 34, 0.5f).In(Cream).Box(25, 11, 15, 0.3f, x: -4, y: 1.4f, z: 4);
        m.At(-4, 12, 4, yaw: 90).Slab(Outline.Of((-7.5f, 0), (7.5f, 0), (0, 6.4f)), 25);
        // Roof sets its own places and always runs its ridge along z. Each places and turns the
        // whole of it, so here the ridge runs along x.
        m.Each([Place.At(-4, 0, 4, yaw: 90)], static roof => Roof(roof, "B4573C", 12, 15.4f, 28, 6.8f));
        m.In("A86A50").At(3, 14, 6).Box(2.8f, 8, 2.8f);
        Door(m, "3F7F6A", -4, 1.4f, -3.5f);
        Window(m, -11.4f, 4.6f, -3.5f, 4.4f, 4.2f);
        Window(m, 3.4f, 4.6f, -3.5f, 4.4f, 4.2f);
        m.In(Stone).At(-4, 1.4f, -9).Box(4, 0.3f, 11);
        m.In("7A5638").At(15, 1.4f, 2).Box(1.6f, 8, 1.6f).In(Leaves).At(15, 12, 2).Ball(0, 0, 0, 5.4f, 5);
        m.In("F08A2C", Gloss);
        foreach (var (x, y, z) in (ReadOnlySpan<(float, float, float)>)[(11.6f, 12, -2), (14.4f, 9.6f, -2.8f), (17.4f, 13.4f, -2), (14, 15, -1.4f)])
            m.At(x, y, z).Ball(0, 0, 0, 0.9f);
        m.In("FBF6EA");
        for (var x = -20.5f; x <= 20.5f; x += 2.05f)
        {
            // Leaves out the posts at about -6.15, -4.1 and -2.05, which opens a gate before the
            // path at x = -4.
            if (x is < -7 or > -1.5f)
                m.At(x, 1.4f, -15.4f).Box(1.1f, 4.2f, 0.6f);
        }

        // The rails end at -7 and start again at -1.4, on either side of the same gate.
        m.At(-14, 3.4f, -15).Box(14, 0.7f, 0.4f).At(9.6f, 3.4f, -15).Box(22, 0.7f, 0.4f);
    }

    /// <summary>Two white floors with a view, and water in front of them.</summary>
    private static void DrawVilla(Modeller m)
    {
        // Heights build on each other: the lower walls end at 11.4, the slab on them at 12.4,
        // where the upper floor starts, and that ends at 21.4 below the top slab.
        m.At().In("E4D8BE").Box(50, 1.4f, 40, 0.5f).In("FAF6EE").Box(36, 10, 16, 0.3f, x: -3, y: 1.4f, z: 9).Box(22, 9, 14, 0.3f, x: -8, y: 12.4f, z: 10);
        m.In("C8744E").At(-3, 11.4f, 8).Box(39, 1, 20).At(-8, 21.4f, 9).Box(26, 1, 18);
        foreach (var x in (ReadOnlySpan<float>)[-14, -6, 2, 10])
            Window(m, x, 2.6f, 1, 5.6f, 7);
        foreach (var x in (ReadOnlySpan<float>)[-14, -8, -2])
            Window(m, x, 13.6f, 3, 4.2f, 6);
        m.In("FAF6EE").Each([Place.At(-21, 1.4f, -1), Place.At(15, 1.4f, -1)], static column => column.At().Box(1.4f, 10, 1.4f));
        m.In(Glass, Gloss).At(9.6f, 12.4f, -1.2f).Box(12, 2.6f, 0.4f);
        // The water is 3 smaller each way than the rim and ends 0.3 above it, so the rim shows all
        // round.
        m.In("FFFFFF").At(-3, 1.4f, -11).Box(30, 0.6f, 12).In("3FB4CE", Gloss).At(-3, 1.7f, -11).Box(27, 0.6f, 9);
        m.In("4C7A48").Each([Place.At(19.4f, 1.4f, 4), Place.At(21, 1.4f, -4), Place.At(19, 1.4f, -12)], static cypress =>
            cypress.At().Turned(10, (0.6f, 0), (2.2f, 2), (2, 9), (0, 17)));
    }

    /// <summary>Two slopes, from left and right up to a ridge along z.</summary>
    private static void Roof(Modeller m, string color, float y, float wide, float deep, float rise)
    {
        const float Thick = 1, Eaves = 1.2f;
        var half = wide / 2 + Eaves;
        // For the nook, half is 7.7 + 1.2 = 8.9 and rise is 8.6, which gives a slope of about 12.4
        // at 44 degrees. Each board is centred halfway up its slope, and the extra Thick lengthens
        // it by 0.5 at both ends so that the two meet at the ridge.
        var (slope, degrees) = (MathF.Sqrt(half * half + rise * rise), float.RadiansToDegrees(MathF.Atan2(rise, half)));
        m.In(color).At(-half / 2, y + rise / 2, 0, roll: degrees).Box(slope + Thick, Thick, deep).At(half / 2, y + rise / 2, 0, roll: -degrees).Box(slope + Thick, Thick, deep);
    }

    /// <summary>
    /// The front value is the z of the wall's face, such as 4 - 7.5 = -3.5 for the garden house.
    /// The leaf stands out 0.3 beyond its frame, so the two faces don't coincide.
    /// </summary>
    private static void Door(Modeller m, string color, float x, float y, float front) => m.In("FBF6EA").At(x, y, front).Box(5.4f, 8.4f, 1)
        .In(color, Gloss).At(x, y, front - 0.4f).Box(4.2f, 7.6f, 0.8f).In("F2C14E", Metal).At(x + 1.4f, y + 3.6f, front - 1).Ball(0, 0, 0, 0.35f);

    /// <summary>
    /// Wide and tall measure the glass, and y is the lower edge of the frame. The frame adds 0.6 on
    /// each side, so glass of 3.6 by 4.6 sits in a frame of 4.8 by 5.8. Glass and bar each stand
    /// out a little further than the layer behind.
    /// </summary>
    private static void Window(Modeller m, float x, float y, float front, float wide, float tall) => m.In("FBF6EA").At(x, y, front).Box(wide + 1.2f, tall + 1.2f, 1)
        .In(Glass, Gloss).At(x, y + 0.6f, front - 0.4f).Box(wide, tall, 0.6f).In("FBF6EA").At(x, y + 0.6f, front - 0.6f).Box(0.4f, tall, 0.5f);
}
