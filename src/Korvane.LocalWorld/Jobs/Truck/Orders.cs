using System.Numerics;
using Korvane.Content.Enterprise;
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Plan;
using Quillon.Maths;

namespace Korvane.LocalWorld.Jobs.Truck;

/// <summary>Who waits for goods, and what a delivery brings.</summary>
internal sealed class Orders(Kerbs kerbs, RandomSource random)
{
    private const int Shown = 4, OfCity = 1;
    private const float Start = 1_000, ForKilometre = 330, FromCity = 1.25f, Nearest = 1_200; // the last in metres
    private const uint FirstOfCity = 1_000; // numbers of places that are no business

    private static readonly string[] CityPlaces = ["hospital_1", "townhall_1", "police_1", "army_1", "media_1"];

    private static IEnumerable<(uint Id, Place Place)> All => BusinessTable.All.Select(static business => (business.Id, business.Place))
        .Concat(CityPlaces.Select(static (id, i) => (FirstOfCity + (uint)i, Places.Named(id))));

    /// <summary>Some, and one of the city, which pays better and needs more than one lorry.</summary>
    /// <param name="taken">Businesses to which somebody drives already.</param>
    public SupplyOrderData[] ChooseFrom(Vector3 store, IEnumerable<uint> taken)
    {
        var far = All.Where(place => Vector2.Distance(place.Place.Position, new(store.X, store.Z)) > Nearest).ToLookup(static place => place.Id >= FirstOfCity);
        var free = far[false].Where(place => !taken.Contains(place.Id));
        return [.. Some(far[true], OfCity).Concat(Some(free, Shown - OfCity)).Select(place => Describe(place.Id, place.Place, store)).OrderBy(static order => order.Distance)];
    }

    public Kerb GoalOf(uint id) => kerbs.Near(All.First(place => place.Id == id).Place.Position);

    private IEnumerable<(uint Id, Place Place)> Some(IEnumerable<(uint Id, Place Place)> places, int count) => places.OrderBy(_ => random.Value).Take(count);

    private static SupplyOrderData Describe(uint id, Place place, Vector3 store)
    {
        var (metres, isOfCity) = (Vector2.Distance(place.Position, new(store.X, store.Z)), id >= FirstOfCity);
        var money = (Start + ForKilometre * metres / 1000) * (isOfCity ? FromCity : 1);
        return new(id, $"_place_{place.Id}", "", (uint)(MathF.Round(money / 10) * 10), (uint)metres, isOfCity);
    }
}
