using System.Globalization;
using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Vehicle.Parts;

/// <summary>The parts of one car, at most one of each kind. As text it reads "Body:3;Wheel:7;".</summary>
[method: JsonConstructor]
public sealed class CarPartsSet(IReadOnlyList<CarPartsSet.TypeIdPair> selectedParts)
{
    public readonly record struct TypeIdPair(ECarPartType Type, int Id);

    public CarPartsSet() : this([new(ECarPartType.Interior, 0)]) { }

    public IReadOnlyList<TypeIdPair> SelectedParts => selectedParts;

    public bool TryGetPartId(ECarPartType type, out int id)
    {
        foreach (var part in SelectedParts)
        {
            if (part.Type == type)
            {
                id = part.Id;
                return true;
            }
        }

        id = 0;
        return false;
    }

    /// <summary>The same with other parts where the new ones say so.</summary>
    public CarPartsSet Expand(IReadOnlyList<TypeIdPair> parts) =>
        new([.. SelectedParts.Where(old => parts.All(part => part.Type != old.Type)), .. parts]);

    public CarPartsSet Expand(PartsData data) => Expand(FromData(data).SelectedParts);
    public CarPartsSet Expand(string text) => Expand(FromString(text).SelectedParts);

    /// <summary>A part that others are mounted on comes before them.</summary>
    public IEnumerable<TypeIdPair> InBuildOrder() => SelectedParts.OrderBy(part => PartSorter.PlaceOf(part.Type));

    public override string ToString() => string.Concat(SelectedParts.Select(part => $"{part.Type}:{part.Id};"));

    /// <summary>Pieces that aren't pairs are skipped; a pair that makes no sense is a <see cref="FormatException"/>.</summary>
    public static CarPartsSet FromString(string text) => new([.. text.Split(';')
        .Select(piece => piece.Split(':'))
        .Where(pair => pair.Length == 2)
        .Select(pair => new TypeIdPair(
            Enum.TryParse<ECarPartType>(pair[0], out var type) ? type : throw new FormatException($"No part is a {pair[0]}"),
            int.Parse(pair[1], CultureInfo.InvariantCulture)))]);

    /// <summary>Attachments to roof and windows and fender skirts come with the model only.</summary>
    public static CarPartsSet FromData(PartsData data) => new([.. new TypeIdPair[]
    {
        new(ECarPartType.Interior, data.Interior), new(ECarPartType.Body, data.Body), new(ECarPartType.Hood, data.Hood),
        new(ECarPartType.Trunk, data.Trunk), new(ECarPartType.FrontBumper, data.FrontBumper),
        new(ECarPartType.RearBumper, data.RearBumper), new(ECarPartType.Wheel, data.Wheel),
        new(ECarPartType.Disk, data.Disk), new(ECarPartType.Exhaust, data.Exhaust),
        new(ECarPartType.NumberPlate, data.NumberPlate), new(ECarPartType.Spoiler, data.Spoiler),
        new(ECarPartType.Skirt, data.Skirt),
    }.Where(part => part.Id != -1)]);

    public PartsData ToData()
    {
        return new(Id(ECarPartType.Interior), Id(ECarPartType.Body), Id(ECarPartType.Hood), Id(ECarPartType.Trunk),
            Id(ECarPartType.FrontBumper), Id(ECarPartType.RearBumper), Id(ECarPartType.Wheel), Id(ECarPartType.Disk),
            Id(ECarPartType.Exhaust), Id(ECarPartType.NumberPlate), Id(ECarPartType.Spoiler), 0, 0,
            Id(ECarPartType.Skirt), 0, 0);

        int Id(ECarPartType type) => TryGetPartId(type, out var id) ? id : -1;
    }
}
