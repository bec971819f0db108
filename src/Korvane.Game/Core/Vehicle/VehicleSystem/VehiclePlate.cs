namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>The number plate follows from the vehicle's id, the same on every machine.</summary>
public static class VehiclePlate
{
    private const string Letters = "ABCEHKMOPTXY";

    /// <summary>Like "TT781BBY".</summary>
    public static string Generate(uint vid) => string.Create(8, vid, static (plate, vid) =>
    {
        var state = unchecked(vid * 2654435761 + 1);
        for (var i = 0; i < plate.Length; i++)
        {
            state = unchecked(state * 1664525 + 1013904223);
            var next = (int)(state >> 8);
            plate[i] = i is >= 2 and < 5 ? (char)('0' + next % 10) : Letters[next % Letters.Length];
        }
    });
}
