using System.IO.Compression;
using System.Numerics;
using Korvane.Content.Storage;
using Korvane.Content.Traffic;
using Korvane.Plan;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>The map of the city in square sheets, out of which a picture of any place is put together.</summary>
public sealed class MapSheets(CityPlan plan, Stock stock)
{
    /// <summary>Of a sheet and of a picture.</summary>
    public const int Pixels = 1024, Metres = 1600;

    /// <summary>They begin half a sheet before the city, since a picture reaches that far.</summary>
    private const int Across = (int)Terrain.Size / Metres + 2;

    private const int PixelBytes = 4, RowBytes = Pixels * PixelBytes;

    internal static IEnumerable<StockOrder> Orders => Enumerable.Range(0, Across * Across).Select(static sheet =>
        new StockOrder(AddressOf(sheet), stock => new MapSheets(SharedCity.GetPlanAsync().Result, stock).Open(sheet).Dispose()));

    /// <summary>North up, and true to half a pixel. Beyond the city it is that of the nearest place within.</summary>
    public Texture Around(Vector2 middle)
    {
        var corner = Vector2.Round(Vector2.Clamp(middle - Terrain.Origin, Vector2.Zero, new(Terrain.Size)) * Pixels / Metres);
        var (picture, left, bottom) = (new Texture("Surroundings", Pixels, Pixels), (int)corner.X, (int)corner.Y);
        Span<byte> row = stackalloc byte[RowBytes];
        foreach (var (right, up) in (ReadOnlySpan<(int, int)>)[(0, 0), (1, 0), (0, 1), (1, 1)])
        {
            using var sheet = Open(left / Pixels + right + (bottom / Pixels + up) * Across);
            var shift = (right * Pixels - left % Pixels) * PixelBytes;
            var shown = row[Math.Max(-shift, 0)..(RowBytes - Math.Max(shift, 0))];
            for (var (y, read) = (up * Pixels - bottom % Pixels, 0); y < Pixels && read < Pixels; y++, read++)
            {
                sheet.ReadExactly(row);
                if (y >= 0)
                    shown.CopyTo(picture.Pixels.AsSpan(y * RowBytes + Math.Max(shift, 0)));
            }
        }

        picture.Repaint = () => Around(middle).Pixels;
        return picture;
    }

    private static string AddressOf(int sheet) => Stock.OnOrder("maps", $"{sheet % Across} {sheet / Across}");

    /// <summary>Row by row, so that no whole sheet has to be in memory.</summary>
    private DeflateStream Open(int sheet) => new(stock.Read(AddressOf(sheet), () =>
    {
        var packed = new MemoryStream();
        using (var pixels = new DeflateStream(packed, CompressionLevel.Fastest))
            pixels.Write(MapPainter.Surroundings(plan, Terrain.Origin + new Vector2(sheet % Across, sheet / Across) * Metres, Metres, Pixels).Pixels);
        return packed.ToArray();
    }), CompressionMode.Decompress);
}
