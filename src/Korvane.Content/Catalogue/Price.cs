using Quillon.Storage.Stamps;

namespace Korvane.Content.Catalogue;

/// <summary>Dollars that something costs. They may change without the scenery being made again, although they stand in its tables.</summary>
public readonly record struct Price(uint Dollars) : IShapeless
{
    public static implicit operator Price(int dollars) => new((uint)dollars);
    public static implicit operator Price(uint dollars) => new(dollars);
    public static implicit operator uint(Price price) => price.Dollars;

    public override string ToString() => Dollars.ToString();
}
