using Quillon;

namespace Korvane.Content.City;

/// <summary>Things around the target that move when somebody comes: benches and bins can be run over, glass doors slide.</summary>
public sealed class CityProps(CityArt art) : CityLayer(reach: 170)
{
    private readonly LooseProps _props = new(art.Materials);

    protected override async Task<GameObject?> Build(int cell, CancellationToken token)
    {
        var props = await Host.Tasks.Run(() =>
        {
            var loose = art.Plan.BlocksIn(cell).SelectMany(block => art.Plan.Props[block]).Where(prop => LooseProps.Has(prop.Kind)).ToArray();
            Array.ForEach(loose, _props.Prepare);
            return loose;
        }, token);
        var things = new GameObject($"Loose things {cell}");
        foreach (var prop in props)
            things.Add(_props.Build(prop, art.Plan.FootOf(prop)));
        foreach (var house in art.Plan.BlocksIn(cell).SelectMany(block => art.Plan.Houses[block]))
        {
            if (house.Place is not null && DoorShapes.Slides(house))
                things.Add(SlidingDoors.Build(house, art.Materials));
        }

        return things;
    }
}
