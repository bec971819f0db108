using System.Numerics;
using Quillon;

namespace Korvane.Content.Vehicles;

/// <summary>A car that stands in the streets for good.</summary>
/// <param name="Paint">A number of <see cref="Paints"/>, unless a livery has its own.</param>
internal readonly record struct ParkedCar(Vector3 Place, Quaternion Turn, int Model, int Paint, Livery? Livery = null)
{
    public Color Color => Livery is null ? Paints.All[Paint].Color : Color.FromHex(Livery.Paint);
}
