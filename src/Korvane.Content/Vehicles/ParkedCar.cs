using System.Numerics;
using Quillon;

namespace Korvane.Content.Vehicles;

/// <summary>A car that stands in the streets for good.</summary>
/// <param name="Paint">A number of <see cref="Paints"/>. Taxis have their own.</param>
internal readonly record struct ParkedCar(Vector3 Place, Quaternion Turn, int Model, int Paint, bool IsTaxi)
{
    public Livery? Livery => IsTaxi ? Liveries.Taxi : null;
    public Color Color => IsTaxi ? Color.FromHex(Liveries.Taxi.Paint) : Paints.All[Paint].Color;
}
