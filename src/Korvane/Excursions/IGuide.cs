using System.Numerics;

namespace Korvane.Excursions;

/// <summary>Has the controls during an excursion, until it is disposed.</summary>
internal interface IGuide : IDisposable
{
    /// <summary>It stands because it wants to.</summary>
    bool IsWaiting { get; }

    /// <summary>Once a frame.</summary>
    /// <returns>Where the view should point; null for all around.</returns>
    Vector2? Steer(Vector2 place);
}
