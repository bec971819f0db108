using Korvane.Content.Audio;
using Korvane.Content.City;
using Korvane.Content.Interiors;
using Korvane.Content.Items;
using Korvane.Content.Objects;
using Korvane.Content.People;
using Korvane.Content.People.Clips;
using Korvane.Content.RealEstate;
using Korvane.Content.Storage;
using Korvane.Content.Traffic;
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Fitting;

namespace Korvane.Content.Delivery;

/// <summary>Everything that a <see cref="Stock"/> is asked for.</summary>
/// <param name="Jobs">For what the street needs at once, unless it came with the program. Each asks the stock for some of it.</param>
/// <param name="Orders">The rest.</param>
public sealed record StockList(Func<Stock, IEnumerable<Action>> Jobs, IEnumerable<StockOrder> Orders)
{
    public static StockList OfGame { get; } = new(
        static stock => [.. ShippedStock.OfProgram.IsWhole ? [] : LongJobs(stock), .. ShortJobs(stock)], AllOrders().SelectMany(static orders => orders));

    /// <summary>What comes with the program: nine tenths of the work, in a third of the room.</summary>
    public static StockList OfProgram { get; } = new(LongJobs, OfGame.Orders.Where(static order => order is { IsSoonWanted: true, IsLarge: false }));

    /// <summary>
    /// The longest begin early, so that all processors finish together. The plan waits a little, since it needs much memory, and so
    /// does the music that a game in the same process orders for its menu.
    /// </summary>
    private static IEnumerable<Action> LongJobs(Stock stock) =>
    [
        () => ClipBook.Men.DrawAll(stock), () => ClipBook.Women.DrawAll(stock), .. VehicleMeshes.Jobs(stock), () => SharedCity.Pack(stock), .. PersonMeshes.Jobs(stock),
    ];

    private static IEnumerable<Action> ShortJobs(Stock stock) =>
    [
        .. SoundBank.Jobs(stock), .. ItemModels.Jobs(stock), () => HandItems.Pack(stock), () => ObjectModels.Pack(stock), () => Beasts.Pack(stock),
        .. CityMaterials.Jobs(stock), .. RoomPictures.Jobs(stock), .. CityArt.Jobs(stock),
    ];

    /// <summary>One kind after the other, since a host looks no further than it has to.</summary>
    private static IEnumerable<IEnumerable<StockOrder>> AllOrders()
    {
        yield return SoundBank.Orders;
        yield return MapSheets.Orders;
        yield return PersonMeshes.Orders;
        yield return InteriorTemplates.Orders;
        yield return ItemIcons.Orders;
        yield return VehicleIcons.Orders;
        yield return HomePictures.Orders;
    }
}
